/*
 * Assembles the flower content of the game: table rows, texts, pictures and the rules that lead
 * from a table cell to its picture files. Rows are derived from the catalogue and the progression
 * numbers, and hold keys or ids instead of texts and paths. The same ids and keys then build the
 * text entries and the file names, so a row, its text and its picture meet only if all of them use
 * the same pattern. Everything is computed once, when the module loads.
 */
import type { TableRowInput } from '@/config/tables';
import { ViewType } from '@/ui/ViewType';
import { iconAt } from '../art/icon';
import { lighten, PALETTE } from '../art/palette';
import { circle, picture, rect, resize } from '../art/svg';
import { BLOOM_ESSENCE, COIN, GEM } from '../items/catalogue';
import { defineItemTypes, itemDescriptionKey } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { type ContentFile, collect, defineContent } from '../pack';
import { arrangementLayers, arrangementPicture } from './art/arrangements';
import { garden, garland, letter } from './art/book';
import { growthSkeleton } from './art/growth';
import { flowerPicture, standingVasePicture, vasePicture } from './art/pictures';
import { ARRANGEMENTS, type Arrangement, FLOWERS, type Flower, JOBS, Tag, VASES, type Vase } from './catalogue';
import { flowerItems } from './flowerItems';
import { bloomAndFragranceCells, bloomRows, cultivationCells, fragranceRows, levelRows } from './progression';
import { flowerSkills, skillIdOf } from './skills';

/** Side of the pictures in the collection book. */
const BOOK_PICTURE = 256;
const DROP_EVERYTHING = 3;

/**
 * The id ties four places together: tag 1001 has the text `word_tag_1001`, the colour cell
 * `tag_1001`, the file `entry/tag_1001.png` and its mentions in the arrangements.
 */
const TAGS = [
  { id: Tag.Romantic, label: '浪漫', color: PALETTE.pink },
  { id: Tag.Fresh, label: '田园', color: PALETTE.leaf },
  { id: Tag.Elegant, label: '典雅', color: PALETTE.purple },
];

/**
 * Help texts, stored under the id of the view they belong to. The lines are joined by line breaks
 * into one text, so their numbers are typed by hand. They describe the rules in words: a change to
 * what a level, bloom or fragrance step does in the progression needs a matching change here.
 */
const NOTES = [
  {
    id: ViewType.FlowersBookView,
    lines: [
      '1. 百花册收录了所有的鲜花、花瓶和花艺品。',
      '2. 获得花卡后，带到花房培育，就能点亮并种植这种鲜花。',
      '3. 培育出一只花瓶能用到的全部鲜花，可以领取它的收集奖励。',
      '4. 在插花台做出的花艺品，会永远留在百花册里。',
    ],
  },
  {
    id: ViewType.FlowersBookFlowerInfoView,
    lines: [
      '1. 升级：消耗种子和金币，提高售价、产量和茬数，缩短生长时间。种子在收获时获得。',
      '2. 花绽：消耗花绽精华，提高魅力值。到达上限后需要突破，突破要求一定的鲜花等级。',
      '3. 凝香：消耗凝香露，提高魅力值。',
      '4. 使用背包里的魅力丹，也可以直接提高魅力值。',
    ],
  },
];

/** Each can be shared once for a reward; its `share` row has its own id. */
const SHAREABLE = [...FLOWERS, ...VASES, ...ARRANGEMENTS];

const types = defineItemTypes({ '11#1': '花卡', '11#2': '鲜花', '11#3': '种子', '11#4': '花瓶', '11#5': '花艺' });
/**
 * One flat list serves both the `flower_art_group` rows and the layer files, which keeps their
 * numbers in step. `number` starts again at 1 for each arrangement and must stay below 99, the
 * file name of the whole arrangement.
 */
const layered = ARRANGEMENTS.flatMap((arrangement) =>
  arrangementLayers(arrangement).map((layer, index) => ({ ...layer, group: arrangement.id, number: index + 1 })),
);

