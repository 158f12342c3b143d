import { Logger } from '@/base/Logger';

/** The whole number that a box's text begins with. Anything else is logged, and gives nothing. */
export function typedInteger(text: string): number | undefined {
  return unlessNaN(Number.parseInt(text, 10), text);
}

/** The same for a number that may have a fraction. */
export function typedNumber(text: string): number | undefined {
  return unlessNaN(Number.parseFloat(text), text);
}

function unlessNaN(value: number, text: string): number | undefined {
  if (Number.isFinite(value)) return value;
  Logger.info(` ********* 不是数字:${text} ****** `);
  return undefined;
}
