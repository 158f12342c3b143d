/*
 * Turns three groups of stickers and four system messages into table rows, texts and pictures. A
 * group's place gives its id, and an emoji's place gives the emoji's id: the butterfly, eleventh
 * in the second group, is 2011 and its picture is `2/2011.png`. Rows and pictures both read these
 * numbers from `GROUPS`, so they agree. Add new emojis at the end of a group, since one put in the
 * middle renumbers those after it.
 */
import { SystemLine } from '@/game/chat/chatApi';
import { Wss_ChatCmd } from '@/net/socket/WssEnums';
import { ICON_SIZE, icon, iconAt } from '../art/icon';
import { lighten, PALETTE } from '../art/palette';
import { group, picture, rect } from '../art/svg';
import { Grade } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { collect, defineContent, type Picture } from '../pack';
import { Stickers } from './catalogue';

const EMOJI_SIZE = 160;

// biome-ignore format: a group to a paragraph
const GROUPS = [
  {
    itemId: Stickers.Moods, name: '心情贴纸', paper: PALETTE.orange,
    icons: [
      'smiling-face-with-smiling-eyes', 'face-with-tears-of-joy', 'smiling-face-with-hearts', 'star-struck',
      'face-blowing-a-kiss', 'winking-face', 'partying-face', 'thinking-face', 'pleading-face', 'loudly-crying-face',
      'sleeping-face', 'thumbs-up',
    ],
  },
  {
    itemId: Stickers.Garden, name: '花园贴纸', paper: PALETTE.purple,
    icons: [
      'tulip', 'rose', 'sunflower', 'cherry-blossom', 'hibiscus', 'bouquet', 'four-leaf-clover', 'seedling', 'rainbow',
      'sun-with-face', 'butterfly', 'honeybee',
    ],
  },
  {
    itemId: Stickers.Pets, name: '萌宠贴纸', paper: PALETTE.cream,
    icons: [
      'rabbit-face', 'cat-face', 'dog-face', 'hamster', 'fox', 'panda', 'bear', 'frog', 'hatching-chick', 'hedgehog',
      'penguin', 'unicorn',
    ],
  },
].map((each, index) => ({
  ...each,
  id: index + 1,
  emojis: each.icons.map((name, serial) => ({ name, emojiId: (index + 1) * 1000 + serial + 1 })),
}));

/**
 * Pairs of id and text. The marks `{0}` and `{1}` go into the texts as they are.
 */
const SYSTEM_LINES = [
  [SystemLine.Joined, '欢迎{0}加入商会！'],
  [SystemLine.Left, '{0}离开了商会'],
  [SystemLine.Appointed, '{0}被任命为{1}'],
  [SystemLine.HouseOpened, '{0}开启了{1}'],
] as const;

/**
 * Draws two sheets of paper, the lighter one in front. The emblem sits at 58, 70, which is the
 * middle of the front sheet: 12 + 92 / 2 and 22 + 96 / 2.
 */
function stickerSheet(paper: string, emblem = ''): Picture {
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    group({}, rect(24, 10, 92, 96, paper, 14), rect(12, 22, 92, 96, lighten(paper, 0.6), 14)),
    iconAt(emblem, 58, 70, 70),
  );
}

/**
 * A group's first icon is also the emblem of its item, so reordering the icons can change the
 * item's picture.
 */
const items = defineItems(
  GROUPS.map(({ itemId, name, paper, icons }) => ({
    id: itemId,
    name,
    description: '邻居们都爱用的一套贴纸，聊天时点开“表情”就能找到。',
    grade: Grade.B,
    icon: stickerSheet(paper, icons[0]),
  })),
);
const types = defineItemTypes({ '12#2': '贴纸' });
/**
 * Names the text in both the message row and the texts, so the two cannot drift apart.
 */
const lineKey = (id: SystemLine) => `chat_system_${id}`;

export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    emoji_group: GROUPS.map(({ id, itemId, emojis }) => ({
      id,
      item_id: itemId,
      emojiIds: emojis.map(({ emojiId }) => emojiId),
    })),
    chat_system_msg: SYSTEM_LINES.map(([id]) => ({
      id,
      chat_group: Wss_ChatCmd.C5_GuildMember,
      chat_key: lineKey(id),
    })),
  },
  texts: { ...items.texts, ...types.texts, ...collect(SYSTEM_LINES, ([id, line]) => ({ [lineKey(id)]: line })) },
  cdn: {
    ...items.cdn,
    ...collect(GROUPS, ({ id, emojis }) =>
      collect(emojis, ({ name, emojiId }) => ({
        [`uiview_res/chat_emoji/${id}/${emojiId}.png`]: icon(name, { size: EMOJI_SIZE }),
      })),
    ),
  },
});
