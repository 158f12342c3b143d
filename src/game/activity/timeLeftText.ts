import { SECONDS_PER_DAY, SECONDS_PER_HOUR } from '@/base/time';
import { tlan } from '@/config/tlan';

/** Whole days and hours; none of either once the time is up. */
export function timeLeftText(seconds: number): string {
  const left = Math.max(0, seconds);
  const days = Math.floor(left / SECONDS_PER_DAY);
  const hours = Math.floor((left % SECONDS_PER_DAY) / SECONDS_PER_HOUR);
  return `剩余时间:${days}${tlan('天')}${hours}${tlan('时')}`;
}
