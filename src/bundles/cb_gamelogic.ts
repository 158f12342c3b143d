/*
 * Starts the game logic when its bundle opens. The bundle has no assets; its use lies in onOpen,
 * which gives GameLogic its dependencies.
 */
import { LogicLoading } from '@/core/entry/LogicLoading';
import { GameLogic } from '@/core/GameLogic';
import { TAUtils } from '@/core/TAUtils';
import { defineBundle } from '@/engine';
import { GameSceneHelper } from '@/game/map/GameSceneHelper';

function onOpen(): void {
  GameLogic.Instance.Init({
    analytics: TAUtils,
    // A factory, so each call yields a new helper.
    createSceneHelper: () => new GameSceneHelper(),
    load: (loading) => void new LogicLoading(loading).DoLoad(),
  });
}

export default defineBundle({}, { onOpen });
