import { UIViewBase } from '@/ui/UIViewBase';

/** An empty stage on which developers try out effects. */
export class AnimTestView extends UIViewBase {}
