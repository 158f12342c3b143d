/*
 * Bundles farm and guide prefabs under their own names. registerBundles takes the bundle's name
 * from the file name, so renaming this file renames the bundle.
 */
import { defineBundle } from '@/engine';
import ActionFieldSpineView from '@/game/farm/demo/ActionFieldSpineView.prefab';
import ActionDragPlantView from '@/game/farm/drag/ActionDragPlantView.prefab';
import StoryDialogueView from '@/game/guide/story/StoryDialogueView.prefab';
import ActionMaskView from '@/game/guide/tutorial/mask/ActionMaskView.prefab';

export default defineBundle({
  ActionFieldSpineView,
  ActionDragPlantView,
  StoryDialogueView,
  ActionMaskView,
});
