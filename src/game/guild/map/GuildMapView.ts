/*
 * Connects the buttons of the guild home's bar to leaving, the shop, the password, decorating and
 * the help notes. All clicks are registered once on load. The three tools of the owner follow a
 * single flag, IsMyGuildHome, which is read on load and again at every GUILD_PWOER_CHANGE.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ShopID } from '@/game/purchase/exchangeApi';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { PasswordMode } from '../settings/passwordMode';

export interface GuildMapParts {
  readonly btnBack: SimpleButton;
  readonly btnShop: SimpleButton;
  readonly btnPassword: SimpleButton;
  readonly btnDeco: SimpleButton;
  readonly btnHelp: SimpleButton;
}

/** The guild home's control bar. Its shop, password and decorating are the president's. */
export class GuildMapView extends Component<GuildMapParts> {
  get Back(): Node {
    return this.parts.btnBack.node;
  }

  override onLoad(): void {
    const { btnBack, btnShop, btnPassword, btnDeco, btnHelp } = this.parts;
    this.InitGuild();
    // The player's rights can change while the home is open, so the tools are shown or hidden
    // again without building the bar anew.
    listen(this, EventID.GUILD_PWOER_CHANGE, this.InitGuild);
    btnBack.RegisterClickFunction(this.OnQuitMap, this);
    btnShop.RegisterClickFunction(this.OnShowShop, this);
    btnPassword.RegisterClickFunction(this.OnSetPassword, this);
    btnDeco.RegisterClickFunction(this.OnShowFitment, this);
    btnHelp.RegisterClickFunction(this.OnShowDes_ClickCallBack, this);
  }

  private InitGuild(): void {
    const { btnShop, btnPassword, btnDeco } = this.parts;
    // The back and help buttons are left out on purpose: a visitor needs them as much as the owner
    // does.
    for (const { node } of [btnShop, btnPassword, btnDeco]) node.active = GameLogic.Modules.Home.IsMyGuildHome;
  }

  private OnQuitMap(): void {
    const { Home } = GameLogic.Modules;
    // Without a host guild on record the request still goes out, with the id 0, so the tap does
    // not throw on the missing info.
    void Home.req_leaveGuildHome(Home.HomeData.HostGuildInfo?.guildId ?? 0);
  }

  private OnShowShop(): void {
    ActionCtrl.Instance.OpenView_Action(ViewType.ExchangeShopView, { ids: [ShopID.GuildHome], idx: 0 });
  }

  private OnSetPassword(): void {
    const { guild: info } = GameLogic.Modules.Guild;
    // Without a guild record there is nothing to set a password on, and the tap does nothing.
    if (info) UIManager.Instance.Open(ViewType.GuildSettingPassView, { params: { type: PasswordMode.Set, info } });
  }

  private OnShowFitment(): void {
    GameLogic.Modules.Deco.ChangeMainUIState(true);
  }

  private OnShowDes_ClickCallBack(): void {
    // The id names the bar whose notes are wanted, not the view that is being opened.
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.GuildMapView } });
  }
}
