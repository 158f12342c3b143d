import { node, prefab } from '@/engine';
import { at, box, hidden, label, list, page, pin, space, surface, tappable, text } from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { flagPicture } from '../guildParts.prefab';
import { GuildRankItem } from './GuildRankItem';
import { GuildRankTopItem, type GuildRankTopParts } from './GuildRankTopItem';
import { GuildRankView } from './GuildRankView';

const ROW_SIZE = { width: 702, height: 120 };
const STAGE_HEIGHT = 460;
const FOOTER_HEIGHT = 148;
const NAME_HEIGHT = 48;
/** The tops of the podium's steps, from the middle of the stage picture. */
const STEPS = [
  [0, -110],
  [-220, -140],
  [220, -160],
] as const;

function rankRow(): GuildRankItem {
  const parts = {
    bg_cdn_res: cdnPicture('', ROW_SIZE, { fit: 'stretch' }),
    rankImg: pin(cdnPicture('', 76), { left: space.m }),
    rankLabel: pin(label('', { ...text.heading, width: 92 }), { left: space.s }),
    flagimg: pin(flagPicture(80), { left: 116 }),
    nameLabel: pin(label('', { ...text.heading, width: 300, align: 'left' }), { left: 216 }),
    fightingLabel: pin(label('', { ...text.accent, size: 34, width: 150 }), { right: space.m, centerY: 16 }),
  };
  const caption = pin(label('繁荣度', { ...text.tiny, width: 150 }), { right: space.m, centerY: -22 });
  const root = node({ name: 'guildRankRow', ...ROW_SIZE }, ...Object.values(parts), caption);
  return root.addComponent(GuildRankItem, { ...parts, itemBtn: tappable(root, { pressScale: 1 }) });
}

function podiumPlace([x, y]: readonly [number, number]): GuildRankTopItem {
  const flagimg = at(flagPicture(170), 0, NAME_HEIGHT + 112);
  const nameLabel = at(label('', { ...text.overlay, width: 190 }), 0, NAME_HEIGHT / 2);
  const size = { width: 190, height: NAME_HEIGHT + 220 };
  const root = node({ name: 'topGuild', x, y: y - NAME_HEIGHT, ...size, anchorY: 0 }, flagimg, nameLabel);
  return hidden(root).addComponent(GuildRankTopItem<GuildRankTopParts>, {
    itemBtn: tappable(root),
    flagimg,
    nameLabel,
  });
}

export default prefab(() => {
  const topItems = STEPS.map(podiumPlace);
  const stage = cdnPicture('rankingview/phb_bg', { width: 750, height: STAGE_HEIGHT + 2 * space.l }, { fit: 'cover' });
  const listView = list({ cell: rankRow, gap: space.xs });
  const myRankItem = hidden(rankRow());
  return page(
    { title: '商会排行' },
    pin(node({ width: 750, height: STAGE_HEIGHT }, at(stage, 0, space.l), ...topItems), { top: 0 }),
    pin(listView, { left: 0, right: 0, top: STAGE_HEIGHT, bottom: FOOTER_HEIGHT }),
    pin(box(surface.sheet, { height: FOOTER_HEIGHT }, myRankItem), { left: 0, right: 0, bottom: 0 }),
  ).with(GuildRankView, { listView, topItems, myRankItem });
});
