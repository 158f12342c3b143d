import { grade, item, itemList, jump, optionalItem, SKILL, story } from './commonColumns';
import { arrayOf, composite, id, list, number, oneEntryOf, ref, table, text, textKey, value } from './schema';

/** Employees, customers, clothes, profile decorations and chat. */
export const characterTables = {
  employe: table('id', {
    id: item,
    name: textKey,
    quality: grade,
    /** Names both the portrait's animation and its icon. */
    spineId: text,
    /** The figure that stands for the employee on the map. */
    briefSpineId: ref('customer_profile'),
    taste: oneEntryOf(ref('word_tag')),
    chip: optionalItem,
    levelId: value,
    skills: oneEntryOf(ref(SKILL)),
    /** Ten-thousandths. */
    fightingRate: number,
    storyId: number,
    /** Gifts and arrangements accepted per day; 0 is no limit. */
    giveLimit: list(number, number),
    loveFlowers: oneEntryOf(ref('flowers')),
    getdesc: textKey,
  }),
  /** Favour levels; an `exp` of 0 marks the top. */
  employe_level_upgrade: table('level', { level: id, exp: number, fighting: number }),
  employe_break: table('breakLv', { breakLv: id, levelLimit: number, chipCostNum: number, fighting: number }),
  /** Story milestones. */
  employe_level: table(
    'id',
    {
      id,
      employe_id: ref('employe'),
      level: id,
      story: textKey,
      storyID: story,
      reward: itemList,
      storysay: oneEntryOf(textKey),
    },
    { rising: 'level', within: 'employe_id' },
  ),
  Skill: table('ID', {
    ID: composite('skillId', 'level'),
    skillId: id,
    level: id,
    attr: list(),
    name: textKey,
    desc: textKey,
    chip: optionalItem,
    /** 0 marks the top level. */
    costNum: number,
    levelRequire: number,
    quality: grade,
    icon: text,
    fighting: number,
    /** When a flower's skill expires, in Unix seconds. */
    time: number,
  }),
  customer_profile: table('customer_id', {
    customer_id: id,
    npc_clothes: arrayOf(ref('cloth')),
    name: textKey,
    des: text,
    scene_dialogue_pool: oneEntryOf(textKey),
    /** One line per entry, unlike the scene lines. */
    order_dialogue_pool: list(textKey),
    head_url: text,
    half_url: text,
    Npc_png: text,
  }),
  cloth: table('id', {
    /** The item id, for clothes that a player can own. */
    id,
    name: text,
    sort: number,
    quality: grade,
    attribute: list(),
    label: list(),
    /** The slot it occupies. */
    clothing_type: number,
    /** A slot that it empties. */
    repel_type: number,
    resource_group_id: ref({ table: 'clothes_group', column: 'group_id' }),
    clothing_source: value,
    /** 1 listed in the dress-up view. */
    clothing_is_show: number,
    prop_id: optionalItem,
    /** 0 a body piece; otherwise the trinket slot. */
    put_type: number,
  }),
  /** The animation pieces that draw clothes, stacked by `sort`. */
  clothes_group: table('id', { id, group_id: id, unit_id: number, sort: number, res_url: text }),
  user_look: table('id', {
    id: item,
    group_id: item,
    time: number,
    /** 1 head picture, 2 head frame, 3 title, 4 background. */
    type: number,
    name: text,
    icon_url: text,
    anim_url: text,
    jump_id: jump,
  }),
  emoji_group: table('id', { id, item_id: item, emojiIds: arrayOf(number) }),
  chat_system_msg: table('id', { id, chat_group: number, jump_id: number, chat_key: textKey }),

  // The client never loads the rest.
  customer_unlock: table('customer_id', { customer_id: id, unlock_Level: number, weight: list() }),
  face: table('id', { id, name: list() }),
  world_notify_items: table('id', { id, unlockid: number, subType: number, itemIds: value }),
};
