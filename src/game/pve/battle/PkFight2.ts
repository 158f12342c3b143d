/*
 * Plays out a battle that is already decided: the figures walk in, the bars drain, a cloud sweeps
 * over the loser, and PK_END goes out with the result. StartPk sets this going without waiting for
 * it, and play awaits one step after another. Tweens are collected as they are made, so that a
 * skip can stop them together. The stored result doubles as the mark of a running show, which lets
 * the end happen once, whether by skip or by the last step.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Node, type Sprite, type Tween, tween } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import type { PkBlood } from './PkBlood';
import type { PkResult } from './PkRequest';
import type { PkUserInfo } from './PkUserInfo';
import { playThenIdle } from './playThenIdle';

export interface PkFight2Parts {
  readonly blood1: PkBlood;
  readonly blood2: PkBlood;
  readonly skipBtn: SimpleButton;
  /** The two side panels, and the piece between them. */
  readonly cai1: Node;
  readonly cai2: Node;
  readonly midO: Node;
  /** Where the figures stand, and where they walk in from. */
  readonly user1content: Node;
  readonly user2content: Node;
  readonly user1start: Node;
  readonly user2start: Node;
  /** The clash. */
  readonly paanim: SimpleSpine;
  /** The cloud over the loser: a filled sprite. */
  readonly wuyu: Sprite;
}

/**
 * One beat takes 0.16 seconds, half of it growing and half shrinking back.
 */
const PULSE = { scale: 1.12, seconds: 0.08 };
const FADE_SECONDS = 0.4;
const WALK_SECONDS = 0.6;
const CLOUD = { outwards: 50, above: 400, seconds: 0.3 };

/** The show of a battle whose result is known. The powers only decide how much of the winner's bar remains. */
export class PkFight2 extends Component<PkFight2Parts> {
  /** Until the show has ended. */
  private result: PkResult | undefined;
  /**
   * Finished tweens stay in the list too; end goes through them all.
   */
  private readonly tweens: Tween<Node>[] = [];

  override onLoad(): void {
    this.parts.skipBtn.RegisterClickFunction(this.skip, this);
  }

  StartPk(player: PkUserInfo, opponent: PkUserInfo, role1: RoleAnim, role2: RoleAnim, result: PkResult): void {
    this.result = result;
    this.parts.blood1.SetPower(player.TotalPower);
    this.parts.blood2.SetPower(opponent.TotalPower);
    void this.play([role1, role2], player.TotalPower - opponent.TotalPower, result.win);
  }

  /** A step whose tween was stopped never goes on, which is how a skip ends the show. */
  private async play([role1, role2]: readonly [RoleAnim, RoleAnim], lead: number, win: boolean): Promise<void> {
    const { user1content, user2content, user1start, user2start } = this.parts;
    // Not awaited: the stage moves on its own while the figures walk in.
    this.stirStage();
    await Promise.all([this.walkIn(role1, user1content, user1start), this.walkIn(role2, user2content, user2start)]);
    // The winner keeps the lead but at least 1, the loser 0. If the player wins with 500 against
    // 800, the lead is -300 and the bars end at 1 and 0; if the player loses, they end at 0 and
    // 300.
    await this.clash(win ? Math.max(1, lead) : 0, win ? 0 : Math.max(1, -lead));
    // The player stands on the left, so outwards is negative for a lost battle and positive for a
    // won one.
    await this.sweepCloud(win ? user2content : user1content, win ? CLOUD.outwards : -CLOUD.outwards);
    this.end();
  }

  private stirStage(): void {
    const { cai1, cai2, midO } = this.parts;
    for (const panel of [cai1, cai2]) {
      this.animate(panel).to(PULSE.seconds, { scale: PULSE.scale }).to(PULSE.seconds, { scale: 1 }).repeat().start();
    }
    // Starts invisible and at double size, then shrinks into place as it fades in.
    this.animate(midO.set({ opacity: 0, scale: 2 }))
      .to(FADE_SECONDS, { opacity: 255, scale: 1 })
      .start();
  }

  private async walkIn(role: RoleAnim, content: Node, start: Node): Promise<void> {
    content.addChild(role.node);
    // The position is relative to the content node, so the start is turned into an offset: -560
    // less -215 puts the player at -345. Walking to 0, 0 then ends on the content's own place.
    role.node.setPosition(start.x - content.x, start.y - content.y);
    role.Play('walk', true);
    await this.animate(role.node).to(WALK_SECONDS, { x: 0, y: 0 }).play();
    role.Play('idle', true);
  }

  private async clash(playerKeeps: number, opponentKeeps: number): Promise<void> {
    const { paanim, blood1, blood2 } = this.parts;
    playThenIdle(paanim);
    // Both bars drain together, and the effect is removed once the slower one is done.
    await Promise.all([blood1.playBloodto(playerKeeps), blood2.playBloodto(opponentKeeps)]);
    paanim.ClearAnim();
    paanim.node.active = false;
  }

  private sweepCloud(loser: Node, aside: number): Promise<void> {
    const { wuyu } = this.parts;
    const { fill } = wuyu;
    const onUpdate = (ratio: number) => {
      // The tween changes no property of the node and serves only to drive this ratio. From a
      // start of 1, a quarter of the way leaves 0.75 and the end leaves 0.
      wuyu.fill = fill && { ...fill, start: fill.start * (1 - ratio) };
    };
    // For a lost opponent at 215, -250 the cloud appears at 265, 150.
    wuyu.node.set({ x: loser.x + aside, y: loser.y + CLOUD.above, active: true });
    return this.animate(wuyu.node).to(CLOUD.seconds, {}, { onUpdate }).play();
  }

  private skip(): void {
    if (GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Pk_jump_btn_1053, true)) this.end();
  }

  private end(): void {
    const { result } = this;
    if (!result) return;
    // Cleared before the event goes out, so a later call, from a second skip or from play running
    // on, finds nothing to end.
    this.result = undefined;
    for (const running of this.tweens) running.stop();
    this.parts.blood1.onRelease();
    this.parts.blood2.onRelease();
    EventMgr.emit(EventID.PK_END, { Params1: result });
  }

  /**
   * Tweens of the show must be made here, since end cannot stop one that is missing from the list.
   */
  private animate(target: Node): Tween<Node> {
    const animation = tween(target);
    this.tweens.push(animation);
    return animation;
  }
}
