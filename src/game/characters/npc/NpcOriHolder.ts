import { Component } from '@/engine';
import type { FoNpcBubble } from './FoNpcBubble';
import type { NpcChatBubble } from './NpcChatBubble';

export interface NpcTemplates {
  readonly foNpcBubble: () => FoNpcBubble;
  readonly npcChatBubble: () => NpcChatBubble;
}

/** The templates of the bubbles over customers and passers-by. */
export class NpcOriHolder extends Component<NpcTemplates> {
  readonly foNpcBubble = this.parts.foNpcBubble;
  readonly npcChatBubble = this.parts.npcChatBubble;
}
