import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** Friends and friend requests. TODO(social): an inert placeholder; its records, requests and hooks are missing. */
export class FriendManager extends ModuleManagerBase {
  HasApplyAddFriend(_userId: number): boolean {
    return false;
  }

  addFriend(_userId: number, _complete?: () => void): void {}

  deleteFriend(_userId: number, _complete?: () => void): void {}

  addToBlack(_userId: number, _complete?: () => void): void {}
}
