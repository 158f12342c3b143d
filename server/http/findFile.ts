import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { type HttpResponse, percentDecoded, textResponse } from './messages';

/** The file at a request's path in the first of the folders that has it. Its headers are the transport's business. */
export function findFile(roots: readonly string[], rawPath: string): HttpResponse {
  const decoded = percentDecoded(rawPath);
  if (decoded === undefined || decoded.includes('\0')) return textResponse(400, 'Malformed path');
  if (decoded.split(/[/\\]/).includes('..')) return textResponse(403, 'The path leads outside the site');

  const path = decoded.endsWith('/') ? `${decoded}index.html` : decoded;
  const root = roots.find((folder) => isFile(join(folder, path)));
  if (!root) return textResponse(404, 'No such file');
  return {
    status: 200,
    headers: {},
    file: { root, path },
    get body() {
      return readFileSync(join(root, path));
    },
  };
}

function isFile(path: string): boolean {
  try {
    return statSync(path).isFile();
  } catch {
    return false;
  }
}
