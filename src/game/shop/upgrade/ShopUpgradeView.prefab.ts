/*
 * Builds the shop screen with its two tabs, the level page and the scene picker. Both pages fill
 * the same area below the tabs and start hidden; ShopUpgradeView decides which one shows. The
 * level page stacks the shop's picture above a block of fixed height that holds the task slots,
 * progress, bonuses and upgrade button. One guide mask is made for the whole screen and handed to
 * the level page, which uses it to point at a task.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import type { SimpleGuideMask } from '@/game/guide/SimpleGuideMask';
import { simpleGuideMask } from '@/game/guide/SimpleGuideMask.prefab';
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import {
  box,
  button,
  column,
  dotOn,
  hidden,
  label,
  page,
  picture,
  pin,
  row,
  space,
  surface,
  tabs,
  tappable,
  text,
  titleRibbon,
} from '@/widgets/kit';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { UpgradeTaskType } from '../ShopUpgrade';
import { PAGE_WIDTH, scenePicker, sceneWindow } from '../scenes/ShopUpgradeChange.prefab';
import { ShopBadge, ShopUpgrade_RedPoint } from './ShopUpgrade_RedPoint';
import { ShopUpgradeItem } from './ShopUpgradeItem';
import { ShopUpgradeNode } from './ShopUpgradeNode';
import { ShopUpgradeTask_RedPoint } from './ShopUpgradeTask_RedPoint';
import { ShopUpgradeView } from './ShopUpgradeView';
import { bonusPanel, taskEmblem } from './upgradeParts.prefab';

/**
 * Five slots of 132 with four gaps of 10 make a row 700 wide, so a wider slot or a sixth task has
 * to be checked against PAGE_WIDTH.
 */
const SLOT = { width: 132, height: 216 } as const;
const TABS_HEIGHT = 104;
/** The picture of the shop takes the rest of the page. */
const TERMS_HEIGHT = 740;
const { Flower, Lv, Fight, FlowerVase, Role } = UpgradeTaskType;

function taskSlot(taskType: UpgradeTaskType): ShopUpgradeItem {
  const taskRes = taskEmblem(92);
  const txtName = label('', { ...text.strong, size: 24, width: SLOT.width - space.s });
  const txtNum = numberLabel(Prop_NumberType.Custome, { ...text.small, width: SLOT.width - space.s });
  const unLock = column({ ...SLOT, surface: surface.card, justify: 'center' }, taskRes, txtName, txtNum);
  const lock = column({ gap: space.s }, picture('icon/locked', 56), label('无需完成', text.tiny));
  // Both faces lie in the same box, and ShopUpgradeItem receives them as lock and unLock.
  const btnClick = tappable(box(surface.well, { name: 'shopTask', ...SLOT }, lock, unLock));
  return btnClick.node
    .with(ShopUpgradeTask_RedPoint, {
      ID: RedpointID.RD_ShopTask,
      redPointNode: dotOn(btnClick),
      isInitActive: true,
      taskType,
    })
    .addComponent(ShopUpgradeItem, { taskType, unLock, lock, taskRes, txtName, txtNum, btnClick });
}

function levelPage(simpleMask: SimpleGuideMask): ShopUpgradeNode {
  const { frame, picture: scenePicture } = sceneWindow(330);
  const txtName = label('', text.title);
  // The order here is the order on screen. As map also passes an index, a second parameter added
  // to taskSlot would receive it.
  const itemList = [Flower, Lv, Fight, FlowerVase, Role].map(taskSlot);
  const txtProgress = numberLabel(Prop_NumberType.Custome);
  const upgradeBounsesInfo = bonusPanel(PAGE_WIDTH, '晋升奖励');
  const btnUpgrade = button('晋升', { tone: 'gold', size: 'large' });
  const terms = column(
    { height: TERMS_HEIGHT, justify: 'between' },
    row({ gap: 10 }, ...itemList),
    row({ gap: space.s }, label('达成以上条件即可晋升店铺', text.small), txtProgress),
    upgradeBounsesInfo,
    btnUpgrade,
  );
  frame.add(pin(titleRibbon(txtName), { bottom: space.s, centerX: 0 }));
  return node(
    { width: PAGE_WIDTH },
    pin(frame, { top: 0, bottom: TERMS_HEIGHT + space.m }),
    pin(terms, { bottom: 0 }),
  ).addComponent(ShopUpgradeNode, {
    scenePicture,
    txtName,
    itemList,
    upgradeBounsesInfo,
    txtProgress,
    btnUpgrade,
    simpleMask,
  });
}

function addBadge(tab: SimpleToggle, redDotType: ShopBadge): void {
  tab.node.with(ShopUpgrade_RedPoint, {
    ID: RedpointID.RD_ShopUpgrade,
    redPointNode: dotOn(tab),
    isInitActive: true,
    redDotType,
  });
}

export default prefab(() => {
  const tabBar = tabs(['晋升店铺', '更换店铺'], 300);
  // The toggles follow the order of the captions: index 0 is the level and index 1 the scenes, as
  // ShopUpgradeView's tglGroup also expects.
  addBadge(tabBar.toggles[0], ShopBadge.TaskReward);
  addBadge(tabBar.toggles[1], ShopBadge.NewScene);
  const simpleMask = simpleGuideMask();
  const pages = { shopUpgradeNode: levelPage(simpleMask), shopUpgradeChangeNode: scenePicker() };
  const area = { top: TABS_HEIGHT, bottom: space.l };
  return page(
    { title: '我的花店' },
    pin(tabBar.node, { top: space.m }),
    ...Object.values(pages).map((each) => hidden(pin(each, area))),
  )
    .add(simpleMask.node)
    .with(ShopUpgradeView, { ...pages, tglGroup: tabBar.toggles });
});
