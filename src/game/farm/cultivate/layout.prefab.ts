import { type Child, type Node, node } from '@/engine';
import { gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import { label, pin, row, space, surface, text } from '@/widgets/kit';
import { NamePlate } from './NamePlate';

export const BENCH = { width: 750, height: 560 };
export const BENCH_CONTENT_WIDTH = 680;
/** From the bottom of the screen to the soil of the pot in the background picture. */
export const SOIL_HEIGHT = 690;
const NAME_HEIGHT = 1140;

/** The area of the workbench, at the bottom of the screen. */
export function onBench(...children: readonly Child[]): Node {
  return pin(node(BENCH, ...children), { bottom: 0, centerX: 0 });
}

/** For a child of `onBench`: it hangs above the flower. */
export function namePlate(): NamePlate {
  const parts = { txtName: label('', text.heading), gradeWord: gradeWord(40) };
  const look = { surface: surface.bubble, height: 68, gap: space.s, padding: { x: space.l } };
  const plate = row(look, parts.gradeWord, parts.txtName);
  return pin(plate, { bottom: NAME_HEIGHT, centerX: 0 }).addComponent(NamePlate, parts);
}
