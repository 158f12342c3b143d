/*
 * Shows one guild gift with its sender, time left and number of openings, and opens it on a tap.
 * `SetData` can put another gift into the same cell at any time, so the later steps, such as the
 * tick and the redraw of the sender, work from `info`. `checkDailyCap` stands apart from the class
 * because the gift screen uses it too before opening all.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, escapeRichText, type Label, type Node, type RichText } from '@/engine';
import { colors } from '@/ui/kit/theme';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { GuildGiftInfo } from '../GuildGiftInfo';
import { GiftPackage } from '../guildecoApi';

export interface GuildGiftItemParts {
  readonly icon: UIView_cdn_res;
  readonly boxName: Label;
  readonly sender: RichText;
  /** How many members have opened it. */
  readonly count: Label;
  readonly time: Label;
  readonly openedMark: Node;
  readonly claim: SimpleButton;
}

/** Whether the player may open another gift of this package today. If not, a tip says so. */
export function checkDailyCap(giftPackage: number | undefined): boolean {
  // Only rare gifts are capped; a normal or unknown package gets through without a look at the
  // guild.
  const isCapped = giftPackage === GiftPackage.Rare && !GameLogic.Modules.Guild.HasGiftDraw;
  if (isCapped) TipsUtil.ShowFloat(localize('今日可领取稀有礼物奖励次数已达上限'));
  return !isCapped;
}

/**
 * The words are escaped, so a player's name with "<" in it is shown as typed instead of being read
 * as markup.
 */
const inColor = (color: string, words: string) => `<color=${color}>${escapeRichText(words)}</color>`;

/** One gift in the list. */
export class GuildGiftItem extends Component<GuildGiftItemParts> {
  private info: GuildGiftInfo | undefined;

  override onLoad(): void {
    this.parts.claim.RegisterClickFunction(this.open, this);
    listen(this, EventID.GUILD_GIFT_INFO_UPDATE, this.showSender);
  }

  SetData(gift: GuildGiftInfo): void {
    const { icon, boxName, openedMark, claim } = this.parts;
    const { boxCfg, id_msg, lastTime } = gift;
    this.info = gift;
    void icon.SetResURL(`guildview/${boxCfg?.icon}`);
    boxName.text = tlan(boxCfg?.name ?? '');
    openedMark.active = id_msg.draw;
    claim.node.active = !id_msg.draw;
    claim.SetEnableWithGray(!id_msg.draw && lastTime > 0);
    // Has to follow the setting of the button: `onLoop` can only switch it off, and would
    // otherwise be overruled for a gift that has run out.
    this.onLoop();
    this.showSender();
  }

  onLoop(): void {
    if (!this.info) return;
    const { lastTime } = this.info;
    this.parts.time.text = lastTime >= 0 ? formatTimespan(lastTime) : localize('已超时');
    if (lastTime < 0) this.parts.claim.SetEnableWithGray(false);
  }

  private showSender(): void {
    const { sender, count } = this.parts;
    const cfg = this.info?.boxCfg;
    // Blanking both texts also removes the sender of the gift that the cell showed before.
    if (!this.info?.gift_user_msg.giftId || !cfg) {
      sender.text = '';
      count.text = '';
      return;
    }
    const { otherProfileInfo, drawCnt } = this.info.gift_user_msg;
    sender.text =
      inColor(colors.leafDark, otherProfileInfo?.name ?? '') +
      inColor(colors.inkSoft, tlan(cfg.zhongjian)) +
      inColor(colors.petalDark, tlan(cfg.name));
    count.text = `(${drawCnt}/${cfg.drawLimit})`;
  }

  private open(): void {
    // Held on to for the answer, since `info` may point to another gift by then.
    const tapped = this.info;
    if (!tapped || !checkDailyCap(tapped.boxCfg?.package)) return;
    const { Guild } = GameLogic.Modules;
    const { id } = tapped.id_msg;
    // Disabled at once, against a second tap while the answer is on its way.
    this.parts.claim.SetEnableWithGray(false);
    void Guild.req_Guild_draw(id, (drawCnt) => {
      // The gifts may have been fetched anew since the tap.
      const gift = Guild.GuildGiftInfo?.find(id) ?? tapped;
      // Written to the gift's record and not just to the cell, so the gift counts as opened
      // wherever the list shows it next.
      gift.gift_user_msg.drawCnt = drawCnt;
      gift.id_msg.draw = true;
      // The row may show another gift by now.
      if (this.isValid && this.info === gift) this.SetData(gift);
    });
  }
}
