/*
 * Builds two looks for the same component: the roster card with a face, and the name plate that
 * stands beside a figure. Both create their labels through wording and hand them to
 * EmployeeInfo_Item, which fills in the values. Neither passes a gradeBgType.
 */
import { type Label, type Node, node } from '@/engine';
import { gradeFrame, gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import {
  column,
  label,
  PROSPERITY_ICON,
  picture,
  pictureSlot,
  pin,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { EmployeeInfo_Item } from './EmployeeInfo_Item';

export const FAVOUR_ICON = 'icon/sparkling-heart';
const FACE_SIZE = 196;

/**
 * Makes new labels on each call, as every card needs its own. The keys are the part names of
 * EmployeeInfo_Item, so the result can be spread straight into its parts.
 */
function wording() {
  return {
    txtName: label('', text.heading),
    txtLv: label('', text.accent),
    txtFight: label('', text.strong),
  };
}

/** The roster's card, with the employee's face. */
export function faceCard(): EmployeeInfo_Item {
  const words = wording();
  // Used twice: its values become the children of the face node in this order, and its keys name
  // the parts.
  const face = {
    gradeBG: gradeFrame(FACE_SIZE),
    imgIcon: pictureSlot(FACE_SIZE - 18),
    gradeWord: pin(gradeWord(42), { top: -8, left: -22 }),
  };
  const value = (icon: string, amount: Label) => row({ gap: 4 }, picture(icon, 30), amount);
  const card = column(
    { name: 'employeeCard', surface: surface.card, width: 220, gap: space.xs, padding: { y: space.s } },
    node({ width: FACE_SIZE, height: FACE_SIZE }, ...Object.values(face)),
    words.txtName,
    row({ gap: space.m }, value(FAVOUR_ICON, words.txtLv), value(PROSPERITY_ICON, words.txtFight)),
  );
  return card.addComponent(EmployeeInfo_Item, { ...face, ...words, btnClick: tappable(card) });
}

/** The name plate beside a figure, with room for something beneath its values. */
export function namePlate(width: number, below: Node): EmployeeInfo_Item {
  const words = wording();
  const grade = gradeWord(42);
  // The plate's width less its padding on both sides, so that justify pushes caption and amount to
  // opposite edges.
  const line = { width: width - 2 * space.m, justify: 'between' } as const;
  const value = (icon: string, caption: string, amount: Label) =>
    row(line, row({ gap: space.xs }, picture(icon, 32), label(caption, text.small)), amount);
  const plate = column(
    { name: 'namePlate', surface: surface.bubble, width, gap: space.s, padding: space.m },
    row(line, words.txtName, grade),
    value(PROSPERITY_ICON, '繁荣度', words.txtFight),
    value(FAVOUR_ICON, '好感等级', words.txtLv),
    below,
  );
  // There is no gradeBG or imgIcon here, so the component skips the frame and the face.
  return plate.addComponent(EmployeeInfo_Item, { ...words, gradeWord: grade, btnClick: tappable(plate) });
}
