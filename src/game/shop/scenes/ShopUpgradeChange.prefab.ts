/*
 * Builds the node tree of a scene picker: a large framed preview, a horizontal list of thumbnails,
 * a note, and a bottom slot that a jump row and a select button share. Both the preview and the
 * thumbnails take their frame and picture from `sceneWindow`, while `sceneCell` is handed to the
 * list as its cell factory. Each builder ends by attaching the component that drives its nodes and
 * passing it the parts that change later.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { UnLockSceneItem_RedPoint } from '@/core/unlock/UnLockSceneItem_RedPoint';
import { type Node, node } from '@/engine';
import {
  box,
  button,
  column,
  dotOn,
  fill,
  hidden,
  label,
  list,
  picture,
  pin,
  row,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { framed } from '../shopParts.prefab';
import { ShopMapItem } from './ShopMapItem';
import { ShopUpgradeChange } from './ShopUpgradeChange';

export const PAGE_WIDTH = 702;
const THUMBNAIL = { width: 300, height: 200 } as const;

/** A framed place for the picture of a scene. */
export function sceneWindow(
  height: number,
  width = PAGE_WIDTH,
): { readonly frame: Node; readonly picture: UIView_cdn_res } {
  const view = cdnPicture('', { width, height }, { fit: 'cover' });
  return { frame: framed(view.node), picture: view };
}

function sceneCell(): ShopMapItem {
  const { frame, picture: icon } = sceneWindow(THUMBNAIL.height, THUMBNAIL.width);
  const marks = {
    lock: fill(box(surface.veil, {}, picture('icon/locked', 64))),
    select: fill(box(surface.selection)),
    tag: pin(tag('使用中', 'green').node, { left: space.s, top: space.s }),
  };
  const txtName = label('', { ...text.strong, height: 48 });
  // The same record supplies the children here and the part names for `ShopMapItem` below, so
  // renaming a key changes the component's parts as well.
  frame.add(...Object.values(marks));
  const badge = frame.addComponent(UnLockSceneItem_RedPoint, {
    ID: RedpointID.RD_NewUnLockSceneItem,
    redPointNode: dotOn(frame),
  });
  // The extra 48 is the height of the name label: 200 + 48 = 248 for the whole cell.
  const cell = column({ width: THUMBNAIL.width, height: THUMBNAIL.height + 48 }, frame, txtName);
  return cell.addComponent(ShopMapItem, { ...marks, icon, txtName, badge });
}

export function scenePicker(): ShopUpgradeChange {
  const { frame, picture: bg } = sceneWindow(570);
  const mapList = list({
    direction: 'horizontal',
    cell: sceneCell,
    selection: 'single',
    gap: space.l,
    padding: space.m,
    centered: true,
  });
  const txtDes = label();
  const btnJump = button('前往', { tone: 'gold', size: 'small' });
  const jumpNode = hidden(row({ gap: space.m }, txtDes, btnJump));
  // This button and `jumpNode` stay hidden until `SetSelect` knows whether the chosen scene is
  // owned. They share a slot of fixed height, so that swapping them doesn't move the layout.
  const btnSelect = hidden(button('选择', { size: 'large' }));
  return column(
    { gap: space.m, justify: 'center' },
    frame,
    box(surface.well, { width: PAGE_WIDTH, height: 300 }, fill(mapList)),
    label('更换店铺后，摆放的家具会收回仓库', text.small),
    node({ width: PAGE_WIDTH, height: btnSelect.node.height }, jumpNode, btnSelect),
  ).addComponent(ShopUpgradeChange, { bg, mapList, jumpNode, txtDes, btnJump, btnSelect });
}
