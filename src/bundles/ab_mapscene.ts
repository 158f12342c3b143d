import { defineBundle, prefab } from '@/engine';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { MapScene } from '@/game/map/scene/MapScene';
import { mapScene } from '@/game/map/scene/MapScene.prefab';

export default defineBundle({ MapScene: prefab(() => mapScene(MapScene, MainUIRoot)) });
