/*
 * Lists the units of the map with their looks, texts and behaviour, split into goods that become
 * bag items and fixtures that do not. Drawings come from the art modules, and series() and
 * coverings() turn short rows into full unit definitions, numbering them by position. Both lists
 * are built when the module loads. index.ts then makes map units of both, and makes items and
 * starting gifts of the goods alone. The ids named in catalogue.ts are written out separately, so
 * the two must be kept in step.
 */
import { ViewType } from '@/ui/ViewType';
import { PALETTE } from '../art/palette';
import { mapEntries } from '../entries';
import { Grade } from '../items/catalogue';
import { flooringUnit, type SurfacePattern, type UnitShape, type UnitSource, wallpaperUnit } from '../map/defineUnits';
import { Unit } from '../map/layout';
import type { Picture } from '../pack';
import * as facilities from './art/facilities';
import * as furniture from './art/furniture';
import { swatch } from './art/marks';
import { IVORY, OAK, WALNUT } from './art/pieces';
import * as surfaces from './art/surfaces';
import * as walls from './art/wallDecorations';

/** A unit that the player owns as an item, and finds in the furnishing view. */
export interface Goods extends UnitSource {
  /**
   * Name, description and grade are handed on to the bag item that index.ts makes for the unit.
   */
  readonly name: string;
  readonly description: string;
  readonly grade: Grade;
  /** The unit's own picture by default. */
  readonly icon?: Picture;
  /** How many a new player is given. */
  readonly given: number;
}

/**
 * The parts are read by position. Only series() reads the last one, taking 1 when it is left out;
 * coverings() gives one of each regardless.
 */
type Entry<Look> = readonly [look: Look, name: string, grade: Grade, description: string, given?: number];

const { C, B, A, S } = Grade;

/** What a tap opens, and where the state icon hangs. */
function working(view: ViewType | 0, x: number, y: number): Partial<UnitSource> {
  // The result is spread into a unit's traits, and spreading is shallow: a second `cells` in the
  // same traits would replace this one whole instead of adding to it. The position is a list
  // holding a single point. The sales tables pass 0 in place of a view.
  return { cells: { action_id: view, houseState_pos: [[x, y]] } };
}

/** The units of one kind, numbered on from the first id. */
function series(firstId: number, traits: Partial<UnitSource>, entries: readonly Entry<UnitShape>[]): Goods[] {
  // An entry's place in the list is its id: in the series from 31001 the third entry, the
  // armchair, gets 31003, which is also Furniture.Armchair. Add new entries at the end, because
  // inserting or reordering renumbers those behind and makes the ids in catalogue.ts point to
  // other pieces. The traits are spread first, so an entry's own values win over them.
  return mapEntries(entries, ([shape, name, grade, description, given = 1], n) => ({
    ...traits,
    id: firstId + n,
    shape,
    name,
    grade,
    description,
    given,
  }));
}

/**
 * Wallpapers and floors are given as patterns rather than finished shapes, and `unit` decides
 * which of the two they become.
 */
function coverings(
  firstId: number,
  unit: (pattern: SurfacePattern) => UnitShape,
  entries: readonly Entry<SurfacePattern>[],
): Goods[] {
  // One pattern serves for both the unit and its icon. The icon is set here because a swatch shows
  // the pattern close up, and index.ts would otherwise cut one from the unit's whole picture.
  // Coverings never block, and they are numbered like a series.
  return mapEntries(entries, ([pattern, name, grade, description], n) => ({
    id: firstId + n,
    shape: unit(pattern),
    icon: swatch(pattern),
    blocks: false,
    name,
    grade,
    description,
    given: 1,
  }));
}

/**
 * Shared by the furniture, plants, rugs and wall pieces. Sales and arranging tables are movable
 * without being recyclable, while the order boards, greenhouses and railings set neither.
 */
const LOOSE = { movable: true, recyclable: true };

/**
 * Facilities, coverings and railings start at an id from Unit, and the first row of such a series
 * is its basic design, which index.ts hands out as a starting skin where the kind is listed there.
 * The later series start at literal ids that must agree with Furniture. The optional number at the
 * end of a row is the count a new player receives; it has to cover what index.ts places in the
 * first layout, which uses two palms of the three given and two windows of three.
 */
