import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { OpenOptions } from '@/ui/UIManager';

/** The tour and its battles. TODO(pve): an inert placeholder; its records, requests and hooks are missing. */
export class PveManager extends ModuleManagerBase {
  OpenPve(_options: OpenOptions): void {}
}
