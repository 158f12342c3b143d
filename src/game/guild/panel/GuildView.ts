import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Label, Node, ProgressBar } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { MoneyType } from '@/game/items/Money';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { checkWords } from '../checkWords';
import { copyGuildId } from '../copyGuildId';
import type { GuildInfo } from '../GuildInfo';
import type { GuildInfo_Flag } from '../GuildInfo_Flag';
import type { GuildPropResItem } from '../GuildPropResItem';
import { GuildJobTitle, GuildPowerEnum } from '../guildApi';
import { enterBlackMarket } from './enterBlackMarket';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** A guild to show in place of the player's own. */
    [ViewType.GuildView]: GuildInfo | undefined;
  }
}

const opening = (view: ViewType) => () => UIManager.Instance.Open(view);

/** Where each entrance leads. */
const ENTRANCES = {
  liwu: opening(ViewType.GuildGiftView),
  gongxian: opening(ViewType.GuildDonateView),
  jiayuan: () => GameLogic.Modules.Home.req_enterGuildHome(),
  jingsai: opening(ViewType.GuildMatchView),
  heishi: enterBlackMarket,
  baihuo() {
    const shops = GameLogic.Modules.ExchangeShop.ExchangeShopIDList(ViewType.GuildView);
    ActionCtrl.Instance.OpenView_Action(ViewType.ExchangeShopView, shops);
  },
  zhongzhi: opening(ViewType.GuildPlantView),
  mingrizhixing: () => TipsUtil.ShowFloat(localize('暂未开放，敬请期待')),
  btn_rank: opening(ViewType.GuildRankView),
  btn_member: opening(ViewType.GuildMemberView),
  btn_settings: opening(ViewType.GuildSettingView),
};

export type GuildEntrance = keyof typeof ENTRANCES;

export interface GuildViewParts {
  readonly avatar: RoleAnim;
  readonly flag: GuildInfo_Flag;
  readonly chairman_nameLabel: Label;
  readonly nameLabel: Label;
  readonly name_change_btn: SimpleButton;
  readonly currencyItem: GuildPropResItem;
  readonly expSprite: ProgressBar;
  readonly lvLabel: Label;
  readonly frLabel: Label;
  readonly idLabel: Label;
  readonly cyLabel: Label;
  readonly copyIDbtn: SimpleButton;
  /** It lies over `noticeNode`, for an officer who has both. */
  readonly noticeEdit: EditBox;
  readonly noticeEditBtn: SimpleButton;
  readonly noticeNode: Node;
  readonly txtNotice: Label;
  readonly btnHelp: SimpleButton;
  /** Each has its entrance as its data. */
  readonly entrances: readonly SimpleButton<GuildEntrance>[];
}

/** The home screen of a guild's member: who and what the guild is, and the way to all that it offers. */
export class GuildView extends UIViewBase<GuildViewParts, ViewType.GuildView> {
  private givenGuild: GuildInfo | undefined;
  private isFilled = false;

  /** Nothing until the panel is filled, so that taps and events wait. */
  private get guildinfo(): GuildInfo | undefined {
    return this.isFilled ? (this.givenGuild ?? GameLogic.Modules.Guild.guild) : undefined;
  }

  override OnEnterStart(): void {
    listen(this, EventID.GUILD_QUIT, () => UIManager.Instance.CloseAllViewsImmedia());
    listen(this, EventID.GUILD_PWOER_CHANGE, this.onNewPresident);
    listen(this, EventID.GUILD_INFO_UPDATE, this.onNameOrFlagPushed);
    listen(this, EventID.GUILD_MONEY_UPDATE, this.showLevel);
    listen(this, EventID.GUILD_MEMBER_CHANGED, this.showHeadcount);
    this.registerControls();

    this.givenGuild = this.GetParam() ?? undefined;
    this.keepLoaded((done, fail) =>
      this.givenGuild ? done() : GameLogic.Modules.Guild.req_getMyGuildInfo(done, fail),
    );
    // The market's and the competition's windows may have moved on since the map was entered.
    void GameLogic.Modules.Activity.refreshCalendar();
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.isFilled = true;
    this.refresh();
    GameLogic.Modules.Guild.CheckGuildRedPointState();
  }

