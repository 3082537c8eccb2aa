/*
 * Builds the public links that the wizard hands out, each as a pair of a plain address and one for
 * the QR code. The provider is read from the store at the moment of the call, so a link is a
 * snapshot and doesn't follow later changes. Callers go through bookingLinks, which has one
 * builder for each link type.
 */
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { buildSubdomainUrl, finishPublicLink, MARKETPLACE_SUBDOMAIN } from '#src/core/paths/publicLinks.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** What a link narrows its target to, by the names that it has in the link. */
export const LINK_GENERATOR_KEYS = {
  LOCATION: 'location',
  SERVICES: 'services',
  VOUCHERS: 'vouchers',
  GIFT_CARDS: 'giftCards',
  PAIDPLANS: 'paidPlans',
  PACKAGES: 'packages',
  STAFF: 'staff',
} as const;
type LinkKey = (typeof LINK_GENERATOR_KEYS)[keyof typeof LINK_GENERATOR_KEYS];

/** An empty choice means everything, and is left out of the link. */
export type LinkChoices = Partial<Record<LinkKey, string | number | null>>;

export interface BookingLink {
  default: string;
  /** Tells the public site that somebody has scanned it. */
  qrCodeLink: string;
}

interface LinkOptions extends LinkChoices {
  type?: LinkGeneratorType;
  withQrCode?: boolean;
}

export function buildBookingLink({ type = TYPE.MENU, withQrCode = false, ...choices }: LinkOptions) {
  // Without a configured address the page's own origin is used. Only protocol and host are taken
  // from it, so a path in the setting has no effect.
  const { protocol, host } = new URL(settings.QUORVEL_SPA_URL ?? location.origin);
  const { slug = '', id = '' } = providerSelectors.getProvider(store.getState()) ?? {};
  // Empty values are dropped here, including the false of withQrCode, so the qrcode param appears
  // only as "true". For example, location "5" with staff null and no QR code leaves just
  // location=5.
  const query = Object.entries({ ...choices, qrcode: withQrCode }).flatMap(([name, value]) =>
    value ? [[name, String(value)]] : [],
  );
  // Encoding the slug keeps a slash or question mark in it from changing the shape of the path.
  const link = buildSubdomainUrl({
    protocol,
    host,
    subdomain: MARKETPLACE_SUBDOMAIN,
    pathname: `/book-now/${encodeURIComponent(slug)}/${type}`,
    query: Object.fromEntries(query),
  });
  return finishPublicLink(link, id);
}

/**
 * Fixes the type first and takes the choices later. Called without choices, it gives a link to
 * everything of that type.
 */
const linkTo =
  (type: LinkGeneratorType) =>
  (choices: LinkChoices = {}): BookingLink => ({
    default: buildBookingLink({ ...choices, type }),
    qrCodeLink: buildBookingLink({ ...choices, type, withQrCode: true }),
  });

export const bookingLinks = {
  [TYPE.MENU]: linkTo(TYPE.MENU),
  [TYPE.PAIDPLANS]: linkTo(TYPE.PAIDPLANS),
  [TYPE.PACKAGES]: linkTo(TYPE.PACKAGES),
  [TYPE.VOUCHERS]: linkTo(TYPE.VOUCHERS),
  [TYPE.GIFT_CARDS]: linkTo(TYPE.GIFT_CARDS),
  [TYPE.SERVICES]: linkTo(TYPE.SERVICES),
};
