/*
 * Builds the garden as a list of full pages, each with a background picture and one house per
 * entry of `HOUSE_LOOKS`. Position and look depend only on a house's place in that array, and
 * everything that varies with the house's state is left for `FlowerHouseItem` to switch on.
 */
import { node, prefab } from '@/engine';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  at,
  box,
  fill,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { FlowerHouseItem } from './FlowerHouseItem';
import { GuildFlowerHouseMap } from './GuildFlowerHouseMap';
import { GuildPlantView } from './GuildPlantView';
import { HOUSE_LOOKS } from './houseParts.prefab';

const PAGE = { width: 750, height: 1100 };
const HOUSE = { width: 280, height: 250 };
/** The houses stand to the left and right of a lane by turns. */
const PLACES = { x: 190, top: 400, step: 195 };

function housePlace(look: string, place: number): FlowerHouseItem {
  const btnLabel = label('', text.strong);
  const txtTime = countdownLabel(text.overlaySmall);
  const chip = { gap: space.xs, padding: { x: space.m, y: space.xs } };
  // The keys are the part names that `FlowerHouseItem` expects, so one spread hands the nodes
  // over. All three start hidden, and `InitHouse` turns on the one that suits the state.
  const marks = {
    timeNode: at(row({ ...chip, surface: surface.darkChip }, picture('icon/alarm-clock', 28), txtTime), 0, 30),
    rewardNode: at(
      box(surface.disc, { name: 'settlement', width: 104, height: 104 }, picture('icon/wrapped-gift', 72)),
      0,
      24,
    ),
    mask: box(surface.darkChip, { name: 'lock', width: 132, height: 132 }, picture('icon/locked', 76)),
  };
  const root = node(
    { name: 'flowerHouse', ...HOUSE },
    picture(look, HOUSE.width, HOUSE.height),
    ...Object.values(marks).map(hidden),
    pin(row({ ...chip, surface: surface.disc }, btnLabel), { bottom: -space.m }),
  );
  // Even places go left and odd ones right, each 195 lower than the last: place 0 is at (-190,
  // 400), place 1 at (190, 205), place 2 at (-190, 10).
  at(root, place % 2 ? PLACES.x : -PLACES.x, PLACES.top - place * PLACES.step);
  return hidden(root).addComponent(FlowerHouseItem, { ...marks, txtTime, btnClick: tappable(root, { btnLabel }) });
}

function gardenPage(): GuildFlowerHouseMap {
  const parts = { bg: cdnPicture('', PAGE), houseList: HOUSE_LOOKS.map(housePlace) };
  return node(PAGE, parts.bg, ...parts.houseList).addComponent(GuildFlowerHouseMap, parts);
}

export default prefab(() => {
  const plantMap = list({ cell: gardenPage, gap: 0, padding: 0 });
  return page({ title: '商会花房', background: surface.meadow }, fill(plantMap)).with(GuildPlantView, { plantMap });
});
