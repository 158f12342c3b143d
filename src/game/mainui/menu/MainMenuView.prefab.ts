/*
 * Builds the main menu dialog: a grid of feature buttons, a footer of smaller ones and a hidden GM
 * button. Locks, red dots and tutorial marks are attached to the single buttons here. The captions
 * stay empty until `Main_MenuGroup` starts, which also connects the taps, so each button must be
 * in the list that it receives.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { prefab } from '@/engine';
import { DailySignIn_RedPoint } from '@/game/activity/signIn/DailySignIn_RedPoint';
import { Cloth_RedPoint } from '@/game/characters/dressup/Cloth_RedPoint';
import { guideCatch, hintStep } from '@/game/guide/guideCatch';
import { Bag_RedPoint } from '@/game/items/Bag_RedPoint';
import { Friend_RedPoint } from '@/game/social/friends/Friend_RedPoint';
import { Email_RedPoint, MailBadge } from '@/game/social/mail/Email_RedPoint';
import { ViewType } from '@/ui/ViewType';
import {
  button,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  dotOn,
  grid,
  hidden,
  label,
  picture,
  pin,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tappable,
  text,
} from '@/widgets/kit';
import { BUTTON_CAPTIONS, MainBtnType } from '../MainUI_Model';
import { Rank_RedPoint } from '../rank/Rank_RedPoint';
import { Task_RedPoint, TaskBadge } from '../task/Task_RedPoint';
import { Main_MenuBtn } from './Main_MenuBtn';
import { Main_MenuGroup } from './Main_MenuGroup';
import { WARDROBE_CLOTH_TYPES } from './MainMenu_RedPoint';
import { MainMenuView } from './MainMenuView';
import { withLockMark } from './marks.prefab';

/**
 * The subtitle is fixed text, while `btnLabel` starts empty and is handed to the tappable button,
 * through which the caption is set later. The node is named after the enum member, so the mail
 * item is called `Mall`.
 */
function featureItem(btnType: MainBtnType, icon: string, subtitle: string, lockedBy?: ViewType): Main_MenuBtn {
  const btnLabel = label('', text.strong);
  const face = column(
    { name: MainBtnType[btnType], surface: surface.card, width: 188, height: 184, gap: 2 },
    picture(icon, 88),
    btnLabel,
    label(subtitle, { ...text.tiny, size: 16, color: colors.inkFaint, width: 168 }),
  );
  // Without `lockedBy` the item gets no lock component, and the group's lock check passes over it.
  // The bag and the album are built that way.
  if (lockedBy) withLockMark(face, lockedBy);
  return face.addComponent(Main_MenuBtn, { btnType, simBtn: tappable(face, { btnLabel }) });
}

/**
 * These items take neither a subtitle nor a lock.
 */
function footerItem(name: string, btnType: MainBtnType, icon: string): Main_MenuBtn {
  const btnLabel = label('', text.small);
  const face = row({ name, width: 144, height: TOUCH_SIZE, gap: space.xs }, picture(icon, 40), btnLabel);
  return face.addComponent(Main_MenuBtn, { btnType, simBtn: tappable(face, { btnLabel }) });
}

/** For an item that has no feature behind it. */
function unavailable(item: Main_MenuBtn): Main_MenuBtn {
  // Walks the whole item, so that the picture and the labels turn grey along with the card. This
  // changes looks alone: the button stays in the group's list, where its type maps to a handler
  // that does nothing.
  for (const { drawable } of item.node.walk()) if (drawable) drawable.grayscale = true;
  item.node.opacity = 120;
  return item;
}