  private registerControls(): void {
    const { flag, name_change_btn, copyIDbtn, noticeEdit, noticeEditBtn, btnHelp, entrances } = this.parts;
    for (const button of entrances) {
      button.RegisterClickFunction((entrance) => entrance && this.guildinfo && ENTRANCES[entrance](), this);
    }
    flag.RegisterClickFunction(this.changeFlag, this);
    name_change_btn.RegisterClickFunction(this.changeName, this);
    copyIDbtn.RegisterClickFunction(() => this.guildinfo && copyGuildId(this.guildinfo.guildId), this);
    noticeEditBtn.RegisterClickFunction(() => noticeEdit.focus(), this);
    this.addCleanup(noticeEdit.ended.on((text) => this.onNoticeEdited(text)));
    btnHelp.RegisterClickFunction(
      () => UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.GuildView } }),
      this,
    );
  }

  // Drawing

  private refresh(): void {
    const { parts, guildinfo: guild } = this;
    const { Guild, Cloth } = GameLogic.Modules;
    if (!guild) return;
    const mayEdit = Guild.CheckMePower(GuildPowerEnum.ChangeGuildName);
    for (const { node } of [parts.noticeEdit, parts.noticeEditBtn, parts.name_change_btn]) node.active = mayEdit;
    parts.noticeNode.active = Guild.guildData?.mePowerId !== GuildJobTitle.Chairman;
    parts.chairman_nameLabel.text = Guild.guildData?.presidentInfo.name ?? '';
    parts.currencyItem.SetMoneyItem(MoneyType.guildGold);
    parts.frLabel.text = guild.fighting;
    parts.idLabel.text = guild.guildId;
    this.showNameAndFlag();
    this.showLevel();
    this.showHeadcount();
    this.showNotice();
    void parts.avatar.Dress(Cloth.PlayerCloth.values());
  }

  private showNameAndFlag(): void {
    if (!this.guildinfo || !this.isValid) return;
    this.parts.nameLabel.text = this.guildinfo.guildName;
    this.parts.flag.SetFlag(this.guildinfo.flagId);
  }

  private showLevel(): void {
    if (!this.guildinfo) return;
    this.parts.expSprite.progress = this.guildinfo.levelProgress;
    this.parts.lvLabel.text = this.guildinfo.level;
  }

  private showHeadcount(): void {
    if (this.guildinfo) this.parts.cyLabel.text = this.guildinfo.headcount;
  }

  /** The last notice that the server has accepted. */
  private showNotice(): void {
    const { noticeEdit, txtNotice } = this.parts;
    if (!this.guildinfo || !this.isValid) return;
    txtNotice.text = this.guildinfo.notice;
    if (!noticeEdit.isEditing) noticeEdit.text = this.guildinfo.notice;
  }

  // Changes

  private onNewPresident(): void {
    this.givenGuild = undefined;
    this.refresh();
  }

  private onNameOrFlagPushed({ Params1: { guildName, flagId } }: EventPayload<EventID.GUILD_INFO_UPDATE>): void {
    if (guildName) this.parts.nameLabel.text = guildName;
    if (flagId) this.parts.flag.SetFlag(flagId);
  }

  private changeFlag(): void {
    if (!this.guildinfo) return;
    const params = { backFunc: this.showNameAndFlag, tar: this, index: this.guildinfo.flagId - 1 };
    const mayChange = GameLogic.Modules.Guild.CheckMePower(GuildPowerEnum.ChangeGuildFlag);
    if (mayChange) UIManager.Instance.Open(ViewType.GuildFlagModifyView, { params });
    else TipsUtil.ShowFloat('没有权限');
  }

  private changeName(): void {
    const params = { okFunc: this.showNameAndFlag, str: '', tar: this };
    UIManager.Instance.Open(ViewType.GuildNameModifyView, { params });
  }

  private onNoticeEdited(text: string): void {
    const redraw = () => this.showNotice();
    if (!this.guildinfo) return;
    if (text === '' || checkWords(text)) void GameLogic.Modules.Guild.req_changeGuildNotice(text, redraw, redraw);
    else redraw();
  }
}
