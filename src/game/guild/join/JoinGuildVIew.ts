/*
 * Loads the first page of guilds along with the player's own applications, then shows the list
 * once both have arrived. A search replaces the list without touching `firstPage`, which is kept
 * for an emptied search box and for the random join. A player can end up in a guild through a
 * reply, which leads to `leaveForPanel`, or through the join event, which leads to `onJoined`;
 * either one leaves this page for the guild's own.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Label, Node, VirtualList } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildInfo } from '../GuildInfo';
import type { GuildCreateInfo } from '../GuildRequest';
import { ANY_GUILD, Guild_ReviewType } from '../guildApi';
import { fitsInto } from '../joinLimits';
import type { JoinGuildItem } from './JoinGuildItem';

const Step = { Guilds: 1, Applications: 2 } as const;

export interface JoinGuildParts {
  readonly txtDes: Label;
  readonly noList: Node;
  readonly listView: VirtualList<JoinGuildItem>;
  readonly edit: EditBox;
  readonly btnSS: SimpleButton;
  readonly createGuildBtn: SimpleButton;
  readonly randomJoinBtn: SimpleButton;
}

/** What a player without a guild sees: guilds to apply to, a search, a random join, and the way to found one. */
export class JoinGuildVIew extends UIViewBase<JoinGuildParts, ViewType.JoinGuildVIew> {
  /**
   * The unfiltered list, kept during a search so that clearing the text needs no request.
   */
  private firstPage: readonly GuildInfo[] = [];
  /** The reply to any other search is late. */
  private wanted = '';

  override OnEnterStart(): void {
    const { createGuildBtn, randomJoinBtn, btnSS, edit } = this.parts;
    listen(this, EventID.GUILD_JOIN_NEW, this.onJoined);
    listen(this, EventID.CAUGHT_UP, this.load);
    createGuildBtn.RegisterClickFunction(this.openFounding, this);
    randomJoinBtn.RegisterClickFunction(this.joinAtRandom, this);
    btnSS.RegisterClickFunction(() => this.search(edit.text), this);
    this.addCleanup(edit.ended.on((text) => this.search(text)));
    this.load();
  }

  /**
   * Runs on entering and again on each `CAUGHT_UP`. Two steps are announced before either request
   * goes out, and each reply reports its own. The list needs both, because its cells choose
   * between apply and cancel by the applications.
   */
  private load(): void {
    const { Guild } = GameLogic.Modules;
    const keepFirstPage = (guilds: GuildInfo[]) => {
      this.firstPage = guilds;
      this.ReP(Step.Guilds);
    };
    this.OnP(2);
    void Guild.req_applyGuildList(() => this.ReP(Step.Applications), this.FailP);
    void Guild.req_guildList(0, keepFirstPage, this.FailP);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.parts.txtDes.text = tlan('guid_say');
    // A reload during a search must not throw the results away, so the cells are only redrawn,
    // which brings their buttons up to date.
    if (this.wanted === '') this.showGuilds(this.firstPage);
    else this.parts.listView.refresh();
  }

  private showGuilds(guilds: readonly GuildInfo[]): void {
    const { listView, noList } = this.parts;
    noList.active = guilds.length === 0;
    // Rows are identified by `guildId`, not by their place.
    listView.show(guilds, (cell, guild) => cell.SetData(guild), 'guildId');
  }

  private search(text: string): void {
    const showFound = (guilds: readonly GuildInfo[]) => {
      // If the player searches for "ab" and then "abc", `wanted` is "abc" when the reply for "ab"
      // comes in, and that reply is dropped.
      if (!this.isValid || this.wanted !== text) return;
      this.showGuilds(guilds);
      this.parts.listView.scrollTo(0);
    };
    // Has to be set before `showFound` runs, even for the empty text, since `showFound` compares
    // against it.
    this.wanted = text;
    if (text === '') showFound(this.firstPage);
    else void GameLogic.Modules.Guild.req_findGuildList(text, showFound);
  }

  private joinAtRandom(): void {
    const { Guild } = GameLogic.Modules;
    if (!Guild.checkWaitIsOver()) return;
    // Judged from the first page alone, never from search results. One guild that admits
    // automatically and fits the player is enough to ask the server, which then picks the guild
    // itself.
    const isAnyOpen = this.firstPage.some((guild) => guild.reviewType === Guild_ReviewType.Auto && fitsInto(guild));
    if (isAnyOpen) void Guild.AskJoinGuild(ANY_GUILD, () => this.leaveForPanel());
    else TipsUtil.ShowFloat(tlan('guid_say3'));
  }

  private openFounding(): void {
    // `found` is handed over unbound; the form calls it with `tar` as its `this`.
    UIManager.Instance.Open(ViewType.CreateGuildView, { params: { complete: this.found, tar: this } });
  }

  private found(info: GuildCreateInfo): void {
    void GameLogic.Modules.Guild.req_createGuild(info, () => this.leaveForPanel());
  }

  /** The push may have come first, and done this already. */
  private leaveForPanel(): void {
    // Once `onJoined` has closed all views this one is no longer valid, and the guild panel is not
    // opened a second time.
    if (!this.isValid) return;
    UIManager.Instance.CloseViewByBundleName(this.GetViewInfo().bundleName);
    ActionCtrl.Instance.OpenView_Action(ViewType.GuildView);
  }

  private onJoined(): void {
    UIManager.Instance.CloseAllViewsImmedia();
    GameLogic.Modules.CanDo.OpenGuild();
  }
}
