import type { RichText } from '@/engine';

/** Sizes the node to the text, which wraps only if it is wider than `widest`. Tells whether it had to. */
export function setWrappedText(rich: RichText, text: string, widest: number): boolean {
  rich.restyle({ overflow: 'grow' });
  rich.text = text;
  if (rich.node.width <= widest) return false;
  rich.restyle({ overflow: 'wrap' });
  rich.node.width = widest;
  return true;
}
