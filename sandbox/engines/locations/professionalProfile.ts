/*
 * Puts together a person's public profile from what they entered and from their work in the
 * salons. Stored profile fields come from profileOf, which gives empty ones until something is
 * saved. Reviews, places, verification and visibility are worked out anew from the tables at each
 * call of describeProfile, so nothing derived has to be kept in step. The profile belongs to the
 * account, while bookings and locations hang on employee records, of which one account can have
 * several.
 */
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { ProfessionalProfile, ProfileImage } from '#sandbox/model/professionalProfiles.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { interestCategories, languagesFor, MOST_INTERESTS, socialAddress } from './profileChoices.ts';

/**
 * Only the current places. reviewsOf deliberately reads the employee records without this filter,
 * since reviews outlast a job.
 */
export const placesOf = (tables: Tables, accountId: string) =>
  tables.employeesOfAccount(accountId).filter((place) => !place.deletedAt);

/** Everybody has a profile; it is only stored with the first change. */
export const profileOf = (tables: Tables, id: string): ProfessionalProfile =>
  tables.professionalProfiles.get(id) ?? {
    id,
    headline: '',
    about: '',
    interestIds: [],
    languageCodes: [],
    socialNetworks: [],
    avatarId: null,
    instagram: null,
    completedWizards: [],
  };

/**
 * The highest number comes first. toSorted makes a new list, so the one from the table keeps its
 * order.
 */
export const imagesOf = (tables: Tables, accountId: string) =>
  tables.profileImagesOf(accountId).toSorted((a, b) => b.number - a.number);

/** Another crop is another address, so that no browser shows the one before. */
export const croppedAddress = (visit: Visit, { id, crop }: ProfileImage) =>
  crop ? visit.addressOf(`/profile-images/${id}?v=${Object.values(crop).join('-')}`) : fileAddress(visit, id);

/** The reviews of the visits that the person has served, newest first. They stay when the person leaves a business. */
export function reviewsOf(tables: Tables, accountId: string) {
  // The employee ids of one account across businesses, including places the person has left.
  const theirs = new Set(tables.employeesOfAccount(accountId).map(({ id }) => id));
  return tables.reviews
    .all()
    .flatMap((review) => {
      // One matching booking is enough, so a visit in which the person served several bookings
      // still counts as one review. The service named is that of the first match.
      const booking = tables.bookingsOf(review.appointmentId).find((one) => theirs.has(one.employeeId ?? ''));
      // An empty list makes flatMap drop reviews of visits that others served.
      if (!booking) return [];
      const { id, businessId, rating, text, createdAt } = review;
      const service = tables.services.get(tables.pricingLevels.get(booking.pricingLevelId)?.serviceId);
      return {
        id,
        rating,
        text,
        createdAt,
        workspaceId: businessId,
        workspaceName: tables.businesses.need(businessId).name,
        serviceName: service?.name ?? null,
        customerFirstName: tables.clients.get(review.clientId)?.firstName ?? '',
      };
    })
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
}

/** The profile as the person and their clients see it. */
export function describeProfile(visit: Visit, account: Account, locale = account.localeCode) {
  const { tables } = visit;
  const profile = profileOf(tables, account.id);
  const places = placesOf(tables, account.id);
  // Ids without a stored location fall away. It is used twice with different places: the locality
  // may come from any current place, but marketplace visibility only from places where the person
  // provides services.
  const locationsOf = (some: typeof places) =>
    some.flatMap(({ locationIds }) => locationIds).flatMap((id) => tables.locations.get(id) ?? []);
  // Ratings of 5 and 4 give 4.5. Without reviews the rating is null, and the check for that is
  // needed because reduce without a starting value throws on an empty list.
  const ratings = reviewsOf(tables, account.id).map(({ rating }) => rating);
  // Also the source of the slug, which keeps only runs of the letters a to z; a name without any
  // leaves just the account id.
  const displayName = fullNameOf(account);
  return {
    ...profile,
    displayName,
    // The id at its end finds the profile, so an old link outlives a change of name.
    slug: [...(fold(displayName).match(/[a-z]+/g) ?? []), account.id].join('-'),
    rating: ratings.length ? ratings.reduce((sum, rating) => sum + rating) / ratings.length : null,
    reviewCount: ratings.length,
    verified: [account.emailVerificationStatus, account.mobileVerificationStatus].every(
      (status = 'CONFIRMED') => status === 'CONFIRMED',
    ),
    locality: locationsOf(places).find(({ city }) => city)?.city ?? null,
    languages: languagesFor(locale, profile.languageCodes),
    interests: interestCategories(wordsIn(locale))
      .flatMap(({ interests }) => interests)
      .filter(({ id }) => profile.interestIds.includes(id)),
    interestsMaxCount: MOST_INTERESTS,
    socialNetworks: profile.socialNetworks.map((one) => ({
      ...one,
      url: socialAddress(one.type, one.handle),
    })),
    avatar: profile.avatarId ? { url: fileAddress(visit, profile.avatarId) } : null,
    memberSince:
      account.signedUpAt?.slice(0, 10) ??
      places.flatMap(({ employmentStartDate }) => employmentStartDate ?? []).toSorted()[0],
    isVisibleOnMarketplace: locationsOf(places.filter(({ providesServices }) => providesServices)).some(
      ({ isOnline, deletedAt }) => isOnline && !deletedAt,
    ),
    instagramId: profile.instagram?.id,
  };
}
