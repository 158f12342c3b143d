/*
 * Builds the node tree of the dress-up screen and passes its parts to `ClothView`, which gives
 * them their behaviour. The preview figure stands in a room picture, and below it a panel holds
 * the tabs, the cloth list and the buttons. A hidden strip with the photograph button takes the
 * panel's place in look mode.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  closeIcon,
  colors,
  column,
  fill,
  grid,
  helpButton,
  hidden,
  iconButton,
  label,
  list,
  page,
  picture,
  pin,
  redDot,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tag,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { ClothType } from '../avatar/ClothType';
import { standingAvatar } from '../avatar/RoleAnim.prefab';
import { Cloth_RedPoint } from './Cloth_RedPoint';
import { ClothItem } from './ClothItem';
import { ClothItem_RedPoint } from './ClothItem_RedPoint';
import { ClothType_Toggle } from './ClothType_Toggle';
import { ClothView } from './ClothView';

/**
 * Shared by the panel and the photograph strip, which are both pinned to the bottom and so cover
 * the same area when they are swapped.
 */
const PANEL_HEIGHT = 520;

/**
 * The order here is the order on screen. With five columns the ten tabs fill two rows, hair to
 * suits and then shoes to the kettle.
 */
const TABS = [
  [ClothType.Type1_Hair, '发型'],
  [ClothType.Type2_Headdress, '头饰'],
  [ClothType.Type3_Up_Dress, '上衣'],
  [ClothType.Type5_Bottom_Dress, '下装'],
  [ClothType.Type8_Suit, '套装'],
  [ClothType.Type6_Shoes, '鞋子'],
  [ClothType.Type4_Trinket, '饰品'],
  [ClothType.Type7_Back_trinket, '背饰'],
  [ClothType.Type9_Body_Skin, '肤色'],
  [ClothType.Type10_kettle, '水壶'],
] as const;

/**
 * The marked look, `select`, fills the tab and comes after the plain caption, so switching it on
 * is enough to change the tab's appearance.
 */
function typeTab(index: ClothType, caption: string): ClothType_Toggle {
  const select = fill(box(surface.tabOn, {}, label(caption, textOn('green', 28))));
  const redPointNode = redDot();
  const off = label(caption, { ...text.strong, color: colors.inkSoft });
  const btnTgl = tappable(box(surface.tabOff, { width: 132, height: TOUCH_SIZE }, off, select, redPointNode));
  // The tutorial's key is its id and step. It must match `GUIDE.id` and `GUIDE.tabStep` in
  // `ClothView`, here 101401 and 3.
  if (index === ClothType.Type2_Headdress) guideCatch(btnTgl, '101401|3');
  // The one-element `clothType` limits this dot to the clothes of its own tab.
  return btnTgl.node
    .with(Cloth_RedPoint, { ID: RedpointID.RD_Cloth, redPointNode, isInitActive: true, clothType: [index] })
    .addComponent(ClothType_Toggle, { select, btnTgl, index });
}

function clothCell(): ClothItem {
  const item = itemCell(116, { count: 'none', tap: 'none', name: true });
  const select = fill(box(surface.selection));
  const worn = pin(tag('穿戴中', 'green').node, { top: -4, centerX: 0 });
  const redPointNode = redDot();
  const card = box(
    surface.card,
    { name: 'cloth', width: 152, height: 180 },
    at(item, 0, -3),
    select,
    worn,
    redPointNode,
  );
  // The badge is made before `ClothItem`, which needs it as a part in order to give it the cloth's
  // id. Both sit on the same card.
  const badge = card.addComponent(ClothItem_RedPoint, { ID: RedpointID.RD_NewCloth, redPointNode });
  return card.addComponent(ClothItem, { item, select, btnSelect: tappable(card), tag: worn, badge });
}

export default prefab(() => {
  const role = standingAvatar();
  const tglGroup = TABS.map(([type, caption]) => typeTab(type, caption));
  const clothList = list({ cell: clothCell, direction: 'horizontal', width: 708, height: 204 });
  const btnHelp = helpButton();
  const btnBack = closeIcon();
  const btnLook = iconButton('icon/eyes', { caption: '欣赏' });
  const btnDel = button('还原', { tone: 'wood' });
  // Step 5 is `GUIDE.saveStep`. Step 4 has no key here because its target is a list cell, which
  // `ClothView` registers once the list is filled.
  const btnSave = guideCatch(button('保存'), '101401|5');
  const btnPhotograph = iconButton('icon/camera', { caption: '拍照', size: 128 });

  // The figure is a child of the room picture, so it keeps its place on the floor wherever the
  // room is pinned.
  const room = picture('art/characters/fitting_room', 750, 1560).node.add(at(role, 0, -216).node);
  // The look button hangs above the panel's top edge but belongs to the panel, so look mode hides
  // it too.
  const clothNode = column(
    { surface: surface.sheet, width: 750, height: PANEL_HEIGHT, gap: space.m - 4, padding: { top: space.m } },
    grid({ columns: 5, gap: space.s }, ...tglGroup),
    box(surface.well, { width: 708, height: 204 }, clothList),
    row({ gap: space.xl }, btnDel, btnSave),
    pin(btnLook, { right: space.l, top: -124 }),
  );
  const photograph = hidden(node({ width: 750, height: PANEL_HEIGHT }, btnPhotograph));
  const view = page(
    { title: '换装', close: btnBack, tools: [btnHelp] },
    pin(room, { bottom: 0, centerX: 0 }),
    pin(clothNode, { bottom: 0, centerX: 0 }),
    pin(photograph, { bottom: 0, centerX: 0 }),
  );
  return view.with(ClothView, {
    role,
    clothNode,
    tglGroup,
    clothList,
    btnHelp,
    btnLook,
    btnDel,
    btnSave,
    btnBack,
    photograph,
    btnPhotograph,
  });
});
