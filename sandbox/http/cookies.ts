import { createHash, randomUUID } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';

export const WORLD_COOKIE = 'sandbox-world';
export const SESSION_COOKIE = 'sandbox-session';
/** Recognises the browser of a client who books online, and nothing else. */
export const BOOKING_COOKIE = 'booking-browser';
/** Recognises the browser in which a client has shown who they are. */
export const CLIENT_COOKIE = 'client-browser';
/** As long as browsers keep one. */
const KEPT_SECONDS = 400 * 86_400;

export function readCookie({ cookie = '' }: IncomingHttpHeaders, name: string): string | undefined {
  const entry = cookie.split('; ').find((text) => text.startsWith(`${name}=`));
  return entry && decodeURIComponent(entry.slice(name.length + 1));
}

/** The name by which a world knows a browser. The cookie can't be derived from it. */
export const browserOf = (cookie: string) =>
  createHash('sha256').update(`${SESSION_COOKIE} ${cookie}`).digest('base64url');

export const bookingCookie = () => `${BOOKING_COOKIE}=${randomUUID()}; Path=/; HttpOnly; SameSite=Lax`;

export const clientCookie = (value: string) =>
  `${CLIENT_COOKIE}=${value}; Path=/; Max-Age=${KEPT_SECONDS}; HttpOnly; SameSite=Lax`;

export const sessionCookie = (token: string) => `${SESSION_COOKIE}=${token}; Path=/; HttpOnly; SameSite=Lax`;
