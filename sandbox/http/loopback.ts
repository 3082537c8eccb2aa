import type { IncomingHttpHeaders } from 'node:http';

const LOOPBACK = /^(127\.0\.0\.1|\[::1\]|([\w-]+\.)*localhost)(:\d+)?$/i;

/** Any site can point a name of its own at this machine, and its pages would then read the answers. */
export const isForeignHost = ({ host = '' }: IncomingHttpHeaders) => !LOOPBACK.test(host);
