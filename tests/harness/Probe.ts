import {
  director,
  InputBlocker,
  type Node,
  type Point,
  platform,
  rectCenter,
  rectContains,
  scheduler,
  TextDrawable,
} from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';

/** A countdown, or a span of time in words. */
const RUNNING_TIMES = /\d+(:\d\d)+|\d+(?=[天时分秒小])/g;
const COMING_IN_MS = 350;

export type ViewName = keyof typeof ViewType;

/** Something on the screen, described in plain data so that it can be sent to a browser page. */
export interface Query {
  readonly text?: string | RegExp;
  /** A node's name, or the end of its path. */
  readonly name?: string;
  readonly nodeId?: number;
  /** Look only inside this open view. */
  readonly within?: ViewName;
  /** Look only inside the node of this id. */
  readonly under?: number;
  /** Which of several matches, in reading order. Without it, the one drawn last. */
  readonly nth?: number;
}

export interface Sighting {
  readonly nodeId: number;
  readonly path: string;
  readonly point: Point;
  /** Whether it is at rest, and a touch would count. */
  readonly isReady: boolean;
}

/** A player's eyes inside one running client, headless or in a browser. */
export class Probe {
  /** Every text that is on the screen, in drawing order. Covered texts count. */
  texts(within?: ViewName): string[] {
    return this.visibleNodes(within).flatMap((node) => textOf(node) || []);
  }

  /**
   * What a view or, without one, the main screen shows: its texts without the times that run, and its red dots.
   */
  looks(view?: ViewName): string[] {
    const nodes = this.visibleNodes(view).filter(({ path }) => view || path.includes('/MainView/'));
    return nodes.flatMap((node) => {
      if (node.name === 'redDot') return `a red dot on ${node.parent?.name}`;
      return textOf(node).replace(RUNNING_TIMES, '') || [];
    });
  }

  openViews(): string[] {
    const views = director.root.findComponents(UIViewBase).filter((view) => view.isRunning);
    return views.map((view) => ViewType[view.GetViewType() ?? ViewType.None]);
  }

  /** As the manager has them, which is quicker than to search the tree. None before the launcher is up. */
  heldViews(): string[] {
    const manager = director.root.child('UIManager')?.getComponent(UIManager);
    return manager?.openedViews.map((view) => ViewType[view.GetViewType()]) ?? [];
  }

  locate(query: Query): Sighting | undefined {
    const sightings = this.visibleNodes(query.within)
      .filter((node) => matches(node, query) && (query.under === undefined || liesUnder(node, query.under)))
      .map((node) => {
        const point = rectCenter(node.screenBounds);
        const isReady = !isComingIn(node) && !director.touches.ignores(node, point);
        return { nodeId: node.id, path: node.path, point, isReady };
      });
    if (query.nth === undefined) return sightings.at(-1);
    return sightings.sort((a, b) => Math.round(b.point.y - a.point.y) || a.point.x - b.point.x)[query.nth];
  }

  /** While the first finger is down: the path of whatever kept it from this node, if anything did. */
  obstacleTo(nodeId: number): string | undefined {
    const receivers = director.touches.receiversOf(0);
    const node = [...director.root.walk()].find((each) => each.id === nodeId);
    if (!node || receivers.some((receiver) => node.isWithin(receiver) || receiver.isWithin(node))) return undefined;
    return receivers.at(-1)?.path ?? 'nothing that takes touches';
  }

  /** Opens a view directly, for screens that play cannot reach quickly. */
  open(view: ViewName, params?: unknown): void {
    Reflect.apply(UIManager.Instance.Open, UIManager.Instance, [ViewType[view], { params }]);
  }

  /** Keeps away the pop-ups that greet a player at the start and the month card's offer, which most journeys are not about. */
  async dropGreetings(): Promise<void> {
    const { PopupUtil } = await import('@/core/entry/PopupUtil');
    const { TriggerGiftManager } = await import('@/game/purchase/TriggerGiftManager');
    PopupUtil.StartGamePop = () => {};
    TriggerGiftManager.GetInstance().showMonthCard = true;
  }

  private visibleNodes(within?: ViewName): Node[] {
    scheduler.flushLayout();
    const top = within ? UIManager.Instance.checkIsOpened(ViewType[within])?.node : director.root;
    return top ? [...top.walk()].filter(isVisible) : [];
  }
}

function textOf(node: Node): string {
  return node.drawable instanceof TextDrawable ? node.drawable.plainText : '';
}

function matches(node: Node, { text, name, nodeId }: Query): boolean {
  if (nodeId !== undefined) return node.id === nodeId;
  if (name !== undefined) return `/${node.path}`.endsWith(`/${name}`);
  const shown = textOf(node);
  return shown !== '' && (text instanceof RegExp ? text.test(shown) : shown === text);
}

function liesUnder({ parent }: Node, id: number): boolean {
  return parent ? parent.id === id || liesUnder(parent, id) : false;
}

/** A dialog or a sheet may still be sliding into place, which a slow page takes its time over. */
function isComingIn(node: Node): boolean {
  const view = node.closestComponent(UIViewBase)?.node;
  return !!view?.findComponent(InputBlocker) && platform().clock.elapsed() < view.toggledAt + COMING_IN_MS;
}

function isVisible(node: Node): boolean {
  if (!node.activeInHierarchy) return false;
  const { x, y, width, height } = node.bounds;
  const center = node.localToScreen({ x: x + width / 2, y: y + height / 2 });
  if (!rectContains({ x: 0, y: 0, ...director.screenSize }, center)) return false;
  for (let above = node.parent; above; above = above.parent) {
    if (above.opacity === 0 || above.mask?.reveals(above.screenToLocal(center)) === false) return false;
  }
  return true;
}
