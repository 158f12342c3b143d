/*
 * Draws the icons of the draw tickets and petals, and defines them as items together with the
 * bouquet voucher. Two templates do the drawing: ticket takes a colour and an emblem, petal takes
 * a colour alone, and each gives a finished picture. The icons of the two pool tickets are
 * exported constants, so other artwork can show the very same pictures as the item list.
 */
import { ICON_SIZE, iconAt } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { circle, gradient, group, line, path, picture, sparkle, times } from '../art/svg';
import { Grade } from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { BOUQUET_VOUCHER, MOON_PETAL, MOON_TICKET, WISH_PETAL, WISH_TICKET } from './catalogue';

const MIDDLE = { x: ICON_SIZE / 2, y: ICON_SIZE / 2 };
/**
 * Drawn around the origin, 112 wide and 68 high, with a notch of radius 10 in the middle of both
 * short sides. The group in ticket moves it to the centre of the icon and tilts it.
 */
const TICKET =
  'M-48-34H48Q56-34 56-26V-10A10 10 0 0 0 56 10V26Q56 34 48 34H-48Q-56 34-56 26V10A10 10 0 0 0-56-10V-26Q-56-34-48-34Z';
const PETAL = 'M0 52C-52 22-50-34-16-50L0-34L16-50C50-34 52 22 0 52Z';

/**
 * The five cream dots stand at x = 28 and y = -24, -12, 0, 12 and 24, a tear line clear of the
 * emblem's disc, which ends at x = 16.
 */
function ticket(color: string, emblem: string) {
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    group(
      { ...MIDDLE, rotate: -16 },
      gradient([lighten(color), color], (fill) => path(TICKET, { fill, stroke: darken(color), strokeWidth: 4 })),
      times(5, (index) => circle(28, 12 * index - 24, 2.5, P.cream)),
      circle(-11, 0, 27, P.cream),
      iconAt(emblem, -11, 0, 42),
    ),
    sparkle(108, 18, 12, P.yellow),
  );
}

function petal(color: string) {
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    group(
      { ...MIDDLE, rotate: 24 },
      gradient([lighten(color, 0.7), color], (fill) => path(PETAL, { fill, stroke: darken(color), strokeWidth: 4 })),
      line('M0 38V-6M0 30L-17 0M0 30L17 0', P.white, 4, 0.7),
    ),
    sparkle(22, 22, 13, P.yellow),
  );
}

export const WISH_TICKET_ICON = ticket(P.pink, 'cherry-blossom');
export const MOON_TICKET_ICON = ticket(P.purple, 'crescent-moon');

/**
 * Shared by both tickets, with one jump to an inner list. The voucher has no cells, so it names no
 * place to earn it.
 */
const earnedFree = { jump_id: [[Jump.FreeDraws], [Jump.SignIn]] };
const drawn = { jump_id: [[Jump.Draws]] };

export const drawItems = defineItems([
  {
    id: WISH_TICKET,
    name: '祈愿券',
    description: '可以在常驻祈愿「许愿花廊」中抽取一次。',
    grade: Grade.A,
    icon: WISH_TICKET_ICON,
    cells: earnedFree,
  },
  {
    id: MOON_TICKET,
    name: '月愿券',
    description: '可以在限时祈愿「月下花影」中抽取一次。',
    grade: Grade.S,
    icon: MOON_TICKET_ICON,
    cells: earnedFree,
  },
  {
    id: WISH_PETAL,
    name: '祈愿花瓣',
    description: '在「许愿花廊」祈愿时飘落的花瓣，可以在它的兑换商店里使用。',
    grade: Grade.B,
    icon: petal(P.pink),
    cells: drawn,
  },
  {
    id: MOON_PETAL,
    name: '月光花瓣',
    description: '在「月下花影」祈愿时飘落的花瓣，可以在它的兑换商店里使用。',
    grade: Grade.A,
    icon: petal(P.lilac),
    cells: drawn,
  },
  {
    id: BOUQUET_VOUCHER,
    name: '鲜花纪念券',
    description: '「种花赢鲜花」的获奖凭证。示例活动不会寄出实体鲜花，请留作纪念。',
    grade: Grade.SSS,
    icon: ticket(P.gold, 'bouquet'),
  },
]);
