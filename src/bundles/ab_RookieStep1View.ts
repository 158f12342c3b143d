/*
 * Contains the first rookie tutorial view as its single prefab.
 */
import { defineBundle } from '@/engine';
import RookieStep1View from '@/game/guide/tutorial/rookie/RookieStep1View.prefab';

export default defineBundle({ RookieStep1View });
