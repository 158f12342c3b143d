/*
 * Builds the guild map scene from the shared mapScene function, giving it the guild's own scene
 * and UI root classes.
 */
import { defineBundle, prefab } from '@/engine';
import { GuildMapScene } from '@/game/guild/map/GuildMapScene';
import { GuildMapUIRoot } from '@/game/guild/map/GuildMapUIRoot';
import { mapScene } from '@/game/map/scene/MapScene.prefab';

export default defineBundle({ GuildMapScene: prefab(() => mapScene(GuildMapScene, GuildMapUIRoot)) });
