import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The outcome of redeeming a gift code. */
export interface ExchangeCode {
  /** 0 on success; absent when the server could not be reached. */
  readonly code?: number;
  readonly deltaItems: string[];
  readonly message?: string;
}

/** Redeems gift codes. */
export class SettingRequest extends NetRequestBase {
  /** Never rejects. */
  SendExchangeCode(giftCode: string): Promise<ExchangeCode> {
    return new Promise((resolve) =>
      this.sendRequest(NetApi.Sundry_ExchangeCode, [giftCode], resolve, ({ code, info }) =>
        resolve({ code, message: info, deltaItems: [] }),
      ),
    );
  }
}
