import { GameLogic } from '@/core/GameLogic';
import { GuildFlagSelectView } from './GuildFlagSelectView';

/** The same list, but the choice becomes the guild's flag before the opener hears of it. */
export class GuildFlagModifyView extends GuildFlagSelectView {
  protected override selectHandler(flagId: number): void {
    void GameLogic.Modules.Guild.req_modifyFlag(flagId, () => super.selectHandler(flagId));
  }
}
