import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { showRemotePicture } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { director, type Node, type TouchEvent, tween } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { NetConfig } from '@/net/NetConfig';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { StateData } from '../StateData';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Receives the overlay once it takes touches. */
    [ViewType.ActionDragPlantView]: (overlay: ActionDragPlantView) => void;
  }
}

export interface ActionDragPlantParts {
  readonly flowerIcon: PropImgSimple;
  /** Covers the screen. */
  readonly moveRoot: Node;
}

/** Any other mode is the id of the flower being planted. */
const Mode = { Passive: 0, Water: 1, Harvest: 2 } as const;
const NOD = { angle: 28, downSeconds: 0.07, upSeconds: 0.22 };

/**
 * Carries a seed, the can or the basket under the finger, and works every field that it reaches. It opens with the
 * farming views and lets all touches through, so that it already takes part in the touch that becomes a drag.
 */
export class ActionDragPlantView extends UIViewBase<ActionDragPlantParts, ViewType.ActionDragPlantView> {
  private _currentFlower: number = Mode.Passive;
  private _isdragThing = false;
  /** The finger that took the seed or the tool. In a drag, others only rest on the screen. */
  private carrier: number | undefined;
  /** The field that the finger reached last. */
  private _selectField: StateData | undefined;
  private readonly nod = tween(this.parts.flowerIcon.node)
    .to(NOD.downSeconds, { angle: NOD.angle })
    .to(NOD.upSeconds, { angle: 0 }, { easing: 'backOut' });

  override OnEnterStart(): void {
    const { moveRoot } = this.parts;
    moveRoot.onTouch('start', (event) => this.onTouchStart(event));
    moveRoot.onTouch('move', (event) => this.onTouchMove(event));
    moveRoot.onTouch('end', (event) => this.onTouchEnd(event));
    moveRoot.onTouch('cancel', (event) => this.onTouchEnd(event));
    director.wheel.passThrough(moveRoot);
    this.GetParam()(this);
  }

  /** A drag that is cut off gets no touch end. */
  override OnRelease(): void {
    stopEdgeScroll();
  }

  SetFlowerId(flowerId: number): void {
    this.begin(flowerId);
    this.parts.flowerIcon.SetPropID(flowerId);
  }

  SetWater(): void {
    this.beginWithTool(Mode.Water, 'water');
  }

  SetHavest(): void {
    this.beginWithTool(Mode.Harvest, 'havest');
  }

  cutDownDrag(): void {
    this._isdragThing = false;
    ActionCtrl.Instance.closePlantDragView();
  }

  private begin(mode: number): void {
    this._currentFlower = mode;
    this._isdragThing = true;
    this.carrier = director.touches.lastMoved;
  }

  private beginWithTool(mode: number, picture: string): void {
    this.begin(mode);
    void showRemotePicture(this.parts.flowerIcon.IconImg, NetConfig.mapRes_ChangjingUI_full(picture));
  }

  private onTouchStart(event: TouchEvent): void {
    event.passThrough = !this._isdragThing;
  }

  private onTouchMove(event: TouchEvent): void {
    event.passThrough = !this._isdragThing;
    if (this._isdragThing && event.id !== this.carrier) return;
    // Also before the drag, so that the icon appears under the finger.
    this.follow(event);
    if (!this._isdragThing) return;
    const { Map: map } = GameLogic.Modules;
    const field = map.getFieldByPoint(map.groundroot.converScreenToGroundGridPosition(event.location));
    if (field && field !== this._selectField) {
      this._selectField = field;
      if (this.work(field)) this.nod.start();
    }
    EventMgr.emit(EventID.MAP_PLANT_DRAG_CHECKEDGE, { Params1: true, Params2: event.location });
  }

  private onTouchEnd(event: TouchEvent): void {
    event.passThrough = true;
    const isOver = event.id === this.carrier || event.allTouches.length === 1;
    if (!this._isdragThing || !isOver) return;
    ActionCtrl.Instance.stopDragPlant();
    stopEdgeScroll();
  }

  private follow({ location }: TouchEvent): void {
    this.parts.flowerIcon.node.position = this.parts.moveRoot.screenToLocal(location);
  }

  /** Tells whether the field needed what is being dragged. */
  private work({ id, isWater, isHavest, IsEmpty }: StateData): boolean {
    const { Field } = GameLogic.Modules;
    switch (this._currentFlower) {
      case Mode.Water:
        if (isWater) Field.AddDragWaterMsg(id);
        return isWater;
      case Mode.Harvest:
        if (isHavest) Field.AddDragHavestMsg(id);
        return isHavest;
      default:
        if (IsEmpty) Field.AddDragPlantMsg(this._currentFlower, id);
        return IsEmpty;
    }
  }
}

function stopEdgeScroll(): void {
  EventMgr.emit(EventID.MAP_PLANT_DRAG_CHECKEDGE, { Params1: false });
}
