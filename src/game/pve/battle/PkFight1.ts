/*
 * Runs the time before a battle, from the sliding in of the two sides to the press on start.
 * SetInfo must come first: it fills both side boxes, keeps the info for pricing and puts all back
 * off stage, from where StartAnim brings it in. A press on an inspire is checked against its limit
 * and the bag, sent through PkManager, and followed by a refresh that reads prices and powers
 * anew. A press on start changes nothing here; it is announced as PK_START for the view to act on.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { toInt } from '@/config/ConfigObjectParam';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, director, stopTweensOf, tween } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { PurchaseFrequencyUtil, PurchaseType } from '@/game/player/PurchaseFrequencyUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { InspireKind } from '../pveApi';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';
import type { PkBuffBtn } from './PkBuffBtn';
import { PkManager } from './PkManager';
import type { PkInfo } from './PkUserInfo';
import type { PkUserInfoBox } from './PkUserInfoBox';
import { playThenIdle } from './playThenIdle';

export interface PkFight1Parts {
  readonly info1Box: PkUserInfoBox;
  readonly info2Box: PkUserInfoBox;
  readonly startanim: SimpleSpine;
  /** On the node of `startanim`. */
  readonly startBtn: SimpleButton;
  readonly bganim: SimpleSpine;
  readonly buff1btn: PkBuffBtn;
  readonly buff2btn: PkBuffBtn;
}

interface Inspire {
  readonly kind: InspireKind;
  /**
   * The button and the counter are held as names, so a press looks up the live part and the
   * current count instead of a value copied at load.
   */
  readonly button: 'buff1btn' | 'buff2btn';
  readonly count: 'time1' | 'time2';
  readonly limitTip: string;
  /**
   * Without a step, sendInspire leaves the guide alone.
   */
  readonly guideStep?: number;
  cost(info: PkInfo): PropCount_Model | undefined;
}

/** In the order of their limits in "pve_inspire_times". */
const INSPIRES: readonly Inspire[] = [
  {
    kind: InspireKind.Currency,
    button: 'buff1btn',
    count: 'time1',
    limitTip: '钻石鼓舞次数已达上限',
    guideStep: PveGuideStep.Inspire,
    // The number already bought selects the row that prices the next one: after two purchases the
    // row for 2 is looked up. No row gives no price.
    cost: ({ time1 }) => firstAmount(PurchaseFrequencyUtil.getCfg(PurchaseType.PKBuff1, time1)?.cost),
  },
  {
    kind: InspireKind.Item,
    button: 'buff2btn',
    count: 'time2',
    limitTip: '道具鼓舞次数已达上限',
    cost: () => ({ itemId: toInt(GameLogic.Modules.Global.getNeirong2ByIdKey('pve_inspire_itemId')), count: 1 }),
  },
];

/**
 * Both sides travel 848 units inwards, from 1223 to 375 on their own half, and keep their height
 * on the way.
 */
const PLAYER_BOX = { start: { x: -1223, y: 64.767 }, target: { x: -375, y: 64.767 } };
const OPPONENT_BOX = { start: { x: 1223, y: 0 }, target: { x: 375, y: 0 } };
const SLIDE_SECONDS = 0.5;
/**
 * Shorter than the slide, so the start button begins its entrance while the panels are still
 * moving.
 */
const START_BUTTON_DELAY = 0.2;

/** Before the battle: the two sides, the inspires and the start button. */
export class PkFight1 extends Component<PkFight1Parts> {
  /**
   * Undefined until SetInfo; until then refresh and the inspires do nothing.
   */
  private info: PkInfo | undefined;

  override onLoad(): void {
    this.parts.startBtn.RegisterClickFunction(this.onStart, this);
    for (const inspire of INSPIRES) {
      this.parts[inspire.button].btn.RegisterClickFunction(() => this.inspire(inspire), this);
    }
  }

  SetInfo(info: PkInfo, player: RoleAnim, opponent: RoleAnim): void {
    this.info = info;
    this.parts.info1Box.SetUserInfo(info.user1, player);
    this.parts.info2Box.SetUserInfo(info.user2, opponent);
    this.refresh();
    // Comes last, so that filled boxes wait off stage for StartAnim.
    this.reset();
  }

