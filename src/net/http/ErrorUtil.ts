import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { NetFailure } from './RequestRecord';

/** Announces failed requests; the game shows a tip for the codes that have one. */
export class ErrorUtil {
  static CheckError(failure: NetFailure): void {
    EventMgr.emit(EventID.NET_ERROR_TIP, { Params1: failure.code });
  }
}
