import type { Node, Point, Rect } from '@/engine';
import type { Game } from '../Game';
import type { Landmark } from './Atlas';

/** Overlays that cover the screen but pass most touches on. */
const SEE_THROUGH = /ActionDragPlantView|WeakGuide/;
const WAYS_OUT = /\/(close|retry|btn_cancel)\b| (跳过|回家|开始游戏)$/;
/** What only opens a tip, on any screen but the bag. */
const SAME_EVERYWHERE = /^(?!.*\/BagView\/).*\/(itemCell|resourceCell|help)$/;
/** The units and people on a map have their ids and places in their names. */
const UNIT_NUMBERS = /(\d*#|:)[^/]*/;
const BESIDE_DIALOGS: Point = { x: 8, y: 8 };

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
    const isCover = node.width >= width && node.height >= height && !isOnMap(game, node);
    const point = isCover ? BESIDE_DIALOGS : middleOnScreen(node.screenBounds, width, height);
    // A dialog's panel listens only to keep touches from its backdrop.
    if (!point || (!isCover && node.getComponent(InputBlocker))) return [];
    const kind = SAME_EVERYWHERE.test(node.path) ? node.name : node.path.replace(UNIT_NUMBERS, '');
    const label = `${node.path} ${captionOf(game, node)}`.trim();
    namesakes.set(label, (namesakes.get(label) ?? 0) + 1);
    const key = isCover ? `${kind} cover` : `${label} ${namesakes.get(label)}`;
    return { node, point, label, kind, key, closes: isCover || WAYS_OUT.test(label) };
  });
}

/** A name for what is in front: the topmost view that takes touches, or else the scene. */
export function screenOf(targets: readonly TouchTarget[]): string {
  const views = targets.flatMap(({ label }) => /^UIManager\/\w+\/(\w+)/.exec(label)?.[1] ?? []);
  return views.at(-1) ?? targets[0]?.label.split('/')[0] ?? '';
}

/** Whether a touch at the target's point would get to it, or to something inside it. */
export function isReachable(game: Game, { node, point }: TouchTarget): boolean {
  const top = topTargetAt(game, point);
  if (point === BESIDE_DIALOGS) return top === node;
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
