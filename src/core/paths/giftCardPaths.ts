/*
 * Holds the addresses around gift cards; the routes of the drawer and the links to it share one
 * pattern, so a change of it reaches both.
 */
import { drawerUrl } from '#src/core/routing/drawerPath.ts';

const DRAWER = '/gift-card/:giftCardId';

export const GIFT_CARD_PATHS = {
  LIST: '/setup/sales/gift-cards',
  /** Goes behind the address of another page. */
  LINK_GENERATOR_SUMMARY: 'marketing/buttons-and-links/link-generator/gift-cards/summary',
  DRAWER_ROOT: '/gift-card',
  DRAWER,
  DRAWER_DETAILS: `${DRAWER}/details`,
  DRAWER_ACTIVITY: `${DRAWER}/activity`,
} as const;

export const giftCardDrawerUrl = (giftCardId: string) => drawerUrl(DRAWER, { giftCardId });
