import { addBundles } from './bundles';
import { addCdn } from './cdn';
import { checkTables } from './checkTables';
import { addClientPictures } from './clientPictures';
import { loadPacks } from './loadPacks';
import { withLock } from './lock';
import { OutputTree } from './OutputTree';
import { addParcels } from './parcels';
import { CONTENT_OUT, PROJECT_ROOT } from './paths';
import { repeatedTexts } from './repeatedTexts';
import { readSources } from './sources';
import { buildTables, tablesPack } from './tables';
import { missingViewPictures } from './viewPictures';

export interface BuildOptions {
  /** Whether problems fail the build (the default) or are only printed. Either way all that can be built is. */
  readonly strict?: boolean;
  readonly projectRoot?: string;
  readonly outFolder?: string;
}

export interface BuildResult {
  readonly files: number;
  /** How many of the files were new or had changed. */
  readonly written: number;
  readonly problems: readonly string[];
}

/** Everything that is wrong with the content, one problem a line. */
export class ContentError extends Error {
  constructor(readonly problems: readonly string[]) {
    super([`The content has ${problems.length} problem(s):`, ...problems].join('\n  '));
  }
}

/** A wrong number spoils all that follow from it, in many rows and drawings. The first of them says enough. */
function withoutEchoes(problems: readonly string[]): string[] {
  const isSpoilt = (problem: string) => /\bNaN\b/.test(problem);
  const first = problems.find(isSpoilt);
  return [...new Set(problems)].filter((problem) => problem === first || !isSpoilt(problem));
}

async function build(projectRoot: string, outFolder: string): Promise<BuildResult> {
  const { packs, failures } = await loadPacks(projectRoot);
  const sources = readSources(projectRoot, 'src', 'server');
  const problems = [...failures, ...repeatedTexts(projectRoot)];
  const tree = new OutputTree((problem) => problems.push(problem));
  const gaps = [
    ...checkTables(packs, sources),
    ...addClientPictures(tree, packs, projectRoot),
    ...addCdn(tree, packs),
    ...missingViewPictures(tree, sources, projectRoot),
  ];
  // A pack that could not be loaded leaves hundreds of gaps, which would only hide the cause.
  if (failures.length === 0) problems.push(...gaps);
  for (const { name, site = {} } of packs) {
    for (const [file, page] of Object.entries(site)) tree.add(file, page, `content/${name}`);
  }
  addBundles(tree, [...packs, tablesPack(buildTables(packs))]);
  addParcels(tree, sources);
  // A pack that is broken for a moment keeps its files, which spares drawing them all again.
  const counts = await tree.writeTo(outFolder, { keepStale: failures.length > 0 });
  return { ...counts, problems: withoutEchoes(problems) };
}

/** Builds the packs of `content/` into the site's static root. Builds that overlap take turns. */
export async function buildContent(options: BuildOptions = {}): Promise<BuildResult> {
  const { strict = true, projectRoot = PROJECT_ROOT, outFolder = CONTENT_OUT } = options;
  const result = await withLock(`${outFolder}.lock`, () => build(projectRoot, outFolder));
  if (result.problems.length === 0) return result;
  const error = new ContentError(result.problems);
  if (strict) throw error;
  console.warn(error.message);
  return result;
}
