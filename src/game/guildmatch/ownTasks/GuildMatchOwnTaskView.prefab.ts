/*
 * Builds the dialog of personal tasks, a single list whose rows are made by `ownTaskRow`. The rows
 * carry only layout; GuildMatchOwnTaskView supplies the tasks and GuildMatchOwnTaskItem writes
 * them into the parts.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { claimButton } from '@/widgets/ClaimButton.prefab';
import { box, DIALOG_CONTENT_WIDTH, dialog, label, list, pin, richText, space, surface, text } from '@/widgets/kit';
import { GuildMatchOwnTaskItem } from './GuildMatchOwnTaskItem';
import { GuildMatchOwnTaskView } from './GuildMatchOwnTaskView';

const ROW = { width: DIALOG_CONTENT_WIDTH - space.s, height: 160 };

function ownTaskRow(): GuildMatchOwnTaskItem {
  // The claim button and the tier text share this place, which works because `setData` makes just
  // one of them active.
  const corner = { right: space.m, centerY: -22 };
  const parts = {
    descLab: pin(richText('', { ...text.strong, width: 540, height: 44, align: 'left' }), { left: 24, top: 12 }),
    list: pin(rewardRow(ITEM_SIZE.small, { longest: 370 }), { left: 24, bottom: 18 }),
    claim: pin(claimButton({ locked: '领取' }), corner),
    limitLab: pin(label('', { ...text.accent, size: 26 }), corner),
  };
  // The parts serve twice, as the card's children and as the component's fields, so a new entry
  // also appears on the card.
  const card = box(surface.card, { name: 'ownTask', ...ROW }, ...Object.values(parts));
  return card.addComponent(GuildMatchOwnTaskItem, parts);
}

export default prefab(() => {
  const tasks = list({ cell: ownTaskRow, width: DIALOG_CONTENT_WIDTH, height: 940 });
  return dialog({ title: '竞赛任务' }, tasks).with(GuildMatchOwnTaskView, { list: tasks });
});
