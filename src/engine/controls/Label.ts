import { TextBlock } from './TextBlock';
import type { TextSpan } from './textLayout';

/** Plain text in one style. */
export class Label extends TextBlock {
  protected toSpans(text: string, base: TextSpan): TextSpan[] {
    return [{ ...base, text }];
  }
}
