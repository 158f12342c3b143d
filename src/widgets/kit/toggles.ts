import { type Child, type Node, node, type ScrollView, Toggle, ToggleGroup } from '@/engine';
import { box, colors, fill, label, pillSurface, pin, row, space, surface, TOUCH_SIZE, text, textOn } from '@/ui/kit';
import { SimpleToggle } from '../SimpleToggle';
import { glyph } from './buttons';
import { type ScrollAreaOptions, scrollArea } from './lists';

const TAB_FONT = 28;

export function tab<Data = unknown>(caption: string, { width = 150, checked = false } = {}): SimpleToggle<Data> {
  const room = width - space.m;
  const offLabel = label(caption, { ...text.strong, color: colors.inkSoft, width: room });
  const onLabel = label(caption, { ...textOn('green', TAB_FONT), width: room });
  const offNode = fill(box(surface.tabOff, {}, offLabel));
  const onNode = fill(box(surface.tabOn, {}, onLabel));
  return node({ width, height: TOUCH_SIZE }, offNode, onNode)
    .with(Toggle, { checked, onNode, offNode })
    .addComponent(SimpleToggle<Data>, { toggleLabels: [offLabel, onLabel] });
}

/** Puts toggles side by side, of which one at a time is on. */
export function tabBar(...toggles: readonly Child[]): Node {
  return row({ gap: space.s }, ...toggles).with(ToggleGroup);
}

/** A tab bar for as many tabs as a table has. Fill its `content`, which scrolls once it is longer than `longest`. */
export function tabStrip(
  options: Pick<ScrollAreaOptions, 'gap' | 'padding'> & { readonly longest: number },
): ScrollView {
  const strip = scrollArea({ direction: 'horizontal', gap: space.s, ...options });
  strip.content.with(ToggleGroup);
  return strip;
}

/** A bar of equal tabs with the first one on; `toggles` matches `captions` one to one. */
export function tabs<const Captions extends readonly string[]>(
  captions: Captions,
  width = 150,
): { readonly node: Node; readonly toggles: { readonly [K in keyof Captions]: SimpleToggle } } {
  const toggles = captions.map((caption, index) => tab(caption, { width, checked: index === 0 }));
  // `map` keeps a tuple's length, which its type cannot say.
  return { node: tabBar(...toggles), toggles: toggles as { [K in keyof Captions]: SimpleToggle } };
}

export function checkBox<Data = unknown>(caption = ''): SimpleToggle<Data> {
  const onNode = glyph('check', 40, colors.leafDark);
  const captionLabel = label(caption, text.small);
  const square = box({ ...surface.field, radius: 12 }, { width: 48, height: 48 }, onNode);
  return row({ height: TOUCH_SIZE, gap: space.s, padding: { x: space.s } }, square, captionLabel)
    .with(Toggle, { onNode })
    .addComponent(SimpleToggle<Data>, { toggleLabels: [captionLabel] });
}

/** An on/off switch. */
export function switchToggle<Data = unknown>(): SimpleToggle<Data> {
  const size = { width: 116, height: 56 };
  const knob = () => box({ fill: colors.white, radius: 23 }, { width: 46, height: 46 });
  const offNode = box(surface.track, size, pin(knob(), { left: 5 }));
  const onNode = box(pillSurface('green'), size, pin(knob(), { right: 5 }));
  return node({ width: size.width, height: TOUCH_SIZE }, offNode, onNode)
    .with(Toggle, { onNode, offNode })
    .addComponent(SimpleToggle<Data>);
}
