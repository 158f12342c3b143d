/*
 * Assembles the page of a single flower: the flower on its plinth, three tabs with badges, and for
 * each tab a motto and a panel. The three panels and mottos are all put into the page at once, and
 * the view later leaves one of each active. Nodes are gathered in own and pages under the names
 * that the view expects, so the same objects serve as children and as parts.
 */
import { type Node, node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { skillDescription } from '@/game/items/Prop_skillDescShow.prefab';
import { CloseButton } from '@/widgets/CloseButton';
import {
  at,
  box,
  closeIcon,
  column,
  helpButton,
  hidden,
  iconButton,
  label,
  picture,
  pictureSlot,
  pin,
  row,
  space,
  surface,
  tabs,
  tappable,
  text,
} from '@/widgets/kit';
import { FlowerBadgeKind } from '../badges/Flower_RedPoint';
import { flowerBadge } from '../badges/Flower_RedPoint.prefab';
import { bookPage, namePlate, onPlinth } from '../book/BookPageView.prefab';
import { flowerAnim } from '../pictures/FlowerAnim.prefab';
import { FlowerSpinPanel } from '../pictures/FlowerSpinPanel';
import { bloomPanel, fragrancePanel } from './charm/CharmTrackPanel.prefab';
import { FlowersBookFlowerInfoView } from './FlowersBookFlowerInfoView';
import { levelPanel } from './level/FlowersBookFlowerLvUpPanel.prefab';

/** The heights of the name are measured from this far above the plinth. */
const SPIN_PANEL_Y = 50;

function spinPanel(): FlowerSpinPanel {
  const { node: nameNode, txtName, imgGrade: imgQuality } = namePlate();
  // The panel sits SPIN_PANEL_Y above the plinth, so the flower is moved down by as much, less a
  // small gap. The name plate keeps the raised origin.
  const flowerSpine = at(flowerAnim(0.95), 0, -SPIN_PANEL_Y + space.xs);
  return node({}, flowerSpine, nameNode).addComponent(FlowerSpinPanel, { flowerSpine, nameNode, txtName, imgQuality });
}

function motto(words: string, icon: string): Node {
  const look = { surface: surface.darkChip, gap: space.xs, padding: { x: space.m, y: space.xs } };
  return pin(row(look, picture(icon, 34), label(words, text.overlaySmall)), { top: space.l, centerX: 0 });
}

export default prefab(() => {
  const bar = tabs(['升级', '花绽', '凝香'], 220);
  // In the order of the tab captions, since badges are matched to tabs by index below.
  const kinds = [FlowerBadgeKind.Level, FlowerBadgeKind.Bloom, FlowerBadgeKind.Fragrance];
  const tglRedList = kinds.map((kind) => flowerBadge(kind));
  for (const [index, badge] of tglRedList.entries()) bar.toggles[index]?.node.add(badge.node);
  // The keys are the part names of the view, and their order here is also the order in which the
  // nodes join the page.
  const pages = {
    titleBg_1: motto('茁壮成长', 'icon/seedling'),
    titleBg_2: motto('繁花绽放', 'icon/cherry-blossom'),
    titleBg_3: motto('暗香浮动', 'icon/sparkles'),
    lvUpPanel: levelPanel(),
    bloomPanel: bloomPanel(),
    starPanel: fragrancePanel(),
  };
  // Kept apart from the button because the view loads the skill's picture into it.
  const skillIcon = pictureSlot(72);
  const skillCaption = pin(label('技能', text.overlaySmall), { bottom: -14, centerX: 0 });
  const own = {
    btnHelp: helpButton(),
    flowerSpinPanel: spinPanel(),
    btnFlowerLanguage: iconButton('icon/scroll', { caption: '花语笺' }),
    btnHasFlowerVase: iconButton('icon/amphora', { caption: '可用花瓶' }),
    skillBtn: hidden(tappable(box(surface.disc, { width: 88, height: 88 }, skillIcon, skillCaption))),
    skillTip: skillDescription(),
    togNode: pin(bar, { bottom: space.m }).node,
  };
  const close = guideCatch(closeIcon(), '100301|5');
  const {
    root,
    parts,
    share: btnShare,
  } = bookPage(
    { title: '鲜花图鉴', close, tools: [own.btnHelp] },
    onPlinth(own.flowerSpinPanel, SPIN_PANEL_Y),
    ...Object.values(pages),
    pin(column({ gap: space.l }, own.btnFlowerLanguage, own.btnHasFlowerVase, own.skillBtn), {
      left: space.m,
      top: space.l,
    }),
    own.togNode,
  );
  // Added only now, because the button needs the root, and bookPage makes the root from a page
  // that already contains the button.
  close.node.addComponent(CloseButton, { preRmNode: root });
  // The skill tip goes on the root after the page's content, not inside the page.
  return root.add(own.skillTip.node).with(FlowersBookFlowerInfoView, {
    ...parts,
    ...own,
    ...pages,
    skillIcon,
    btnShare,
    togArr: bar.toggles,
    tglRedList,
  });
});
