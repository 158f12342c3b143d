import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** Dealings between two players. TODO(social): an inert placeholder; its records, requests and hooks are missing. */
export class P2pManager extends ModuleManagerBase {}
