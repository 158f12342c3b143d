import { json } from '@content/pack';
import { type Parcel, parcelKey, SITE_INDEX, type SiteIndex, versioned } from '@/engine/platform/browser/siteIndex';
import { picturesNamedIn } from './clientPictures';
import type { OutputTree } from './OutputTree';
import { CDN_ROOT } from './paths';
import type { Sources } from './sources';

const VERSIONED_FOLDERS = ['bundles', 'pictures'];
const TEXT_FILE = /\.(json|atlas)$/;
/** A text below this many bytes costs less to bring along unasked than its own round trip would. */
const TINY_TEXT = 1500;
/** The code that is on screen with the first map, or once the connection is lost. */
const FIRST_MAP_CODE = /^src\/(ui\/kit|widgets\/(curtain|prompt)|game\/(mainui\/(home|menu)|map|mapunits\/hud))\//;

const CURTAIN_FOLDER = 'uiview_spine/zhuangchang';
const FIRST_MAP_FOLDER = 'map_res/map1';

/** The files that each stage of the start is sure to need, by rules that also hold for whatever is added. */
function stagesOf(tree: OutputTree, sources: Sources): Record<string, (file: string) => boolean> {
  const mapPictures = picturesNamedIn(
    Object.keys(sources).flatMap((file) => (FIRST_MAP_CODE.test(file) ? (sources[file] ?? []) : [])),
  );
  const isTiny = (file: string) => TEXT_FILE.test(file) && tree.sourceSizeOf(file) < TINY_TEXT;
  const isIn = (file: string, ...folders: string[]) => folders.some((each) => file.startsWith(`${CDN_ROOT}/${each}/`));
  return {
    launcher: (file) => file === 'bundles/resources/manifest.json' || file.startsWith('pictures/art/launcher/'),
    game: (file) =>
      isTiny(file) ||
      /^bundles\/(?!sb_).*\.json$|^bundles\/[^/]+\/manifest\.json$/.test(file) ||
      mapPictures.has(file) ||
      isIn(file, 'mapitem_state', CURTAIN_FOLDER),
    map: (file) => isIn(file, FIRST_MAP_FOLDER),
  };
}

/** Adds the parcels and the site's index. Texts travel apart from pictures, under a name that web hosts compress. */
export function addParcels(tree: OutputTree, sources: Sources): void {
  const versionsUnder = (folder: string) =>
    tree.versionsUnder(folder).map(([file, version]) => [`${folder}/${file}`, version] as const);
  const siteFiles = VERSIONED_FOLDERS.flatMap(versionsUnder);
  const all = [...siteFiles, ...versionsUnder(CDN_ROOT)];
  const taken = new Set<string>();
  const parcels: Parcel[] = [];
  for (const [stage, isNeeded] of Object.entries(stagesOf(tree, sources))) {
    for (const extension of ['.txt', '.bin']) {
      const members = new Map<string, string>();
      for (const [file, version] of all) {
        const key = parcelKey(versioned(file, version));
        if (taken.has(key) || !isNeeded(file) || TEXT_FILE.test(file) !== (extension === '.txt')) continue;
        taken.add(key);
        members.set(key, file);
      }
      if (members.size === 0) continue;
      const path = tree.addParcel((hash) => `parcels/${stage}-${hash}${extension}`, [...members.values()]);
      parcels.push({ path, keys: [...members.keys()] });
    }
  }
  tree.add(SITE_INDEX, json({ versions: Object.fromEntries(siteFiles), parcels } satisfies SiteIndex), 'the build');
}
