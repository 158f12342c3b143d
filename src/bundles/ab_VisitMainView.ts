/*
 * Bundles the visitor view with the view for thumbs-up rewards.
 */
import { defineBundle } from '@/engine';
import ThumbsUpRewardView from '@/game/social/visitors/ThumbsUpRewardView.prefab';
import VisitorView from '@/game/social/visitors/VisitorView.prefab';

export default defineBundle({ ThumbsUpRewardView, VisitorView });
