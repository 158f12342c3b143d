/*
 * Builds the share button and the bubble that announces the first share's reward. The bubble
 * starts hidden, and `SharePanel` shows it once it has found a reward that is still unpaid.
 */
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { column, hidden, iconButton, label, space, surface, text } from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { SharePanel } from './SharePanel';

export function shareButton(): SimpleButton {
  return iconButton('icon/love-letter', { caption: '分享' });
}

export function sharePanel(): SharePanel {
  const RewardList = rewardRow(72, { longest: 250 });
  const look = { name: 'sharePanel', surface: surface.bubble, gap: space.xs, padding: space.s };
  return hidden(column(look, label('首次分享获得', text.tiny), RewardList)).addComponent(SharePanel, { RewardList });
}
