/*
 * Gathers the developer views and the key controller into one bundle.
 */
import { defineBundle, node, prefab } from '@/engine';
import GMView from '../gm/console/GMView.prefab';
import GMDecoView from '../gm/deco/GMDecoView.prefab';
import { GMCtrl } from '../gm/GMCtrl';
import GMHomeCmdView from '../gm/home/GMHomeCmdView.prefab';
import GMJumpView from '../gm/jump/GMJumpView.prefab';
import GMLoginVIew from '../gm/login/GMLoginView.prefab';
import GMRedPointView from '../gm/redpoint/GMRedPointView.prefab';
import GMSDKView from '../gm/sdk/GMSDKView.prefab';

/**
 * Shorthand entries take their import's name as the key, so renaming an import such as GMLoginVIew
 * renames the entry too. GMCtrl has no prefab of its own and gets a bare node.
 */
export default defineBundle({
  GMCtrl: prefab(() => node().with(GMCtrl)),
  GMDecoView,
  GMHomeCmdView,
  GMJumpView,
  GMLoginVIew,
  GMRedPointView,
  GMSDKView,
  GMView,
});
