import { defineModule } from '../kit';
import { cheats } from './cheats';
import { fieldWork } from './fieldWork';

/** Served only with the setting `developerTools`. It lies outside server/modules, where all is served to everyone. */
export const developerModule = defineModule({ routes: [...cheats, ...fieldWork] });
