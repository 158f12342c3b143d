import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** The trade market. TODO(social): an inert placeholder; its records, requests and hooks are missing. */
export class TradeManager extends ModuleManagerBase {}
