import { AudioCtrl } from '@/base/AudioCtrl';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { addOrGetComponent } from '@/base/NodeUtil';
import { GameLogic } from '@/core/GameLogic';
import {
  type Camera,
  Component,
  director,
  type Node,
  type Point,
  type Touch,
  type TouchEvent,
  tween,
  Vec2,
} from '@/engine';
import { EnumActionStateType } from '@/game/guide/Action_State';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ScreenAdapter } from '@/launcher/ScreenAdapter';
import { type GridConst, Surface } from '../grid/GridConst';
import { GroundName, MapGround } from '../scene/MapGround';
import { ZqConst, ZqDirection } from '../ZqConst';
import type { CameraMoveHandler } from './CameraMoveHandler';
import { GroundRoot_towPointHandler } from './GroundRoot_towPointHandler';
import { TouchHandler } from './TouchHandler';

export interface GroundRootParts {
  readonly cam: Camera;
  readonly cameraMoveHandler: CameraMoveHandler;
}

/** A flight to a cell. Without a `camOrtho` above 0 the zoom stays as it is. */
export interface CameraFlight {
  readonly point: Point;
  readonly camOrtho?: number;
}

/** UI units of finger path after which a touch is no tap. */
const Touch_MOVE_DISTANCE_CANCEL = 50;
/** UI units per frame. */
const AUTO_MOVE_DISTANCE = 15;
const DECO_EDGE_BAND = 100;
const PLANT_EDGE_BAND = 50;
const ZOOM_PER_PINCH_UNIT = 20;
const ORTHO_PER_ZOOM = -0.5;
const FLIGHT_SECONDS = 1;

/** The lower bound wins where the background is smaller than the view. */
function within(value: number, limit: number): number {
  return Math.max(Math.min(value, limit), -limit);
}

/**
 * A decoration that is dragged on behind the decorating panel stays in front of it, where it can be taken up again. A
 * finger that came down on its lower edge may be nearer to the panel, and a tap there must not lift it.
 */
function beforePanel({ location: { x, y }, touch }: TouchEvent): Vec2 {
  return new Vec2(x, Math.max(y, Math.min(ZqConst.DecoPanelHeight, touch.startLocation.y)));
}

/**
 * Carries the ground, and turns the touches on it into pans, pinches, taps and the drag of a decoration. It also
 * scrolls the map while something is held at the screen's edge, and flies the camera to a cell.
 */
export class GroundRoot extends Component<GroundRootParts> {
  readonly cam = this.parts.cam;
  readonly cameraMoveHandler = this.parts.cameraMoveHandler;
  readonly touchHandler = addOrGetComponent(this.node, TouchHandler);

  private readonly _twoPointTouch = new GroundRoot_towPointHandler((change) => this.onTwoPointChange(change));
  private ground: MapGround | undefined;
  /** The current touch no longer counts as a tap. */
  private _ignorTouchMove = false;
  private _touchMoveDistance = 0;
  /** The finger that holds the selected decoration. */
  private decoFinger: number | undefined;
  private _decoTouchLocation = new Vec2();
  /** Bits of `ZqDirection`. */
  private _autoMove: number = ZqDirection.No;
  private lastMove: Touch | undefined;
  /** What a pinch has taken from the units under it. Such a finger's end is no tap on the ground. */
  private readonly takenFingers = new Set<number>();

  get hasGround(): boolean {
    return this.ground !== undefined;
  }

  get mapGround(): MapGround {
    if (!this.ground) throw new Error('The ground has not been loaded yet');
    return this.ground;
  }

  /** The grid of the selected decoration, or else the floor's. */
  get Grid(): GridConst {
    return ZqConst.gridOf(GameLogic.Modules.Deco.GetCurrentDecoData()?.decoAreaType ?? Surface.Floor);
  }

  private get state(): EnumActionStateType {
    return ActionCtrl.Instance.Action_state.StateType;
  }

  override onLoad(): void {
    listen(this, EventID.Action_State_Changed, this.onActionStateChanged);
    listen(this, EventID.MAP_ZOOM, ({ Params1: amount }) => this.changeCamOritho(amount));
    listen(this, EventID.MAP_PLANT_DRAG_CHECKEDGE, this.OnDragPlant_EventCallBack);
  }

  override update(): void {
    if (this._autoMove === ZqDirection.No) return;
    this.MoveGround(this.countAutoMoveVec(this._autoMove));
    if (this.decoFinger !== undefined) this.refreshDecoTouchMove();
  }

