/*
 * Builds a skill's cell: a square of stacked pictures, with a name and a description beside it on
 * request. Parts that are not built are not passed on, and Prop_SkillItem then leaves their
 * switches off.
 */
import { node } from '@/engine';
import {
  box,
  column,
  hidden,
  label,
  picture,
  pictureSlot,
  pin,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { gradeFrame, gradeWord } from './Item_Grade_BG.prefab';
import { Prop_SkillItem, SkillCLickType } from './Prop_SkillItem';

export interface SkillCellOptions {
  /** Adds the name and the description to the right, this wide. */
  readonly textWidth?: number;
  /** Whether a tap is reported to the owner. */
  readonly clickable?: boolean;
}

export function skillCell(size = 104, { textWidth, clickable = false }: SkillCellOptions = {}): Prop_SkillItem {
  const square = { width: size, height: size };
  // The keys are the names of the component's parts, and their order is the order of the children:
  // the lock mask comes after the icon but before the grade word and the level.
  const medal = {
    gradeBg: gradeFrame(size),
    skillIcon: pictureSlot(size * 0.64),
    lockMask: hidden(box({ ...surface.veil, radius: size }, square, picture('icon/locked', size * 0.4))),
    gradeWord: pin(gradeWord(size * 0.3), { top: -4, left: -8 }),
    txtLv: pin(label('', text.overlaySmall), { bottom: -6, centerX: 0 }),
  };
  const words = textWidth && {
    txtName: label('', { ...text.strong, width: textWidth, align: 'left' }),
    txtDes: label('', { ...text.small, width: textWidth, height: 66, align: 'left', verticalAlign: 'top' }),
  };
  const picturePart = node(square, ...Object.values(medal));
  const root = words ? row({ gap: space.m }, picturePart, column({}, words.txtName, words.txtDes)) : picturePart;
  // Without this, the click type falls back to SkillTip and no button is registered.
  const click = clickable && { btnClick: tappable(root), clickType: SkillCLickType.Nomal };
  return root.addComponent(Prop_SkillItem, { ...medal, ...(words || {}), ...click });
}
