import type { IncomingMessage, ServerResponse } from 'node:http';
import compression from 'compression';
import send from 'send';
import type { SiteFile } from './messages';

/** Scripts and parcels have a hash in their name, other files a version in their query. */
const NEVER_CHANGES = /^\/(assets|parcels)\/|\?ts=\d+$/;
const FOR_GOOD = 'public, max-age=31536000, immutable';
const ALSO_COMPRESSED = /\.(atlas|wav)(\?|$)/;

// Its types speak of Express, but it needs only Node's own request and response.
export const compress = compression({
  filter: (request, response) => ALSO_COMPRESSED.test(request.url) || compression.filter(request, response),
}) as unknown as (request: IncomingMessage, response: ServerResponse, next: () => void) => void;

/** Sends a file as a web host should: to be kept for good if its address names its content, and else to be asked after. */
export function sendFile(request: IncomingMessage, response: ServerResponse, { root, path }: SiteFile): void {
  send(request, encodeURI(path), { root, cacheControl: false, lastModified: false })
    .on('headers', () =>
      response.setHeader('cache-control', NEVER_CHANGES.test(request.url ?? '') ? FOR_GOOD : 'no-cache'),
    )
    .pipe(response);
}
