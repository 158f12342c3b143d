import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ChatMsgType } from '../chatApi';
import { ChatPicker } from './ChatPicker';

/** The kinds of item on offer, as "type#subtype". */
const idkeys = ['12#2', '11#2', '19#1', '11#4'] as const;

/** Offers what the bag holds, to show it to others. Sending an item does not spend it. */
export class ChatContent_ItemList extends ChatPicker<Prop_TotalItem, string> {
  protected readonly firstKey: string = idkeys[0];

  protected tabs(): [string, string][] {
    const kinds = CJTable.Instance.Config_item_type_config_map;
    return idkeys.map((key) => [key, tlan(kinds.get(key)?.descriptionKey ?? '')]);
  }

  protected show(key: string): void {
    const [type, subtype] = key.split('#').map(Number);
    this.parts.list.show(GameLogic.Modules.Bag.GetItemDataList(type, subtype), (cell, entry) => {
      cell.SetPropCount_model(entry.toPC());
      cell.RegisterClickCallBack(this.send, this);
    });
  }

  private send(itemId: number): void {
    EventMgr.emit(EventID.CHAT_SEND_MSG, { Params1: ChatMsgType.Item, Params2: itemId });
  }
}
