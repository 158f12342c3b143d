import type { Button } from '@/engine';
import { ChangeCountCom } from './ChangeCountCom';
import { button, colors, editBox, roundButton, row, space } from './kit';

export interface CountStepperOptions {
  /** Whether there are buttons that jump to the limits; there are by default. */
  readonly limits?: boolean;
  readonly min?: number;
  readonly max?: number;
  readonly fieldWidth?: number;
}

const LONGEST_COUNT = 9;

function limitButton(caption: string): Button {
  const { btn, btnLabel } = button(caption, { tone: 'gold', size: 'small', width: 109 });
  // Only the face is greyed at a limit, so the caption must suit both faces.
  btnLabel?.restyle({ color: colors.ink, outline: undefined });
  return btn;
}

/** 560 wide, or 318 without the limit buttons. */
export function countStepper({ limits = true, fieldWidth = 150, min, max }: CountStepperOptions = {}): ChangeCountCom {
  const minBtn = limits ? limitButton('最小') : undefined;
  const maxBtn = limits ? limitButton('最大') : undefined;
  const downBtn = roundButton('minus').btn;
  const addBtn = roundButton('plus').btn;
  const field = editBox({ width: fieldWidth, align: 'center', mode: 'number', maxLength: LONGEST_COUNT });
  const controls = [minBtn, downBtn, field, addBtn, maxBtn].filter((control) => control !== undefined);
  const parts = { editBox: field, minBtn, maxBtn, downBtn, addBtn, min, max };
  return row({ name: 'stepper', gap: space.s }, ...controls).addComponent(ChangeCountCom, parts);
}
