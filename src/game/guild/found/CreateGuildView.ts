/*
 * Gathers a flag, a name and a notice, checks them together with the cost and the waiting time,
 * and passes them to the opener's `complete`. The flag makes a round trip: `openFlagSelect` opens
 * the flag list with `chooseFlagBack` as its callback, which stores the id and redraws the
 * picture. Nothing is sent from here, so the form stays open after `complete` until the opener
 * acts.
 */
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import type { EditBox, Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { checkWords } from '../checkWords';
import type { GuildInfo_Flag } from '../GuildInfo_Flag';
import type { GuildCreateInfo } from '../GuildRequest';
import { NOTICE_MAX_LENGTH } from '../guildApi';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.CreateGuildView]: { complete(info: GuildCreateInfo): void; tar: object };
  }
}

export const DEFAULT_NOTICE = '欢迎加入我的商会';

export interface CreateGuildParts {
  readonly flagImg: GuildInfo_Flag;
  readonly btnChange: SimpleButton;
  readonly guildNameEdit: EditBox;
  readonly announceEdit: EditBox;
  readonly enableEditBtn: SimpleButton;
  readonly characterNumLab: Label;
  readonly item: Prop_TotalItem;
  readonly createGuild: SimpleButton;
}

/** The form for founding a guild. It only collects and checks: its opener sends the request, and closes it. */
export class CreateGuildView extends UIViewBase<CreateGuildParts, ViewType.CreateGuildView> {
  /**
   * Flag 1 is the choice until the player picks another; `OnEnterDone` draws it through the same
   * method that takes a pick.
   */
  private guildFlag = 1;
  private readonly guildCreatePc = PropUtil.GetPropCount_ByString(
    GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.GUILD_FOUND_COST),
  );

  override OnEnterStart(): void {
    const { flagImg, btnChange, createGuild, enableEditBtn, announceEdit } = this.parts;
    flagImg.RegisterClickFunction(this.openFlagSelect, this);
    btnChange.RegisterClickFunction(this.openFlagSelect, this);
    createGuild.RegisterClickFunction(this.createGuildClick, this);
    enableEditBtn.RegisterClickFunction(() => announceEdit.focus(), this);
    // The count is renewed when editing ends, not at each key.
    this.addCleanup(announceEdit.ended.on(() => this.updateNumLabel()));
  }

  override OnEnterDone(): void {
    if (this.guildCreatePc) this.parts.item.SetPropCount_model(this.guildCreatePc);
    this.chooseFlagBack(this.guildFlag);
    this.updateNumLabel();
  }

  private openFlagSelect(): void {
    // The list wants a place, not an id, so this relies on flag ids running from 1 without gaps in
    // table order: flag 3 starts on index 2.
    const params = { backFunc: this.chooseFlagBack, tar: this, index: this.guildFlag - 1 };
    UIManager.Instance.Open(ViewType.GuildFlagSelectView, { params });
  }

  private chooseFlagBack(flagId: number): void {
    this.guildFlag = flagId;
    this.parts.flagImg.SetFlag(flagId);
  }

  private updateNumLabel(): void {
    this.parts.characterNumLab.text = `${this.parts.announceEdit.text.length}/${NOTICE_MAX_LENGTH}`;
  }

  private createGuildClick(): void {
    const guildName = this.parts.guildNameEdit.text;
    // An empty notice is sent as the default, though the counter still reads 0.
    const notice = this.parts.announceEdit.text || DEFAULT_NOTICE;
    const cost = this.guildCreatePc;
    // Without a configured cost no price is drawn, and the form counts as payable.
    const isPayable = () => !cost || PropUtil.canPay(cost);
    // The checks stop at the first that fails: waiting time, then cost, then name, then notice. A
    // bad name therefore hides a bad notice, and the player gets one word tip at a time.
    const isInOrder =
      GameLogic.Modules.Guild.checkWaitIsOver() && isPayable() && checkWords(guildName) && checkWords(notice);
    const { complete, tar } = this.GetParam();
    if (isInOrder) complete.call(tar, { guildName, guildFlag: this.guildFlag, notice });
  }
}
