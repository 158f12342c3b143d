/*
 * Turns the flowers, vases and arrangements of the catalogue into bag items. A flower becomes
 * three items, while a vase or an arrangement becomes one. Ids, names and grades are taken over
 * unchanged, so the other tables can refer to an item by its catalogue id.
 */
import { ICON_SIZE } from '../art/icon';
import { resize } from '../art/svg';
import { BagTab } from '../items/catalogue';
import { defineItems, type ItemSource, tradable } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { arrangementPicture } from './art/arrangements';
import { cardIcon, flowerIcon, seedIcon, vasePicture } from './art/pictures';
import { ARRANGEMENTS, type Arrangement, FLOWERS, type Flower, VASES, type Vase } from './catalogue';

const BADGED_WHILE_NEW = 1;

/**
 * The three ids come from separate ranges with the same offset: the rose has card 11011001, flower
 * 11021001 and seed 11031001. Only the flower itself gets the trading cells, with its catalogue
 * price.
 */
function itemsOfFlower(flower: Flower): ItemSource[] {
  const { name, grade } = flower;
  return [
    {
      id: flower.cardId,
      name: `${name}花卡`,
      description: `带到花房培育，就能种植${name}。`,
      grade,
      icon: cardIcon(flower),
      cells: {
        jump_id: [[Jump.Cultivate], [Jump.CollectionShop]],
        redpoint_type: BADGED_WHILE_NEW,
      },
    },
    {
      id: flower.id,
      name,
      description: flower.language,
      grade,
      icon: flowerIcon(flower),
      cells: {
        package_type: BagTab.Flowers,
        jump_id: [[Jump.CollectionShop, Jump.Cultivate, Jump.Plant]],
        ...tradable('flower', flower.price),
      },
    },
    {
      id: flower.seedId,
      name: `${name}种子`,
      description: `收获${name}时获得，用于提升它的等级。`,
      grade,
      icon: seedIcon(flower),
      cells: { jump_id: [[Jump.Plant]] },
    },
  ];
}

function itemOfVase(vase: Vase): ItemSource {
  const { id, name, description, grade } = vase;
  const cells = { package_type: BagTab.None, jump_id: [[Jump.CollectionShop]] };
  return { id, name, description, grade, cells, icon: resize(vasePicture(vase), ICON_SIZE) };
}

/**
 * The sentence relies on the fixed order of main, companion and backdrop.
 */
function itemOfArrangement(arrangement: Arrangement): ItemSource {
  const { id, name, grade, vase, flowers } = arrangement;
  const [main, companion, backdrop] = flowers;
  return {
    id,
    name,
    description: `${main.name}在${vase.name}里盛开，${companion.name}相伴，${backdrop.name}轻轻点缀。`,
    grade,
    icon: resize(arrangementPicture(arrangement), ICON_SIZE),
    cells: { package_type: BagTab.Arrangements, jump_id: [[Jump.Arrange]] },
  };
}

/**
 * `flatMap` unpacks the three items of each flower: 26 flowers, 6 vases and 30 arrangements make
 * 114 items.
 */
export const flowerItems = defineItems([
  ...FLOWERS.flatMap(itemsOfFlower),
  ...VASES.map(itemOfVase),
  ...ARRANGEMENTS.map(itemOfArrangement),
]);
