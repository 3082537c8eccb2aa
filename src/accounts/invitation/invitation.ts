/*
 * Holds the invitation's paths and the shape of its details, and derives from them what the pages
 * show. The heading picks the location and the name that stand for the business, and the overlay
 * builds on that same choice, so both show one name.
 */
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import type { OverlayWorkspace } from '#src/accounts/auth-layout/WorkspaceOverlay.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { getMarketplaceProfileUrl } from '#src/core/paths/publicLinks.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';

export const INVITATION_PATHS = {
  BASE: USER_PATHS.ACCEPT_INVITATION,
  DETAILS: `${USER_PATHS.ACCEPT_INVITATION}/details`,
  PASSWORD: `${USER_PATHS.ACCEPT_INVITATION}/password`,
  /** For people who already have an account. */
  JOIN: `${USER_PATHS.ACCEPT_INVITATION}/join`,
} as const;

interface InvitingLocation {
  name?: string | null;
  isPublished?: boolean;
  slug?: string | null;
  businessTypeName?: string | null;
  imageBigUrl?: string | null;
}

interface InvitingBusiness {
  providerName: string;
  /** The first location represents the business in the invitation. */
  locations: InvitingLocation[];
  socialLinks?: Partial<Record<'facebookPage' | 'instagramPage' | 'twitterPage', string | null>> | null;
  website?: string | null;
}

export interface LocationInfo extends InvitingBusiness {
  countryCode: string;
  invitee: { email: string; firstName: string; lastName: string; mobileNumber: string; hasAccount: boolean };
}

/**
 * Read from the address at each call, so navigation within the invitation has to keep the query.
 */
export const getInvitationToken = () => readQueryParameter('token') ?? undefined;

/**
 * An empty name falls back too, hence || and not ??: a location named '' at 'Fern & Fold' gives
 * 'Join Fern & Fold'. With no locations, location is undefined.
 */
export function invitationHeading({ locations: [location], providerName }: InvitingBusiness) {
  const inviteeName = location?.name || providerName;
  return { location, inviteeName, title: __('Join %{inviteeName}', { inviteeName }) };
}

/**
 * Whatever isHttpUrl turns down becomes undefined, so neither 'javascript:alert(1)' nor a bare
 * 'fern.example' ends up as a link.
 */
const onTheWeb = (url: string | null | undefined) => (url && isHttpUrl(url) ? url : undefined);

/**
 * Optional parts come out as undefined, not as empty strings. The marketplace link needs a
 * location that is published and also has a slug.
 */
export function workspaceOverlayOf(business: InvitingBusiness): OverlayWorkspace {
  const { location, inviteeName } = invitationHeading(business);
  const { socialLinks, website } = business;
  return {
    name: inviteeName,
    businessType: location?.businessTypeName || __('Salon'),
    imageUrl: onTheWeb(location?.imageBigUrl),
    marketplaceUrl:
      location?.isPublished && location.slug ? getMarketplaceProfileUrl(location.slug) : undefined,
    facebookUrl: onTheWeb(socialLinks?.facebookPage),
    instagramUrl: onTheWeb(socialLinks?.instagramPage),
    twitterUrl: onTheWeb(socialLinks?.twitterPage),
    websiteUrl: onTheWeb(website),
  };
}
