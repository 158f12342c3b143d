/*
 * Lays out the player card that UserInfoView drives: a stage with the avatar, the head with the
 * main facts, the signature, the favourite flowers and a row for buttons. Each builder returns its
 * node together with the parts the view needs, and the prefab merges them into one object, so the
 * part names must match those the view declares. Most labels start out empty because the view
 * fills them on entering. The button row is empty too: the view picks the actions for the player
 * shown and makes each button with funcBtn.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { standingAvatar } from '@/game/characters/avatar/RoleAnim.prefab';
import { Visit_RedPoint } from '@/game/social/visitors/Visit_RedPoint';
import {
  at,
  box,
  button,
  column,
  dialog,
  dotOn,
  iconButton,
  label,
  named,
  PROSPERITY_ICON,
  picture,
  pin,
  progressBar,
  richText,
  roundButton,
  row,
  space,
  surface,
  type Tone,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { cardBackground, decorationBadge, framedHead, userTitle } from '../cells/playerCells.prefab';
import { favouriteFlowers } from '../favourites/UserInfo_FavouriteFlowers.prefab';
import { type CardAction, UserInfoView } from './UserInfoView';

const WIDTH = 620;
const AVATAR_HEIGHT = 370;
const EDIT_SIZE = 60;

/**
 * Keyed by CardAction, so a new action doesn't compile until it has a look here.
 */
const ACTION_LOOKS: Readonly<Record<CardAction, { caption: string; tone: Tone }>> = {
  visit: { caption: '拜访', tone: 'green' },
  blacklist: { caption: '拉黑', tone: 'wood' },
  deleteFriend: { caption: '删除好友', tone: 'pink' },
  addFriend: { caption: '添加好友', tone: 'gold' },
  visitors: { caption: '访客', tone: 'blue' },
  decorations: { caption: '装饰', tone: 'green' },
};

function funcBtn(action: CardAction) {
  const { caption, tone } = ACTION_LOOKS[action];
  // Three buttons of 196 take 588 of the card's 620, which leaves 32 for the two gaps between
  // them.
  const result = button(caption, { tone, width: 196 });
  if (action === 'decorations') result.node.add(decorationBadge().node);
  // Only these two actions carry a marker: the decorations badge above and the visitors dot here.
  if (action === 'visitors') {
    result.node.with(Visit_RedPoint, { ID: RedpointID.RD_Visit, redPointNode: dotOn(result), isInitActive: true });
  }
  return result;
}

/** The avatar in front of the card's background, with title, prosperity and guild in the corners. */
function stage() {
  const parts = {
    user_background: cardBackground(WIDTH),
    avatar: at(standingAvatar(AVATAR_HEIGHT), 0, -165),
    userTitle: pin(userTitle(210), { left: space.s, top: space.m }),
    fightingLabel: label('', text.overlaySmall),
    flowerGuildLabel: label('', text.overlaySmall),
    searchGuildBtn: named('searchGuild', tappable(picture('icon/magnifying-glass-tilted-left', 30))),
  };
  const chip = { surface: surface.darkChip, height: 44, gap: space.xs, padding: { x: 14 } };
  const prosperity = row(chip, picture(PROSPERITY_ICON, 30), label('繁荣度', text.overlaySmall), parts.fightingLabel);
  const guild = row(chip, picture('icon/house-with-garden', 30), parts.flowerGuildLabel, parts.searchGuildBtn);
  const corners = [
    parts.userTitle,
    pin(prosperity, { left: space.s, bottom: space.s }),
    pin(guild, { right: space.s, bottom: space.s }),
  ];
  // The stage takes a copy of the background's size, so the corner pins are measured from the
  // background's edges.
  return { node: node({ ...parts.user_background.node.size }, parts.user_background, parts.avatar, ...corners), parts };
}

/** The head, and beside it name, id, level and experience. */
function identity() {
  const head = framedHead(136);
  // The tag's own label is handed to the button as btnLabel, so the view can set the text through
  // the button; the id below works the same way.
  const vipTag = tag('', 'gold');
  const idLabel = label('', text.small);
  const parts = {
    headIcon: head.headIcon,
    headFrame: head.headFrame,
    nameLabel: label('', text.heading),
    changeNameBtn: named('rename', iconButton('icon/pencil', { size: EDIT_SIZE })),
    vip: tappable(vipTag, { btnLabel: vipTag.label }),
    userIdContent: tappable(idLabel, { btnLabel: idLabel, pressScale: 1 }),
    lvLabel: label('', text.accent),
    expProgress: progressBar({ width: 130, height: 24 }),
    expCaption: label('经验:', text.small),
    expText: richText('', text.tiny),
    expInfoBtn: roundButton('help', { tone: 'blue', size: 44 }),
  };
  const level = row({ gap: space.xs }, label('等级:', text.small), parts.lvLabel);
  // Both rows have a fixed height equal to their largest button, 60 and 44, so they don't shrink
  // on other players' cards, where the view hides those buttons.
  const facts = column(
    { gap: 2, align: 'start' },
    row({ gap: space.s, height: EDIT_SIZE }, parts.nameLabel, parts.vip, parts.changeNameBtn),
    parts.userIdContent,
    row({ gap: space.s, height: 44 }, level, parts.expProgress, parts.expCaption, parts.expText, parts.expInfoBtn),
  );
  return { node: row({ width: WIDTH, gap: space.m, justify: 'start' }, head, facts), parts };
}

function signature() {
  // Starts at 72 to clear the balloon and is 460 wide, so it ends at 532 and leaves 88 for the 60
  // wide pencil and its margin.
  const signLabel = pin(label('', { ...text.small, width: WIDTH - 160, align: 'left' }), { left: 72 });
  const changeSignBtn = pin(named('editSignature', iconButton('icon/pencil', { size: EDIT_SIZE })), { right: space.s });
  const mark = pin(picture('icon/speech-balloon', 38), { left: space.m });
  return {
    signBox: box(surface.well, { width: WIDTH, height: 76 }, mark, signLabel, changeSignBtn),
    signLabel,
    changeSignBtn,
  };
}

export default prefab(() => {
  const [top, who, sign] = [stage(), identity(), signature()];
  const favouriteFlower = favouriteFlowers();
  // The fixed height keeps the row's place in the dialog before the view has added any buttons.
  const btnContent = row({ gap: space.s, height: 84 });
  const favourites = column(
    { surface: surface.well, width: WIDTH, gap: space.xs, padding: space.s },
    label('喜爱的花', text.strong),
    favouriteFlower,
  );
  return dialog({ title: '名片', contentWidth: WIDTH, gap: 14 }, top, who, sign.signBox, favourites, btnContent).with(
    UserInfoView,
    {
      ...top.parts,
      ...who.parts,
      ...sign,
      favouriteFlower,
      btnContent,
      funcBtn,
    },
  );
});