  AddMapGround(groundNode: Node): void {
    const { Map: map, Home } = GameLogic.Modules;
    this.ground = groundNode.requireComponent(MapGround);
    this.node.addChild(groundNode);
    this.touchHandler.RegisterTouchHandler(groundNode);
    this.touchHandler.On(this.onTouchStart, this.onTouchMove, this.onTouchEnd, this);
    this.addCleanup(groundNode.onTouch('cancel', (event) => this.releaseTouch(event)));
    // On the way down, as a unit keeps the end of a tap to itself.
    const forget = ({ id, allTouches }: TouchEvent) => this._twoPointTouch.SetTouchIDEnd(id, allTouches.length - 1);
    this.addCleanup(groundNode.onTouch('end', forget, { capture: true }));
    this.addCleanup(groundNode.onTouch('cancel', forget, { capture: true }));
    // A screen of another height shows another part of the map at the same zoom.
    this.addCleanup(director.root.resized.on(() => this.changeCamOritho(0)));
    this.cameraMoveHandler.SetSize(map.mapLegalSize);
    this.cameraMoveHandler.Init();
    this.ground.SetPosition(Home.IsInGuild ? ZqConst.enterMapDefaultPosition_guild : ZqConst.enterMapDefaultPosition);
  }

  // Screen and grid

  /** The map position under a screen location. */
  converScreenToGroundLocalPos(location: Point): Vec2 {
    return this.mapGround.bg.screenToLocal(location);
  }

  converScreenToGroundGridPosition(location: Point): Vec2 {
    return this.Grid.GetGridPoint(this.converScreenToGroundLocalPos(location));
  }

  // Moving and zooming

  /** Goes only as far as the background still fills the view, once its size is known. */
  SetGroundPosition(position: Point): void {
    const { HalfBgSize } = this.mapGround;
    const { x, y } = HalfBgSize.minus(this.cameraMoveHandler.ViewPort);
    const isSized = HalfBgSize.x > 0;
    this.mapGround.SetPosition(isSized ? { x: within(position.x, x), y: within(position.y, y) } : position);
  }

  MoveGround(delta: Point): void {
    this.SetGroundPosition(this.mapGround.LocalPosition.plus(delta));
    EventMgr.emit(EventID.MAP_GROUND_POS_CHANGED, { Params1: delta });
  }

  TweenToPosition({ dur, pos }: { readonly dur: number; readonly pos: Point }): Promise<void> {
    const onUpdate = () => {
      this.SetGroundPosition(this.mapGround.LocalPosition);
      EventMgr.emit(EventID.MAP_GROUND_POS_CHANGED);
    };
    return tween(this.mapGround.node).to(dur, { position: pos }, { easing: 'quadInOut', onUpdate }).play();
  }

  /** Brings a floor cell to the middle of the view. */
  DoCamMoveAction(flight: CameraFlight): Promise<void> {
    return this.DoCanMoveActionByDeco(flight, Surface.Floor);
  }

  async DoCanMoveActionByDeco({ point, camOrtho = -1 }: CameraFlight, surface: number): Promise<void> {
    const pos = ZqConst.gridOf(surface).Point2WordPoistion(point).times(-1);
    // The zoom starts first, so that each step of the move is clamped against that frame's view.
    const zoom = camOrtho > 0 && this.cameraMoveHandler.TweenToOrtho({ dur: FLIGHT_SECONDS, ortho: camOrtho });
    const arrival = Promise.all([zoom, this.TweenToPosition({ dur: FLIGHT_SECONDS, pos })]);
    // A change of map ends the flight, and whoever waits for it must go on.
    await Promise.race([arrival, new Promise<void>((end) => this.addCleanup(end))]);
  }

  private onTwoPointChange(change: number): void {
    this.changeCamOritho(change * ZOOM_PER_PINCH_UNIT);
  }

  private changeCamOritho(amount: number): void {
    this.cameraMoveHandler.AddCamOritho(amount * ORTHO_PER_ZOOM);
    this.SetGroundPosition(this.mapGround.LocalPosition);
    EventMgr.emit(EventID.MAP_CAMERA_ORTHO_CHANGE);
  }

  // Scrolling at the screen's edges

  AutoMoveMap(active: boolean, directions: ZqDirection): void {
    this._autoMove = active ? this._autoMove | directions : this._autoMove & ~directions;
    if (active) this._touchMoveDistance = 0;
  }

  CheckScreenEdge(location: Point, band = DECO_EDGE_BAND): void {
    // A selected decoration is flown to the middle, which on a short screen would already lie in the bottom band.
    const belowMiddle = ScreenAdapter.Instance.CurrentViewSize.y / 2 - band;
    this.scrollAtEdges(location, band, Math.min(ZqConst.DecoPanelHeight + band, belowMiddle));
  }

  CheckScreenEdgeByPlant(location: Point, band = PLANT_EDGE_BAND): void {
    this.scrollAtEdges(location, band, band);
  }

  /** The ground moves away from the side that is to come into view. */
  countAutoMoveVec(directions: number): Vec2 {
    const towards = (side: ZqDirection) =>
      directions & side ? AUTO_MOVE_DISTANCE * this.cameraMoveHandler.MovePer : 0;
    return new Vec2(
      towards(ZqDirection.Left) - towards(ZqDirection.Right),
      towards(ZqDirection.Down) - towards(ZqDirection.Up),
    );
  }

