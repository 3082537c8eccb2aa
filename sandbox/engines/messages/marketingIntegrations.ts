/*
 * Keeps a business's marketing settings and turns them into what the public sees: lines on its
 * page, and a mail that asks happy clients for a Google review. The readers go through the same
 * lookup with defaults, so a business that has never saved anything behaves like one with
 * everything off.
 */
import type { Client } from '#sandbox/model/clients.ts';
import type { Review } from '#sandbox/model/reviews.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { DEFAULT_MIN_RATING, type TrackingProvider } from '#src/settings/marketing-integrations/wire.ts';
import type { MarketingIntegrations } from '#sandbox/model/marketingIntegrations.ts';
import { addressLine } from './addressLine.ts';

/** Everything is off until somebody turns it on. */
export const integrationsOf = (tables: Tables, businessId: string): MarketingIntegrations =>
  tables.marketingIntegrations.get(businessId) ?? {
    id: businessId,
    optedOutFromGoogle: true,
    metaPageName: null,
    googleRatingBoost: { isEnabled: false, minRating: DEFAULT_MIN_RATING },
  };

export function changeIntegrations(
  world: World,
  businessId: string,
  changes: Partial<MarketingIntegrations>,
) {
  const { tables } = world;
  // The merge is shallow: a change to googleRatingBoost has to bring both isEnabled and minRating.
  // The first change also writes down the defaults for the rest.
  const changed = tables.marketingIntegrations.add({ ...integrationsOf(tables, businessId), ...changes });
  return changed;
}

/**
 * The Record type makes the compiler ask for a phrase as soon as a provider is added.
 */
const COUNTED_BY: Record<TrackingProvider, string> = {
  google: 'Google Analytics',
  facebook: 'the Meta pixel',
};

/** The integrations that appear on a business's public page. */
export function publicLinesOf(tables: Tables, businessId: string) {
  const { optedOutFromGoogle, metaPageName } = integrationsOf(tables, businessId);
  // Tracking codes have no switch here: each one with an ID gets its own line, whatever the other
  // settings say.
  return [
    ...(optedOutFromGoogle ? [] : ['You can also book on Google']),
    ...(metaPageName ? [`You can also book on Facebook and Instagram: ${metaPageName}`] : []),
    ...tables
      .trackingCodesOf(businessId)
      .flatMap(({ trackingProvider, trackingId }) =>
        trackingId
          ? [`This page uses ${COUNTED_BY[trackingProvider]} (${trackingId}) to count page views`]
          : [],
      ),
  ];
}

/** Clients who were happy are also asked to tell others. */
export function askForGoogleReview(
  world: World,
  { businessId, appointmentId, rating }: Review,
  client: Client,
) {
  const { tables } = world;
  const { isEnabled, minRating } = integrationsOf(tables, businessId).googleRatingBoost;
  const { email, firstName, notifications } = client;
  // A rating equal to the minimum is enough: with a minimum of 4, a 4 is asked and a 3 is not.
  if (!isEnabled || rating < minRating || !email || !notifications.email) return;
  const { name } = tables.businesses.need(businessId);
  // The review only knows its appointment, so the location comes from there. If either is gone,
  // the search uses the name alone.
  const place = tables.locations.get(tables.appointments.get(appointmentId)?.locationId);
  // Google finds a salon by its name and address.
  const link = new URL('https://www.google.com/maps/search/?api=1');
  // The business's name replaces the location's own at the head of the address line.
  link.searchParams.set('query', place ? addressLine(tables, { ...place, name }) : name);
  world.send(client, ({ say }) => ({
    kind: 'email',
    to: email,
    subject: say('Would you review us on Google, too?'),
    text: `${say(
      'Thank you for your review, $1. A few words on Google would help others find $2.',
      firstName,
      name,
    )} ${link.href}`,
  }));
}
