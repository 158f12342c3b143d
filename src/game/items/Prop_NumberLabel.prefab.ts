/*
 * Builds a rich text that starts empty and adds to its node the component that fills it on start.
 */
import { type LabelOptions, richText, text } from '@/ui/kit';
import { Prop_NumberLabel, Prop_NumberType } from './Prop_NumberLabel';

export function numberLabel(labelType = Prop_NumberType.HavaNum, style: LabelOptions = text.strong): Prop_NumberLabel {
  const numberRichText = richText('', style);
  return numberRichText.node.addComponent(Prop_NumberLabel, { numberRichText, labelType });
}
