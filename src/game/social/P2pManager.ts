import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** Reserved for what a home's owner relays to the guests, such as the employees' planting. So far it relays nothing. */
export class P2pManager extends ModuleManagerBase {
  override __start_async_cb_(): Promise<void> {
    return this.loadTables('employe');
  }
}
