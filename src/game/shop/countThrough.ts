import type { CountdownLabel, CountdownOptions } from '@/widgets/CountdownLabel';

/**
 * For a wait that includes its last second, as a sale and a resting order do: the label shows 0 during that second,
 * and `onEnd` comes only when it is over, so that a redraw finds the new state.
 */
export function countThrough(
  label: CountdownLabel,
  lastSecond: number,
  { format, onTick, onEnd }: CountdownOptions & Required<Pick<CountdownOptions, 'format'>>,
): void {
  const shown = (secondsLeft: number) => Math.max(0, secondsLeft - 1);
  label.countTo(lastSecond + 1, {
    format: (secondsLeft) => format(shown(secondsLeft)),
    onTick: (secondsLeft) => onTick?.(shown(secondsLeft)),
    onEnd,
  });
}