  private scrollAtEdges({ x, y }: Point, band: number, bottomBand: number): void {
    const view = ScreenAdapter.Instance.CurrentViewSize;
    this.AutoMoveMap(x <= band, ZqDirection.Left);
    this.AutoMoveMap(y >= view.y - band, ZqDirection.Up);
    this.AutoMoveMap(x >= view.x - band, ZqDirection.Right);
    this.AutoMoveMap(y <= bottomBand, ZqDirection.Down);
  }

  private OnDragPlant_EventCallBack(drag: EventPayload<EventID.MAP_PLANT_DRAG_CHECKEDGE>): void {
    if (drag.Params1) this.CheckScreenEdgeByPlant(drag.Params2);
    else this._autoMove = ZqDirection.No;
  }

  // Touches

  private onTouchStart({ id, location, allTouches }: TouchEvent): void {
    this._twoPointTouch.SetTouchIDStart(id, location, allTouches.length);
    this.takenFingers.delete(id);
    this._touchMoveDistance = 0;
    this._ignorTouchMove = ActionCtrl.Instance.IsIgnorTouchMove;
    this.takeUpDecoration(id, location, allTouches);
  }

  /** The second finger of a pinch must not pull at the decoration as well. */
  private takeUpDecoration(finger: number, location: Point, allTouches: readonly Touch[]): void {
    const { Deco } = GameLogic.Modules;
    if (allTouches.some(({ id }) => id === this.decoFinger && id !== finger)) return;
    this.decoFinger = Deco.IsDeco_ing && Deco.IsMapItemTouched ? finger : undefined;
    if (this.decoFinger !== undefined) Deco.OnDecoStart(this.converScreenToGroundGridPosition(location));
  }

  private onTouchMove(event: TouchEvent): void {
    if (!GameCtrl.Instance.IsGameRuning || !GameLogic.Instance.isEnterMap) return;
    // One move arrives once more for each unit that lets it through.
    if (event.touch === this.lastMove) return;
    this.lastMove = event.touch;
    if (this.state === EnumActionStateType.Normal) this.panOrPinch(event);
    else if (this.state === EnumActionStateType.Deco && event.id === this.decoFinger) this.dragDecoration(event);
  }

  private panOrPinch({ id, delta }: TouchEvent): void {
    GameLogic.Modules.WeakGuide.cancel();
    if (this._twoPointTouch.SetTouchIDMove(id, delta)) {
      this._ignorTouchMove = true;
      this.takePinchingFingers();
      return;
    }
    this._touchMoveDistance += delta.length;
    if (this._touchMoveDistance >= Touch_MOVE_DISTANCE_CANCEL) this._ignorTouchMove = true;
    this.MoveGround(delta.times(this.cameraMoveHandler.MovePer));
  }

  /** What lies under the fingers of a pinch must not feel pressed. */
  private takePinchingFingers(): void {
    const { node } = this.mapGround;
    for (const finger of this._twoPointTouch.pinching) {
      if (director.touches.receiversOf(finger).includes(node)) continue;
      director.touches.capture(finger, node);
      this.takenFingers.add(finger);
    }
  }

  private dragDecoration(event: TouchEvent): void {
    this._decoTouchLocation = beforePanel(event);
    this.CheckScreenEdge(event.location);
    this.refreshDecoTouchMove();
  }

  private refreshDecoTouchMove(): void {
    const { Deco } = GameLogic.Modules;
    const position = this.converScreenToGroundLocalPos(this._decoTouchLocation);
    // This may move the decoration to the other wall, so `Grid` is read after it.
    Deco.checkSwitchDecoType(position);
    Deco.OnDecoMove(this.Grid.GetGridPoint(position));
  }

  private onTouchEnd(event: TouchEvent): void {
    AudioCtrl.playSfx('click');
    if (this.state === EnumActionStateType.Normal) this.onTagTouchEnd(event);
    this.releaseTouch(event);
  }

  private onTagTouchEnd({ id, target, location }: TouchEvent): void {
    if (target !== this.mapGround.node || this.takenFingers.has(id)) return;
    if (target.name === GroundName.Shop) {
      GameLogic.Modules.Field.cancelSelect();
      ActionCtrl.Instance.cutdownDrag();
    }
    if (!this._ignorTouchMove)
      EventMgr.emit(EventID.MAP_GROUND_TOUCH_END, { Params1: this.converScreenToGroundGridPosition(location) });
  }

  /** Also for a cancelled touch, which would otherwise leave a decoration held and the map scrolling. */
  private releaseTouch(event: TouchEvent): void {
    if (event.id !== this.decoFinger) return;
    this.decoFinger = undefined;
    GameLogic.Modules.Deco.OnDecoEnd(this.converScreenToGroundGridPosition(beforePanel(event)));
    this._autoMove = ZqDirection.No;
  }

  private onActionStateChanged(): void {
    if (this.state !== EnumActionStateType.Normal) return;
    this.decoFinger = undefined;
    this._autoMove = ZqDirection.No;
    this._decoTouchLocation = new Vec2();
    this._touchMoveDistance = 0;
  }
}
