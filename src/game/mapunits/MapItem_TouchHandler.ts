import { AudioCtrl } from '@/base/AudioCtrl';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, platform, type TouchEvent, type Vec2 } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GaugeStep } from './hud/GaugeStep';
import { MapItem_touchType } from './MapItem_touchType';
import type { MapItem } from './units/MapItem';

/** Seconds of holding after which the gauge starts, and after which the long press fires. */
const SHORTPRESSTIME = 0.5;
const LONGPRESSTIME = 1;
/** The length of a finger's path that turns a press into a drag of the map. */
const MOVE_DISTANCE_CANCEL = 50;
const STATE_ICON_RADIUS = 60;
/** A finger may miss the decoration in hand by this much. Furniture is small on a phone, and stands close together. */
const GRASP = 30;
const AROUND_FINGER = [
  [0, 0],
  [0, GRASP],
  [0, -GRASP],
  [GRASP, 0],
  [-GRASP, 0],
] as const;

/** Turns the touches inside a unit's outline into taps and long presses, and lets the others through. */
export class MapItem_TouchHandler extends Component {
  /** Empty for a character, which is no unit. */
  unitKey = '';
  protected isTouchDown = false;
  protected isLongPress = false;
  /** The fingers that missed, and belong to what lies beneath. */
  private readonly missed = new Set<number>();
  private canLongPress = false;
  private mapItem: MapItem | undefined;
  private _pressTime = 0;
  private pressedAt = 0;
  private _touchMoveDistance = 0;

  SetUnitKey(unitKey: string, mapItem: MapItem): void {
    this.unitKey = unitKey;
    this.mapItem = mapItem;
  }

  override start(): void {
    this.addCleanup(this.node.onTouch('start', (event) => this.onTouchStart(event)));
    this.addCleanup(this.node.onTouch('move', (event) => this.onTouchMove(event)));
    this.addCleanup(this.node.onTouch('end', (event) => this.onTouchEnd(event)));
    this.addCleanup(this.node.onTouch('cancel', (event) => this.onTouchCancel(event)));
  }

  override update(dt: number): void {
    if (!this.isTouchDown || !this.canLongPress || GameLogic.Modules.Deco.IsDeco_ing) return;
    // The part of a slow frame that passed before the touch does not count.
    this._pressTime = Math.min(this._pressTime + dt, (platform().clock.elapsed() - this.pressedAt) / 1000);
    if (this._pressTime <= SHORTPRESSTIME) return;
    this.isLongPress = true;
    this.emitLongPressHud(GaugeStep.Start);
    this.emitLongPressHud(GaugeStep.Progress);
    if (this._pressTime <= LONGPRESSTIME) return;
    this.emitLongPressHud(GaugeStep.End);
    this.callLongPress();
  }

  /** Or the ground would take the next tap for one on a unit. */
  override onDestroy(): void {
    if (this.isTouchDown) this.resetState();
  }

  protected isCheckTouchInArea(event: TouchEvent): boolean {
    return event.target === this.node ? this.isInOutline(event.location) : hitsStateIcon(event);
  }

  protected onTouchEnd(event: TouchEvent): void {
    if (this.letThrough(event) || !this.isTouchDown) return;
    if (!this.isLongPress) {
      event.stopPropagation();
      this.emit_IITEMPRESS();
    }
    this.resetState();
  }

  /** What a tap does. */
  protected emit_IITEMPRESS(): void {
    AudioCtrl.playSfx('click');
    const { Deco } = GameLogic.Modules;
    if (Deco.isOpenView) void Deco.SelectDeco(this.unitKey);
    else EventMgr.emit(EventID.MAP_IITEM_ON_PRESS, { Params1: this.unitKey, Params2: MapItem_touchType.click });
  }

  protected resetState(): void {
    ActionCtrl.Instance.SetMapItemTouchState(false);
    this.isLongPress = false;
    this.isTouchDown = false;
    this._pressTime = 0;
    this.emitLongPressHud(GaugeStep.End);
  }

