import { node, prefab, Skeleton } from '@/engine';
import { flowerAnim } from '@/game/flowers/pictures/FlowerAnim.prefab';
import { userTitle } from '@/game/player/cells/playerCells.prefab';
import { at, label, row, surface, text } from '@/widgets/kit';
import { simpleSpine } from '@/widgets/SimpleSpine.prefab';
import { Closth_SpineUnit } from '../avatar/Closth_SpineUnit';
import { Cloth_SpineKong } from '../avatar/Cloth_SpineKong';
import { Cloth_Spinekong_KettleAndBag } from '../avatar/Cloth_Spinekong_KettleAndBag';
import { roleAnim } from '../avatar/RoleAnim.prefab';
import { RoleOriHolder } from './RoleOriHolder';
import { RoleUserInfoBubble } from './RoleUserInfoBubble';

/** By put type, which counts from 1: the head, the face and the back. */
const ATTACHMENT_POINTS = ['none', 'head', 'face', 'back'];

/** Our trinkets bring the bones that move them, so a holder needs no rig and its attachment points lie at the feet. */
function holderParts() {
  const trinket_list = ATTACHMENT_POINTS.map((name) => node({ name }));
  return { skeleton: node({}, ...trinket_list).addComponent(Skeleton), trinket_list };
}

function bodyLayer(): Closth_SpineUnit {
  const skeleton = node().addComponent(Skeleton);
  return skeleton.node.addComponent(Closth_SpineUnit, { skeleton });
}

function trinketHolder(): Cloth_SpineKong {
  const parts = holderParts();
  return parts.skeleton.node.addComponent(Cloth_SpineKong, parts);
}

function toolHolder(): Cloth_Spinekong_KettleAndBag {
  const parts = { ...holderParts(), kettleContent: node(), bagContent: node() };
  return parts.skeleton.node
    .add(parts.kettleContent, parts.bagContent)
    .addComponent(Cloth_Spinekong_KettleAndBag, parts);
}

function nameBubble(): RoleUserInfoBubble {
  // As large as the name, or it could not be read on the map.
  const title = userTitle(340);
  // Whoever stands before a building must not keep taps from it.
  title.PreventSwallow = true;
  const txtName = label('花友', { ...text.overlay, size: 36 });
  const plate = row({ surface: surface.darkChip, padding: { x: 18, y: 2 } }, txtName);
  return node({ name: 'userInfo' }, at(title, 0, 78), plate).addComponent(RoleUserInfoBubble, { title, txtName });
}

export default prefab(() =>
  node().with(RoleOriHolder, {
    oriTrinket: simpleSpine,
    oriSpineUnit: bodyLayer,
    bigOriKongUnit: trinketHolder,
    ori_kettleBag_Unit: toolHolder,
    ori_roleAnim: roleAnim,
    ori_flowerAnim: flowerAnim,
    userInfo: nameBubble,
  }),
);
