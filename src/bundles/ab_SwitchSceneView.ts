/*
 * Keeps the scene-switching curtain view in its own small bundle.
 */
import { defineBundle } from '@/engine';
import SwitchSceneView from '@/widgets/curtain/SwitchSceneView.prefab';

export default defineBundle({ SwitchSceneView });
