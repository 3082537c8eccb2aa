/*
 * Reads and saves the cookie choice of the person who asks, one record for each, under their own
 * id.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { CookieConsent } from '#sandbox/model/devices.ts';

export default {
  Query: {
    CookieConsent_cookiePolicyConsent: (_, _args, { tables, person }) => tables.cookieConsents.get(person.id),
  },
  Mutation: {
    CookieConsent_persistCookiePolicyConsent(
      _,
      { input }: { input: Partial<CookieConsent> },
      { tables: { cookieConsents }, person: { id } },
    ) {
      // The order matters: a choice that isn't sent becomes null, even if it was saved before, and
      // the id comes last so that the input can't replace it.
      const choice = { necessary: null, advertising: null, analytics: null, ...input, id };
      const isKnown = cookieConsents.get(id) !== undefined;
      return {
        cookiePolicyConsent: isKnown ? cookieConsents.change(id, choice) : cookieConsents.add(choice),
      };
    },
  },
} satisfies Resolvers;
