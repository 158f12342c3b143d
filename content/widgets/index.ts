import { defineContent } from '../pack';
import { curtain } from './curtain';
import { landingBurst } from './landingBurst';

/** The animations of the shared widgets. */
export default defineContent({
  cdn: {
    'uiview_spine/zhuangchang/zhuangchang': curtain,
    'uiview_spine/landing_burst/landing_burst': landingBurst,
  },
});
