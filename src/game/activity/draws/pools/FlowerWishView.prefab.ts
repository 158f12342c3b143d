/*
 * Lays out the page of the draw pools and hands its parts to FlowerWishView. Everything about the
 * selected pool sits under one node, while the tabs and the empty hint are its siblings, so the
 * view can hide the pool and still show the hint. Texts and pictures that depend on a pool start
 * empty or provisional and are filled by the view.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { resourceCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  checkBox,
  colors,
  column,
  dotOn,
  emptyHint,
  fill,
  helpButton,
  hidden,
  iconButton,
  label,
  list,
  named,
  page,
  pin,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { FlowerWish_RedPoint } from './FlowerWish_RedPoint';
import { FlowerWishTab } from './FlowerWishTab';
import { FlowerWishView } from './FlowerWishView';

const TAB = { width: 336, height: 120 };
const BANNER = { width: 690, height: 136 };
/** Taller than the page, whose middle it shares. */
const SCENE = { width: 750, height: 1700 };
const FLOWER_FOOT_Y = -90;

/**
 * Both components sit on the tab's root, and the tab receives the badge as a part so that SetData
 * can give it the pool's id.
 */
function poolTab(): FlowerWishTab {
  const lastTimeLab = label('', { ...text.overlaySmall, size: 20 });
  const lastTime = row({ surface: surface.darkChip, padding: { x: space.s, y: 2 } }, lastTimeLab);
  const txtKind = label('', { ...text.overlay, size: 32 });
  const resbg = cdnPicture('', TAB);
  // Hidden at first; setSelected switches it on.
  const selectedMark = hidden(box({ ...surface.selection, border: { color: colors.sun, width: 7 } }, TAB));
  const lines = pin(column({ gap: space.xs, width: 200 }, txtKind, lastTime), { right: space.m });
  const root = node({ name: 'poolTab', ...TAB }, resbg, lines, selectedMark);
  const badge = root.addComponent(FlowerWish_RedPoint, { ID: RedpointID.RD_FlowerWish, redPointNode: dotOn(root) });
  return root.addComponent(FlowerWishTab, { resbg, txtKind, lastTime, lastTimeLab, selectedMark, badge });
}

/**
 * The two texts are children of the picture, so hiding the picture's node for a pool without a
 * guarantee hides them as well.
 */
function guaranteeBanner() {
  const line = { width: 500, align: 'left' } as const;
  const guaranteedTxt = label('', { ...text.heading, color: colors.petalDark, ...line });
  const txtDes = label('', { ...text.small, ...line });
  // The sheet with the buttons is 260 high and sits at the bottom, so 286 leaves 26 between the
  // two.
  const lotteryTime = pin(cdnPicture('', BANNER), { bottom: 286 });
  lotteryTime.node.add(pin(column({ gap: space.xs }, guaranteedTxt, txtDes), { right: space.l }));
  return { lotteryTime, guaranteedTxt, txtDes };
}

export default prefab(() => {
  // A function, because each of the two prices needs a cell of its own.
  const price = () => itemCell(ITEM_SIZE.small, { count: 'need' });
  const parts = {
    ...guaranteeBanner(),
    cdnbg: cdnPicture('', SCENE),
    list: list({ cell: poolTab, direction: 'horizontal', selection: 'single', centered: true, gap: space.m }),
    empty: hidden(emptyHint('现在没有开放的祈愿', 'icon/shooting-star')),
    spineContent: at(node({ scale: 1.1 }), 0, FLOWER_FOOT_Y),
    skipAnimTogle: checkBox('跳过动画'),
    btnwish1: button('抽1次', { tone: 'pink', size: 'large', width: 220 }),
    btnwish10: button('抽十次', { tone: 'gold', size: 'large', width: 220 }),
    costprop1: price(),
    costprop2: price(),
    hasprop: resourceCell(),
    btnShop: iconButton('icon/shopping-bags', { caption: '兑换商店' }),
    btnDesc: iconButton('icon/bar-chart', { caption: '概率说明' }),
    helpBtn: helpButton(),
  };
  const { cdnbg, spineContent, btnShop, btnDesc, lotteryTime, skipAnimTogle, hasprop, helpBtn } = parts;
  const draws = row(
    { gap: space.xl },
    row({ gap: space.s }, parts.costprop1, parts.btnwish1),
    row({ gap: space.s }, parts.costprop2, parts.btnwish10),
  );
  // The scene comes first, so that the flower, buttons and banner are drawn over it.
  const poolNode = fill(
    node(
      {},
      cdnbg,
      named('midSpine', spineContent),
      pin(column({ gap: space.l }, btnShop, btnDesc), { right: space.l, top: 190 }),
      lotteryTime,
      pin(column({ surface: surface.sheet, width: 750, height: 260, gap: space.m }, draws, skipAnimTogle), {
        bottom: 0,
      }),
    ),
  );
  // The tabs are pinned over the top of the pool's area, with the strip higher than a tab by one
  // large space.
  pin(parts.list.node.set({ height: TAB.height + space.l }), { left: 0, right: 0, top: space.s });
  return page({ title: '鲜花祈愿', tools: [hasprop, helpBtn] }, poolNode, parts.list, parts.empty).with(
    FlowerWishView,
    {
      ...parts,
      poolNode,
    },
  );
});
