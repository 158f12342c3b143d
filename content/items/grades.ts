/*
 * Turns the list of grades into config rows, letter texts and the pictures those rows name. Rows
 * hold bare names such as square_4, while the pictures are keyed by full path, and the items pack
 * supplies the folder and extension that join the two. Flowers, employees and skills share the
 * same three drawings per grade. The corner badges that item cells can show are drawn here as
 * well, keyed by the values used in the item rows.
 */
import type { TableRowInput } from '@/config/tables';
import { iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, gradient, group, line, path, picture, rect, ring, type Shapes, sparkle, star } from '../art/svg';
import { collect, type Picture } from '../pack';
import { Corner, GRADES, Grade } from './catalogue';

const FRAME = 128;
const { white } = PALETTE;

/** From grade S up, a frame shines. */
function rays(grade: Grade): Shapes {
  // Relies on grade ids rising with rarity. The rays reach 53 from the centre, which keeps them
  // inside the pale inner line of both frame shapes.
  if (grade < Grade.S) return [];
  return group({ x: 64, y: 64 }, ring(12, path('M0 0L-7-53H7Z', { fill: white, opacity: 0.4 })));
}

/**
 * The tinted panel is inset by 5, so the full colour beneath it shows as the border. Sparkles
 * start one grade later than the rays, at SS.
 */
function squareFrame(grade: Grade, color: string): Picture {
  return picture(
    FRAME,
    FRAME,
    rect(1, 1, 126, 126, color, 24),
    gradient([lighten(color, 0.84), lighten(color, 0.5)], (fill) => rect(6, 6, 116, 116, fill, 19)),
    rays(grade),
    rect(9, 9, 110, 110, { stroke: white, opacity: 0.6 }, 16),
    grade > Grade.S ? [sparkle(106, 22, 9), sparkle(20, 104, 6)] : [],
  );
}

/**
 * Uses the square frame's tints and border width, with radius 63 under radius 58, but has no
 * sparkles.
 */
function roundFrame(grade: Grade, color: string): Picture {
  return picture(
    FRAME,
    FRAME,
    circle(64, 64, 63, color),
    gradient([lighten(color, 0.84), lighten(color, 0.5)], (fill) => circle(64, 64, 58, fill)),
    rays(grade),
    circle(64, 64, 55, { stroke: white, opacity: 0.6 }),
  );
}

/** All words have one size, so that a sprite of fixed size never squeezes them. */
function gradeWord(letters: string, color: string): Picture {
  // One, two and three letters give 47, 70 and 93. With its outline of 3 the widest badge fills
  // the 96 canvas exactly, so a fourth letter would need a wider picture.
  const width = 24 + letters.length * 23;
  return picture(
    96,
    48,
    rect(48 - width / 2, 2, width, 44, { fill: color, stroke: white, strokeWidth: 3 }, 22),
    lettering(letters, 48, 24, 22, { outline: darken(color, 0.25) }),
  );
}

/**
 * The emblem is not shifted, so callers draw it around 24, 24 in the badge's own coordinates.
 */
function cornerMark(color: string, emblem: Shapes): Picture {
  return picture(48, 48, circle(24, 24, 22, { fill: color, stroke: white, strokeWidth: 3 }), emblem);
}

const nameKey = (grade: number) => `item_grade_${grade}`;

export const gradeRows = GRADES.map(({ id }): TableRowInput<'item_grade_config'> => {
  // These names must match the keys of the picture map below, apart from folder and extension.
  const [square, round, word] = [`square_${id}`, `round_${id}`, `word_${id}`];
  return {
    id,
    icon_bg_url: square,
    flower_bg_url: square,
    employee_bg_url: square,
    skill_bg_url: square,
    flower_bg_url2: round,
    employee_bg_url2: round,
    skill_bg_url2: round,
    flower_grade_url: word,
    employee_grade_url: word,
    skill_grade_url: word,
    skill_grade_name: nameKey(id),
  };
});

export const gradeTexts = collect(GRADES, ({ id, letters }) => ({ [nameKey(id)]: letters }));

export const gradePictures = {
  ...collect(GRADES, ({ id, letters, color }) => ({
    [`gradeUrl/square_${id}.png`]: squareFrame(id, color),
    [`gradeUrl/round_${id}.png`]: roundFrame(id, color),
    [`gradeUrl/word_${id}.png`]: gradeWord(letters, color),
  })),
  [`corner/${Corner.Timed}.png`]: cornerMark(PALETTE.orange, [
    circle(24, 24, 13, white),
    line('M24 17V24L29 28', PALETTE.orange, 3),
  ]),
  [`corner/${Corner.Choice}.png`]: cornerMark(PALETTE.leaf, line('M16 16H32M16 24H32M16 32H32', white, 4)),
  [`corner/${Corner.Random}.png`]: cornerMark(
    PALETTE.blue,
    line('M17 18C18 9 34 11 30 20Q28 23 24 25V27M24 35V35.2', white, 4.5),
  ),
  [`corner/${Corner.Fragment}.png`]: cornerMark(
    PALETTE.purple,
    iconAt('puzzle-piece', 24, 24, 28, () => white),
  ),
  [`corner/${Corner.Rare}.png`]: cornerMark(PALETTE.rose, star(24, 25, 14, PALETTE.yellow)),
};
