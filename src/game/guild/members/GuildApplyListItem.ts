/*
 * Shows one request to join and sends the player's answer to it. The row holds a reference to the
 * shared request record and redraws from it when the list or the user infos change. An answer goes
 * through deal to the server, and its callback runs markDealt, which changes the record and tells
 * the rows by event. The bulk answers of GuildApplyListView use the same checkRoom and markDealt.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildApplyMemberInfo } from '../GuildApplyMemberInfo';
import { DealType } from '../guildApi';

export interface GuildApplyListItemParts {
  readonly item: UserInfo_item;
  readonly tipLabel: Label;
  readonly okBtn: SimpleButton;
  readonly refuseBtn: SimpleButton;
}

/** Whether the guild can take one more member. If not, a tip says so. */
export function checkRoom(): boolean {
  // Without a guild record the guild counts as not full, so no tip is shown.
  const isFull = GameLogic.Modules.Guild.guild?.isMemberFull ?? false;
  if (isFull) TipsUtil.ShowFloat('商会人数已达上限');
  return !isFull;
}

/** One request to join. */
export class GuildApplyListItem extends Component<GuildApplyListItemParts> {
  private info: GuildApplyMemberInfo | undefined;

  override onLoad(): void {
    this.parts.okBtn.RegisterClickFunction(this.onOkClick, this);
    this.parts.refuseBtn.RegisterClickFunction(this.onRefuseClick, this);
    listen(this, EventID.GUILD_APPLYLIST_UPDATE, this.refreshItem);
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.refreshItem);
  }

  SetData(info: GuildApplyMemberInfo): void {
    this.info = info;
    this.refreshItem();
  }

  private refreshItem(): void {
    // The events can arrive before SetData has given the row a request, or after the row is gone.
    if (!this.info || !this.isValid) return;
    const { item, tipLabel, okBtn, refuseBtn } = this.parts;
    const { userInfo, dealType, isPending } = this.info;
    // A request whose user info has no positive id shows no player cell until a later redraw finds
    // one.
    item.node.active = userInfo.userId > 0;
    if (item.node.active) item.SetData(userInfo);
    okBtn.node.active = isPending;
    refuseBtn.node.active = isPending;
    tipLabel.node.active = !isPending;
    // Anything but Approved reads as refused, even a request still pending, which is why the label
    // has to be hidden for those.
    tipLabel.text = dealType === DealType.Approved ? '已同意' : '已拒绝';
  }

  private onOkClick(): void {
    if (checkRoom()) this.deal(DealType.Approved);
  }

  private onRefuseClick(): void {
    this.deal(DealType.Refused);
  }

  private deal(dealType: DealType): void {
    const { Guild } = GameLogic.Modules;
    // Held in a constant because the row may be given another request by SetData before the reply
    // comes.
    const request = this.info;
    if (!request) return;
    // Noted before the reply, so that a bulk answer can see what is already on its way. The
    // dealType follows only in markDealt.
    request.answer = dealType;
    void Guild.req_dealAppy(request.id, dealType, 1, () => markDealt([request], dealType));
  }
}

/**
 * Marks the records themselves, because only those in sight have a row. One that was dealt with while this answer was
 * awaited stays as it is.
 */
export function markDealt(requests: readonly GuildApplyMemberInfo[], dealType: DealType): void {
  // Filtered before any record is changed, so the event carries just the ids that this call has
  // settled.
  const dealt = requests.filter(({ isPending }) => isPending);
  for (const request of dealt) request.dealType = dealType;
  EventMgr.emit(EventID.GUILD_APPLYLIST_UPDATE, { Params1: dealType, Params2: dealt.map(({ id }) => id) });
  GameLogic.Modules.Guild.CheckGuildRedPointState();
}
