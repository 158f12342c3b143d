/*
 * Lays out the conversation screen and hands its named pieces to ChatContentView, which fills and
 * drives them. The message area holds the list, the empty hint and the two floating jump buttons;
 * the input bar stands outside it at the page's bottom. ChatContentView can therefore raise the
 * area's lower edge when a picker opens, and what is inside moves along.
 */
import { DESIGN_WIDTH, prefab, Widget } from '@/engine';
import {
  box,
  button,
  closeIcon,
  colors,
  editBox,
  emptyHint,
  fill,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  space,
  text,
} from '@/widgets/kit';
import { SendsText } from '@/widgets/SendsText';
import type { ChatMsgData } from '../ChatMsgData';
import { LONGEST_CHAT_TEXT } from '../chatApi';
import { BAR_HEIGHT } from '../input/ChatContentBottom';
import { inputBar } from '../input/ChatContentBottom.prefab';
import { ChatContentView } from './ChatContentView';
import { ChatContentViewAtMeBtn } from './ChatContentViewAtMeBtn';
import { ChatContentViewNewMsgBtn } from './ChatContentViewNewMsgBtn';
import { messageCell } from './ChatMsgItem.prefab';

/** The messages scroll away behind the garland, but begin below it. */
const GARLAND_ROOM = 44;

export default prefab(() => {
  const atMe = hidden(button('', { tone: 'pink', size: 'small', width: 280 }));
  const newMsg = hidden(button('', { tone: 'blue', size: 'small', width: 280 }));
  // The names must match ChatContentParts, because the whole object is passed on to the view
  // below. atMe and newMsg are placed here and wrapped by their components, so the view gets the
  // component, not the bare button.
  const parts = {
    closeBtn: closeIcon(),
    list: fill(list({ cell: messageCell, gap: 0, padding: { start: GARLAND_ROOM, end: 0 } })),
    noMessages: hidden(emptyHint('还没有人说话，来打个招呼吧', 'icon/speech-balloon')),
    chattitle: label('', text.title),
    sendBtn: button('发送', { size: 'small' }),
    msgInputBox: editBox({ width: 530, placeholder: '点击输入内容', maxLength: LONGEST_CHAT_TEXT }),
    btnAt: hidden(button<ChatMsgData>('', { tone: 'blue', size: 'small', width: 104 })),
    btnAt2: pin(atMe, { right: space.m, top: GARLAND_ROOM }).node.addComponent(ChatContentViewAtMeBtn, { btn: atMe }),
    btnNewMsg: pin(newMsg, { centerX: 0, bottom: space.s }).node.addComponent(ChatContentViewNewMsgBtn, {
      btn: newMsg,
    }),
  };
  parts.sendBtn.node.with(SendsText, { field: parts.msgInputBox, button: parts.sendBtn });
  // Leaves the closed bar's 200 free at the bottom; the view swaps only this side later.
  const area = { left: 0, right: 0, top: 0, bottom: BAR_HEIGHT.closed };
  const viewUI = box({ fill: colors.haze }, {}, parts.list, parts.noMessages, atMe, newMsg).addComponent(Widget, area);
  return page(
    { title: parts.chattitle, close: parts.closeBtn },
    viewUI,
    pin(picture('art/shop/garland', DESIGN_WIDTH, 44), { top: -space.s }),
    pin(inputBar(parts.msgInputBox, parts.sendBtn), { bottom: 0 }),
  )
    .add(parts.btnAt.node)
    .with(ChatContentView, { ...parts, viewUI });
});
