import type { Node, Point, Rect } from '@/engine';
import type { Game } from '../Game';
import type { Landmark } from './Atlas';

/** Overlays that cover the screen but pass most touches on. */
const SEE_THROUGH = /ActionDragPlantView|WeakGuide/;

/** Something that listens for touches, with a point of it that is on the screen. */
export interface TouchTarget extends Landmark {
  readonly node: Node;
  readonly point: Point;
  /** Its path and its first text: the same each time its screen is opened. */
  readonly label: string;
}

/** The targets on the screen, in drawing order, from the topmost full-screen cover on. Some may still be covered. */
export function touchTargets(game: Game): TouchTarget[] {
  const { director, scheduler, InputBlocker } = game.client.engine;
  const { width, height } = director.screenSize;
  const listening: Node[] = [];
  const collect = (node: Node) => {
    if (!node.activeInHierarchy) return;
    if (node.touchListeners?.isEmpty === false && node.width > 0) {
      if (node.width >= width && node.height >= height && node.getComponent(InputBlocker)) listening.length = 0;
      listening.push(node);
    }
    for (const child of node.children) collect(child);
  };
  scheduler.flushLayout();
  collect(director.root);
  const namesakes = new Map<string, number>();
  return listening.flatMap((node) => {
    const point = middleOnScreen(node.screenBounds, width, height);
    if (!point) return [];
    const kind = node.path;
    const label = `${kind} ${captionOf(game, node)}`.trim();
    namesakes.set(label, (namesakes.get(label) ?? 0) + 1);
    return { node, point, label, kind, key: `${label} ${namesakes.get(label)}` };
  });
}

/** A name for what is in front: the topmost view that takes touches, or else the map. */
export function screenOf(game: Game, targets: readonly TouchTarget[]): string {
  const isInFront = (view: string) => targets.some(({ kind }) => kind.includes(`/${view}`));
  return game.client.probe.heldViews().findLast(isInFront) ?? 'map';
}

/** Whether a touch at the target's point would get to it, or to something inside it. */
export function isReachable(game: Game, { node, point }: TouchTarget): boolean {
  const top = topTargetAt(game, point);
  return top !== undefined && (top.isWithin(node) || (isOnMap(game, top) && isOnMap(game, node)));
}

export function isBareGround(game: Game, point: Point): boolean {
  return topTargetAt(game, point)?.name === 'MapGround';
}

function topTargetAt(game: Game, point: Point): Node | undefined {
  return game.client.engine.director.touches.targetsAt(point).find(({ path }) => !SEE_THROUGH.test(path));
}

function isOnMap(game: Game, node: Node): boolean {
  const { scene } = game.client.engine.director;
  return scene !== undefined && node.isWithin(scene);
}

function middleOnScreen(area: Rect, width: number, height: number): Point | undefined {
  const [left, right] = [Math.max(area.x, 0), Math.min(area.x + area.width, width)];
  const [bottom, top] = [Math.max(area.y, 0), Math.min(area.y + area.height, height)];
  return left < right && bottom < top ? { x: (left + right) / 2, y: (bottom + top) / 2 } : undefined;
}

function captionOf(game: Game, node: Node): string {
  const { drawable } = node;
  if (!node.active) return '';
  // Without its digits, a counter keeps its label as it runs.
  if (drawable instanceof game.client.engine.TextDrawable) return drawable.plainText.replace(/\d/g, '').slice(0, 8);
  for (const child of node.children) {
    const caption = captionOf(game, child);
    if (caption) return caption;
  }
  return '';
}