  reset(): void {
    const { info1Box, info2Box, startanim, bganim } = this.parts;
    // A slide still running would carry the boxes on from their start places, and the player's
    // would then bring back the background hidden below.
    for (const { node } of [info1Box, info2Box]) stopTweensOf(node);
    info1Box.node.position = PLAYER_BOX.start;
    info2Box.node.position = OPPONENT_BOX.start;
    startanim.node.active = false;
    bganim.node.active = false;
  }

  /** Completes when the start button has made its entrance. */
  async StartAnim(): Promise<void> {
    const { info1Box, info2Box, startanim } = this.parts;
    const slide = { easing: 'cubicOut' } as const;
    tween(info1Box.node)
      .to(SLIDE_SECONDS, { position: PLAYER_BOX.target }, slide)
      .call(() => this.playBackground())
      .start();
    tween(info2Box.node).to(SLIDE_SECONDS, { position: OPPONENT_BOX.target }, slide).start();
    await tween(this.node).delay(START_BUTTON_DELAY).play();
    // The view can close during the delay, and its effects must not be touched after that.
    if (!this.isValid) return;
    playThenIdle(startanim);
    // The first completion to be reported settles this wait, and with it StartAnim.
    await new Promise((played) => startanim.SetComplete(played));
    startanim.SetComplete();
  }

  /**
   * Called when the player's box has arrived, half a second into the entrance. The animation is
   * set from the load action because the effect may still be loading then.
   */
  private playBackground(): void {
    const { bganim } = this.parts;
    bganim.node.active = true;
    bganim.RegisterSpLoadAction(() => bganim.SetAnimation('animation', true));
  }

  /** The prices, and what the inspires have made of the sides. */
  refresh(): void {
    const { info, parts } = this;
    if (!info) return;
    for (const { button, cost } of INSPIRES) {
      const price = cost(info);
      // With no price the button keeps the one it showed before.
      if (price) parts[button].prop.SetPropCount_model(price);
    }
    parts.info1Box.UpdateInfo();
    parts.info2Box.UpdateInfo();
  }

  /** A count beyond its limit, like a missing price, is left for the server to refuse. */
  private async inspire(inspire: Inspire): Promise<void> {
    const { info } = this;
    if (!info) return;
    const { Bag, Global } = GameLogic.Modules;
    // The limits stand in one text, parted by "#", and are picked by the position in INSPIRES.
    // With "5#3" the currency inspire stops at 5 and the item inspire at 3, so reordering INSPIRES
    // would swap them.
    const limit = Global.getNeirong2ByIdKey('pve_inspire_times').split('#').map(toInt)[INSPIRES.indexOf(inspire)];
    const cost = inspire.cost(info);
    if (info[inspire.count] === limit) TipsUtil.ShowFloat(localize(inspire.limitTip));
    else if (cost && !Bag.checkIsEnough(cost.itemId, cost.count)) PropUtil.ShowPropTip({ ...cost, count: 0 });
    else await this.sendInspire(inspire, info);
  }

  private async sendInspire(inspire: Inspire, info: PkInfo): Promise<void> {
    const { btn } = this.parts[inspire.button];
    // The next one of this kind may cost more, which the second half of a double tap has not seen.
    btn.SetEnable(false);
    await PkManager.Instance.addInspire(info.id, inspire.kind);
    // The guide is told even if the view has closed meanwhile; what follows needs a living button.
    if (inspire.guideStep) GameLogic.Modules.Guide.checkUINextStep(PVE_GUIDE, inspire.guideStep);
    if (!this.isValid) return;
    director.touches.renew(btn.node);
    btn.SetEnable(true);
    // PkManager passes the result to the current battle before its promise resolves, so prices and
    // powers are read again only now.
    this.refresh();
  }

  /**
   * PkView hears the event and ignores further presses while a battle is being decided or shown.
   */
  private onStart(): void {
    EventMgr.emit(EventID.PK_START);
    GameLogic.Modules.Guide.checkUINextStep(PVE_GUIDE, PveGuideStep.Start);
  }
}
