import { type HttpCall, type HttpClient, HttpFailure, type HttpResponse } from '../Platform';
import { type Parcel, parcelKey, SITE_INDEX, type SiteIndex, versioned } from './siteIndex';

const HTTP_OK = 200;
const TIMEOUT_MS = 20_000;
const LINE_FEED = 10;

type Contents = ReadonlyMap<string, Uint8Array>;

/**
 * Spares a slow network its round trips: a file of the site is asked for under its version, so that the browser may
 * keep it for good, and a file that lies in a parcel is taken from there. Whatever goes wrong with the index or a
 * parcel, the file is still fetched from its own address.
 */
export class SiteFiles implements HttpClient {
  private readonly versions = new Map<string, number>();
  private readonly parcelsByKey = new Map<string, Parcel>();
  private readonly opened = new Map<Parcel, Promise<Contents | undefined>>();
  private readonly ready: Promise<void>;

  constructor(private readonly http: HttpClient) {
    this.ready = this.readIndex().catch(() => {});
  }

  async send(call: HttpCall): Promise<HttpResponse> {
    await this.ready;
    const version = this.versions.get(call.url);
    const url = version === undefined ? call.url : versioned(call.url, version);
    const parcel = this.parcelsByKey.get(parcelKey(url));
    const body = parcel && (await this.open(parcel))?.get(parcelKey(url));
    return body ? { status: HTTP_OK, body } : this.http.send({ ...call, url });
  }

  /** Fetches the parcels while the player looks at the title. */
  async fetchAhead(): Promise<void> {
    await this.ready;
    // In turn, so that what is needed first does not share the line with what is needed last.
    for (const parcel of new Set(this.parcelsByKey.values())) await this.open(parcel);
  }

  private async readIndex(): Promise<void> {
    const { versions, parcels }: SiteIndex = JSON.parse(new TextDecoder().decode(await this.get(SITE_INDEX)));
    for (const [path, version] of Object.entries(versions)) this.versions.set(path, version);
    for (const parcel of parcels) {
      for (const key of parcel.keys) this.parcelsByKey.set(key, parcel);
    }
  }

  private open(parcel: Parcel): Promise<Contents | undefined> {
    const contents =
      this.opened.get(parcel) ??
      this.get(parcel.path)
        .then((bytes) => unwrap(parcel, bytes))
        .catch((reason) => {
          // The next of its files tries it again, as hundreds of round trips would take longer.
          if (reason instanceof HttpFailure && reason.kind === 'network') this.opened.delete(parcel);
          return undefined;
        });
    this.opened.set(parcel, contents);
    return contents;
  }

  private async get(url: string): Promise<Uint8Array> {
    const { status, body } = await this.http.send({ method: 'GET', url, timeoutMs: TIMEOUT_MS });
    if (status !== HTTP_OK) throw new Error(`HTTP ${status} for ${url}`);
    return body;
  }
}

function unwrap({ path, keys }: Parcel, bytes: Uint8Array): Contents {
  let end = bytes.indexOf(LINE_FEED) + 1;
  const lengths: number[] = JSON.parse(new TextDecoder().decode(bytes.subarray(0, end)));
  const contents = new Map<string, Uint8Array>();
  for (const [index, key] of keys.entries()) {
    const start = end;
    end += lengths[index] ?? Number.NaN;
    contents.set(key, bytes.subarray(start, end));
  }
  if (end !== bytes.length) throw new Error(`${path} is damaged`);
  return contents;
}
