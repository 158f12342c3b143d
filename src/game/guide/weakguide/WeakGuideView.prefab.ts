/*
 * Builds the soft hint's ring, hidden until Show has placed it, in a full-screen parent as
 * placeHighlight requires.
 */
import { node, prefab } from '@/engine';
import { fullScreen, hidden } from '@/ui/kit';
import { simpleAnim } from '@/widgets/SimpleAnim.prefab';
import { WeakGuideView } from './WeakGuideView';

export default prefab(() => {
  const ring = simpleAnim();
  const rect = hidden(node({ name: 'hintRing', width: 120, height: 120 }, ring));
  return fullScreen(rect).with(WeakGuideView, { rect, ring });
});
