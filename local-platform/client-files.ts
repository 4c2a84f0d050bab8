/*
 * Reads the built client's files from a folder and gives each its content type, cache rule and,
 * where it pays, compression. clientFile turns an address into a file or falls back to the start
 * page, and answers undefined when there is nothing to serve. Compressed bodies are shared between
 * requests through a map.
 */
import { readFile, stat } from 'node:fs/promises';
import { extname, join, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
};

export const typeOf = (path: string) => types[extname(path).toLowerCase()] ?? 'application/octet-stream';

export interface Content {
  status?: number;
  body: Buffer;
  headers: Record<string, string>;
}

/**
 * Holds promises rather than buffers, so requests that arrive during a compression wait for the
 * same one.
 */
const squeezed = new Map<string, Promise<Buffer>>();

/** The built client: its files, and its start page for every address that is one of its routes. */
export async function clientFile(folder: string, path: string, acceptEncoding = ''): Promise<Content | undefined> {
  const file = join(folder, path);
  // join has already resolved any '..'. The separator matters: without it '/app/dist-old/a.js'
  // would count as inside '/app/dist'.
  if (file !== folder && !file.startsWith(folder.endsWith(sep) ? folder : folder + sep)) return undefined;
  const found = await stat(file).catch(() => undefined);
  if (!found?.isFile()) {
    // '/product/list' gets the start page, a missing '/logo.png' gets undefined. The extension of
    // index.html also ends the recursion if that file is missing.
    return extname(path) ? undefined : clientFile(folder, 'index.html', acceptEncoding);
  }
  const body = await readFile(file);
  const headers: Record<string, string> = {
    'content-type': typeOf(file),
    'cache-control': /-[\w-]{8}\.(js|css)$/.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
  };
  if (!/^(text|application\/(json|manifest))|svg/.test(headers['content-type']) || body.length < 1000) {
    return { body, headers };
  }
  const encoding = ['br', 'gzip'].find((name) => acceptEncoding.includes(name));
  if (!encoding) return { body, headers };
  // The modification time is part of the key, so a rebuilt file is compressed anew.
  const key = `${encoding} ${file} ${found.mtimeMs}`;
  if (!squeezed.has(key)) squeezed.set(key, squeeze(encoding, body));
  return {
    body: await squeezed.get(key)!,
    headers: { ...headers, 'content-encoding': encoding, vary: 'accept-encoding' },
  };
}

const squeeze = (encoding: string, body: Buffer): Promise<Buffer> =>
  encoding === 'br'
    ? promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } })
    : promisify(gzip)(body);
