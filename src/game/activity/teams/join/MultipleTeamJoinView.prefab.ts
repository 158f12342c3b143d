/*
 * Builds the dialog for finding a partner, with three tabs above a single list. The list and the
 * hint for an empty one share the same area. A row carries the controls for all cases at its right
 * edge, and its component shows the ones that suit the person.
 */
import { node, prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  buttonSizes,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  pin,
  row,
  space,
  surface,
  tabs,
  text,
} from '@/widgets/kit';
import { MultipleTeam_JoinItem } from './MultipleTeam_JoinItem';
import { MultipleTeamJoinView } from './MultipleTeamJoinView';

const AREA = { width: 640, height: 700 };
const ANSWER = { size: 'small', width: 108 } as const;

function personRow(): MultipleTeam_JoinItem {
  // The buttons are kept apart from the other parts because they sit inside applyNode and
  // joinNode; only the parts become direct children of the row.
  const buttons = {
    okBtn: button('同意', ANSWER),
    refuseBtn: button('拒绝', { ...ANSWER, tone: 'wood' }),
    btnApply: button('邀请', { size: 'small' }),
    btnCancel: button('取消邀请', { size: 'small', tone: 'wood' }),
  };
  const { width, height } = buttonSizes.small;
  const end = { right: space.s };
  const parts = {
    userInfo: pin(playerCell({ headSize: 88, isShowName: true }), { left: space.m }),
    applyNode: pin(row({ gap: space.xs }, buttons.refuseBtn, buttons.okBtn), end),
    joinNode: pin(node({ width, height }, buttons.btnApply, buttons.btnCancel), end),
    tipNode: pin(box(surface.chip, { width, height }, label('无法邀请', text.small)), end),
  };
  const size = { width: AREA.width - 2 * space.s, height: 124 };
  const root = box(surface.card, { name: 'teamCandidate', ...size }, ...Object.values(parts));
  return root.addComponent(MultipleTeam_JoinItem, { ...parts, ...buttons });
}

export default prefab(() => {
  // The view adds 1 to a tab's index to get its PeopleList value, so these titles cannot be
  // reordered alone.
  const bar = tabs(['好友', '商会成员', '申请列表'], 200);
  const people = list({ cell: personRow, ...AREA });
  // Hidden at first, since before the reply nobody knows whether a list is empty.
  const empty = hidden(emptyHint('这里暂时没有人', 'icon/handshake'));
  return dialog(
    { title: '寻找伙伴', contentWidth: AREA.width },
    bar,
    box(surface.well, AREA, people, empty),
    label('对方同意邀请后，队伍就会出现在活动里', text.small),
  ).with(MultipleTeamJoinView, { tglGroup: bar.toggles, list: people, empty });
});
