import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { type ExchangeCode, SettingRequest } from './SettingRequest';

/** The settings screen's way to the server. The switches themselves are kept on the device. */
export class SettingManager extends ModuleManagerBase {
  private readonly request = new SettingRequest();

  SendExchangeCode(giftCode: string): Promise<ExchangeCode> {
    return this.request.SendExchangeCode(giftCode);
  }
}
