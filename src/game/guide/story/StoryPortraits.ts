import { Component, type Node, type Point, stopTweensOf, tween } from '@/engine';
import { SBLoader } from '@/game/map/SBLoader';
import type { Action_Dialogue_step } from './storyFile';

const ENTER_SECONDS = 0.2;
const ENTER_RISE = 24;

/** The portraits of one story file. They are loaded once, and at most one is on view. */
export class StoryPortraits extends Component {
  private _npcMap = new Map<number, Node>();
  private _lastNpc: Node | undefined;
  /** Who speaks, and where. The portrait may come later than the line. */
  private speaker: { readonly npcId: number; readonly place: Point } | undefined;

  /** Replaces the earlier file's portraits. One that cannot be loaded is left out. */
  async load(steps: readonly Action_Dialogue_step[]): Promise<void> {
    const portraits = new Map<number, Node>();
    this.node.destroyAllChildren();
    this._npcMap = portraits;
    this._lastNpc = undefined;
    this.speaker = undefined;
    const npcIds = new Set(steps.map(({ npcId = 0 }) => npcId).filter((npcId) => npcId > 0));
    const add = async (npcId: number) => {
      const portrait = await SBLoader.Instance.loadLihui(npcId);
      if (!this.isValid || portraits !== this._npcMap) return portrait.destroy();
      portraits.set(npcId, portrait);
      this.node.addChild(portrait.set({ active: false }));
      if (this.speaker?.npcId === npcId) this.show(npcId, this.speaker.place);
    };
    await Promise.allSettled([...npcIds].map(add));
  }

  show(npcId: number, place: Point): void {
    const { x, y } = place;
    this.speaker = { npcId, place };
    const portrait = this._npcMap.get(npcId);
    const last = this._lastNpc;
    this._lastNpc = portrait;
    if (last) stopTweensOf(last.set({ active: false }));
    portrait?.set({ active: true, x, y, opacity: 255 });
    if (!portrait || portrait === last) return;
    tween(portrait.set({ y: y - ENTER_RISE, opacity: 0 }))
      .to(ENTER_SECONDS, { y, opacity: 255 }, { easing: 'quadOut' })
      .start();
  }
}
