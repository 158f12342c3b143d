import { NO_RED_DOTS } from '@/core/redpoint/redPointApi';
import { defineModule, noArgs, route } from '../kit';

/** The flags are not stored: each feature works out its own from its state, as `fields` of this reply. */
export default defineModule({
  routes: [route('redDot.getRedDot', noArgs, (ctx) => ({ ...NO_RED_DOTS, ...ctx.collect('redDot.getRedDot') }))],
});