/**
 * `view_url` holds the bare key, which `pictureColumns` expands to the book picture and both
 * skeletons. The order in the book follows the catalogue, counted from 1. The spread cells come
 * last, so they would win over a column of the same name above them.
 */
function flowerRow(flower: Flower, index: number): TableRowInput<'flowers'> {
  return {
    id: flower.id,
    flower_grade_id: flower.grade,
    need_flower_cardId: flower.cardId,
    sortby: index + 1,
    jumpid: Jump.CollectionShop,
    view_url: flower.key,
    shareid: flower.id,
    is_show: 1,
    flower_unlock_level: flower.unlockLevel,
    flower_Des: itemDescriptionKey(flower.id),
    flowers_job: flower.job,
    Skill_id: skillIdOf(flower),
    ...cultivationCells(flower),
    ...bloomAndFragranceCells(flower),
  };
}

/**
 * One id serves as the row, the item, the reward and the share entry. `get_rewardid` finds its row
 * because `collectionReward` uses the vase id too.
 */
function vaseRow({ id, key, grade }: Vase, index: number): TableRowInput<'flower_vase'> {
  return {
    id,
    itemid: id,
    sortby: index + 1,
    vase_grade_id: grade,
    vase_desc: itemDescriptionKey(id),
    jumpid: Jump.CollectionShop,
    get_rewardid: id,
    view_url: key,
    is_show: 1,
    shareid: id,
  };
}

/**
 * The reward for growing all flowers a vase can use. Amounts rise in proportion to the grade: a
 * grade of 3 gives 60 gems, 1500 coins and 15 bloom essences.
 */
function collectionReward({ id, grade }: Vase): TableRowInput<'item_drop_config'> {
  const content = [
    [GEM, 20 * grade, -1],
    [COIN, 500 * grade, -1],
    [BLOOM_ESSENCE, 5 * grade, -1],
  ];
  return { ID: id, drop_type: DROP_EVERYTHING, drop_content: content };
}

function arrangementRow({ id, grade, vase, flowers, tags, saleSeconds }: Arrangement): TableRowInput<'flower_art'> {
  // The two combination columns hold the same flowers in different forms and must agree. For the
  // first arrangement, `combination_from` is [[11021001, 1], [11021002, 2], [11021003, 3]], with
  // the position in the vase, and `combination_from_houduan` is [[11021001, 11021002, 11021003]].
  return {
    id,
    combination_from: flowers.map((flower, index) => [flower.id, index + 1]),
    combination_from_houduan: [flowers.map((flower) => flower.id)],
    neet_vaseid: vase.id,
    view_url: String(id),
    shareid: id,
    flower_art_desc: itemDescriptionKey(id),
    flower_tags: [tags],
    sale_time: saleSeconds,
    is_show: 1,
    favorExp: 10 * grade,
  };
}

/**
 * The skeleton keys have no extension here, while `skeletonsOf` names the `.json` under the same
 * folders. A renamed folder has to change in both places, as does the path of the book picture in
 * `bookPicture`.
 */
function filesOfFlower(flower: Flower): Record<string, ContentFile> {
  return {
    [`cultivateUrl/${flower.key}.png`]: resize(flowerPicture(flower), BOOK_PICTURE),
    [`flowers_spine/big/${flower.key}`]: growthSkeleton(flower, 'big'),
    [`flowers_spine/small/${flower.key}`]: growthSkeleton(flower, 'small'),
  };
}

/**
 * Used both to write the files and to look them up from the tables, so the two sides cannot drift
 * apart for vases and arrangements.
 */
const bookPicture = (name: string) => `cultivateUrl/${name}.png`;
const skeletonsOf = (name: string) => ['big', 'small'].map((size) => `flowers_spine/${size}/${name}.json`);

/**
 * The `share` table, its texts and the item table rely on flowers, vases and arrangements having
 * separate id ranges, since their rows stand side by side under their own ids. A new picture needs
 * an entry in `cdn`, and a column that names it needs a rule in `pictureColumns` giving the same
 * path.
 */
