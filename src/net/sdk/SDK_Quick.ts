import { App } from '@/launcher/App';
import { GameCtrl } from '@/launcher/GameCtrl';
import { SDK_Quick_roleInfo } from './SDK_Quick_roleInfo';
import { SDKConifg } from './SDKConfig';
import { SDK_CMD, type SDKModel_res } from './SDKMessage';
import { SDKModuleBase } from './SDKModuleBase';
import type { SDKSenderBase } from './SDKSenderBase';
import { SDK_SubCMD_Quick } from './SDKSubCommands';

export enum PayType {
  CNY = 'CNY',
  USD = 'USD',
}

export interface SDK_Quick_OrderInfo {
  /** The game server's order id. */
  CpOrderID: string;
  GoodsID: string;
  GoodsName: string;
  GoodsDesc: string;
  Count: number;
  /** The total price, like `Price`. */
  Amount: number;
  Price: number;
  /** Handed back unchanged by the channel; must not be JSON. */
  ExtrasParams: string;
}

export interface ChannelCredentials {
  token: string;
  uid: string;
  channelType: number;
  parentChannelType: number;
}

interface PaymentReceipt {
  sdkOrderID?: string;
  cpOrderID?: string;
}

/** Login and payment through the distribution channel. What they return is kept in the account. */
export class SDK_Quick extends SDKModuleBase {
  constructor(sender: SDKSenderBase) {
    super(sender, SDK_CMD.Quick);
  }

  init(): Promise<SDKModel_res> {
    const { ProductCode, ProductKey, Md5_Key, Callback_Key, Callback_Url } = SDKConifg.Quick;
    return this.send(SDK_SubCMD_Quick.req_init, { ProductCode, ProductKey, Md5_Key, Callback_Key, Callback_Url });
  }

  login(): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Quick.req_login);
  }

  /** Has the host start all of its SDKs and log the player in. */
  async initAndLogin(): Promise<true> {
    const reply = await this.send<ChannelCredentials>(SDK_SubCMD_Quick.req_initAndLogin);
    if (!App.IsAndroid) return true;
    const credentials = reply.result?.data;
    if (!credentials) throw new Error('The channel login returned no credentials');
    const { account } = GameCtrl.Instance;
    account.token = credentials.token;
    account.uid = credentials.uid;
    account.ChannelCode = credentials.channelType;
    account.ParentChannelCode = credentials.parentChannelType;
    account.platform = 'quick';
    return true;
  }

  setGameRoleInfo(isCreate = false): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Quick.req_setRoleInfo, { createRole: isCreate, roleInfo: new SDK_Quick_roleInfo() });
  }

  /** Resolves once the player has paid; rejects when the payment failed or was cancelled. */
  async pay(
    cpOrderId: string,
    goodsId: number | string,
    goodsName: string,
    goodsDesc: string,
    price: number,
    count = 1,
  ): Promise<true> {
    const orderInfo: SDK_Quick_OrderInfo = {
      CpOrderID: cpOrderId,
      GoodsID: String(goodsId),
      GoodsName: goodsName,
      GoodsDesc: goodsDesc,
      Count: count,
      Amount: price,
      Price: price,
      ExtrasParams: '',
    };
    const roleInfo = new SDK_Quick_roleInfo();
    const reply = await this.send<PaymentReceipt>(SDK_SubCMD_Quick.req_pay, { orderInfo, roleInfo });
    const { account } = GameCtrl.Instance;
    account.sdkOrderId = reply.result?.data?.sdkOrderID ?? '';
    account.cpOrderId = reply.result?.data?.cpOrderID ?? '';
    return true;
  }
}
