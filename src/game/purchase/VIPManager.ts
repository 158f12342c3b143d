import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** VIP levels. TODO(purchase): an inert placeholder; its records, requests and hooks are missing. */
export class VIPManager extends ModuleManagerBase {}
