/*
 * Builds the join page: a head with greeting and search, the guild list, and a footer with the two
 * ways in besides applying. `guildRow` makes the list's cells and binds them to `JoinGuildItem`,
 * while the page itself is bound to `JoinGuildVIew`. The row's controls share one spot at the
 * right edge and depend on the item to show one at a time.
 */
import { prefab } from '@/engine';
import { NAME_MAX_LENGTH } from '@/game/player/nameRules';
import {
  box,
  button,
  column,
  editBox,
  emptyHint,
  hidden,
  label,
  list,
  named,
  PROSPERITY_ICON,
  page,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { flagPicture } from '../guildParts.prefab';
import { JoinGuildItem } from './JoinGuildItem';
import { JoinGuildVIew } from './JoinGuildVIew';

const ROW_SIZE = { width: 702, height: 140 };
/**
 * The info area takes 480 of the row's 702, which leaves 222 for the control at the right, whose
 * reason text is 200 wide.
 */
const INFO_WIDTH = 480;
/**
 * Head and footer heights are also the list's top and bottom insets in the page below, so the list
 * fills what lies between them.
 */
const HEAD_HEIGHT = 196;
const FOOTER_HEIGHT = 148;

function guildRow(): JoinGuildItem {
  // The whole tag goes into the layout, but only its label becomes a part, since the item changes
  // nothing but the text.
  const level = tag('', 'green');
  const facts = {
    flagItem: flagPicture(92),
    nameLabel: label('', text.heading),
    lvLabel: level.label,
    memberLabel: label('', { ...text.small, bold: true }),
    fightingLabel: label('', { ...text.small, bold: true }),
  };
  const figures = row(
    { gap: space.m },
    row({ gap: space.xs }, picture('icon/busts-in-silhouette', 28), facts.memberLabel),
    row({ gap: space.xs }, picture(PROSPERITY_ICON, 28), label('繁荣度', text.small), facts.fightingLabel),
  );
  // Everything left of the controls forms one tappable area that opens the guild's details. It has
  // the full row height, so a tap above or below the text counts too.
  const info = row(
    {
      name: 'guildInfo',
      width: INFO_WIDTH,
      height: ROW_SIZE.height,
      gap: space.s,
      padding: { x: space.m },
      justify: 'start',
    },
    facts.flagItem,
    column({ gap: space.s, align: 'start' }, row({ gap: space.s }, facts.nameLabel, level), figures),
  );
  const right = { right: space.m };
  // The last three overlap on purpose, as only one is active at a time. `pressScale` of 1 keeps
  // the large info area from shrinking under the finger.
  const controls = {
    btnInfo: pin(tappable(info, { pressScale: 1 }), { left: 0 }),
    conditionLabel: pin(richText('', { ...text.small, bold: true, width: 200, align: 'right' }), right),
    okBtn: pin(button('申请', { size: 'small' }), right),
    cancelBtn: pin(button('取消', { size: 'small', tone: 'wood' }), right),
  };
  // Only the controls become children of the row. The facts already sit inside `btnInfo` and are
  // passed on just as parts.
  const root = box(surface.card, { name: 'guildRow', ...ROW_SIZE }, ...Object.values(controls));
  return root.addComponent(JoinGuildItem, { ...facts, ...controls });
}

export default prefab(() => {
  // The hint for an empty list starts hidden, so it does not flash up before the guilds arrive.
  // The search box admits twice the length of a name, and takes ids as well as names.
  const parts = {
    txtDes: label('', { ...text.body, width: 600, align: 'left' }),
    noList: hidden(emptyHint('没有符合条件的商会', 'icon/magnifying-glass-tilted-left')),
    listView: list({ cell: guildRow }),
    edit: named(
      'search',
      editBox({ width: 526, maxLength: 2 * NAME_MAX_LENGTH, placeholder: '请输入商会名称或者公会ID' }),
    ),
    btnSS: button('搜索', { size: 'small', tone: 'blue' }),
    createGuildBtn: button('创建商会', { tone: 'gold', width: 300 }),
    randomJoinBtn: button('随机加入', { width: 300 }),
  };
  const head = column(
    { height: HEAD_HEIGHT, gap: space.s, justify: 'center' },
    row({ gap: space.s }, picture('icon/classical-building', 76), parts.txtDes),
    row({ gap: space.s }, parts.edit, parts.btnSS),
  );
  const footer = row({ gap: space.l }, parts.createGuildBtn, parts.randomJoinBtn);
  return page(
    { title: '加入商会' },
    pin(head, { left: 0, right: 0, top: 0 }),
    pin(parts.listView, { left: 0, right: 0, top: HEAD_HEIGHT, bottom: FOOTER_HEIGHT }),
    parts.noList,
    pin(box(surface.sheet, { height: FOOTER_HEIGHT }, footer), { left: 0, right: 0, bottom: 0 }),
  ).with(JoinGuildVIew, parts);
});
