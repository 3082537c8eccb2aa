/*
 * Translates a location between the stored record and what its own page sends and shows. On the
 * way out, gaps in the record become empty text, null or empty lists. On the way in, readLocation
 * passes groups of fields to the small readers above it, which either return stored values or
 * throw a refusal that names the field. It only collects the changes and saves nothing itself, so
 * a refusal halfway leaves the location as it was. An update passes the known location; without
 * one, the input counts as a new location.
 */
import { businessTypes, otherBusinessTypes } from './businessTypes.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { billingOfLocation } from './locationBilling.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { World } from '#sandbox/world/World.ts';
import { DAY, toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { writeTaxNumber } from '#src/localisation/places/businessNumbers.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import { isNumberRight } from '#src/settings/shared/isNumberRight.ts';
import {
  type LocationAddress,
  type LocationBillingDetails,
  MOST_BUSINESS_TYPES,
  NO_BILLING_DETAILS,
  type OpeningHoursRange,
} from '#src/settings/wire.ts';

/**
 * Missing text becomes empty and missing coordinates become null. The ?? keeps a coordinate of 0,
 * which is a real place on the equator or the prime meridian.
 */
const addressOf = (location: Location): LocationAddress => ({
  street: location.address,
  apartment: location.apartment ?? '',
  district: location.district ?? '',
  city: location.city,
  region1: location.region1 ?? '',
  region2: location.region2 ?? '',
  postalCode: location.postcode,
  directions: location.directions ?? '',
  latitude: location.latitude ?? null,
  longitude: location.longitude ?? null,
});

/** What only a location's own page needs of it. */
export const detailsOf = (world: World, location: Location) => ({
  email: location.email ?? null,
  addressDetails: addressOf(location),
  providesServicesAtLocation: !location.isMobileOnly,
  primaryBusinessType: location.businessTypeIds?.[0] ?? null,
  secondaryBusinessTypes: location.businessTypeIds?.slice(1) ?? [],
  customBusinessType: location.customBusinessTypeId ?? null,
  customBusinessTypeName: location.customBusinessTypeName ?? null,
  billingDetails: billingOfLocation(world, location),
  workingHours: location.openingHours.map(({ weekday, start, end }) => ({
    dayOfWeek: WEEK_DAYS[weekday],
    startTime: toSeconds(start),
    endTime: toSeconds(end),
  })),
});

/**
 * Mostly unknown, because these values come straight from a request and nothing has checked them
 * before readLocation does.
 */
export interface SentLocation {
  name: unknown;
  internalName: unknown;
  contactNumber: unknown;
  email: unknown;
  addressDetails: Partial<LocationAddress>;
  providesServicesAtLocation: unknown;
  partnerServiceTypes: unknown;
  customPredefinedOtherBusinessTypeId: unknown;
  customPredefinedOtherBusinessTypeName: unknown;
  billingDetails: Partial<LocationBillingDetails>;
  workingHours: readonly OpeningHoursRange[];
}

/**
 * Null and a left-out value both mean no coordinate.
 */
function readCoordinate(value: unknown, field: string, highest: number) {
  if (value === null || value === undefined) return undefined;
  // The comparison is negated as a whole so that NaN is refused too: it fails every comparison,
  // and a plain "greater than" would let it through. For a latitude, -90 and 90 pass and 90.5 is
  // refused.
  if (typeof value !== 'number' || !(Math.abs(value) <= highest)) throw refusedField(field);
  return value;
}

/**
 * Reads the address as a whole. A part that was not sent is read as empty text and a missing
 * coordinate as undefined, and both overwrite the earlier value once merged, so a sender has to
 * send the complete address even to change only the street.
 */
function readAddress(
  sent: Partial<LocationAddress>,
  countryCode: string,
  isNeeded: boolean,
): Partial<Location> {
  const text = (name: keyof LocationAddress, limit = 255) => readText(sent[name] ?? '', name, limit);
  const address = {
    address: text('street'),
    apartment: text('apartment'),
    district: text('district'),
    city: text('city'),
    region1: text('region1'),
    region2: text('region2'),
    postcode: writePostcode(text('postalCode', 20), countryCode),
    directions: text('directions', 1000),
    latitude: readCoordinate(sent.latitude, 'latitude', 90),
    longitude: readCoordinate(sent.longitude, 'longitude', 180),
  };
  // Checked after reading, so that the values judged are the ones that would be stored. City and
  // street may be blank only for a location that is mobile only.
  if (isNeeded && !address.city) throw refusedField('city', 'blank');
  if (isNeeded && !address.address) throw refusedField('street', 'blank');
  return address;
}

/**
 * The order is kept because it has a meaning: detailsOf shows the first id as the primary type and
 * the rest as secondary ones.
 */
function readTypes(sent: unknown) {
  const known = businessTypes().map(({ id }) => id);
  const ids = Array.isArray(sent) ? sent.map(String) : [];
  const isKnown = ids.every((id) => known.includes(id));
  // Refuses an empty list, an unknown id, too many ids and duplicates. A Set drops repeats, so two
  // equal ids give a size of 1 against a length of 2.
  if (!ids.length || !isKnown || ids.length > MOST_BUSINESS_TYPES || new Set(ids).size < ids.length)
    throw refusedField('partnerServiceTypes');
  return ids;
}

/**
 * Takes at most one range for a weekday. An empty list passes both checks and means that the
 * location has no opening hours.
 */
function readHours(sent: readonly OpeningHoursRange[]) {
  const days = sent.map(({ dayOfWeek }) => dayOfWeek);
  // A range must start before it ends within the same day, so hours past midnight are refused.
  // Ending exactly at DAY is allowed.
  const isWhole = sent.every(
    ({ dayOfWeek, startTime, endTime }) =>
      WEEK_DAYS.includes(dayOfWeek) && startTime >= 0 && startTime < endTime && endTime <= DAY,
  );
  if (!isWhole || new Set(days).size < days.length) throw refusedField('workingHours');
  return sent.map(({ dayOfWeek, startTime, endTime }) => ({
    weekday: WEEK_DAYS.indexOf(dayOfWeek),
    start: toTimeText(startTime),
    end: toTimeText(endTime),
  }));
}

/** A wrong number that was saved long ago doesn't prevent other changes. */
function readBilling(
  sent: Partial<LocationBillingDetails>,
  countryCode: string,
  earlier?: LocationBillingDetails,
): LocationBillingDetails {
  // Goes through the known fields instead of the sent ones, so unknown fields are dropped and
  // missing ones get their usual value. The type of the usual value decides how a field is read:
  // as text, or as a flag that only a real true switches on.
  const entries = Object.entries(NO_BILLING_DETAILS).map(([field, usual]) => {
    const value = sent[field as keyof LocationBillingDetails] ?? usual;
    return [field, typeof usual === 'string' ? readText(value, field, 255) : value === true];
  });
  const details = Object.fromEntries(entries) as LocationBillingDetails;
  // Only a number that differs from the saved one is checked. For a new location there is no
  // earlier one, so both are checked.
  const wrong = (['vatNumber', 'branchNumber'] as const).find(
    (field) => details[field] !== earlier?.[field] && !isNumberRight(field, details[field], countryCode),
  );
  // A wrong number is let through while the location is billed with the details of the business.
  if (wrong && !details.useProviderDetailsForBilling) throw refusedField(wrong);
  return {
    ...details,
    postalCode: writePostcode(details.postalCode, countryCode),
    vatNumber: writeTaxNumber(details.vatNumber, countryCode),
  };
}

/** What somebody changes of a location. What is left out stays. */
export function readLocation({ tables, workspace }: Visit, sent: Partial<SentLocation>, known?: Location) {
  const changes: Partial<Location> = {};
  // A new location must have a name, even if none was sent; an existing one is only checked when
  // the name is sent.
  if (sent.name !== undefined || !known) {
    changes.name = readText(sent.name ?? '', 'name', 100);
    if (!changes.name) throw refusedField('name', 'blank');
    // The location itself is left out, so saving its unchanged name isn't refused as taken. Names
    // of deleted locations are free again.
    const others = tables
      .locationsOf(workspace.id)
      .filter(({ id, deletedAt }) => id !== known?.id && !deletedAt);
    if (others.some(({ name }) => name.toLowerCase() === changes.name!.toLowerCase()))
      throw refusedField('name', 'taken');
  }
  // An empty internal name is stored as null.
  if (sent.internalName !== undefined)
    changes.internalName = readText(sent.internalName ?? '', 'internalName', 100) || null;
  if (sent.contactNumber !== undefined)
    changes.contactNumber = formatPhoneNumber(readText(sent.contactNumber ?? '', 'contactNumber', 30));
  if (sent.email !== undefined) changes.email = readText(sent.email ?? '', 'email', 255);

  // Has to come before the address, which needs the new value to know whether city and street are
  // required.
  if (sent.providesServicesAtLocation !== undefined) changes.isMobileOnly = !sent.providesServicesAtLocation;
  // What is sent now counts before what is saved, and a location with neither is taken to have an
  // address.
  if (sent.addressDetails)
    Object.assign(
      changes,
      readAddress(
        sent.addressDetails,
        workspace.countryCode,
        !(changes.isMobileOnly ?? known?.isMobileOnly ?? false),
      ),
    );

  // The types and the custom type are replaced together: sending types without a custom one
  // removes the earlier custom one.
  if (sent.partnerServiceTypes !== undefined) {
    const otherId = sent.customPredefinedOtherBusinessTypeId;
    if (otherId && !otherBusinessTypes().some(({ id }) => id === otherId))
      throw refusedField('customPredefinedOtherBusinessTypeId');
    changes.businessTypeIds = readTypes(sent.partnerServiceTypes);
    changes.customBusinessTypeId = otherId ? String(otherId) : undefined;
    changes.customBusinessTypeName =
      readText(
        sent.customPredefinedOtherBusinessTypeName ?? '',
        'customPredefinedOtherBusinessTypeName',
        100,
      ) || undefined;
  }
  if (sent.billingDetails)
    changes.billing = readBilling(sent.billingDetails, workspace.countryCode, known?.billing);
  if (sent.workingHours) {
    // Hours that somebody has sent are no longer the first ones, which openLocation marks when a
    // location is opened without any.
    changes.openingHours = readHours(sent.workingHours);
    changes.hasFirstHours = false;
  }
  return changes;
}
