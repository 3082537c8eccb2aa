import { settings } from '#src/core/startup/settings.ts';

/** The public sites where clients find businesses and book. */
export const MARKETPLACE_SUBDOMAIN = 'www';

interface SubdomainUrl {
  /** With its colon, as in `location.protocol`. */
  protocol: string;
  subdomain: string;
  host: string;
  pathname: string;
  query?: Record<string, string>;
}

const IP_ADDRESS = /^[\d.]+(:\d+)?$|^\[/;

export function buildSubdomainUrl({ protocol, subdomain, host, pathname, query }: SubdomainUrl): string {
  // An IP address has no subdomains.
  const fullHost = IP_ADDRESS.test(host) ? host : `${subdomain}.${host}`;
  const url = new URL(pathname, `${protocol}//${fullHost}`);
  for (const [name, value] of Object.entries(query ?? {})) url.searchParams.set(name, value);
  return url.href;
}

/** The final form of every public link: tells the marketplace which business shared it. */
export function finishPublicLink(link: string, providerId: string): string {
  const url = new URL(link);
  url.searchParams.set('pId', providerId);
  return url.href;
}

function marketplaceUrl(pathname: string, query?: Record<string, string>) {
  const { protocol, host } = new URL(settings.QUORVEL_SPA_URL ?? location.origin);
  return buildSubdomainUrl({ protocol, subdomain: MARKETPLACE_SUBDOMAIN, host, pathname, query });
}

export const getMarketplaceProfileUrl = (slug: string) => marketplaceUrl(`/a/${encodeURIComponent(slug)}`);

export const getMarketplaceProviderUrl = (providerId: string) =>
  marketplaceUrl(`/providers/${encodeURIComponent(providerId)}`);

interface PreviewableLocation {
  slug: string;
  previewToken?: string | null;
}

/** A preview of the profile, for a location that isn't published yet. */
export const getProfilePreviewUrl = ({ slug, previewToken }: PreviewableLocation, provider: { id: string }) =>
  finishPublicLink(
    marketplaceUrl(`/a/${encodeURIComponent(slug)}`, { preview: previewToken ?? '' }),
    provider.id,
  );

/** The business's online store. */
export const buildStorefrontUrl = (slug: string, providerId: string) =>
  finishPublicLink(
    `${settings.QUORVEL_SPA_URL ?? location.origin}/store/${encodeURIComponent(slug)}`,
    providerId,
  );
