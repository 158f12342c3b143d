import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** The timed activities. TODO(activity): an inert placeholder; its records, requests and hooks are missing. */
export class ActivityManager extends ModuleManagerBase {
  req_all_activity(): void {}
}
