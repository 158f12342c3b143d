import { GameLogic } from '@/core/GameLogic';
import { director, isValid, type Node, type Rect, rectCenter, rectContains, type Vec2 } from '@/engine';
import { MapItem } from '@/game/mapunits/units/MapItem';
import { UILayerEnum } from '@/ui/UILayer';
import { UIManager } from '@/ui/UIManager';

/** The box on the screen in which a node takes taps. A map unit's picture is much larger than its outline. */
export function touchBoxOf(node: Node): Rect {
  const unit = node.getComponent(MapItem);
  const outline = unit && GameLogic.Modules.Map.mapUnitTouchPolyCheck.outlineOf(unit.unitData.id);
  if (!outline?.length || !unit) return node.screenBounds;
  const corners = outline.map((corner) => unit.res_loader.node.localToScreen(corner));
  const [xs, ys] = [corners.map(({ x }) => x), corners.map(({ y }) => y)];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

/** Whether a node is shown with its middle inside the screen. */
export function isOnScreen(node: Node | undefined): node is Node {
  if (!isValid(node) || !node.activeInHierarchy) return false;
  return rectContains({ x: 0, y: 0, ...director.screenSize }, rectCenter(touchBoxOf(node)));
}

/** A node that takes no touches itself, such as a row of buttons, is touched through its children. */
export function touchedThrough(target: Node): Node[] {
  const { parent } = target;
  return parent && parent.touchListeners?.isEmpty !== false ? [target, parent] : [target];
}

/** Whether a node is on the screen with no view lying over it, the tutorial's own mask aside. */
export function isInReach(node: Node | undefined): boolean {
  if (!isOnScreen(node)) return false;
  const views = UIManager.Instance;
  const maskLayer = views.getLayer(UILayerEnum.Mask)?.node;
  const targets = director.touches.targetsAt(rectCenter(touchBoxOf(node)));
  const top = targets.find((target) => !maskLayer || !target.isWithin(maskLayer));
  const hit = targets.find((target) => touchedThrough(target).includes(node));
  return hit !== undefined && (top === hit || !top?.isWithin(views.node));
}

/** The middle of a target, wherever it is drawn, in the space of the highlight's parent. */
export function middleOf(target: Node, highlight: Node): Vec2 {
  const onScreen = rectCenter(touchBoxOf(target));
  return highlight.parent?.screenToLocal(onScreen) ?? onScreen;
}
