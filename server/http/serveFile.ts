/*
 * Answers a request path with a file read whole into memory, or with a plain-text error. The path
 * is decoded first and checked afterwards, so escaped dots and slashes are judged as what they
 * stand for.
 */
import { readFileSync, statSync } from 'node:fs';
import { extname, join } from 'node:path';
import { type HttpResponse, percentDecoded, textResponse } from './messages';

const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.atlas': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.wav': 'audio/wav',
  '.mp3': 'audio/mpeg',
};

/** The file at a request's path in the first of the folders that has it. */
export function serveFile(roots: readonly string[], rawPath: string): HttpResponse {
  const path = percentDecoded(rawPath);
  if (path === undefined || path.includes('\0')) return textResponse(400, 'Malformed path');
  // Only a whole segment of two dots is refused, after "/" or "\\" alike; a name such as "a..b"
  // passes.
  if (path.split(/[/\\]/).includes('..')) return textResponse(403, 'The path leads outside the site');

  // Earlier folders win over later ones. "/" becomes "/index.html", but a folder named without its
  // final slash is not a file and ends in 404.
  const file = roots.map((root) => join(root, path.endsWith('/') ? `${path}index.html` : path)).find(isFile);
  if (!file) return textResponse(404, 'No such file');
  const headers = { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream', 'cache-control': 'no-cache' };
  return { status: 200, headers, body: readFileSync(file) };
}

function isFile(path: string): boolean {
  try {
    // Throws when nothing exists at the path, which here just means that the next folder is tried.
    return statSync(path).isFile();
  } catch {
    return false;
  }
}
