import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ExchangeShopView]: { ids: number[]; idx: number } | undefined;
  }
}

/** The exchange shops. TODO(purchase): an inert placeholder; its records, requests and hooks are missing. */
export class ExchangeShopManager extends ModuleManagerBase {
  ExchangeShopIDList(_id: number, _isEntrance = true): { ids: number[]; idx: number } {
    return { ids: [], idx: -1 };
  }
}
