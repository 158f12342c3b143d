/*
 * Builds the chapter page: a scrolling list of levels over a background, and a panel fixed to the
 * bottom edge with the current level's charm, reward and challenge button. levelCell makes one
 * stop of the path for PveLevelItem, and bottomPanel makes the parts of PveChapterBottom.
 * PveChapterView receives the list and the finished panel and feeds both with data. The sizes here
 * and the button positions in PveLevelItem depend on each other.
 */
import { type Label, node, prefab } from '@/engine';
import { jobIcon } from '@/game/flowers/pictures/FlowerJobImg.prefab';
import { guideCatch } from '@/game/guide/guideCatch';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  at,
  button,
  colors,
  column,
  helpButton,
  label,
  list,
  named,
  page,
  picture,
  pictureSlot,
  pin,
  richText,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';
import { PveChapterBottom } from './PveChapterBottom';
import { PveChapterView } from './PveChapterView';
import { PveLevelItem } from './PveLevelItem';

const PANEL = { width: 750, height: 420 } as const;
/**
 * Leaves 40 on each side of the 750 wide panel. The two charm chips take 2 × 326 = 652 of it, so
 * 18 remain between them.
 */
const PANEL_CONTENT_WIDTH = 670;
const LEVEL_HEIGHT = 130;

function levelCell(): PveLevelItem {
  const chaterLabal = at(label('', { ...text.tiny, width: 150 }), 0, 18);
  const btnLabel = at(label('', { ...text.heading, width: 150 }), 0, -14);
  const currImg = at(picture('art/pve/cart', 96, 116).node, -100, 20);
  const btnImg = pictureSlot(220, 110);
  // The button has no action of its own, and a press scale of 1 keeps it from shrinking as if it
  // had one.
  const btn = tappable(btnImg.node.add(chaterLabal.node, btnLabel.node, currImg), { btnLabel, pressScale: 1 });
  const line = pictureSlot(230, LEVEL_HEIGHT);
  // PveLevelItem puts each button at y -68, and the next cell's button lies 130 lower, at -198.
  // The line's holder sits halfway, at -68 - 65 = -133. A change of the cell height, of the list's
  // gap of 0 or of that -68 breaks the join.
  const lineBoxLift = node({ y: -68 - LEVEL_HEIGHT / 2 }, line);
  return node({ width: 750, height: LEVEL_HEIGHT, anchorY: 1 }, lineBoxLift, btn).addComponent(PveLevelItem, {
    btn,
    btnImg,
    currImg,
    lineBoxLift,
    line,
    chaterLabal,
    btnSprites: ['art/pve/sign_cleared', 'art/pve/sign_ahead'],
    lineSprites: ['art/pve/trail_cleared', 'art/pve/trail_ahead'],
  });
}

function bottomPanel(): PveChapterBottom {
  const title = richText('', { ...text.heading, color: colors.white });
  const job = jobIcon(48);
  const [powerlabel1, powerlabel2] = [label('', text.heading), label('', text.heading)];
  const charm = (caption: string, value: Label) =>
    row(
      { surface: surface.chip, width: 326, height: 64, justify: 'between', padding: { x: space.m } },
      label(caption, text.body),
      value,
    );
  const rewardContent = rewardRow(92, { longest: 410 });
  const btn = named('chapterBtn', button('开始挑战', { tone: 'gold' }));
  // The key names the same guide and step that clickPve checks and reports, so the two must change
  // together.
  guideCatch(btn, `${PVE_GUIDE}|${PveGuideStep.Challenge}`);
  const spread = { justify: 'between', width: PANEL_CONTENT_WIDTH } as const;
  const content = column(
    { gap: space.s },
    row(spread, charm('推荐魅力值', powerlabel1), charm('我的魅力值', powerlabel2)),
    label('本地区只计算清新鲜花的魅力值', text.small),
    row(
      { ...spread, align: 'end' },
      column({ gap: space.xs, align: 'start' }, label('通关奖励', text.strong), rewardContent),
      btn,
    ),
  );
  const panel = node(
    PANEL,
    cdnPicture('pve_tour/hsxy_tc_bg', PANEL),
    row({ gap: space.s, y: 168 }, job, title),
    pin(content, { top: 108 }),
  );
  return panel.addComponent(PveChapterBottom, { richText: title, powerlabel1, powerlabel2, btn, job, rewardContent });
}

export default prefab(() => {
  const helpBtn = helpButton();
  const levels = list({ cell: levelCell, gap: 0, padding: { start: space.m, end: 70 } });
  const bottom = bottomPanel();
  // The list's lower edge lies space.xl below the top of the panel, so the path runs on behind the
  // panel's edge and leaves no gap there.
  const root = page(
    { title: '花车巡游', tools: [helpBtn] },
    pin(cdnPicture('pve_tour/hsxy_bg02', 750, { fit: 'cover' }), { left: 0, right: 0, top: -space.xl, bottom: 0 }),
    pin(levels, { left: 0, right: 0, top: 0, bottom: PANEL.height - space.xl }),
    pin(bottom, { bottom: 0 }),
  );
  return root.with(PveChapterView, { helpBtn, list: levels, bottom });
});