export default prefab(() => {
  const mail = featureItem(MainBtnType.Mall, 'icon/love-letter', 'M A I L', ViewType.EmailView);
  const friend = featureItem(MainBtnType.Friend, 'icon/handshake', 'F R I E N D', ViewType.FriendView);
  const wardrobe = featureItem(MainBtnType.Wardrobe, 'icon/dress', 'W A R D R O B E', ViewType.ClothView);
  const fitment = featureItem(MainBtnType.Fitment, 'icon/couch-and-lamp', 'F I T M E N T', ViewType.FitmentView);
  const album = unavailable(featureItem(MainBtnType.Album, 'icon/framed-picture', 'A L B U M'));
  const rank = featureItem(MainBtnType.Rank, 'icon/trophy', 'RANKINGLIST', ViewType.RankingView);
  const task = featureItem(MainBtnType.Task, 'icon/clipboard', 'T A S K', ViewType.TaskView);
  const bag = featureItem(MainBtnType.BackPack, 'icon/backpack', 'BACKPACK');
  const signIn = featureItem(MainBtnType.DailySignIn, 'icon/spiral-calendar', 'S I G N  I N', ViewType.DailySignInView);
  const footer = [
    footerItem('BtnAnnouncement', MainBtnType.Announcement, 'icon/loudspeaker'),
    unavailable(footerItem('BtnCircle', MainBtnType.Circle, 'icon/speech-balloon')),
    footerItem('BtnSetting', MainBtnType.Setting, 'icon/gear'),
    unavailable(footerItem('BtnPhotograph', MainBtnType.Photograph, 'icon/camera')),
  ];

  // The bag's badge carries the menu's own ID, while the badges below carry those of their
  // features.
  bag.node.with(Bag_RedPoint, { ID: RedpointID.RD_MainMenu, redPointNode: dotOn(bag), isInitActive: true });
  // The cloth types are the same list that the menu button's badge goes through, so both look at
  // the same clothes.
  wardrobe.node.with(Cloth_RedPoint, {
    ID: RedpointID.RD_Cloth,
    redPointNode: dotOn(wardrobe),
    isInitActive: true,
    clothType: WARDROBE_CLOTH_TYPES,
  });
  mail.node.with(Email_RedPoint, {
    ID: RedpointID.RD_Email,
    redPointNode: dotOn(mail),
    isInitActive: true,
    typeList: [MailBadge.ServerFlag],
  });
  friend.node.with(Friend_RedPoint, { ID: RedpointID.RD_Friend, redPointNode: dotOn(friend), isInitActive: true });
  rank.node.with(Rank_RedPoint, { ID: RedpointID.RD_Rank, redPointNode: dotOn(rank), isInitActive: true });
  signIn.node.with(DailySignIn_RedPoint, {
    ID: RedpointID.RD_DailySignIn,
    redPointNode: dotOn(signIn),
    isInitActive: true,
  });
  task.node.with(Task_RedPoint, {
    ID: RedpointID.RD_Task,
    redPointNode: dotOn(task),
    isInitActive: true,
    stateParams: [TaskBadge.Daily, TaskBadge.Achievement, TaskBadge.AnyDailyBox],
  });
  // The number before the bar equals an id in `MenuGuide`, and the 2 equals the step that
  // `Main_MenuGroup` reports for taps inside the menu. For the wardrobe that is 101401 and step 2,
  // so a change on one side needs the same change on the other.
  hintStep(guideCatch(wardrobe, '101401|2'));
  // Two tutorials pass through this button, and its handler reports both.
  guideCatch(friend, '101201|2', '101202|2');
  guideCatch(rank, '101601|2');
  guideCatch(task, '101001|2');

  // This order, not the order of building above, decides the places in the grid. With three
  // columns, the first row is task, bag and wardrobe.
  const items = [task, bag, wardrobe, fitment, rank, album, friend, mail, signIn];
  // Despite the name, this holds the grid items as well as the footer, 13 buttons in all. The
  // captions below are mapped from the same array, which keeps each at the index of its button.
  const bottomBtns = [...items, ...footer];
  // Stays hidden until `MainMenuView` is entered and sets its visibility from the GM switch.
  const gmbtn = hidden(pin(button('GM', { tone: 'wood', size: 'small' }), { left: space.m, top: space.m }));
  return dialog(
    { title: '菜单' },
    grid({ name: 'Menu', columns: 3, gap: 18 }, ...items),
    row({ name: 'Bottom', surface: surface.well, width: DIALOG_CONTENT_WIDTH }, ...footer),
  )
    .add(gmbtn.node)
    .with(MainMenuView, { gmbtn })
    .with(Main_MenuGroup, {
      bottomBtns,
      menuNameGroup: bottomBtns.map(({ btnType }) => BUTTON_CAPTIONS[btnType]),
    });
});
