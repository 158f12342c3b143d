/*
 * Builds a full-screen root with no content passed in, for AnimTestView.
 */
import { prefab } from '@/engine';
import { fullScreen } from '@/ui/kit';
import { AnimTestView } from './AnimTestView';

export default prefab(() => fullScreen().with(AnimTestView));
