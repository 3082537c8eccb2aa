import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { listen } from '#sandbox/http/listen.ts';
import { isForeignHost } from '#sandbox/http/loopback.ts';
import { fillPage } from './page.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.txt': 'text/plain; charset=utf-8',
};
const PACKABLE = /text|json|svg/;

const pack: Record<string, (content: Buffer) => Buffer> = {
  br: (content) => brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (content) => gzipSync(content),
};

/** Returns the requested port if it is free, otherwise any free one. */
export async function freePort(wished: number): Promise<number> {
  const probe = createServer();
  const origin = await listen(probe, wished);
  await new Promise((resolve) => probe.close(resolve));
  return Number(new URL(origin).port);
}

/** The path of a request, kept inside the served folder. An unreadable path gets the page. */
function readPath(url = '/'): string {
  try {
    return normalize(`/${decodeURIComponent(url.split('?')[0]!)}`);
  } catch {
    return '/';
  }
}

/** Serves the built application: files as they are, every other address as the page. */
export async function serveApp({
  folder,
  settings,
  port = 0,
  isPacked = true,
  isLost = () => false,
}: {
  folder: string;
  settings: (origin: string) => Record<string, unknown>;
  port?: number;
  /** Over a real line the files arrive sooner when packed; on this machine packing only takes time. */
  isPacked?: boolean;
  /** Whether the answer to a request breaks off on its way. */
  isLost?: (path: string) => boolean;
}) {
  const packed = new Map<string, Buffer>();
  let pageSettings: Record<string, unknown> = {};

  // Read again each time, since another command may have built in the meantime.
  const readPage = () =>
    Buffer.from(fillPage(readFileSync(join(folder, 'index.html'), 'utf8'), pageSettings));

  const server = createServer((request, response) => {
    if (isForeignHost(request.headers)) return void response.writeHead(403).end();
    const path = readPath(request.url);
    const isFile = path !== '/index.html' && extname(path) in TYPES;
    const type = TYPES[isFile ? extname(path) : '.html']!;
    let content: Buffer;
    try {
      content = isFile ? readFileSync(join(folder, path)) : readPage();
    } catch {
      response.writeHead(404).end();
      return;
    }
    const isLasting = isFile && path.startsWith('/assets/');
    const headers: Record<string, string> = {
      'Content-Type': type,
      'Cache-Control': isLasting ? 'public, max-age=31536000, immutable' : 'no-cache',
      'Access-Control-Allow-Origin': '*',
      // Another page could lay its own buttons over the salon's.
      ...(!isFile && { 'Content-Security-Policy': "frame-ancestors 'self'" }),
    };
    const accepted = String(request.headers['accept-encoding'] ?? '');
    const encoding = ['br', 'gzip'].find((name) => accepted.includes(name));
    if (isPacked && encoding && PACKABLE.test(type) && content.length > 1000) {
      const key = `${encoding} ${path}`;
      const ready = join(folder, `${path}.${encoding}`);
      content = packed.get(key) ?? (existsSync(ready) ? readFileSync(ready) : pack[encoding]!(content));
      if (isLasting) packed.set(key, content);
      headers['Content-Encoding'] = encoding;
      headers.Vary = 'Accept-Encoding';
    }
    if (isLost(path)) {
      response.writeHead(200, { ...headers, 'Content-Length': content.length });
      response.write(content.subarray(0, -1), () => response.destroy());
      return;
    }
    response.writeHead(200, headers).end(content);
  });

  const origin = await listen(server, port);
  pageSettings = settings(origin);
  return { origin, close: () => void server.close() };
}
