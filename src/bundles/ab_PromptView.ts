/*
 * Defines the bundle of the prompt view, a shared widget.
 */
import { defineBundle } from '@/engine';
import PromptView from '@/widgets/prompt/PromptView.prefab';

export default defineBundle({ PromptView });
