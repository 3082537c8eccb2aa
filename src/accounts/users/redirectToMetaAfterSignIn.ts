import type { SignInResponse } from '#src/accounts/auth-flow/usersApi.ts';
import { transformKeysDeep } from '#src/core/startup/keys.ts';
import { settings } from '#src/core/startup/settings.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';

// Matches a domain itself, its sites for browsers and links, and its numbered servers: "web12", "123.od".
const SUBDOMAIN = /^((www|m|l)\.|[a-z]*\d+\.(od\.)?)?$/;

const snakeCaseDeep = transformKeysDeep((key) =>
  key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`),
);

/** The address to continue at, including the extras; undefined unless it is one of Meta's. */
export function metaReturnAddress(address: string | null, extras: object, domains: readonly string[]) {
  if (!address || !isHttpUrl(address)) return undefined;
  const url = new URL(address);
  const isMeta = (domain: string) =>
    url.hostname.endsWith(domain) && SUBDOMAIN.test(url.hostname.slice(0, -domain.length));
  if (!domains.some(isMeta)) return undefined;
  url.searchParams.set('extras', JSON.stringify(snakeCaseDeep(extras)));
  return url.href;
}

const returnAddress = (extras: object) =>
  metaReturnAddress(
    new URLSearchParams(location.search).get('redirect_uri'),
    extras,
    settings.META_RETURN_HOSTS ?? [],
  );

/** Whether a Meta service has sent the person here and is waiting for an answer. */
export const isAskedByMeta = () => returnAddress({}) !== undefined;

/** Whether the page is returning to the service that sent the person here. */
export function redirectToMetaAfterSignIn({ body }: SignInResponse): boolean {
  const address = returnAddress(body.data.attributes?.extras ?? {});
  if (address) location.replace(address);
  return address !== undefined;
}