  /** Hands a miss to the next target. It does not bubble as well, or the ground would hear it once for every unit. */
  protected letThrough(event: TouchEvent): boolean {
    if (!this.missed.has(event.id)) return false;
    event.stopPropagation();
    event.passThrough = true;
    return true;
  }

  private onTouchStart(event: TouchEvent): void {
    if (!GameLogic.Instance.isEnterMap) return;
    const { Deco } = GameLogic.Modules;
    const isHit = this.checkTouchStart(event);
    const isInHand = Deco.GetCurrentDecoData()?.KeyID === this.unitKey;
    if (isHit || isInHand) Deco.SetMapItemTouchState(this.unitKey);
    if (isInHand) {
      // The ground turns the touch into a drag. Well beside the outline, what lies beneath may take it first.
      this.isTouchDown = false;
      const isNear = AROUND_FINGER.some(([x, y]) => this.isInOutline(event.location.plus({ x, y })));
      this.noteHit(event, isNear);
    } else ActionCtrl.Instance.SetMapItemTouchState(isHit);
    this.letThrough(event);
  }

  /** Tested in the picture's own space, so that the outline is mirrored with it. */
  private isInOutline(location: Vec2): boolean {
    if (!this.mapItem) return true;
    const point = this.mapItem.res_loader.node.screenToLocal(location);
    return GameLogic.Modules.Map.mapUnitTouchPolyCheck.isPointInPolygon(this.mapItem.unitData.id, point);
  }

  private checkTouchStart(event: TouchEvent): boolean {
    // A miss leaves another finger's press alone.
    if (!this.noteHit(event, this.isCheckTouchInArea(event))) return false;
    this.isTouchDown = true;
    this.pressedAt = platform().clock.elapsed();
    this.canLongPress = this.checkTouchCanLongPress();
    this.isLongPress = false;
    this._pressTime = 0;
    this._touchMoveDistance = 0;
    return true;
  }

  private noteHit({ id }: TouchEvent, isHit: boolean): boolean {
    if (isHit) this.missed.delete(id);
    else this.missed.add(id);
    return isHit;
  }

  private checkTouchCanLongPress(): boolean {
    const { Guide } = GameLogic.Modules;
    return !(Guide.isGuideRuning && Guide.checkCatch(this.node.id));
  }

  private onTouchMove(event: TouchEvent): void {
    if (this.letThrough(event) || !this.isTouchDown || GameLogic.Modules.Deco.IsDeco_ing) return;
    this._touchMoveDistance += event.delta.length;
    if (this._touchMoveDistance >= MOVE_DISTANCE_CANCEL) this.resetState();
  }

  /** A finger that has left must not go on towards a long press. */
  private onTouchCancel(event: TouchEvent): void {
    if (!this.letThrough(event) && this.isTouchDown) this.resetState();
  }

  private callLongPress(): void {
    if (GameLogic.Modules.Deco.isOpenView) return;
    EventMgr.emit(EventID.MAP_IITEM_ON_PRESS, { Params1: this.unitKey, Params2: MapItem_touchType.longPress });
    this.resetState();
  }

  private emitLongPressHud(step: GaugeStep): void {
    if (GameLogic.Modules.Deco.isOpenView) return;
    const progress = (this._pressTime - SHORTPRESSTIME) / (LONGPRESSTIME - SHORTPRESSTIME);
    EventMgr.emit(EventID.SHOW_HUD_LongPress, { Params1: step, Params2: this.unitKey, Params3: progress });
  }
}

/** While furnishing, an icon must not keep the player from the furniture behind it. */
function hitsStateIcon({ target, location }: TouchEvent): boolean {
  return !GameLogic.Modules.Deco.isOpenView && target.screenToLocal(location).length <= STATE_ICON_RADIUS;
}
