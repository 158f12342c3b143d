import { RedDotType } from '@/core/redpoint/redPointApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import type { Context } from '../kit';

/** Lights a dot on a running client. To have it lit at each map entry too, add its flag to "redDot.getRedDot". */
export function pushRedDot(ctx: Context, flag: keyof typeof RedDotType): void {
  ctx.push(Wss_NotifyType.T13_RedDot, { redDotType: RedDotType[flag] });
}
