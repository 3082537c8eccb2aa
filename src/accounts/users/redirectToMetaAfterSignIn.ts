import type { SignInResponse } from '#src/accounts/auth-flow/usersApi.ts';
import { transformKeysDeep } from '#src/core/startup/keys.ts';
import { settings } from '#src/core/startup/settings.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';

// A domain itself, its sites for browsers and links, and its numbered machines: "web12", "123.od".
const SUBDOMAIN = /^((www|m|l)\.|[a-z]*\d+\.(od\.)?)?$/;

const snakeCaseDeep = transformKeysDeep((key) =>
  key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`),
);

/** Where to go on with the extras; nothing unless the address is one of Meta's. */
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

/** Whether a service of Meta's has sent the person, and waits for the answer. */
export const isAskedByMeta = () => returnAddress({}) !== undefined;

/** Whether the page is leaving for the service that sent the person here. */
export function redirectToMetaAfterSignIn({ body }: SignInResponse): boolean {
  const address = returnAddress(body.data.attributes?.extras ?? {});
  if (address) location.replace(address);
  return address !== undefined;
}
