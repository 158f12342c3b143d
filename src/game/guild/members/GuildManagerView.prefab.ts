/*
 * Builds the dialog for managing one member: three post buttons, each with a mark for the present
 * post, then the condition for appointments, and below a divider the transfer and the removal.
 * GuildManagerView receives the buttons and marks and decides which are enabled or shown.
 */
import { type Node, prefab } from '@/engine';
import { button, column, dialog, divider, label, pin, row, space, tag, text } from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GuildManagerView } from './GuildManagerView';

const WIDTH = 520;

function presentPostMark(postButton: SimpleButton): Node {
  const mark = pin(tag('现任').node, { top: -8, right: -12 });
  // Added to the button's own node, so the mark moves with it. The negative offsets let it stick
  // out over the top right corner.
  postButton.node.add(mark);
  return mark;
}

export default prefab(() => {
  const postButton = (caption: string) => button(caption, { width: 380 });
  const posts = { btn_viceChair: postButton('副会长'), btn_elite: postButton('精英'), btn_member: postButton('成员') };
  const btn_transferGuild = button('转让', { tone: 'gold' });
  const btn_tickOut = button('踢出', { tone: 'pink' });
  // The order has to match the nowPowers tuple, which refreshBtns reads by index: vice chair,
  // elite, member.
  const nowPowers = [
    presentPostMark(posts.btn_viceChair),
    presentPostMark(posts.btn_elite),
    presentPostMark(posts.btn_member),
  ] as const;
  return dialog(
    { title: '成员管理', contentWidth: WIDTH },
    column({ gap: space.m }, ...Object.values(posts)),
    label('任命条件：只能任命最近三天内上线的商会成员', { ...text.small, width: WIDTH }),
    divider(WIDTH),
    row({ gap: space.m }, btn_transferGuild, btn_tickOut),
  ).with(GuildManagerView, { ...posts, btn_transferGuild, btn_tickOut, nowPowers });
});
