/*
 * Builds the holder whose two templates make the bubbles for customers and passers-by. It is given
 * the functions, not finished nodes, so each call yields a bubble of its own.
 */
import { node, prefab } from '@/engine';
import { at, label, picture, row, surface, tappable, text } from '@/widgets/kit';
import { FoNpcBubble } from './FoNpcBubble';
import { NpcChatBubble } from './NpcChatBubble';
import { NpcOriHolder } from './NpcOriHolder';

function foNpcBubble(): FoNpcBubble {
  const bubble = picture('art/characters/bubble', 132, 148).node.add(at(picture('icon/bouquet', 84), 0, 10).node);
  const artitem = tappable(bubble.set({ name: 'orderBubble' }));
  return node({}, at(artitem, 0, 16)).addComponent(FoNpcBubble, { artitem });
}

/** It is anchored at the speaker's head and rises above it. */
function npcChatBubble(): NpcChatBubble {
  const line = label('', { ...text.strong, size: 44 });
  // With the anchor at its bottom edge, the balloon stays at 90 above the tail and grows upwards.
  const balloon = row({ surface: surface.bubble, padding: { x: 26, y: 14 }, anchorY: 0 }, line);
  const tail = picture('art/characters/bubble_tail', 36, 26);
  return node({ name: 'chatBubble' }, at(balloon, 0, 90), at(tail, 0, 83)).addComponent(NpcChatBubble, { label: line });
}

export default prefab(() => node().with(NpcOriHolder, { foNpcBubble, npcChatBubble }));
