import { CJTable } from '@/config/CJTable';
import { Component, type Node, type RichText } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import type { GuideTalk } from '../GuideFile';

const GUIDE_NPC = 1001;
/** Kept free between bubble and highlight, for the hand and the figure's head. */
const CLEARANCE = 130;
const SCREEN_MARGIN = 10;

/** The tutorial's talk bubble, with the guide's figure beside it. */
export class Action_GuideTalk extends Component<{ readonly richtext: RichText; readonly figure: RoleAnim }> {
  private pos = 0;
  private avoided: Node | undefined;

  /** Without the guide's row the bubble speaks by itself. */
  override start(): void {
    const clothes = CJTable.Instance.Config_customer_profile_map.get(GUIDE_NPC)?.npc_clothes;
    if (clothes) void this.parts.figure.Dress(clothes);
  }

  /** The bubble makes way for a highlight whose place the guide's author could not know. */
  SetTalkKey(talk: GuideTalk | undefined, avoided?: Node): void {
    this.node.active = talk !== undefined;
    if (!talk) return;
    this.parts.richtext.text = talk.say;
    this.pos = talk.pos;
    this.avoided = avoided;
    this.lateUpdate();
  }

  /** It goes below the highlight where there is room, since a screen shows above what its buttons bring about. */
  override lateUpdate(): void {
    const { pos, avoided, node } = this;
    node.y = pos;
    if (!avoided?.height) return;
    const reach = (avoided.height + node.height) / 2 + CLEARANCE;
    if (Math.abs(pos - avoided.y) >= reach) return;
    const lowest = (node.height - (node.parent?.height ?? 0)) / 2 + SCREEN_MARGIN;
    node.y = avoided.y - reach >= lowest ? avoided.y - reach : avoided.y + reach;
  }
}
