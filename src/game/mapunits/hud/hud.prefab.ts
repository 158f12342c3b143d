/*
 * Builds two HUD pieces as node trees: a bar of five buttons and a disc with a gauge ring. Each
 * builder hides its root and returns the component attached there, which gets the parts it has to
 * work on.
 */
import { box, hidden, iconButton, named, picture, roundButton, row, space, surface } from '@/widgets/kit';
import { HUD_DecoSelector } from './HUD_DecoSelector';
import { HUD_LongPress } from './HUD_LongPress';

const BUTTON = { size: 80 };

export function decoSelector(): HUD_DecoSelector {
  const parts = {
    btn_recycle: named('btn_recycle', iconButton('icon/package', { ...BUTTON, caption: '回收' })),
    btn_cancel: named('btn_cancel', roundButton('close', { ...BUTTON, tone: 'pink' })),
    btn_refresh: named('btn_refresh', iconButton('art/map/turn', { ...BUTTON, caption: '旋转' })),
    btn_ok: named('btn_ok', roundButton('check', BUTTON)),
    btn_search: named('btn_search', iconButton('icon/magnifying-glass-tilted-left', { ...BUTTON, caption: '详情' })),
  };
  // The bar takes its buttons in the key order of `parts`, so reordering those keys rearranges the
  // bar.
  const bar = row({ name: 'decoSelector', gap: space.s }, ...Object.values(parts));
  return hidden(bar).addComponent(HUD_DecoSelector, parts);
}

export function longPress(): HUD_LongPress {
  const tweenSprite = picture('art/map/gauge', 84);
  // Turned and mirrored, so that the ring fills clockwise from the top.
  tweenSprite.node.set({ angle: -90, scaleX: -1 });
  const disc = box(
    surface.disc,
    { name: 'longPress', width: 100, height: 100 },
    picture('icon/hammer', 42),
    tweenSprite,
  );
  // Only the ring is handed over; the hammer stays fixed decoration.
  return hidden(disc).addComponent(HUD_LongPress, { tweenSprite });
}
