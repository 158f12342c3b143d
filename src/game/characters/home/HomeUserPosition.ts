import { padNumber } from '@/base/functions';
import { type Point, Vec2 } from '@/engine';
import type { JoinUserRecord } from '../charactersApi';

const DIGITS = 3;
const POSITION_TEXT = /^\d{6,}$/;

/** Which field of a join list's entry holds the position. */
export enum JoinListKind {
  Person = 1,
  Guild = 2,
}

/** A cell as it travels between players: (12, 34) is "012034". */
export function positionText({ x, y }: Point): string {
  return padNumber(x, DIGITS) + padNumber(y, DIGITS);
}

/** Where a user stands, as read from a join list or a relay frame. */
export class HomeUserPosition {
  x = '';
  gx = '';
  point = new Vec2();

  constructor(public userId = 0) {}

  SetJsonWithType(json: JoinUserRecord, kind: JoinListKind): this {
    Object.assign(this, json);
    this.SetXY(kind === JoinListKind.Guild ? this.gx : this.x);
    return this;
  }

  /** Tells whether the text was a position; if not, the point stays as it is. */
  SetXY(text = ''): boolean {
    if (!POSITION_TEXT.test(text)) return false;
    this.point = new Vec2(Number(text.slice(0, DIGITS)), Number(text.slice(DIGITS)));
    return true;
  }
}
