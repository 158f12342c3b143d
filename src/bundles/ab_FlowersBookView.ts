/*
 * Joins the flower book and the flower info view in one bundle.
 */
import { defineBundle } from '@/engine';
import FlowersBookView from '@/game/flowers/book/FlowersBookView.prefab';
import FlowersBookFlowerInfoView from '@/game/flowers/info/FlowersBookFlowerInfoView.prefab';

export default defineBundle({ FlowersBookView, FlowersBookFlowerInfoView });