export const GOODS: readonly Goods[] = [
  ...series(Unit.SalesTable, { movable: true, ...working(0, -16, 156) }, [
    [facilities.salesTable(OAK, '#9fd8b0'), '原木花台', C, '铺着薄荷色桌布，摆什么花都好看。'],
    [facilities.salesTable(IVORY, PALETTE.pink), '樱粉花台', B, '白漆桌腿配樱花色的桌布。'],
    [facilities.salesTable(WALNUT, '#7f8fd9'), '星蓝花台', A, '胡桃木与深蓝丝绒，衬得花色更亮。'],
  ]),
  ...series(Unit.ArrangingTable, { movable: true, ...working(ViewType.FlowerTableView, 0, 236) }, [
    [facilities.arrangingTable(OAK, PALETTE.pink), '原木花艺台', C, '剪刀、丝带和包装纸都在手边。'],
    [facilities.arrangingTable(PALETTE.sky, PALETTE.yellow), '晴空花艺台', B, '刷成天蓝色的工作台。'],
  ]),
  ...series(Unit.OrderBoard, working(ViewType.FlowerOrderView, 0, 310), [
    [facilities.orderBoard(OAK, PALETTE.orange), '暖阳订单板', C, '街坊们的订单都钉在这里。'],
    [facilities.orderBoard(IVORY, PALETTE.blue), '海风订单板', B, '蓝白条纹的小雨棚挡住了风雨。'],
  ]),
  // Only the greenhouse's right end is in view at the start position, so its icon hangs there.
  ...series(Unit.FlowerHouse, working(ViewType.FlowerCultivateView, 250, 290), [
    [facilities.greenhouse(PALETTE.white, PALETTE.teal), '玻璃花房', C, '新的花种在这里发芽。'],
    [facilities.greenhouse(IVORY, PALETTE.rose), '蔷薇花房', A, '玫瑰色的玻璃把阳光也染甜了。'],
  ]),
  ...coverings(Unit.Wallpaper, wallpaperUnit, [
    [surfaces.creamStripes, '奶油条纹墙纸', C, '温柔的竖条纹，配浅绿色护墙板。'],
    [surfaces.pinkBlossoms, '樱花墙纸', B, '一整面墙的春天。'],
    [surfaces.greenVines, '藤蔓墙纸', B, '嫩绿的藤蔓一直爬到屋檐。'],
    [surfaces.starryNight, '星夜墙纸', A, '白天也能数星星。'],
  ]),
  ...coverings(Unit.Floor, flooringUnit, [
    [surfaces.oakPlanks, '橡木地板', C, '踩上去暖暖的。'],
    [surfaces.mintChecks, '薄荷格子砖', B, '清清爽爽，洒了水也不怕。'],
    [surfaces.walnutPlanks, '胡桃木地板', B, '越旧越有味道。'],
    [surfaces.flowerTiles, '陶土花砖', A, '每一块都是手工烧制的。'],
  ]),
  ...series(Unit.Railing, {}, [
    [facilities.picketFence(), '白色栅栏', C, '小花店门前少不了它。'],
    [facilities.planterFence(), '花箱围栏', B, '用一排鲜花迎接客人。'],
    [facilities.roseTrellis(), '玫瑰铁艺栏', A, '玫瑰沿着拱形铁架盛开。'],
  ]),
  ...series(31001, LOOSE, [
    [furniture.chair(), '爱心木椅', C, '椅背上镂着一颗小爱心。', 4],
    [furniture.stool(), '蘑菇凳', C, '像是刚从森林里采来的。', 2],
    [furniture.armchair(), '湖绿扶手椅', B, '坐下就不想起来。', 2],
    [furniture.desk(), '胡桃木书桌', B, '打烊以后，在这里记下今天的账。'],
    [furniture.sofa(), '草莓沙发', A, '等花束的客人最喜欢的位置。'],
    [furniture.teaTable(), '下午茶圆桌', B, '花茶和蛋糕已经备好了。'],
    [furniture.bookshelf(), '园艺书架', B, '关于花的问题，这里都有答案。'],
    [furniture.flowerStand(), '双层花架', B, '把最精神的盆花摆出来。', 2],
    [furniture.dresser(), '丁香梳妆柜', A, '抽屉里藏着干花香囊。'],
    [furniture.piano(), '午夜钢琴', S, '听说花也爱听音乐。'],
    [furniture.bench(), '雏菊长椅', C, '刚好坐得下两个人。', 2],
    [furniture.till(), '橘子收银台', B, '叮！又卖出一束。'],
    [furniture.fireplace(), '红砖壁炉', S, '冬天的花店也暖洋洋的。'],
    [furniture.flowerCooler(), '鲜花保鲜柜', A, '让娇贵的花多开几天。'],
  ]),
  ...series(32001, LOOSE, [
    [furniture.palm(), '阔叶盆栽', C, '给角落添一点绿意。', 3],
    [furniture.cactus(), '开花仙人掌', C, '很少浇水，也照样开花。', 2],
    [furniture.floorLamp(), '暖光落地灯', B, '灯光像蜂蜜一样。', 2],
    [furniture.flowerBuckets(), '铁皮花桶', C, '今早刚剪下的鲜花。', 2],
    [furniture.easel(), '写生画架', B, '把花开的样子留下来。'],
    [furniture.birdcage(), '金丝鸟笼', A, '它会替你说“欢迎光临”。'],
    [furniture.catBed(), '店猫的小窝', S, '真正的店长在这里。'],
    [furniture.gramophone(), '留声机', A, '喇叭像一朵金色的牵牛花。'],
    [furniture.grandfatherClock(), '老座钟', A, '从不错过任何一次花期。'],
    [furniture.aquarium(), '珊瑚鱼缸', S, '店里的一小片海。'],
    [furniture.teddy(), '戴花小熊', B, '不卖，只给抱。'],
  ]),
  ...series(33001, { ...LOOSE, blocks: false }, [
    [furniture.daisyRug(), '雏菊圆毯', B, '地上开出一朵大雏菊。'],
    [furniture.stripedRunner(), '糖果条纹毯', C, '手织的，两头留着流苏。'],
    [furniture.roseCarpet(), '玫瑰绒毯', A, '厚得听不见脚步声。'],
    [furniture.doormat(), '迎宾地垫', C, '进门之前，请擦擦鞋。'],
  ]),
  ...series(34001, LOOSE, [
    [walls.sunflowerPicture(), '向日葵挂画', B, '永远不会凋谢的一瓶。'],
    [walls.seaPicture(), '海景挂画', C, '等不忙了就去看海。'],
    [walls.archedWindow(), '粉帘拱窗', B, '窗外总是好天气。', 3],
    [walls.flowerClock(), '花瓣挂钟', C, '该浇水啦。'],
    [walls.wallShelf(), '盆花壁架', C, '墙上也能种花。', 2],
    [walls.wreath(), '四季花环', A, '用店里最好的花编成。'],
    [walls.bunting(), '星星彩旗', C, '每天都像开业第一天。', 3],
    [walls.wallMirror(), '牡丹金框镜', A, '捧着花照一照吧。'],
    [walls.wallLamp(), '复古壁灯', C, '为晚来的客人留一盏灯。', 4],
  ]),
];

/** The units that every shop has, and that have no item. */
export const FIXTURES: readonly UnitSource[] = [
  { id: Unit.CustomerCounter, shape: facilities.customerCounter(), cells: { action_id: ViewType.CustomerOrderView } },
  { id: Unit.UpgradeSign, shape: facilities.upgradeSign(), cells: { action_id: ViewType.ShopUpgradeView } },
  {
    id: Unit.Field,
    shape: facilities.ownedField(),
    variants: { _1: facilities.lockedField(), _2: facilities.fieldForSale() },
    blocks: false,
  },
  { id: Unit.LikeGift, shape: facilities.likeGift(), cells: { action_id: ViewType.ThumbsUpRewardView } },
  { id: Unit.TourCart, shape: facilities.tourCart(), ...working(ViewType.PveTourView, 10, 400) },
  { id: Unit.NpcOrderBoard, shape: facilities.npcOrderBoard(), ...working(ViewType.CustomerOrderView, 20, 240) },
];
