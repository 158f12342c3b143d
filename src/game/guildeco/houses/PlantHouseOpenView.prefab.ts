/*
 * Builds the dialog for opening a flower house: a scene with the house's picture and a reward
 * button, a line of text, and two cards that each offer one way to pay. The cards are components
 * of their own, and the parts object hands them to PlantHouseOpenView together with the title, the
 * pictures and the button. Texts that depend on the house start empty here.
 */
import { prefab } from '@/engine';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, button, column, dialog, label, named, picture, pin, row, space, surface, text } from '@/widgets/kit';
import { HouseOpenCondition } from './HouseOpenCondition';
import { HOUSE_LOOKS, previewButton } from './houseParts.prefab';
import { PlantHouseOpenView } from './PlantHouseOpenView';

const CARD = { width: 290, height: 372 };
const SCENE = { width: 600, height: 250 };

function wayCard(name: string): HouseOpenCondition {
  // The icon and the number are laid out in costNode and are also handed over singly, so the
  // card's component can fill them or switch the whole cost at once.
  const cost = { itemIcon: itemIcon(96), txtItemNum: numberLabel() };
  const parts = {
    ...cost,
    txtName: pin(label('', text.strong), { top: space.m }),
    costNode: pin(column({ gap: space.xs }, cost.itemIcon, cost.txtItemNum), { top: 76 }),
    txtDes: pin(label('开启权限：会长、副会长', text.tiny), { bottom: 116 }),
    btnOpen: pin(named(name, button('', { width: 220 })), { bottom: space.m }),
  };
  const card = box(surface.card, CARD, parts.txtName, parts.costNode, parts.txtDes, parts.btnOpen);
  return card.addComponent(HouseOpenCondition, parts);
}

export default prefab(() => {
  const parts = {
    txtTitle: label('', text.title),
    looks: HOUSE_LOOKS.map((look) => picture(look, 260, 232).node),
    btnReward: pin(previewButton(), { right: space.l }),
    conditionNodeList: [wayCard('openByFunds'), wayCard('openByItem')],
  };
  return dialog(
    { title: parts.txtTitle },
    box({ ...surface.well, ...surface.meadow }, SCENE, ...parts.looks, parts.btnReward),
    label('花房开启后，全体成员都可以来种花', text.small),
    row({ gap: space.m }, ...parts.conditionNodeList),
  ).with(PlantHouseOpenView, parts);
});
