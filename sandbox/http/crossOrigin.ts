import type { IncomingHttpHeaders } from 'node:http';

// The application reads these from answers of another origin; a browser hides every header that isn't named here.
const EXPOSED =
  'Content-Disposition, Maintenance-Mode, x-force-update, x-soft-update, x-feature-gate, x-made-from';

export function crossOriginHeaders(
  { origin }: IncomingHttpHeaders,
  allowed: ReadonlySet<string>,
): Record<string, string> {
  if (!origin || !allowed.has(origin)) return { Vary: 'Origin' };
  return {
    Vary: 'Origin',
    'Access-Control-Allow-Origin': origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Expose-Headers': EXPOSED,
  };
}

export const preflightHeaders = (headers: IncomingHttpHeaders) => ({
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
  'Access-Control-Max-Age': '600',
});

/** A page of a foreign origin can send simple requests without a preflight, so the sandbox refuses them. */
export const isForeign = ({ origin, host }: IncomingHttpHeaders, allowed: ReadonlySet<string>) =>
  origin !== undefined && origin !== `http://${host}` && !allowed.has(origin);
