import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { MoneyItem } from '@/game/items/MoneyItem';

/** The resource cell of the guild's funds. It follows neither the bag nor the player's own currencies. */
export class GuildPropResItem extends MoneyItem {
  override start(): void {
    listen(this, EventID.GUILD_MONEY_UPDATE, this.RefreshCnt);
    // The funds may have come in the frame since the cell was drawn.
    this.RefreshCnt();
  }

  override RefreshCnt(): void {
    const { guild } = GameLogic.Modules.Guild;
    if (guild) this.parts.txtCnt.text = guild.gold;
  }
}
