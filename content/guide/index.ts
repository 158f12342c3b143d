/*
 * Gathers the guides, hints, people and stories into the one content definition of tables, texts,
 * pictures and bundles. A guide's trigger is looked up in the main chain: if a step starts it, the
 * row waits for that task, otherwise it gets the type Other and no parameter. A guide's own ready
 * cells are spread last and so win over these defaults.
 */
import { Guide_TriggerType } from '@/game/guide/tutorial/GuideFile';
import { clothIds } from '../characters/wardrobe';
import { stepThatStarts } from '../mainui/mainChain';
import { collect, defineContent, json } from '../pack';
import { hintRing, intro } from './art/animations';
import { portrait } from './art/portrait';
import { SCENES } from './art/scenes';
import { CAST } from './cast';
import { GUIDES } from './guides';
import { HINTS } from './hints';
import { STORIES } from './stories';
import { PORTRAIT_PLACES, storyFiles } from './writeStory';

/**
 * The rows, the name texts and the portraits are all made from this list, so a person added to
 * CAST gets all three.
 */
const cast = Object.values(CAST);

/** The tutorial, the soft hints and the stories. */
export default defineContent({
  tables: {
    guide: GUIDES.map(({ file, ready }) => ({
      id: file.id,
      save_type: 1,
      trigger_type: stepThatStarts(file.id) ? Guide_TriggerType.TaskComplete : Guide_TriggerType.Other,
      trigger_param: stepThatStarts(file.id)?.taskId,
      ...ready,
    })),
    weakguide: HINTS,
    customer_profile: cast.map(({ id, outfit }) => ({
      customer_id: id,
      name: `npc_name_${id}`,
      npc_clothes: clothIds(outfit),
    })),
  },
  texts: collect(cast, ({ id, name }) => ({ [`npc_name_${id}`]: name })),
  cdn: {
    ...collect(Object.entries(SCENES), ([name, scene]) => ({ [`uiview_res/storydialogueview/${name}.png`]: scene })),
    'uiview_spine/rookie_intro/rookie_intro': intro,
    'uiview_spine/weakguide/weakguide': hintRing,
  },
  bundles: {
    ab_guide: {
      ...collect(GUIDES, ({ file }) => ({ [`guide_${file.id}`]: json(file) })),
      guide__catch_item: json({
        map: collect(GUIDES, ({ unitCatches }) => unitCatches),
      }),
    },
    ab_dialogue: { ...storyFiles(STORIES), dialog_npc_position: json(PORTRAIT_PLACES) },
    sb_npc: collect(cast, ({ id, look }) => ({ [`lihui/${id}`]: portrait(look) })),
  },
});
