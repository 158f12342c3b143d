/*
 * Builds the member page: a list of rows above a footer with the buttons for quitting, disbanding
 * and the applications. Each row comes from memberRow, which creates its labels empty and hands
 * them to GuildMemberItem to fill. GuildMemberView receives the list and the footer buttons and
 * decides which buttons are shown.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { prefab } from '@/engine';
import { framedHead } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  column,
  dotOn,
  label,
  list,
  PROSPERITY_ICON,
  page,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { GuildCondition } from '../Guild_RedPoint';
import { postPicture, withGuildBadge } from '../guildParts.prefab';
import { GuildMember_RedPoint } from './GuildMember_RedPoint';
import { GuildMemberItem } from './GuildMemberItem';
import { GuildMemberView } from './GuildMemberView';

const ROW_SIZE = { width: 702, height: 156 };
/**
 * Used both as the list's bottom margin and as the footer's height, so that the last row does not
 * end up behind the buttons.
 */
const FOOTER_HEIGHT = 148;

function memberRow(): GuildMemberItem {
  const head = framedHead(112);
  // A tag has a node and a label, and the row needs both for the VIP level: the node to hide it,
  // the label to write it.
  const [level, vip] = [tag('', 'green'), tag('', 'gold')];
  const powerImg = postPicture(34);
  const powerLabel = label('', { ...text.accent, size: 24 });
  // The names are those of GuildMemberItemParts. Here powerBox contains powerImg and powerLabel,
  // so the item can hide the post as a whole and still address each piece.
  const parts = {
    headicon: head.headIcon,
    headFrame: head.headFrame,
    powerBox: row({ gap: space.xs }, powerImg, powerLabel),
    powerImg,
    powerLabel,
    nameLabel: label('', text.strong),
    vipBox: vip.node,
    vipLabel: vip.label,
    lvLabel: level.label,
    fightingLabel: label('', { ...text.small, bold: true }),
    contributionLabel: label('', text.tiny),
    sevenDayContributionLabel: label('', text.tiny),
    txtTime: richText('', text.small),
    managerBtn: button('管理', { size: 'small', tone: 'blue', width: 128 }),
  };
  // The negative offsets let the level stick out past the bottom left corner of the head.
  head.node.add(pin(level.node, { left: -6, bottom: -4 }));
  const prosperity = row(
    { gap: space.xs },
    picture(PROSPERITY_ICON, 28),
    label('繁荣度', text.small),
    parts.fightingLabel,
  );
  const facts = column(
    { gap: space.xs, align: 'start' },
    row({ gap: space.s }, parts.nameLabel, parts.vipBox),
    row({ gap: space.m }, prosperity, parts.powerBox),
    row({ gap: space.m }, parts.contributionLabel, parts.sevenDayContributionLabel),
  );
  // The time and the button share a column of 128, the button's own width, pinned to the right, so
  // they line up from row to row whatever the length of the name.
  return box(
    surface.card,
    { name: 'memberRow', ...ROW_SIZE },
    pin(row({ gap: space.s }, head, facts), { left: space.m }),
    pin(column({ width: 128, gap: space.xs }, parts.txtTime, parts.managerBtn), { right: space.s }),
  ).addComponent(GuildMemberItem, parts);
}

export default prefab(() => {
  const parts = {
    listView: list({ cell: memberRow, padding: space.m }),
    btn_applyList: withGuildBadge(button('申请列表', { width: 300 }), GuildCondition.Applicant),
    btn_quit: button('退出商会', { tone: 'wood', width: 300 }),
    btn_disbanded: button('解散商会', { tone: 'wood', width: 300 }),
  };
  // Comes on top of the Applicant condition given above: this badge follows the guildApply flag
  // through GuildMember_RedPoint.
  const badge = { ID: RedpointID.RD_Guild, isInitActive: true, redPointNode: dotOn(parts.btn_applyList) };
  parts.btn_applyList.node.with(GuildMember_RedPoint, badge);
  // All three are laid out, but after its first reload GuildMemberView shows either quitting or
  // disbanding. At most two buttons of 300 then stand here, 600 plus one gap.
  const footer = row({ gap: space.l }, parts.btn_quit, parts.btn_disbanded, parts.btn_applyList);
  return page(
    { title: '商会成员' },
    pin(parts.listView, { left: 0, right: 0, top: 0, bottom: FOOTER_HEIGHT }),
    pin(box(surface.sheet, { height: FOOTER_HEIGHT }, footer), { left: 0, right: 0, bottom: 0 }),
  ).with(GuildMemberView, parts);
});
