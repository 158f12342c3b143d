/*
 * Fills the screen with the goods that the configuration lists for the market's guild level, and
 * gives the bargain panel the market, that configuration row and the list of cuts. Entering wires
 * the buttons and loads the market and the cuts through the Guild module; AllSettleDone reads both
 * back from that module instead of from a reply. The panel of idle members is separate: it is
 * filled from the answer to its own button and hidden again by its close button.
 */
import { formatPassTimes } from '@/base/functions';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { BlackMarketUserInfo } from '../BlackMarketUserInfo';
import type { BargainInfo } from './BargainInfo';

const FIRST_PAGE = 0;

export interface IdleMemberCell {
  readonly node: Node;
  readonly txtName: Label;
  readonly txtTime: Label;
}

export interface BlackMarketeersParts {
  readonly btnHelp: SimpleButton;
  readonly goodsList: VirtualList<Prop_TotalItem>;
  readonly kanJiaInfoNode: BargainInfo;
  /** Opens `notUserList`, the panel of the members who have not cut. */
  readonly btnTip: SimpleButton;
  readonly notUserList: Node;
  readonly userInfoList: VirtualList<IdleMemberCell>;
  readonly btnCloseList: SimpleButton;
}

/** The day's goods of the black market. Its opener has fetched the market's record. */
export class BlackMarketeersView extends UIViewBase<BlackMarketeersParts, ViewType.BlackMarketeersView> {
  override OnEnterStart(): void {
    const { Guild } = GameLogic.Modules;
    const { btnHelp, btnTip, btnCloseList, notUserList } = this.parts;
    btnHelp.RegisterClickFunction(
      () => UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.BlackMarketeersView } }),
      this,
    );
    btnTip.RegisterClickFunction(
      () => Guild.req_blackMaretNotKanList(FIRST_PAGE, (members) => this.showIdleMembers(members)),
      this,
    );
    btnCloseList.RegisterClickFunction(() => notUserList.set({ active: false }), this);

    // A market record already in the module is reused, while the cuts are requested anew. If there
    // is still no market after asking, fail ends the load without a request for the cuts.
    this.keepLoaded(async (done, fail) => {
      if (Guild.BlackMarketInfo || (await Guild.req_blackMarketInfo()))
        await Guild.req_blackMaretKanList(FIRST_PAGE, done, fail);
      else fail();
    });
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { kanJiaInfoNode, goodsList } = this.parts;
    const { BlackMarketInfo: market, BlackMarketUserInfoList: cuts } = GameLogic.Modules.Guild;
    const cfg = market && CJTable.Instance.Config_guild_lv_map.get(market.guildLevel);
    // Without a market, or without a row for its guild level, the bargain panel is not activated
    // and no goods are listed.
    if (!market || !cfg) return;
    kanJiaInfoNode.node.active = true;
    kanJiaInfoNode.RegisterTimeDoneHandler(this.SelfClose, this);
    kanJiaInfoNode.InitBlackMarket(market, cfg, cuts);
    const goods = PropUtil.GetPropCount_ByConfigObjectParamArr(cfg.blackMarketItems);
    goodsList.show(goods, (cell, item) => cell.SetPropCount_model(item));
  }

  private showIdleMembers(members: readonly BlackMarketUserInfo[]): void {
    // The reply may come after the view has closed, when its parts must no longer be touched.
    if (!this.isValid) return;
    this.parts.notUserList.active = true;
    this.parts.userInfoList.show(members, ({ txtName, txtTime }, { userInfo: member }) => {
      // A member without user info, or with a login time of 0, gets an empty time text.
      const lastLogin = member.userInfo?.lastLoginTime;
      txtName.text = member.name;
      txtTime.text = lastLogin ? formatPassTimes(lastLogin) : '';
    });
  }
}
