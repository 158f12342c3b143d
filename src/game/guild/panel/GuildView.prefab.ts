/*
 * Builds the guild's main page: a forecourt with an avatar, the flag and the president's name,
 * above a sheet with the guild's facts, its notice, eight feature tiles and three footer buttons.
 * Tiles and footer buttons all pass through leadingTo, which stores the entrance on the button and
 * adds its badges. The finished buttons reach GuildView as one list of entrances, each carrying
 * its own destination. The labels start empty or at zero, and the pencils and the notice's edit
 * box start hidden.
 */
import type { RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type ComponentFactory, type Label, type Node, node, prefab } from '@/engine';
import { standingAvatar } from '@/game/characters/avatar/RoleAnim.prefab';
import {
  BlackMarket_RedPoint,
  type FlagBadge,
  GuildDonate_RedPoint,
  GuildPlant_RedPoint,
} from '@/game/guildeco/flagBadges';
import {
  at,
  button,
  column,
  dotOn,
  editBox,
  grid,
  helpButton,
  hidden,
  iconButton,
  label,
  named,
  page,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  type Tone,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { GuildCondition as When } from '../Guild_RedPoint';
import { NOTICE_MAX_LENGTH } from '../guildApi';
import { copyButton, flagButton, guildFundsCell, noticeBoard, withGuildBadge } from '../guildParts.prefab';
import { type GuildEntrance, GuildView } from './GuildView';

const WIDTH = 690;
const SHEET_HEIGHT = 816;
const HALL = { width: 750, height: 960 };
const AVATAR_HEIGHT = 392;
const PENCIL_SIZE = 60;
/**
 * What is left of a line after the pencil and one gap, so that notice and pencil together fill the
 * 690.
 */
const NOTICE = { width: WIDTH - PENCIL_SIZE - space.s, height: 112 };
/**
 * Four tiles of 163 take 652 of the 690, which leaves 38 for the three gaps of the grid.
 */
const TILE = { width: 163, height: 152 };

/**
 * The entrance serves twice, as the data the button carries and as the name of its node. With no
 * conditions, as for jiayuan, the face is left without a guild badge.
 */
function leadingTo(entrance: GuildEntrance, face: SimpleButton<GuildEntrance>, badge: readonly When[]) {
  face.SetData(entrance);
  return named(entrance, badge.length > 0 ? withGuildBadge(face, ...badge) : face);
}

function tile(entrance: GuildEntrance, caption: string, icon: string, ...badge: readonly When[]) {
  // Narrower than the tile by space.m, so a long caption keeps clear of the card's edges.
  const btnLabel = label(caption, { ...text.strong, size: 26, width: TILE.width - space.m });
  const face = column(
    { surface: surface.card, ...TILE, gap: space.xs, justify: 'center' },
    picture(icon, 84),
    btnLabel,
  );
  return leadingTo(entrance, tappable(face, { btnLabel }), badge);
}

/** The server's flag for a feature has a badge of its own. */
function flagged(
  face: SimpleButton<GuildEntrance>,
  badge: ComponentFactory<FlagBadge, [RedPointParts]>,
  ID = RedpointID.RD_Guild,
) {
  // Added to a face that may already have a guild badge from leadingTo. The same face is returned,
  // so the call can be wrapped around tile in the list of features.
  face.node.addComponent(badge, { ID, isInitActive: true, redPointNode: dotOn(face) });
  return face;
}

/**
 * Three buttons of 216 take 648 of the 690, and the line spreads the remaining 42 between them.
 */
function footerButton(entrance: GuildEntrance, caption: string, tone: Tone, ...badge: readonly When[]) {
  return leadingTo(entrance, button(caption, { tone, width: 216 }), badge);
}

/**
 * Further buttons follow the value directly, as the copy button does after the guild's ID.
 */
function fact(word: string, value: Label, ...more: readonly SimpleButton[]): Node {
  return row({ gap: space.xs }, label(word, text.small), value, ...more);
}

export default prefab(() => {
  // Both pencils start hidden, so a player without the right to edit does not see them flash up
  // while the page is being filled.
  const pencil = (name: string) => hidden(named(name, iconButton('icon/pencil', { size: PENCIL_SIZE })));
  const notice = noticeBoard(NOTICE);
  const parts = {
    avatar: standingAvatar(AVATAR_HEIGHT),
    flag: flagButton(190),
    chairman_nameLabel: label('', text.overlay),
    nameLabel: label('', { ...text.heading, size: 38 }),
    name_change_btn: pencil('rename'),
    currencyItem: guildFundsCell({ width: 200 }),
    expSprite: progressBar({ width: 540, tone: 'gold' }),
    lvLabel: label('0', { ...text.accent, size: 34 }),
    frLabel: label('0', text.strong),
    idLabel: label('0', text.strong),
    cyLabel: label('0/0', text.strong),
    copyIDbtn: copyButton(),
    noticeEdit: hidden(
      named(
        'notice',
        editBox({ ...NOTICE, mode: 'multiline', maxLength: NOTICE_MAX_LENGTH, placeholder: '写一条公告吧' }),
      ),
    ),
    noticeEditBtn: pencil('editNotice'),
    noticeNode: notice.node,
    txtNotice: notice.label,
    btnHelp: helpButton(),
  };
  // The order is the reading order of the grid, four to a row. Three of the tiles, gongxian,
  // zhongzhi and heishi, are also wrapped in flagged; planting alone files that badge under a red
  // point ID of its own.
  const features = [
    flagged(tile('gongxian', '捐献', 'icon/money-bag', When.DonationBox), GuildDonate_RedPoint),
    tile('liwu', '礼物', 'icon/wrapped-gift', When.Gift, When.GiftFlag),
    flagged(
      tile('zhongzhi', '种植', 'icon/potted-plant', When.HouseToPlant, When.PlantReward, When.PlantFlag),
      GuildPlant_RedPoint,
      RedpointID.RD_GuildPlant,
    ),
    tile(
      'jingsai',
      '竞赛',
      'icon/trophy',
      When.BoardTaskDone,
      When.MatchIsNew,
      When.MatchBox,
      When.OwnTaskDone,
      When.MatchFlag,
    ),
    tile('jiayuan', '家园', 'icon/house-with-garden'),
    tile('baihuo', '百货', 'icon/department-store'),
    flagged(
      tile(
        'heishi',
        '黑市',
        'icon/top-hat',
        When.CanBargain,
        When.AllBargainedNotBought,
        When.FreeNotBought,
        When.MarketFlag,
      ),
      BlackMarket_RedPoint,
    ),
    tile('mingrizhixing', '明日之星', 'icon/glowing-star'),
  ];
  const footer = [
    footerButton('btn_rank', '排行', 'gold'),
    footerButton('btn_member', '成员', 'green', When.Applicant, When.ApplicantFlag),
    footerButton('btn_settings', '设置', 'blue'),
  ];

  const president = row(
    { surface: surface.darkChip, gap: space.s, padding: { x: space.m, y: space.xs } },
    tag('会长', 'gold'),
    parts.chairman_nameLabel,
  );
  // Has no height, so its children are placed upwards from a base line that the page pins to the
  // top of the sheet. The background is centred at half its 960 less space.xl, which puts its
  // lower edge a little below that line and leaves no gap above the sheet.
  const forecourt = node(
    { width: HALL.width, height: 0 },
    at(cdnPicture('guildview/SH_bg', HALL), 0, HALL.height / 2 - space.xl),
    at(parts.avatar, -240, space.xs),
    at(parts.flag, 0, 236),
    at(president, 0, 46),
  );
  // An officer's pencil covers the megaphone.
  const noticeMark = node(
    { width: PENCIL_SIZE, height: PENCIL_SIZE },
    picture('icon/megaphone', 44),
    parts.noticeEditBtn,
  );
  // Marked const so that justify keeps the literal type 'between' and is not widened to string
  // when the object is reused.
  const line = { width: WIDTH, justify: 'between' } as const;
  // The sheet's fixed height of 816 is shared out between its six rows. The notice and its edit
  // box lie in one node of the same size, so one can replace the other without shifting anything.
  const sheet = column(
    { surface: surface.sheet, height: SHEET_HEIGHT, gap: space.s, padding: { y: space.m }, justify: 'between' },
    row(line, row({ gap: space.s }, parts.nameLabel, parts.name_change_btn), parts.currencyItem),
    row(line, fact('等级', parts.lvLabel), parts.expSprite),
    row(line, fact('繁荣:', parts.frLabel), fact('成员:', parts.cyLabel), fact('ID:', parts.idLabel, parts.copyIDbtn)),
    row(line, node(NOTICE, parts.noticeNode, parts.noticeEdit), noticeMark),
    grid({ columns: 4, gap: space.s }, ...features),
    row(line, ...footer),
  );
  // The forecourt stands on the sheet's top edge and the sheet on the bottom of the page, so on a
  // taller screen the extra room appears above them and the two still meet.
  return page(
    { title: '商会', tools: [parts.btnHelp] },
    pin(forecourt, { centerX: 0, bottom: SHEET_HEIGHT }),
    pin(sheet, { left: 0, right: 0, bottom: 0 }),
  ).with(GuildView, { ...parts, entrances: [...features, ...footer] });
});
