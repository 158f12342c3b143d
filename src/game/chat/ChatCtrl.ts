import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { Function_ID } from '@/core/unlock/Function_ID';

/** The chat channels. TODO(chat): an inert placeholder; its records, requests and hooks are missing. */
export class ChatCtrl extends ModuleManagerBase {
  get CanChat(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Chat_1035);
  }
}
