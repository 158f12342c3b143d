import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { clamp, type Node } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { drawCost } from '../drawCosts';
import { LotteryCard } from './LotteryCard';

export interface LotteryParam {
  readonly drawId: number;
  readonly drawCount: number;
  /** The cards turn over by themselves. */
  readonly isauto: boolean;
  /** What the two buttons that draw again do, once the view has closed. */
  readonly call1?: () => void;
  readonly call10?: () => void;
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.LotteryView]: LotteryParam;
  }
}

export interface LotteryViewParts {
  readonly closeBtn: SimpleButton;
  readonly btn1: SimpleButton;
  readonly btn10: SimpleButton;
  readonly tapHint: Node;
  /** The place of a single card, and then those of ten. */
  readonly anchordcards: readonly Node[];
}

const TEN = 10;
const BEST_GRADE = 6;
/** From one card's turning to the next one's, in the steps of `autoPlay`. */
const AUTO_SPACING = 1.5;

/** Makes one draw and reveals its rewards. It can be left when every card is open, and leaves by itself without any. */
export class LotteryView extends UIViewBase<LotteryViewParts, ViewType.LotteryView> {
  private readonly lotteryCard: LotteryCard[] = [];
  private openedCardNum = 0;
  private isLaidOut = false;

  override OnEnterStart(): void {
    const { closeBtn, btn1, btn10 } = this.parts;
    const { call1, call10 } = this.GetParam();
    closeBtn.RegisterClickFunction(this.SelfClose, this);
    btn1.RegisterClickFunction(() => this.closeAnd(call1), this);
    btn10.RegisterClickFunction(() => this.closeAnd(call10), this);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    void this.draw();
  }

  private async draw(): Promise<void> {
    const { Bag, lottery } = GameLogic.Modules;
    const { drawId, drawCount } = this.GetParam();
    const cost = drawCost(drawId, drawCount);
    const canPay = cost && Bag.checkIsEnough(cost.itemId, cost.count, true);
    const rewards = await (canPay ? lottery.req_Draw(drawId, drawCount) : undefined);
    if (!this.isValid) return;
    if (rewards) await this.layOut(rewards);
    else this.SelfClose();
  }

  private async layOut(rewards: readonly PropCount_Model[]): Promise<void> {
    const { anchordcards, tapHint } = this.parts;
    const { isauto } = this.GetParam();
    const anchors = rewards.length === TEN ? anchordcards.slice(1) : anchordcards.slice(0, 1);
    for (const [index, anchor] of anchors.entries()) {
      const reward = rewards[index];
      if (reward) await this.layCard(reward, anchor);
      if (!this.isValid) return;
    }
    if (isauto) for (const [index, card] of this.lotteryCard.entries()) card.autoPlay(index * AUTO_SPACING);
    tapHint.active = !isauto;
    this.isLaidOut = true;
    this.checkComplete();
  }

  /** A card that cannot be made is left out; its reward is in the bag all the same. */
  private async layCard(reward: PropCount_Model, anchor: Node): Promise<void> {
    const grade = clamp(ConfigUtil.getConfigByItemId(reward.itemId)?.item_grade_id ?? 1, 1, BEST_GRADE);
    const made = await this.m_resLoader.loadPrefabClone_Promise(`ab_LotteryView#Card${grade}`).catch(() => undefined);
    if (!made) return;
    if (!this.isValid) return made.destroy();
    const card = made.requireComponent(LotteryCard);
    anchor.addChild(made);
    this.lotteryCard.push(card);
    await card.SetProp(reward, this.GetParam().isauto, () => {
      this.openedCardNum++;
      this.checkComplete();
    });
  }

  private checkComplete(): void {
    if (!this.isLaidOut || this.openedCardNum < this.lotteryCard.length) return;
    const { closeBtn, btn1, btn10, tapHint } = this.parts;
    tapHint.active = false;
    closeBtn.node.active = true;
    btn1.node.active = true;
    btn10.node.active = this.GetParam().drawCount === TEN;
  }

  private closeAnd(drawAgain: (() => void) | undefined): void {
    this.SelfClose();
    drawAgain?.();
  }
}
