/*
 * Builds the mail dialog: a list page and two panels for opened mails, all of the same size and
 * laid in the same place. The panels start hidden, and `EmailList` holds them as parts so that it
 * can show one and hide itself. Both get their sheet from `letter`, which takes the height because
 * the panel with attachments has less room for text.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  closeIcon,
  colors,
  column,
  dialog,
  divider,
  dotOn,
  emptyHint,
  fill,
  hidden,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  scrollArea,
  space,
  surface,
  tabs,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { CONTENT_WIDTH, listWell, ROW_WIDTH } from '../socialParts.prefab';
import { Email_MsgInfo } from './Email_MsgInfo';
import { Email_MsgInfo_Reward } from './Email_MsgInfo_Reward';
import { Email_PropItem } from './Email_PropItem';
import { Email_RedPoint, MailBadge } from './Email_RedPoint';
import { EmailItem } from './EmailItem';
import { EmailItem_RedPoint } from './EmailItem_RedPoint';
import { EmailList } from './EmailList';
import { EmailView } from './EmailView';

/** The list page and the two panels share one place, so the dialog keeps its size. */
const PAGE = { width: CONTENT_WIDTH, height: 860 };
const BUTTON_ROW_HEIGHT = 84;
/**
 * What the button row and one gap leave of the page: 860 - 84 = 776, less `space.m`. The column
 * spreads its children, so that remainder becomes the gap between sheet and buttons.
 */
const SHEET_HEIGHT = PAGE.height - BUTTON_ROW_HEIGHT - space.m;
const ATTACHMENTS_HEIGHT = 140;
const TEXT_WIDTH = CONTENT_WIDTH - 2 * space.l;

function mailRow(): EmailItem {
  const parts = {
    icon: pin(cdnPicture('', 84), { left: space.m }),
    txtName: pin(label('', { ...text.strong, width: 360, align: 'left' }), { left: 124, centerY: 18 }),
    txtTime: pin(label('', { ...text.small, width: 360, align: 'left' }), { left: 124, centerY: -22 }),
    txtTag: pin(label('', { ...text.accent, size: text.small.size }), { right: space.l }),
    readNode: fill(box({ fill: colors.haze, radius: surface.card.radius })),
  };
  // `Object.values` keeps the order in which the parts are written. `readNode` stands last, so its
  // haze lies over the icon and the texts; moving it up would put it behind them.
  const root = box(surface.card, { name: 'mailRow', width: ROW_WIDTH, height: 120 }, ...Object.values(parts));
  const badge = root.addComponent(EmailItem_RedPoint, { ID: RedpointID.RD_NewEmailItem, redPointNode: dotOn(root) });
  // The whole row is the button, so a tap anywhere on it opens the mail.
  return root.addComponent(EmailItem, { ...parts, badge, btnOpen: tappable(root, { pressScale: 0.98 }) });
}

function attachment(): Email_PropItem {
  const size = { width: ITEM_SIZE.normal, height: ITEM_SIZE.normal };
  const item = itemCell();
  // Has the size of the item and follows it, so it covers the item completely while it is active.
  const draw = box(surface.veil, size, label('已领取', text.overlaySmall));
  return node(size, item, draw).addComponent(Email_PropItem, { item, draw });
}

/** A sheet of letter paper of this height, with the parts that both panels have. */
function letter(height: number) {
  const txtContent = richText('', { width: TEXT_WIDTH, overflow: 'wrap', align: 'left', lineSpacing: 1.6 });
  const parts = {
    txtName: label('', { ...text.heading, width: TEXT_WIDTH - 80, height: 48, align: 'left' }),
    txtSender: label('', { ...text.small, width: TEXT_WIDTH - 180, align: 'left' }),
    txtTime: label('', { ...text.small, width: 180, align: 'right' }),
    paper: scrollArea({ width: TEXT_WIDTH, height: height - 190 }, txtContent),
    btnDel: button('删除', { tone: 'wood' }),
  };
  // The sender's label is `TEXT_WIDTH - 180` wide and the time's 180, so together they fill the
  // text width exactly; widening one means narrowing the other.
  const sheet = column(
    { surface: surface.card, width: CONTENT_WIDTH, height, gap: space.s, justify: 'start', padding: { top: space.m } },
    row({ gap: space.m }, picture('icon/love-letter', 60), parts.txtName),
    row({ height: 36 }, parts.txtSender, parts.txtTime),
    divider(TEXT_WIDTH),
    parts.paper,
  );
  return { sheet, parts: { ...parts, txtContent } };
}

const pageOf = (name: string, ...content: readonly Child[]) =>
  column({ name, ...PAGE, justify: 'between' }, ...content);

function textPanel(): Email_MsgInfo {
  const { sheet, parts } = letter(SHEET_HEIGHT);
  const buttons = row({ height: BUTTON_ROW_HEIGHT }, parts.btnDel);
  return hidden(pageOf('textMail', sheet, buttons)).addComponent(Email_MsgInfo, parts);
}

function rewardPanel(): Email_MsgInfo_Reward {
  // Makes room for the attachments and one more gap. With m for `space.m`, the sheet is 776 - 140
  // - 2m high; adding 140 for the well, 84 for the buttons and the two gaps gives 860 again.
  const { sheet, parts } = letter(SHEET_HEIGHT - ATTACHMENTS_HEIGHT - space.m);
  const rewardList = list({ cell: attachment, direction: 'horizontal', centered: true });
  const btnDraw = button('领取', { tone: 'gold' });
  const buttons = row({ height: BUTTON_ROW_HEIGHT }, btnDraw, parts.btnDel);
  const root = pageOf('rewardMail', sheet, listWell(ATTACHMENTS_HEIGHT, rewardList), buttons);
  return hidden(root).addComponent(Email_MsgInfo_Reward, { ...parts, rewardList, btnDraw });
}

export default prefab(() => {
  // The order of the captions has to follow the mail types, because `EmailList.InitList` derives
  // each tab's type from its position.
  const { node: tabBar, toggles: tglGroup } = tabs(['系统', '日常'], 200);
  for (const { node: tab } of tglGroup) {
    // The badge does not know its mail type yet; `InitList` sets it through `SetEmailType`.
    tab.with(Email_RedPoint, { ID: RedpointID.RD_Email, redPointNode: dotOn(tab), typeList: [MailBadge.NewOfType] });
  }
  const parts = {
    tglGroup,
    emailList: list({ cell: mailRow }),
    notMail: hidden(emptyHint('暂无邮件', 'icon/open-mailbox-with-lowered-flag')),
    btnOneKeyDel: button('删除已读', { tone: 'wood' }),
    btnOneKeyDraw: button('一键领取', { tone: 'gold' }),
    eamilTxt: textPanel(),
    emailReward: rewardPanel(),
  };
  // The panels go into `parts` but not into this page. They are its siblings in the dialog,
  // because `EmailList` turns its own node off while a mail is open, and children would vanish
  // with it.
  const emailList = pageOf(
    'mailList',
    tabBar,
    listWell(672, parts.emailList, parts.notMail),
    row({ gap: space.l }, parts.btnOneKeyDel, parts.btnOneKeyDraw),
  ).addComponent(EmailList, parts);
  // Given to the dialog for its place and to `EmailView` for its action, which depends on whether
  // a mail is open.
  const btnClose = closeIcon();
  return dialog(
    { title: '邮件', contentWidth: CONTENT_WIDTH, close: btnClose },
    node(PAGE, emailList, parts.eamilTxt, parts.emailReward),
  ).with(EmailView, { emailList, btnClose });
});
