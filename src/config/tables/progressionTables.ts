import { ID_COUNTS_FROM_ONE, item, itemList, itemText, jump, optionalItem, story } from './commonColumns';
import {
  arrayOf,
  atLeast,
  id,
  list,
  number,
  numeric,
  optionalRef,
  ref,
  required,
  table,
  text,
  textKey,
  value,
} from './schema';

const task = ref('task');
const optionalTask = optionalRef('task');
/** Alignment (0 free, 1 below the top edge, 2 above the bottom edge), x and y. */
const ringPositions = list(number, number, number);

/** Actions, guidance, navigation, unlock rules, tasks and levels. */
export const progressionTables = {
  /** An action that opens a view has that view's type as its id. */
  action: table('id', {
    id,
    op_type: number,
    /** 1 opens a view, 3 flies to a field, 4 flies to a display table. */
    jumpType: number,
    jumpParams: numeric,
    /** Not a reference: a feature without an `unlock` row is open. */
    Function_ID: number,
  }),
  guide: table('id', {
    id,
    save_type: number,
    /** 0 started by code, 3 started when the main task `trigger_param` is claimed. */
    trigger_type: number,
    trigger_param: number,
    /** 1 a camera move (x, y, zoom), 2 an action. */
    ready_action_type: number,
    ready_action_params: list(number),
    end_trigger_guide: number,
  }),
  weakguide: table('id', {
    id,
    /** 1 map units, 2 main-screen entrances. */
    start_type: number,
    start_key: arrayOf(text),
    start_pos: atLeast(1, ringPositions),
    /** Camera x, y and zoom. */
    ready_action_params: list(number, number, number),
    next_pos_list: ringPositions,
    next_view_list: arrayOf(number),
  }),
  jumpenter: table('id', { id, isCloseView: number, jumpEndID: jump }),
  jumpto: table('id', {
    id,
    Actionid: optionalRef('action'),
    JumpName: textKey,
    JumpDes: textKey,
    /** Handed to the opened view; numeric, or empty for none. */
    jump_tag_value: value,
  }),
  unlock: table('id', {
    id,
    /** 1 player level, 2 guild, 3 owned item, 4 main task passed. */
    unlock_type: required(number),
    number,
    /** A second item that opens a feature of type 3. */
    add_num: optionalItem,
    icon_type: number,
    icon_way: number,
    /** The locked tip. */
    no_say: textKey,
    no_jump: number,
    name: textKey,
    /** 1 listed in the level-up popup. */
    is_show: number,
  }),
  task: table('id', {
    id,
    type: number,
    /** Target parameters; their layout depends on `type`. */
    number: list(),
    reward: itemList,
    name: textKey,
    desc: textKey,
    jump,
    weakGuide: optionalRef('weakguide'),
  }),
  taskmain: table(
    'id',
    {
      id,
      chapterid: ref('taskmainchapter'),
      taskid: task,
      nexttask: optionalRef('taskmain'),
      /** Mark on the chapter bar: 1 a story, 2 the item in `reward`. */
      rewardtype: number,
      reward: itemText,
      storyid: story,
      icon: list(item),
      receivejump: jump,
    },
    { rising: 'id' },
  ),
  taskmainchapter: table('chapterid', { chapterid: id, chaptername: textKey, chapterdesc: textKey }),
  taskport: table('id', {
    id,
    /** The day of a seven-day task. */
    group_id: number,
    task_id: task,
    tab: optionalRef('task_toggle'),
    sortit: number,
  }),
  task_toggle: table('id', {
    id,
    /** The page's feature id, as text. */
    type: required(text),
    icon: value,
    name: textKey,
  }),
  player_level: table(
    'id',
    {
      id,
      /** Needed to leave this level. */
      exp: number,
      level_bonuses: list(ref('level_bonuses'), number),
      add_customer_reward: itemList,
      customer_order_count: list(),
      level_reward: itemList,
      customer_weight: list(),
    },
    ID_COUNTS_FROM_ONE,
  ),
  level_bonuses: table('id', { id, des: textKey }),
  shop_lv: table(
    'id',
    {
      id,
      flower_task: optionalTask,
      lv_task: optionalTask,
      fighting_task: optionalTask,
      flower_vase_task: optionalTask,
      hero_task: optionalTask,
      icon: value,
      flower_lv: number,
      /** Entitlement, and what reaching this level adds to it. */
      bonuses: list(ref('level_bonuses'), number),
      /** Buff and "target|value". */
      buff: list(ref('buff'), text),
      reward: itemList,
      privilege_card_reward: itemList,
      name: textKey,
    },
    ID_COUNTS_FROM_ONE,
  ),
  shop_map: table('id', {
    id,
    /** Despite its name: the scene's map name. */
    flower_task: required(text),
    pic1: text,
    pic2: text,
    name: textKey,
    item: optionalItem,
    jump,
  }),
};
