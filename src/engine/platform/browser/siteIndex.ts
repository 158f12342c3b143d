/** What the content build tells a browser about the site's files. It is the one file that must never be stale. */
export const SITE_INDEX = 'files.json';

export interface SiteIndex {
  /** By path, for the files beside the page. Those of the CDN have a list of their own. */
  readonly versions: Readonly<Record<string, number>>;
  /** In the order in which they are needed. */
  readonly parcels: readonly Parcel[];
}

/** Copies of many small files in one download: a line of JSON with their lengths, then their bytes. */
export interface Parcel {
  readonly path: string;
  /** The `parcelKey` of each file. */
  readonly keys: readonly string[];
}

export function versioned(path: string, version: number): string {
  return `${path}?ts=${version}`;
}

/**
 * A versioned address without its folders. A version is a hash of the content, so this names the content on whatever
 * host the CDN lies, and a file that has changed there since the parcel was made is not found in it.
 */
export function parcelKey(address: string): string {
  return address.slice(address.lastIndexOf('/') + 1);
}
