/*
 * Builds the skill bubble on a hidden full-screen layer that is itself the button, so a tap
 * anywhere on the layer reaches it.
 */
import { Button } from '@/engine';
import { column, fullScreen, hidden, label, richText, space, surface, text } from '@/ui/kit';
import { Prop_skillDescShow } from './Prop_skillDescShow';

/** Add it to a view's root, after everything else. */
export function skillDescription(): Prop_skillDescShow {
  const words = {
    nameLab: label('', text.heading),
    descLab: richText('', { width: 440, overflow: 'wrap' }),
    timeLab: label('', text.small),
  };
  const bubble = column({ surface: surface.bubble, gap: space.s, padding: space.l }, ...Object.values(words));
  const blockbg = hidden(fullScreen(bubble)).addComponent(Button, { pressScale: 1 });
  // Sits on the layer's own node, so switching the component's node shows or hides bubble and
  // backdrop together.
  return blockbg.node.addComponent(Prop_skillDescShow, { ...words, blockbg });
}
