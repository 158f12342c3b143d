import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { AppVersion } from '@/net/AppVersion';

export const PROJECT_ROOT = fileURLToPath(new URL('../..', import.meta.url));

/** The built content, served as the site's static root. */
export const CONTENT_OUT = path.join(PROJECT_ROOT, '.build', 'content');

/** Where a web build of this version looks for its CDN files, so that any static host can serve them as they lie. */
export const CDN_ROOT = `cdn/web/cdn/${AppVersion.Version_UnderLine}/kvra_v1`;
