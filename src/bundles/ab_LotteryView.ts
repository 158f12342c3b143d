/*
 * Bundles the lottery view with one card prefab per grade.
 */
import { defineBundle } from '@/engine';
import { lotteryCard } from '@/game/activity/draws/result/LotteryCard.prefab';
import LotteryView from '@/game/activity/draws/result/LotteryView.prefab';

/**
 * Pairs a key with a prefab for each grade: grade 3 gives ['Card3', lotteryCard(3)].
 */
const cards = [1, 2, 3, 4, 5, 6].map((grade) => [`Card${grade}`, lotteryCard(grade)] as const);

export default defineBundle({ LotteryView, ...Object.fromEntries(cards) });
