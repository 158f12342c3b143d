/*
 * Bundles the map editor's scene alone, apart from the other developer views.
 */
import { defineBundle } from '@/engine';
import MapEditorScene from '../mapviewer/MapEditorScene.prefab';

export default defineBundle({ MapEditorScene });
