/*
 * Builds the console's dialog and attaches GMView to it. The controls are created first in one
 * parts object, which then serves both the layout and the view, so the two refer to the same
 * instances. The entry buttons are not built here: GMView receives a factory and fills the empty
 * grid when it opens.
 */
import { node, prefab } from '@/engine';
import { buttonFace, grid, hidden, pictureSlot, space } from '@/widgets/kit';
import { GMShareBox } from '../sdk/GMShareBox';
import { GMButton } from '../widgets/GMButton';
import { GM_WIDTH, gmButton, gmClose, gmDialog, gmField, gmItem, gmRow, plainButton } from '../widgets/gmKit';
import { GMView } from './GMView';

/**
 * Sets the grid's columns and the width of the buttons in it, so the two stay in step.
 */
const COLUMNS = 4;
const FIELD_WIDTH = 398;
/**
 * Three buttons in a row have two gaps between them, which come off the width before it is
 * divided.
 */
const THIRD = (GM_WIDTH - 2 * space.s) / 3;

/**
 * Makes a fresh button on each call. Four columns leave three gaps, so its width is a quarter of
 * what remains after them.
 */
function gmbtn(): GMButton {
  const face = buttonFace('', { size: 'small', tone: 'blue', width: (GM_WIDTH - (COLUMNS - 1) * space.xs) / COLUMNS });
  return face.node.addComponent(GMButton, { label: face.label });
}

/**
 * The box starts hidden; its button and picture are its children and also the parts of its
 * component.
 */
function shareBox(): GMShareBox {
  const parts = { btn: plainButton(''), sprite: pictureSlot() };
  return hidden(node({}, parts.btn, parts.sprite)).addComponent(GMShareBox, parts);
}

export default prefab(() => {
  // The first member is the function itself, not a button, which is why it is missing from the
  // layout below. The prefilled item id 10010001 lies above the smallest id that GMView accepts,
  // so adding works without typing.
  const parts = {
    gmbtn,
    gmbtnBox: grid({ name: 'gmbtnBox', columns: COLUMNS, gap: space.xs, rowGap: space.xs }),
    visitItem: gmItem('拜访', { hint: '玩家ID' }),
    item2: gmItem('魅力值', { hint: 'pve魅力值' }),
    changeMissionItem: gmItem('修改主线任务', { hint: '主线任务任务线ID' }),
    addFightingItem: gmItem('增加繁荣度', { hint: '繁荣度' }),
    addId: gmField({ hint: '输入道具ID', text: '10010001' }, 204),
    addCnt: gmField({ hint: '输入道具数量', text: '100' }, 182),
    addBtn: plainButton('添加', { width: 109 }),
    delBtn: plainButton('删除', { width: 109, tone: 'pink' }),
    setLv: gmField({ hint: '等级', text: '6' }, FIELD_WIDTH),
    changeLvBtn: plainButton('直接输入等级'),
    editDeleteFlower: gmField({ hint: '鲜花ID', text: '11021001' }, FIELD_WIDTH),
    deleteFlowerBtn: plainButton('删除培育鲜花', { tone: 'pink' }),
    editTime: gmField({ hint: '时间戳(秒)' }, FIELD_WIDTH),
    setTime: plainButton('修改服务器时间'),
    redPointBtn: gmButton('红点演示', { width: THIRD }),
    decoBtn: gmButton('上传装修', { width: THIRD }),
    richBtn: gmButton('Rich!!!', { width: THIRD, tone: 'gold' }),
    closeBtn: gmClose(),
    share: shareBox(),
  };
  return gmDialog(
    'GM',
    parts.closeBtn,
    parts.visitItem,
    parts.item2,
    parts.changeMissionItem,
    parts.addFightingItem,
    parts.gmbtnBox,
    gmRow(parts.addId, parts.addCnt, parts.addBtn, parts.delBtn),
    gmRow(parts.setLv, parts.changeLvBtn),
    gmRow(parts.editDeleteFlower, parts.deleteFlowerBtn),
    gmRow(parts.editTime, parts.setTime),
    gmRow(parts.redPointBtn, parts.decoBtn, parts.richBtn),
    parts.share,
  ).with(GMView, parts);
});
