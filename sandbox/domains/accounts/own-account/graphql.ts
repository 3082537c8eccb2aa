/*
 * The signed-in person's profile is visible if one location of their undeleted employee records
 * that provide services is online, and null if they have no such record.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    ProfessionalProfiles_professionalProfile: (_, _args, { tables, person }) => {
      const places = tables
        .employeesOfAccount(person.id)
        .filter((place) => place.providesServices && !place.deletedAt);
      if (places.length === 0) return null;
      const locationIds = places.flatMap((place) => place.locationIds);
      return { isVisibleOnMarketplace: locationIds.some((id) => tables.locations.get(id)?.isOnline) };
    },
  },
} satisfies Resolvers;
