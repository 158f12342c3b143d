/*
 * Assembles what the engine needs from a web page, and implements the smaller parts in place: the
 * clock, the picture decoder and the page's own actions. The display is made before the rest,
 * because the text input lays its fields over it. HTTP requests pass through `SiteFiles`, which
 * wraps the plain browser client, while sockets use the browser's directly.
 */
import type { Clock, ImageDecoder, Page, Platform } from '../Platform';
import { BrowserAudio } from './BrowserAudio';
import { BrowserDisplay } from './BrowserDisplay';
import { BrowserStorage } from './BrowserStorage';
import { BrowserTextInput } from './BrowserTextInput';
import { CanvasTextMeasure } from './CanvasTextMeasure';
import { findHost } from './host';
import { createKeyboard } from './keyboard';
import { browserHttp, browserSockets } from './network';
import { SiteFiles } from './SiteFiles';
import { importScript } from './scripts';

export interface BrowserPlatform extends Platform {
  readonly display: BrowserDisplay;
  readonly http: SiteFiles;
}

const clock: Clock = {
  now: () => Date.now(),
  elapsed: () => performance.now(),
  setTimeout: (callback, delayMs) => window.setTimeout(callback, delayMs),
  clearTimeout: (id) => window.clearTimeout(id),
  // `resumed` tells the callback that the page was hidden when it subscribed or at some time since
  // the frame before, so a long gap in `now` can be told from a slow frame.
  onFrame(callback) {
    let wasHidden = document.hidden;
    const noteHiding = () => {
      wasHidden = true;
    };
    document.addEventListener('visibilitychange', noteHiding);
    let request = requestAnimationFrame(function refresh(now) {
      const resumed = wasHidden;
      wasHidden = false;
      // The next frame is requested before the callback runs. A callback that throws therefore
      // does not end the loop, and one that unsubscribes cancels the request just made.
      request = requestAnimationFrame(refresh);
      callback(now, resumed);
    });
    return () => {
      document.removeEventListener('visibilitychange', noteHiding);
      cancelAnimationFrame(request);
    };
  },
};

const images: ImageDecoder = {
  async decode(bytes) {
    // Kept as `decodeAgain`, so `bytes` stays in memory as long as the result does and must not
    // change meanwhile.
    const decode = () => createImageBitmap(new Blob([bytes.slice()]), { premultiplyAlpha: 'premultiply' });
    const bitmap = await decode();
    return { width: bitmap.width, height: bitmap.height, bitmap, decodeAgain: decode };
  },
};

const RELOAD_TIMEOUT_MS = 10_000;
/** Comes with the host's notice of what is going on. */
const HTTP_UNAVAILABLE = 503;

/** Without a network, it would end on the browser's own error page. A redirect is an answer, too. */
async function reload(): Promise<void> {
  // Where the browser lacks `AbortSignal.timeout`, the request runs without this limit.
  const signal = AbortSignal.timeout?.(RELOAD_TIMEOUT_MS);
  const page = await fetch(location.href, { cache: 'no-store', redirect: 'manual', signal }).catch(() => undefined);
  // A redirect arrives here with status 0 and so passes, as does a 404. A 502 does not, nor does a
  // failed fetch, which leaves `page` undefined; the running page then stays.
  if (page && (page.status < 500 || page.status === HTTP_UNAVAILABLE)) location.reload();
}

function browserPage(): Page {
  return {
    origin: location.origin,
    query: (name) => new URLSearchParams(location.search).get(name),
    reload: () => void reload(),
    openUrl: (url) => void window.open(url, '_blank', 'noopener'),
    async copyText(text) {
      try {
        await navigator.clipboard.writeText(text);
        return true;
      } catch {
        return copyBySelection(text);
      }
    },
  };
}

/** For pages served over plain HTTP and for web views, which have no clipboard interface. */
function copyBySelection(text: string): boolean {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  // Made invisible by opacity, because a field with `display: none` could not be selected for
  // copying.
  Object.assign(field.style, { position: 'fixed', opacity: '0' });
  document.body.append(field);
  field.select();
  const copied = document.execCommand('copy');
  field.remove();
  return copied;
}

/** The platform of a web page. It puts the game's canvas into the page. */
export function createBrowserPlatform(): BrowserPlatform {
  const display = new BrowserDisplay(document.body);
  return {
    clock,
    random: { next: Math.random },
    storage: new BrowserStorage(() => localStorage),
    http: new SiteFiles(browserHttp),
    sockets: browserSockets,
    images,
    audio: new BrowserAudio(),
    text: new CanvasTextMeasure(),
    textInput: new BrowserTextInput(display),
    display,
    keyboard: createKeyboard(),
    page: browserPage(),
    console,
    host: findHost(),
    importModule: importScript,
  };
}
