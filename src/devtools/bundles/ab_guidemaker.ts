/*
 * Bundles the guide maker's view alone, apart from the other developer views.
 */
import { defineBundle } from '@/engine';
import GuideMakerView from '../guidemaker/GuideMakerView.prefab';

export default defineBundle({ GuideMakerView });
