/*
 * Builds a pay button whose discount badge and strike line start hidden and are handed, with the
 * two labels that change, to the button's component.
 */
import {
  type ButtonLook,
  box,
  buttonFace,
  colors,
  hidden,
  label,
  pillSurface,
  pin,
  row,
  space,
  textOn,
} from '@/widgets/kit';
import { RechargeButton } from './RechargeButton';

export function rechargeButton(look: ButtonLook = {}): RechargeButton {
  // The caller's look is spread last, so its tone replaces the gold.
  const face = buttonFace('', { tone: 'gold', ...look });
  const txtDiscount = label('', textOn('pink', 24));
  const caption = [label('现价', textOn('pink', 20)), txtDiscount];
  const badge = row({ surface: pillSurface('pink'), gap: space.xs, padding: { x: space.s } }, ...caption);
  const discountNode = hidden(pin(badge, { top: -26, right: -4 }));
  // The line scales with the face: a width of 200 gives 112.
  const stroke = { width: 0.56 * face.node.width, height: 4, y: 3, angle: 10 };
  const strikeNode = hidden(box({ fill: colors.danger, radius: 2 }, stroke));
  return face.node
    .set({ name: 'payButton' })
    .add(strikeNode, discountNode)
    .addComponent(RechargeButton, { btnLabel: face.label, discountNode, txtDiscount, strikeNode });
}
