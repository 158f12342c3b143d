/*
 * Gathers the tour's tables, texts and pictures into one content pack. The items and their type
 * are defined first, and their rows, texts and icons are then spread into the matching sections.
 * Prices and limits come from the catalogue: the first inspire is stored under a count of 0 and
 * costs 5 gems, and `pve_inspire_times` becomes "5#3", for five paid inspires and three by item.
 * The note for players states the bonus as 10% in words, so a change to `INSPIRE_BONUS` needs a
 * change to that text too.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { PALETTE } from '../art/palette';
import { GEM, Grade } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { collect, defineContent } from '../pack';
import { clash, petals, startWreath } from './animations';
import * as art from './art';
import { CART_INTERVALS, CART_PART, CHEER_RIBBON, INSPIRE_PRICES, ITEM_INSPIRES } from './catalogue';
import { tourTables } from './levels';

/** What one inspire adds, in hundredths of a percent. */
const INSPIRE_BONUS = 1000;

/**
 * Shared by both items, so that each of them points the player to the tour.
 */
const fromTour = { jump_id: [[Jump.Tour]] };
/**
 * Both results are needed below: the rows go into `item_type_config` and the texts into `texts`.
 * Leaving one out would give a type without its name, or a name without its type.
 */
const types = defineItemTypes({ '13#39': '巡游道具' });
/**
 * One definition feeds three sections of the pack, namely the rows, the texts and the icons. The
 * ids come from the catalogue, where the reward tables read them too, so the items handed out and
 * the items defined here stay the same.
 */
const items = defineItems([
  {
    id: CHEER_RIBBON,
    name: '喝彩礼花',
    description: '在巡游比拼前使用，为本场提升魅力值。',
    grade: Grade.B,
    icon: icon('party-popper'),
    cells: fromTour,
  },
  {
    id: CART_PART,
    name: '花车零件',
    description: '用来升级花车，让它带回更多收益。',
    grade: Grade.A,
    icon: icon('hammer-and-wrench'),
    cells: fromTour,
  },
]);

/** The tour: its areas and opponents, the battle, and the flower cart. */
export default defineContent({
  tables: {
    ...tourTables,
    items: items.rows,
    item_type_config: types.rows,
    purchase_frequency: INSPIRE_PRICES.map((price, made) => ({
      function_id: Function_ID.PVE_1039,
      purchase_count: made,
      cost: [[GEM, price]],
    })),
    globalconfig: [
      { id: 'pve_time', neirong1: CART_INTERVALS.fixed },
      { id: 'pve_time_1', neirong1: CART_INTERVALS.random },
      { id: 'pve_inspire_times', neirong2: `${INSPIRE_PRICES.length}#${ITEM_INSPIRES}` },
      { id: 'pve_inspire_itemId', neirong2: String(CHEER_RIBBON) },
      { id: 'pve_inspire_bonus', neirong1: INSPIRE_BONUS },
    ],
    note: [
      { id: ViewType.PveTourView, txtDes: 'note_tour' },
      { id: ViewType.PveChapterView, txtDes: 'note_tour_chapter' },
    ],
  },
  texts: {
    ...items.texts,
    ...types.texts,
    note_tour:
      '1. 巡游共有六个地区，每个地区只计算带有同样徽记的鲜花的魅力值。\n2. 在百花册里提升花绽与花香，或使用魅力丹，都能增加魅力值。\n3. 花车会随时间积攒收益，装满后就不再增加，记得常来领取。\n4. 用花车零件升级花车，收益更高，每一级还有一份奖励。',
    note_tour_chapter:
      '1. 魅力值不低于对手即可获胜，并进入下一关。\n2. 比拼前可以用钻石或道具鼓舞，每次提升10%的魅力值。\n3. 鼓舞只对这一场比拼有效，无论胜负，结束后都会清空。\n4. 挑战没有次数限制，失败了也可以再来。',
  },
  cdn: {
    ...items.cdn,
    ...collect(
      art.stops.map((stop, index) => ({ stop, areaId: index + 1 })),
      ({ stop, areaId }) => ({ [`uiview_res/pve_tour/hsxy_zjd0${areaId}.png`]: stop }),
    ),
    'uiview_res/pve_tour/hsxy_bg.png': art.tourMap,
    'uiview_res/pve_tour/hsxy_bg02.png': art.chapterGround,
    'uiview_res/pve_tour/hsxy_tc_bg.png': art.chapterPanel,
    'uiview_res/pk/bg_fight.png': art.arena,
    'uiview_res/pk/hhsxy_dj_bg_hongse.png': art.banner(PALETTE.pink),
    'uiview_res/pk/hsxy_dj_bg_lanse.png': art.banner(PALETTE.blue),
    'uiview_res/pk/hhsxy_dj_bg_hongse_gj.png': art.halo(PALETTE.pink),
    'uiview_res/pk/hhsxy_dj_bg_lanse_gj.png': art.halo(PALETTE.blue),
    'uiview_res/pk/hsxy_dj_bg_fg.png': art.versus,
    'uiview_res/mainview/zjm_icon_baihuace.png': icon('bouquet'),
    'uiview_res/mainview/zjm_icon_guyuan.png': icon('woman-farmer-light'),
    'uiview_spine/pk_start/pk_start': startWreath,
    'uiview_spine/pk_petals/pk_petals': petals,
    'uiview_spine/pk_clash/pk_clash': clash,
  },
  pictures: {
    'art/pve/cart': art.cart,
    'art/pve/cloud': art.rainCloud,
    'art/pve/defeat': art.defeat,
    'art/pve/lane': art.lane,
    'art/pve/sign_ahead': art.signs.ahead,
    'art/pve/sign_cleared': art.signs.cleared,
    'art/pve/stones': art.stones,
    'art/pve/trail_ahead': art.trails.ahead,
    'art/pve/trail_cleared': art.trails.cleared,
  },
});
