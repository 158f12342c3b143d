/*
 * Gathers the four friend views in one bundle: the main view, adding a friend, applications and
 * the black list.
 */
import { defineBundle } from '@/engine';
import FriendAddFriendView from '@/game/social/friends/FriendAddFriendView.prefab';
import FriendApplyView from '@/game/social/friends/FriendApplyView.prefab';
import FriendBlackView from '@/game/social/friends/FriendBlackView.prefab';
import FriendView from '@/game/social/friends/FriendView.prefab';

export default defineBundle({ FriendAddFriendView, FriendApplyView, FriendBlackView, FriendView });
