import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** The draw pools. TODO(activity): an inert placeholder; its records, requests and hooks are missing. */
export class LotteryManager extends ModuleManagerBase {}
