import { node, prefab } from '@/engine';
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
  tab,
  tabBar,
  tappable,
  text,
} from '@/widgets/kit';
import { FlowerBadgeKind } from '../badges/Flower_RedPoint';
import { flowerBadge } from '../badges/Flower_RedPoint.prefab';
import { bookPage, namePlate, onPlinth } from '../book/BookPageView.prefab';
import { flowerAnim } from '../pictures/FlowerAnim.prefab';
import { FlowerSpinPanel } from '../pictures/FlowerSpinPanel';
import { bloomPanel, fragrancePanel } from './charm/CharmTrackPanel.prefab';
import { type FlowerInfoTab, FlowersBookFlowerInfoView } from './FlowersBookFlowerInfoView';
import { levelPanel } from './level/FlowersBookFlowerLvUpPanel.prefab';

/** The heights of the name are measured from this far above the plinth. */
const SPIN_PANEL_Y = 50;
const NAME_ABOVE_TALL_PANEL = -113;
const NAME_ABOVE_LOW_PANEL = -220;

function spinPanel(): FlowerSpinPanel {
  const { node: nameNode, txtName, imgGrade: imgQuality } = namePlate();
  const flowerSpine = at(flowerAnim(0.95), 0, -SPIN_PANEL_Y + space.xs);
  return node({}, flowerSpine, nameNode).addComponent(FlowerSpinPanel, { flowerSpine, nameNode, txtName, imgQuality });
}

function infoTab(
  caption: string,
  motto: string,
  icon: string,
  kind: FlowerBadgeKind,
  panel: FlowerInfoTab['panel'],
): FlowerInfoTab {
  const isFirst = kind === FlowerBadgeKind.Level;
  const toggle = tab(caption, { width: 220, checked: isFirst });
  const badge = flowerBadge(kind);
  toggle.node.add(badge.node);
  const look = { surface: surface.darkChip, gap: space.xs, padding: { x: space.m, y: space.xs } };
  const titleBg = pin(row(look, picture(icon, 34), label(motto, text.overlaySmall)), { top: space.l, centerX: 0 });
  return { toggle, badge, titleBg, panel, nameY: isFirst ? NAME_ABOVE_TALL_PANEL : NAME_ABOVE_LOW_PANEL };
}

export default prefab(() => {
  const tabs = [
    infoTab('升级', '茁壮成长', 'icon/seedling', FlowerBadgeKind.Level, levelPanel()),
    infoTab('花绽', '繁花绽放', 'icon/cherry-blossom', FlowerBadgeKind.Bloom, bloomPanel()),
    infoTab('凝香', '暗香浮动', 'icon/sparkles', FlowerBadgeKind.Fragrance, fragrancePanel()),
  ] as const;
  const skillIcon = pictureSlot(72);
  const skillCaption = pin(label('技能', text.overlaySmall), { bottom: -14, centerX: 0 });
  const own = {
    btnHelp: helpButton(),
    flowerSpinPanel: spinPanel(),
    btnFlowerLanguage: iconButton('icon/scroll', { caption: '花语笺' }),
    btnHasFlowerVase: iconButton('icon/amphora', { caption: '可用花瓶' }),
    skillBtn: hidden(tappable(box(surface.disc, { width: 88, height: 88 }, skillIcon, skillCaption))),
    skillTip: skillDescription(),
    togNode: pin(tabBar(...tabs.map(({ toggle }) => toggle)), { bottom: space.m }),
  };
  const close = guideCatch(closeIcon(), '100301|5');
  const { root, parts } = bookPage(
    { title: '鲜花图鉴', close, tools: [own.btnHelp] },
    onPlinth(own.flowerSpinPanel, SPIN_PANEL_Y),
    ...tabs.flatMap(({ titleBg, panel }) => [titleBg, panel]),
    pin(column({ gap: space.l }, own.btnFlowerLanguage, own.btnHasFlowerVase, own.skillBtn), {
      left: space.m,
      top: space.l,
    }),
    own.togNode,
  );
  close.node.addComponent(CloseButton, { preRmNode: root });
  return root.add(own.skillTip.node).with(FlowersBookFlowerInfoView, { ...parts, ...own, skillIcon, tabs });
});
