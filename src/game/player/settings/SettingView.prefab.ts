/*
 * Builds the settings dialog: four switches, the gift code field with its button, and the two
 * agreement buttons. Small helpers make the framed sections and the switch rows, and the finished
 * controls go to the view by name.
 */
import { type Child, prefab } from '@/engine';
import {
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  editBox,
  label,
  named,
  picture,
  pin,
  row,
  space,
  surface,
  switchToggle,
  text,
  textOn,
} from '@/widgets/kit';
import { SettingView } from './SettingView';

/**
 * The content width less a section's padding on both sides. Headings, switch rows and the code row
 * all build on it, so they line up.
 */
const ROW_WIDTH = DIALOG_CONTENT_WIDTH - 2 * space.m;

/**
 * Stacks the rows under a left-aligned heading on a sunken panel.
 */
function section(heading: string, ...rows: Child[]) {
  const options = { surface: surface.well, width: DIALOG_CONTENT_WIDTH, gap: space.s, padding: space.m };
  return column(options, label(heading, { ...text.strong, width: ROW_WIDTH, align: 'left' }), ...rows);
}

/**
 * Returns the switch beside its row: the section lays out the row's node, while the view needs
 * only the toggle.
 */
function switchRow(icon: string, caption: string) {
  // Named after its caption, which tells the four otherwise equal switches apart in the node tree.
  const toggle = named(caption, switchToggle());
  const { onNode, offNode } = toggle.toggle.parts;
  // The words for on and off hang on the switch's own two state nodes, so nothing here has to swap
  // them. Either node may be absent.
  onNode?.add(pin(label('开', textOn('green', 24)), { left: 20 }).node);
  offNode?.add(pin(label('关', text.small), { right: 20 }).node);
  const lead = row({ gap: space.m }, picture(icon, 48), label(caption));
  const size = { width: ROW_WIDTH, height: 88 };
  return { toggle, node: box(surface.card, size, pin(lead, { left: space.m }), pin(toggle, { right: space.m })) };
}

export default prefab(() => {
  const music = switchRow('icon/musical-notes', '音乐');
  const sound = switchRow('icon/speaker-high-volume', '音效');
  const players = switchRow('icon/busts-in-silhouette', '屏蔽其他玩家');
  const names = switchRow('icon/speech-balloon', '屏蔽其他玩家信息');
  // Narrower than the other rows, to leave room for the button beside it.
  const editCode = editBox({ width: ROW_WIDTH - 172, maxLength: 32, placeholder: '点击输入兑换码' });
  const btnOk = button('兑换', { tone: 'gold', size: 'small' });
  const btnUserAgreement = button('用户协议', { tone: 'blue', size: 'small', width: 220 });
  const btnUserPrivacy = button('隐私条款', { tone: 'blue', size: 'small', width: 220 });
  // The rows appear in the order given here, but the view finds its controls by key. A row can
  // move without a change to the view.
  return dialog(
    { title: '设置' },
    section('游戏设置', music, sound, players, names),
    section('兑换码', row({ gap: space.s }, editCode, btnOk)),
    row({ gap: space.l }, btnUserAgreement, btnUserPrivacy),
  ).with(SettingView, {
    tglMusic: music.toggle,
    tglSound: sound.toggle,
    tglPlayer: players.toggle,
    tglPlayerInfo: names.toggle,
    editCode,
    btnOk,
    btnUserAgreement,
    btnUserPrivacy,
  });
});
