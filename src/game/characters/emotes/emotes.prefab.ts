/*
 * Builds the node trees for the emote wheel and the emote bubble, and attaches to each the
 * component that drives it. The number of slot angles also sets the page size, since the wheel's
 * component pages by the length of the slot list it is given.
 */
import { type Child, node } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { at, box, hidden, picture, roundButton, surface, tappable } from '@/widgets/kit';
import { EmjoyItem } from './EmjoyItem';
import { HUD_Emjoy } from './HUD_Emjoy';
import { HUD_EmjoyRoulette } from './HUD_EmjoyRoulette';

const WHEEL_RADIUS = 175;
/** Degrees clockwise from straight up. */
const SLOT_ANGLES = [-68, -34, 0, 34, 68];
const ARROW_ANGLE = 100;

/**
 * Angles run clockwise from the top, so sine gives x and cosine gives y, the reverse of the usual
 * pairing. The slot at 68 degrees lands near (162, 66), and an arrow at 100 degrees near (172,
 * -30), just below the centre.
 */
function onWheel<C extends Child>(child: C, degrees: number): C {
  const radians = (degrees * Math.PI) / 180;
  return at(child, WHEEL_RADIUS * Math.sin(radians), WHEEL_RADIUS * Math.cos(radians));
}

function slot(): EmjoyItem {
  const icon = itemIcon(68);
  const btn = tappable(box(surface.disc, { name: 'emote', width: 94, height: 94 }, icon));
  return btn.node.addComponent(EmjoyItem, { icon, btn });
}

export function emjoyRoulette(): HUD_EmjoyRoulette {
  const emjoyItemList = SLOT_ANGLES.map((angle) => onWheel(slot(), angle));
  const btnLeft = onWheel(roundButton('left', { tone: 'pink' }), -ARROW_ANGLE);
  const btnRight = onWheel(roundButton('right', { tone: 'pink' }), ARROW_ANGLE);
  const wheel = hidden(node({ name: 'emjoyRoulette' }, ...emjoyItemList, btnLeft, btnRight));
  return wheel.addComponent(HUD_EmjoyRoulette, { btnLeft, btnRight, emjoyItemList, offsetY: 265 });
}

export function emjoy(): HUD_Emjoy {
  const icon = itemIcon(72);
  const bubble = node({ name: 'emjoy' }, at(picture('art/characters/bubble', 108, 121), 0, 60), at(icon, 0, 68));
  return bubble.addComponent(HUD_Emjoy, { icon, offsetX: 0, offsetY: 315 });
}
