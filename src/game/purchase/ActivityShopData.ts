import type { CJ_pay, CJ_privilege_card } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { ActivityRequest } from '@/game/activity/ActivityRequest';
import { PropUtil } from '@/game/items/PropUtil';
import { CardID, CardRewardState } from './purchaseApi';

/** The `pay_gift` of the product that sells a card by itself. */
const NO_GIFT = 0;

/** One privilege card. */
export class BonusCardData {
  readonly id: number;
  /** The welfare card is not sold. */
  readonly product: CJ_pay | undefined;
  rewardState = CardRewardState.Waiting;

  constructor(readonly bonusesCfg: CJ_privilege_card) {
    this.id = bonusesCfg.id;
    this.product = CJTable.Instance.Config_pay_map.values().find(
      ({ reward, pay_gift }) => reward[0]?.int(0) === bonusesCfg.prop_id && pay_gift === NO_GIFT,
    );
  }

  get payId(): number {
    return this.product?.id ?? 0;
  }

  /** Asked of the bag each time, because a month card can run out at any moment. Everybody has the welfare. */
  get hasBuy(): boolean {
    return this.id === CardID.Welfare || PropUtil.getItemCount_ByItemId(this.bonusesCfg.prop_id) > 0;
  }

  get isRewardWaiting(): boolean {
    return this.hasBuy && this.rewardState === CardRewardState.Waiting;
  }
}

/** The privilege cards. Until `load` has been answered, nothing counts as claimed. */
export class ActivityShopData {
  bonusCard: readonly BonusCardData[] = [];
  /** The welfare's claimed milestones. */
  bonusCardReward: number[] = [];

  constructor(private readonly request: ActivityRequest) {}

  /** At every map entry, once the tables are there. */
  rebuild(): void {
    this.bonusCard = CJTable.Instance.Config_privilege_card_map.values().map((row) => new BonusCardData(row));
    this.bonusCardReward = [];
  }

  card(id: CardID): BonusCardData | undefined {
    return this.bonusCard[id - 1];
  }

  async load(): ReturnType<ActivityRequest['req_ActivityShop_BonusCardInit']> {
    const reply = await this.request.req_ActivityShop_BonusCardInit();
    if (!reply) return undefined;
    this.setState(CardID.Welfare, reply.privilegeCard.benefit);
    this.setState(CardID.Month, reply.privilegeCard.mnotch);
    this.setState(CardID.Lifetime, reply.privilegeCard.lifetime);
    this.bonusCardReward = reply.hasReward;
    return reply;
  }

  async claim(id: CardID, done: () => void): Promise<void> {
    const { deltaItems } = await this.request.req_ActivityShop_BonusCardReward(id);
    this.setState(id, CardRewardState.Claimed);
    PropUtil.ShowRewardPanel_AddBag(deltaItems);
    this.checkBadge();
    done();
  }

  /** A card that is not owned has nothing to claim, and so lights no badge. */
  checkBadge(): void {
    const isWaiting = this.bonusCard.some(({ isRewardWaiting }) => isRewardWaiting);
    RedPointUtil.ChangeRedDotState(RedDotType.privilege, Number(isWaiting));
  }

  private setState(id: CardID, state: CardRewardState): void {
    const card = this.card(id);
    if (card) card.rewardState = state;
  }
}
