import { getSafeRedirectPath } from './appUrl.ts';
import type { NavigationOptions } from './navigation.ts';

/** The hosts of this application and of the platform's public pages. */
const partnersAppHost = 'partners.quorvel.com';
const platformRootDomain = 'quorvel.com';

type DeepLink = { kind: 'internal'; path: string } | { kind: 'external'; url: string } | { kind: 'invalid' };

const INVALID: DeepLink = { kind: 'invalid' };

/** Says what a link from outside may do: open a page of ours, a public page of the platform, or nothing. */
export function classifyDeepLink(link: unknown): DeepLink {
  if (typeof link !== 'string' || !link) return INVALID;
  if (link.startsWith('/')) return getSafeRedirectPath(link, '') ? { kind: 'internal', path: link } : INVALID;

  const url = URL.canParse(link) ? new URL(link) : undefined;
  if (!url || !/^https?:$/.test(url.protocol)) return INVALID;
  if (url.origin === window.location.origin || url.hostname === partnersAppHost) {
    const path = getSafeRedirectPath(url.pathname + url.search, '');
    return path ? { kind: 'internal', path } : INVALID;
  }
  const isOfPlatform = `.${url.hostname}`.endsWith(`.${platformRootDomain}`);
  return isOfPlatform ? { kind: 'external', url: url.href } : INVALID;
}

interface DeepLinkHandlers {
  navigateTo: (path: string, options: NavigationOptions) => void;
  openExternalUrl: (url: string) => Promise<unknown>;
  logError: (message: string, data: Record<string, unknown>) => void;
}

/** Follows the link of a notification that the person tapped. */
export function openPushDeepLink(
  deepLink: unknown,
  userState: Record<string, unknown>,
  { navigateTo, openExternalUrl, logError }: DeepLinkHandlers,
): DeepLink['kind'] {
  const link = classifyDeepLink(deepLink);
  if (link.kind === 'internal') navigateTo(link.path, { userState, keepQueryParams: true });
  // The operating system reports what it can't open.
  else if (link.kind === 'external') openExternalUrl(link.url).catch(() => undefined);
  else logError('push-notification deepLink invalid', { deepLink, ...userState });
  return link.kind;
}
