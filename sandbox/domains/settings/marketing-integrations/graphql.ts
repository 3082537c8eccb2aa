/*
 * Lets a business connect its Meta page for bookings and decide who is asked for a Google rating.
 * Both are kept in the same integration settings, which queries read and mutations change. To
 * connect, the client hands in a code that stands for a stored grant, and the page name comes from
 * that grant, not from the client.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { changeIntegrations, integrationsOf } from '#sandbox/engines/messages/marketingIntegrations.ts';

interface SentBoost {
  isEnabled?: boolean | null;
  minRating?: number | null;
}

const pageOf = ({ metaPageName }: ReturnType<typeof integrationsOf>) => ({ pageName: metaPageName });

export default {
  Query: {
    Partners_metaBookings(_, _args, { tables, workspace, demand }) {
      demand('BUSINESS_SETTINGS');
      return pageOf(integrationsOf(tables, workspace.id));
    },

    Partners_googleRatingBoost(_, _args, { tables, workspace, demand }) {
      demand('BUSINESS_SETTINGS');
      return integrationsOf(tables, workspace.id).googleRatingBoost;
    },
  },

  Mutation: {
    Partners_connectMetaBookings(
      _,
      { input: { code, redirectUri } }: { input: { code: string; redirectUri: string } },
      { world, tables, workspace, demand },
    ) {
      demand('BUSINESS_SETTINGS');
      const grant = tables.metaGrants.get(code);
      // The code is used up before it is checked, so it can't be tried again even if this attempt
      // is refused.
      tables.metaGrants.remove(code);
      // An unknown code has no grant, so its address is undefined and matches no address sent. A
      // grant is already invalid at the very millisecond it expires.
      const isValid = grant?.redirectUri === redirectUri && grant.expiresAt > world.clock.milliseconds;
      if (!isValid || grant.businessId !== workspace.id)
        throw new Refusal(422, 'This authorization is no longer valid.');
      return pageOf(changeIntegrations(world, workspace.id, { metaPageName: grant.pageName }));
    },

    Partners_disconnectMetaBookings(_, _args, { world, workspace, demand }) {
      demand('BUSINESS_SETTINGS');
      return pageOf(changeIntegrations(world, workspace.id, { metaPageName: null }));
    },

    Partners_updateGoogleRatingBoost(
      _,
      { input }: { input: SentBoost },
      { world, tables, workspace, demand },
    ) {
      demand('BUSINESS_SETTINGS');
      const known = integrationsOf(tables, workspace.id).googleRatingBoost;
      // Null and a left-out value both keep the stored rating. A 0 is not replaced, so the check
      // below refuses it.
      const minRating = input.minRating ?? known.minRating;
      if (minRating < 1 || minRating > 5) throw new Refusal(422, 'Choose a rating from one to five stars.');
      const googleRatingBoost = { isEnabled: input.isEnabled ?? known.isEnabled, minRating };
      return changeIntegrations(world, workspace.id, { googleRatingBoost }).googleRatingBoost;
    },
  },
} satisfies Resolvers;
