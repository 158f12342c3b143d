import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** The mailbox. TODO(social): an inert placeholder; its records, requests and hooks are missing. */
export class EmailManager extends ModuleManagerBase {}
