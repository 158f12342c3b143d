/*
 * Builds the flower house: background, flower and bench, with the pages for the states of the
 * cultivation slot laid over one another. The pages made here start hidden, and
 * FlowerCultivateView switches them on once it knows the slot. A node usually appears twice, once
 * in the tree for its place and once in the parts for the code that drives it. Text that depends
 * on the state is left empty here and written by those components.
 */
import { type Child, type Node, node, prefab } from '@/engine';
import { flowerAniItem } from '@/game/flowers/pictures/FlowerAnim.prefab';
import { shareButton, sharePanel } from '@/game/flowers/share/SharePanel.prefab';
import { MoneyType } from '@/game/items/Money';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { CloseButton } from '@/widgets/CloseButton';
import {
  at,
  box,
  button,
  closeIcon,
  column,
  helpButton,
  hidden,
  label,
  page,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { FlowerCultivate_GetFlower } from './FlowerCultivate_GetFlower';
import { FlowerCultivate_TimeUp } from './FlowerCultivate_TimeUp';
import { FlowerCultivateView } from './FlowerCultivateView';
import { BENCH, BENCH_CONTENT_WIDTH, namePlate, onBench, SOIL_HEIGHT } from './layout.prefab';
import { startPage } from './startPage.prefab';

const BACKGROUND = { width: 750, height: 1668 };
/**
 * The panel and the words of a report share this height, so they stay aligned when it changes.
 */
const REPORT_Y = 78;
/**
 * The flower stands at SOIL_HEIGHT, so the harvest effect starts 240 above its foot.
 */
const BLOSSOM_HEIGHT = SOIL_HEIGHT + 240;

/**
 * Makes a new panel on each call, because two are needed: one behind the pages for no card,
 * countdown and done, and one inside the result page.
 */
function reportPanel(): Node {
  return at(box(surface.well, { width: BENCH_CONTENT_WIDTH, height: 330 }), 0, REPORT_Y);
}

/** A picture and a few lines on the panel, over what the player can do about it. */
function report(icon: string, lines: readonly Child[], action: Child): Node[] {
  const words = at(column({ gap: space.m }, picture(icon, 128), ...lines), 0, REPORT_Y);
  // The action is pinned to the bottom, apart from the words, so the buttons keep their place
  // however many lines stand above.
  return [words, pin(row({ gap: space.m }, action), { bottom: space.xl })];
}

function countdownPage(): FlowerCultivate_TimeUp {
  // The bar carries this label and the countdown writes the time into it, so both must get the
  // same node.
  const progressLabel = label('', text.overlaySmall);
  const parts = {
    progressLabel,
    progressBar: progressBar({ width: 540, height: 40 }, progressLabel),
    item: itemCell(88, { count: 'need', tap: 'none' }),
    btnSpeed: button('立即加速', { size: 'large', tone: 'gold' }),
  };
  const lines = [label('鲜花已经开始培育，请耐心等待花开~', text.strong), parts.progressBar];
  const content = report('icon/hourglass-not-done', lines, row({ gap: space.m }, parts.item, parts.btnSpeed));
  return hidden(onBench(...content)).addComponent(FlowerCultivate_TimeUp, parts);
}

function resultPage(): FlowerCultivate_GetFlower {
  const parts = {
    namePlate: namePlate(),
    btnJump: button('前往种植'),
    btnClose: button('返回', { tone: 'wood' }),
    btnFX: pin(shareButton(), { right: space.l, top: -260 }),
    fxContent: pin(sharePanel(), { right: space.s, top: -410 }),
  };
  const lines = [label('培育成功！', { ...text.accent, size: 40 }), label('从现在起，可以把它种进花田了', text.body)];
  const content = report('icon/party-popper', lines, row({ gap: space.l }, parts.btnClose, parts.btnJump));
  const result = onBench(reportPanel(), ...content, parts.namePlate, parts.btnFX, parts.fxContent);
  return hidden(result).addComponent(FlowerCultivate_GetFlower, parts);
}

export default prefab(() => {
  // These four are made ahead of the parts, because each goes into a report below and also to the
  // view by name.
  const txtNotDes = label('', text.heading);
  const txtDoneDes = label('', text.heading);
  const btnJump = button('前往获取', { size: 'large' });
  const btnDone = button('收获', { size: 'large', tone: 'pink' });
  const parts = {
    txtNotDes,
    txtDoneDes,
    btnJump,
    btnDone,
    helpBtn: pin(helpButton(), { top: space.m, right: space.m }),
    btnClose: closeIcon(),
    flowerAniItem: pin(flowerAniItem(), { bottom: SOIL_HEIGHT, centerX: 0 }),
    viewAnimNode: pin(node(), { bottom: BLOSSOM_HEIGHT, centerX: 0 }),
    cultivateNode02: hidden(onBench(reportPanel())),
    notNode: hidden(onBench(...report('icon/potted-plant', [txtNotDes], btnJump))),
    doneNode: hidden(onBench(...report('icon/sparkles', [txtDoneDes], btnDone))),
    cultivate: startPage(),
    cultivateTime: countdownPage(),
    getFlower: resultPage(),
  };
  // The order of the children is the order of drawing: the background comes first, and the shared
  // panel lies behind the pages that use it.
  const root = page(
    { title: '花房', close: parts.btnClose, tools: [moneyCell(MoneyType.freeMoney), moneyCell(MoneyType.bonusMoney)] },
    pin(cdnPicture('flowercultivateview/xhpy_wxh_bg', BACKGROUND), { bottom: 0, centerX: 0 }),
    parts.flowerAniItem,
    parts.viewAnimNode,
    onBench(cdnPicture('flowercultivateview/xhpy_wxh_panel', BENCH)),
    parts.cultivateNode02,
    parts.notNode,
    parts.cultivate,
    parts.cultivateTime,
    parts.doneNode,
    parts.getFlower,
    parts.helpBtn,
  );
  // The close button removes the root, but page() already needs the button to build that root. The
  // component can therefore be added only afterwards.
  parts.btnClose.node.addComponent(CloseButton, { preRmNode: root });
  return root.with(FlowerCultivateView, parts);
});
