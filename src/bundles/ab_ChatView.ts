/*
 * Bundles the chat list with the view of a conversation.
 */
import { defineBundle } from '@/engine';
import ChatContentView from '@/game/chat/conversation/ChatContentView.prefab';
import ChatView from '@/game/chat/list/ChatView.prefab';

export default defineBundle({ ChatView, ChatContentView });
