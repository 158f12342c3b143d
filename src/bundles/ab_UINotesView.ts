/*
 * Wraps the notes widget's prefab as a bundle with one entry.
 */
import { defineBundle } from '@/engine';
import UINotesView from '@/widgets/notes/UINotesView.prefab';

export default defineBundle({ UINotesView });
