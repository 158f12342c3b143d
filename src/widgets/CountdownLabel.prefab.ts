/*
 * Builds an empty label whose own node carries the `CountdownLabel` that writes to it.
 */
import { CountdownLabel } from './CountdownLabel';
import { type LabelOptions, label } from './kit';

export function countdownLabel(options: LabelOptions = {}): CountdownLabel {
  const text = label('', options);
  return text.node.addComponent(CountdownLabel, { label: text });
}
