import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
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

/** Opens a port, the wished one if it is free. */
export function listen(server: Server, port: number): Promise<string> {
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port) resolve(listen(server, 0));
      else reject(error);
    });
    server.listen(port, '127.0.0.1', () => {
      const address = server.address();
      resolve(`http://127.0.0.1:${typeof address === 'object' ? address?.port : port}`);
    });
  });
}

/** Serves the built application: files as they are, every other address as the page. */
export async function serveApp({
  folder,
  settings,
  port = 0,
}: {
  folder: string;
  settings: (origin: string) => Record<string, unknown>;
  port?: number;
}) {
  const packed = new Map<string, Buffer>();
  let page = '';

  const server = createServer((request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname));
    let content: Buffer;
    let type = TYPES[extname(path)];
    try {
      if (!type || path === '/index.html') throw new Error('a page');
      content = readFileSync(join(folder, path));
    } catch {
      if (path.startsWith('/assets/')) {
        response.writeHead(404).end();
        return;
      }
      content = Buffer.from(page);
      type = TYPES['.html']!;
    }
    const headers: Record<string, string> = {
      'Content-Type': type,
      'Cache-Control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      'Access-Control-Allow-Origin': '*',
    };
    const accepted = String(request.headers['accept-encoding'] ?? '');
    const encoding = ['br', 'gzip'].find((name) => accepted.includes(name));
    if (encoding && PACKABLE.test(type) && content.length > 1000) {
      const key = `${encoding} ${type === TYPES['.html'] ? 'page' : path}`;
      if (!packed.has(key)) packed.set(key, pack[encoding]!(content));
      content = packed.get(key)!;
      headers['Content-Encoding'] = encoding;
      headers.Vary = 'Accept-Encoding';
    }
    response.writeHead(200, headers).end(content);
  });

  const origin = await listen(server, port);
  page = fillPage(readFileSync(join(folder, 'index.html'), 'utf8'), settings(origin));
  return { origin, close: () => void server.close() };
}
