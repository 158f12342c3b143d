/*
 * Lays out the full-screen result of a draw: background, title, eleven empty places for cards, a
 * hint and the buttons. The buttons and the hint start hidden, and `LotteryView` shows them as the
 * reveal goes on.
 */
import { InputBlocker, node, prefab } from '@/engine';
import {
  at,
  button,
  closeIcon,
  fill,
  fullScreen,
  hidden,
  label,
  picture,
  pin,
  row,
  space,
  text,
  titleRibbon,
  underlay,
} from '@/widgets/kit';
import { CARD } from './LotteryCard.prefab';
import { LotteryView } from './LotteryView';

/**
 * The counts add up to ten, the number of rewards these places are meant for.
 */
const CARDS_BY_ROW = [3, 4, 3];
const SPACING = { x: CARD.width + space.m, y: CARD.height + space.l };
const MIDDLE_Y = 30;
const SINGLE_SCALE = 1.7;

/**
 * Centres each row on x = 0: three cards stand at -1, 0 and 1 spacings, four at -1.5, -0.5, 0.5
 * and 1.5. Row 0 lies one spacing above `MIDDLE_Y`.
 */
const tenPlaces = () =>
  CARDS_BY_ROW.flatMap((count, line) =>
    Array.from({ length: count }, (_, index) =>
      node({ x: (index - (count - 1) / 2) * SPACING.x, y: MIDDLE_Y + (1 - line) * SPACING.y }),
    ),
  );

export default prefab(() => {
  const parts = {
    closeBtn: hidden(pin(closeIcon(), { top: space.m, right: space.m })),
    btn1: hidden(button('再抽一次', { tone: 'pink' })),
    btn10: hidden(button('再抽十次', { tone: 'gold' })),
    tapHint: hidden(at(label('点击卡牌，翻开你的好运', { ...text.overlay, size: 30 }), 0, -470).node),
    anchordcards: [node({ y: MIDDLE_Y, scale: SINGLE_SCALE }), ...tenPlaces()],
  };
  return fullScreen(
    underlay(),
    fill(picture('art/draws/starry_sky', 0, 0, { fit: 'stretch' })),
    at(titleRibbon(label('祈愿结果', text.title)), 0, 500),
    ...parts.anchordcards,
    parts.tapHint,
    at(row({ gap: space.xl }, parts.btn1, parts.btn10), 0, -470),
    parts.closeBtn,
  )
    .with(InputBlocker)
    .with(LotteryView, parts);
});
