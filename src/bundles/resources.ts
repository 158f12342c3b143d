import preload_cdn from '@/core/entry/preload_cdn.json';
import { defineBundle } from '@/engine';
import project from '@/launcher/project.json';
import bundleInfo from '@/ui/viewTable/bundleInfo.json';
import viewInfo from '@/ui/viewTable/viewInfo.json';

/** The content build adds the sounds. */
export default defineBundle({ project, bundleInfo, viewInfo, preload_cdn }, { hasFiles: true });
