/*
 * Defines the MapChange prefab, a bare node carrying the MapChangeScene component.
 */
import { defineBundle, node, prefab } from '@/engine';
import { MapChangeScene } from '@/game/map/scene/MapChangeScene';

export default defineBundle({ MapChange: prefab(() => node().with(MapChangeScene)) });
