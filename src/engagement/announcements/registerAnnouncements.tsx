/*
 * Ties announcement names to their views and eligibility checks in the shared registry, as a side
 * effect of being imported. Views with a layout of their own are registered as lazy components;
 * the short ones go through one helper that wraps a common view with their texts and target. A
 * check comes in two steps: a factory that is called first, and the function it returns, which
 * gives the answer.
 */
import { use } from 'react';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import {
  type AnnouncementDefinition,
  type AnnouncementProps,
  announcementRegistry,
  eligibleByFlag,
} from '#src/core/notices/announcementRegistry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ADD_ON_ID } from '#src/core/wire.ts';
import { __ } from '#src/engagement/texts.ts';
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { useConnectAnnouncementEligibility } from './useConnectAnnouncementEligibility.ts';

// Loaded with the host that shows the announcements, so nobody waits for it.
const ShortAnnouncement = loadableWithRetry(() => import('./ShortAnnouncement.tsx'));

/**
 * Gives an entry for each key asked for, true only if the context holds exactly true under the
 * lowercase name. A key VIEW_X is looked up as view_x and comes back as VIEW_X: false when it is
 * missing. Keeping refused keys in the result lets the caller test it with "every". It reads a
 * context, so it may run only during a render.
 */
function useFilteredPermissions(keys: readonly string[]) {
  const held: Readonly<Record<string, unknown>> = use(PermissionsContext);
  return Object.fromEntries(keys.map((key) => [key, held[key.toLowerCase()] === true]));
}

/** Returns the hook that the host then calls on every render. */
const createConnectCheck = useConnectAnnouncementEligibility;

export const registerConnectAnnouncement = () =>
  announcementRegistry.register(
    'connect_feature_announcement',
    loadableWithRetry(() => import('./ConnectAnnouncement.tsx')),
    {
      modalUrl: '/connect-announcement',
      // Calling the factory runs no hook yet. Permissions and query are read when the returned
      // function is called, which has to happen while rendering.
      createEligibilityCheck: () => createConnectCheck({ useFilteredPermissions }),
    },
  );

interface Short extends Partial<Pick<AnnouncementDefinition, 'modalUrl' | 'createEligibilityCheck'>> {
  path: string;
  /**
   * A function, so that the translation is looked up at each render. A plain string would be fixed
   * once, when this module loads.
   */
  title: () => string;
  description: () => string;
}

/** Offered only once an area has registered the page that it is about. */
function registerShort(featureName: string, { path, title, description, ...declared }: Short) {
  // Made once per registration and outside any render, which keeps its identity stable. A
  // component created anew during rendering would be remounted each time.
  const View = (announcement: AnnouncementProps) => (
    <ShortAnnouncement {...announcement} title={title()} description={description()} path={path} />
  );
  // The declared options come last so that a caller's own check replaces the default one. Leave an
  // option out rather than passing undefined, which would overwrite the default as well.
  announcementRegistry.register(featureName, View, {
    // The outer function is the factory. The inner one asks the registry again at each call, so a
    // page registered after this line still counts.
    createEligibilityCheck: () => () => moduleRegistry.hasPage(path),
    ...declared,
  });
}

/**
 * The only short announcement that declares its own address; the others leave modalUrl out.
 */
export const registerMarketplaceListingAnnouncement = () =>
  registerShort('marketplace_listing_announcement', {
    path: ONLINE_BOOKING_PATHS.ROOT,
    modalUrl: '/marketplace-listing-announcement',
    title: () => __('Get found by new clients'),
    description: () => __('List your salon where new clients are searching. You decide what they see.'),
  });

export const registerLoyaltyAddOnAnnouncement = () =>
  registerShort('loyalty_add_on', {
    path: LOYALTY_PATHS.ROOT,
    title: () => __('Reward clients who come back'),
    description: () => __('Clients earn points for visits and purchases, and turn them into rewards.'),
  });

export const registerMerchantAccountsAnnouncement = () =>
  registerShort('merchant_accounts', {
    path: TEAM_PATHS.ROOT,
    title: () => __('Self-employed team members are paid directly'),
    description: () => __('Each team member has their own account, and you only agree on the fees once.'),
  });

/**
 * Brings its own check, so the flag alone decides and the page test in the helper is not used.
 */
export const registerAiConciergeAnnouncement = () =>
  registerShort('ai_concierge_announcement', {
    path: ADD_ONS_PATHS.addOn(ADD_ON_ID.AI_RECEPTIONIST),
    // All add-ons share a page, which is always there.
    createEligibilityCheck: () => eligibleByFlag({ flagName: 'NOLVARA_AI_RECEPTIONIST' }),
    title: () => __('Get calls and messages answered while you work'),
    description: () =>
      __('DI Vezavoriz replies to clients and books their appointments. You can take over at any time.'),
  });

// These calls run when the module is first evaluated. Importing it again elsewhere does not repeat
// them. A new announcement needs its call here as well as its function above.
registerConnectAnnouncement();
registerMarketplaceListingAnnouncement();
registerLoyaltyAddOnAnnouncement();
registerMerchantAccountsAnnouncement();
registerAiConciergeAnnouncement();
// The registrations from here on declare neither address nor check. While the eligibility record
// has no entry for such a name, chooseAnnouncement falls back to the default definition. The two
// profile versions are separate names with separate views, so the list of names decides which one
// is offered.
announcementRegistry.register(
  'professional_profile_announcement_v2',
  loadableWithRetry(() => import('./ProfessionalProfileAnnouncementModal.tsx')),
);
announcementRegistry.register(
  'professional_profile_announcement_v3',
  loadableWithRetry(() => import('./ProfileAnnouncementModal.tsx')),
);
announcementRegistry.register(
  'award_confirm_delivery',
  loadableWithRetry(() => import('#src/engagement/awards/ConfirmDeliveryAnnouncement.tsx')),
);
announcementRegistry.register(
  'award_stickers',
  loadableWithRetry(() => import('#src/engagement/awards/StickersAnnouncement.tsx')),
);