export default defineContent({
  tables: {
    items: flowerItems.rows,
    item_type_config: types.rows,
    item_drop_config: VASES.map(collectionReward),
    flowers: FLOWERS.map(flowerRow),
    flower_lv: FLOWERS.flatMap(levelRows),
    flower_strengthen: bloomRows,
    flower_star: fragranceRows,
    Skill: flowerSkills.rows,
    note: NOTES.map(({ id }) => ({ id, txtDes: `note_${id}` })),
    flower_vase: VASES.map(vaseRow),
    flower_art: ARRANGEMENTS.map(arrangementRow),
    flower_art_group: layered.map(({ group, number, flowerId }, index) => ({
      id: index + 1,
      group_id: group,
      res_url: String(number),
      flower_id: flowerId,
    })),
    word_tag: TAGS.map(({ id }) => ({ id, tag_desc: `word_tag_${id}`, tag_color: `tag_${id}` })),
    share: SHAREABLE.map(({ id }) => ({
      id,
      share_desc: `share_${id}`,
      share_reward: [[GEM, 5]],
      max_reward_limit: 1,
    })),
  },
  texts: {
    ...flowerItems.texts,
    ...types.texts,
    ...flowerSkills.texts,
    ...collect(NOTES, ({ id, lines }) => ({ [`note_${id}`]: lines.join('\n') })),
    ...collect(TAGS, ({ id, label }) => ({ [`word_tag_${id}`]: label })),
    ...collect(SHAREABLE, ({ id, name }) => ({ [`share_${id}`]: `我的花店有了「${name}」，快来看看吧！` })),
  },
  pictures: { 'art/flowers/garden': garden, 'art/flowers/garland': garland, 'art/flowers/letter': letter },
  cdn: {
    ...flowerItems.cdn,
    ...flowerSkills.cdn,
    ...collect(FLOWERS, filesOfFlower),
    ...collect(VASES, (vase) => ({
      [bookPicture(vase.key)]: resize(vasePicture(vase), BOOK_PICTURE),
      [`flower/${vase.key}.png`]: resize(standingVasePicture(vase), 480),
    })),
    ...collect(ARRANGEMENTS, (each) => ({
      [bookPicture(String(each.id))]: resize(arrangementPicture(each), BOOK_PICTURE),
      // Layer 99 is the whole arrangement, as it stands on a display table.
      [`flower/flower_art/${each.id}/99.png`]: resize(arrangementPicture(each), BOOK_PICTURE),
    })),
    ...collect(layered, (layer) => ({ [`flower/flower_art/${layer.group}/${layer.number}.png`]: layer.picture })),
    ...collect(TAGS, ({ id, color }) => ({
      [`entry/tag_${id}.png`]: picture(
        120,
        48,
        rect(2, 2, 116, 44, { fill: color, stroke: lighten(color, 0.6), strokeWidth: 3 }, 22),
      ),
    })),
    ...collect(JOBS, ({ id, emblem, color }) => ({
      [`gradeUrl/flower_job_${id}.png`]: picture(
        72,
        72,
        circle(36, 36, 33, { fill: lighten(color, 0.7), stroke: color, strokeWidth: 5 }),
        iconAt(emblem, 36, 36, 44),
      ),
    })),
  },
  pictureColumns: [
    { table: 'flowers', column: 'view_url', path: (name) => [bookPicture(name), ...skeletonsOf(name)] },
    { table: 'flowers', column: 'flowers_job', path: (job) => `gradeUrl/flower_job_${job}.png` },
    { table: 'flower_vase', column: 'view_url', path: (name) => [bookPicture(name), `flower/${name}.png`] },
    { table: 'flower_art', column: 'view_url', path: bookPicture },
    {
      table: 'flower_art_group',
      column: 'res_url',
      // A layer number repeats in every arrangement, so the path needs the group of the row as
      // well: layer 2 of 11051001 is `flower/flower_art/11051001/2.png`.
      path: (layer, row) => `flower/flower_art/${row.group_id}/${layer}.png`,
    },
    { table: 'word_tag', column: 'tag_color', path: (name) => `entry/${name}.png` },
  ],
});
