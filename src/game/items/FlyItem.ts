import type { Node } from '@/engine';
import { Component, lerp, type Point, randomRange, type Tween, tween, Vec2 } from '@/engine';
import type { PropCount_Model } from './PropCount_Model';
import type { PropImgSimple } from './PropImgSimple';

/** Currencies fly to the player's head, all else to the menu button. */
export enum FlyToType {
  Menu = 0,
  Head = 1,
}

/** One flight. Its points are in the space that the interface's layers share. */
export interface FlyInfo {
  readonly flyitem: FlyItem;
  readonly flyToType: FlyToType;
  readonly item: PropCount_Model;
  readonly start: Point;
  /** From the start to the end of the first hop. */
  readonly offset: Point;
  readonly target: Point;
  readonly playComplete: (info: FlyInfo) => void;
  /** The completion of whoever showed the reward. */
  readonly playcompleteCallBack?: () => void;
}

/** A quadratic curve: start, control point and end. */
interface Leg {
  readonly spos: Point;
  readonly bpos: Point;
  readonly tpos: Point;
}

const FROM_SCALE = 0.7;
const TO_SCALE = 0.5;
const DIVE_BEND = 20;
const LEG_SECONDS = [0.5, 0.7] as const;
const PAUSE_SECONDS = [0.06, 0.15] as const;
const OFF_SCREEN: Point = { x: 2000, y: 0 };

/** A gained item's icon: it bounces out of its source, halts, and dives to its target. */
export class FlyItem extends Component<{ readonly img: PropImgSimple }> {
  private _tw: Tween<Node> | undefined;

  SetItem(item: PropCount_Model): void {
    this.parts.img.SetPropID(item.itemId);
  }

  Play(info: FlyInfo): void {
    this.node.scale = FROM_SCALE;
    this.node.position = info.start;
    this.flyQuadBezier(info);
  }

  Reset(): void {
    this._tw?.stop();
    this.node.position = OFF_SCREEN;
    this.parts.img.SetPropID(0);
  }

  private flyQuadBezier(info: FlyInfo): void {
    const [hop, dive] = legsOf(info);
    const flyTime = randomRange(...LEG_SECONDS);
    const onDive = (t: number) => {
      this.node.scale = lerp(FROM_SCALE, TO_SCALE, t);
      this.moveAlong(dive, t);
    };
    this._tw = tween(this.node)
      .to(flyTime, {}, { easing: 'bounceOut', onUpdate: (t) => this.moveAlong(hop, t) })
      .delay(randomRange(...PAUSE_SECONDS))
      .to(flyTime, {}, { easing: 'quadIn', onUpdate: onDive })
      .call(() => info.playComplete(info))
      .start();
  }

  private moveAlong({ spos, bpos, tpos }: Leg, t: number): void {
    this.node.setPosition(quadBezierPoint(spos.x, bpos.x, tpos.x, t), quadBezierPoint(spos.y, bpos.y, tpos.y, t));
  }
}

function legsOf({ start, offset, target }: FlyInfo): [hop: Leg, dive: Leg] {
  const spos = Vec2.from(start);
  const halt = spos.plus(offset);
  const bend = target.x < halt.x ? -DIVE_BEND : DIVE_BEND;
  return [
    { spos, bpos: { x: halt.x, y: spos.y }, tpos: halt },
    { spos: halt, bpos: { x: halt.x + bend, y: halt.y }, tpos: Vec2.from(target) },
  ];
}

function quadBezierPoint(from: number, control: number, to: number, t: number): number {
  return lerp(lerp(from, control, t), lerp(control, to, t), t);
}
