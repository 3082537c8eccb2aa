/*
 * Writes a service together with what hangs on it: its variants, the employees who provide it,
 * commission items, form attachments and fees. The helpers each check or translate one part and
 * throw a `Refusal` when a value doesn't fit; three of them also serve the saving of bundles. The
 * save runs the checks first and then writes in a fixed order: the service, because variants need
 * its id, and the variants before the commissions, because those need the ids the variants were
 * given. The news of the change is published last, when the tables are complete.
 */
import { earnsCommission } from '#sandbox/domains/catalog/earnsCommission.ts';
import { levelsOf, menuOf } from '#sandbox/engines/menu/menuOnWire.ts';
import { readRanges } from '#sandbox/domains/catalog/resources/saveResource.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import { isAmount, undeleted } from '#sandbox/http/sentFields.ts';
import { changeItems } from '#sandbox/engines/wages/commissionCampaigns.ts';
import { requestFromBooked } from '#sandbox/engines/forms/requestForms.ts';
import { readPercentage, readPortion } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type {
  Bundle,
  Override,
  PricingLevel,
  ResourceNeed,
  Segment,
  Service,
} from '#sandbox/model/catalog.ts';
import type { Fees } from '#sandbox/model/protection.ts';
import { fold } from '#sandbox/world/List.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import type { FeeValue } from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { CommissionItem } from '#src/team/wire.ts';
import { type CommissionOverride, toCommissionItem } from './commissionsOfService.ts';
import { endPackagesWith } from './prepaidUse.ts';
import { appointmentsOf, isToCome } from '#sandbox/engines/calendar/toCome.ts';

interface SentVariant extends Pick<PricingLevel, 'id' | 'name' | 'price' | 'priceType'> {
  timeSegments: (Omit<Segment, 'type'> & { durationType: string })[];
  overrides: (Override & { employeeId?: string; locationId?: string })[];
}

type Copied =
  | 'name'
  | 'description'
  | 'aftercare'
  | 'gender'
  | 'sku'
  | 'employeeRequired'
  | 'addOnGroupIds'
  | 'onlineBookingEnabled'
  | 'upselling'
  | 'upsellMembershipIds'
  | 'voucherEnabled'
  | 'patchTestRequired'
  | 'commissionEnabled';

interface SentService extends Required<Pick<Service, Copied>> {
  id?: string;
  idempotencyKey?: string;
  serviceGroupId: string;
  pricingLevels: SentVariant[];
  locationIds: string[];
  employeeIds: string[];
  resourceRequirements: ResourceNeed[];
  timeRanges?: { dayOfWeek: number; startTime: string; endTime: string }[] | null;
  itemLocationTaxRates: { locationId: string; taxRateId?: string | null }[];
  fees?: Partial<Fees> | null;
  formAttachments: { id: string; detached: boolean; asksBooked?: boolean | null }[];
  commissions: { campaignId: string; overrides: CommissionOverride[] }[];
}

/**
 * Takes any value and refuses a falsy one, so an empty string or a count of 0 fails just as
 * `false` does.
 */
export function demandThat(isSo: unknown, message: string) {
  if (!isSo) throw new Refusal(422, message);
}

/**
 * The caller has to leave the entry's own record out of `others`, or saving it under an unchanged
 * name would be refused as a duplicate. The length is measured after trimming, and a name made of
 * spaces is refused because nothing is left of it.
 */
export function readUniqueName(sent: string, others: readonly { name: string }[]) {
  const name = sent.trim();
  demandThat(name && name.length <= 255, 'Enter a name of up to 255 characters.');
  if (others.some((other) => fold(other.name) === fold(name)))
    throw new Refusal(409, `“${name}” already exists.`, { code: 'name-not-unique' });
  return name;
}

/** An entry keeps its place while it stays in its category; in another it comes last. */
export function placeIn({ tables, workspace, own }: Visit, groupId: string, before?: Service | Bundle) {
  demandThat(!own(tables.serviceGroups, groupId).isDeleted, 'This category no longer exists.');
  if (before?.groupId === groupId) return { groupId, sortingId: before.sortingId };
  // Relies on the order of the menu: the last entry found in the category supplies the number to
  // continue from. After an entry with 7 comes 8, and an empty category starts at 1.
  const last = menuOf(tables, workspace.id).findLast((entry) => entry.groupId === groupId);
  return { groupId, sortingId: (last?.sortingId ?? 0) + 1 };
}

function readVariant(
  { tables, own }: Visit,
  { name, price, priceType, timeSegments, overrides }: SentVariant,
) {
  // An override without a price of its own adds nothing to the list, so only prices that were
  // really sent are checked.
  demandThat([price, ...overrides.flatMap((one) => one.price ?? [])].every(isAmount), 'Enter a valid price.');
  demandThat(
    timeSegments.filter((one) => one.isMainServicingTime).length === 1,
    'A variant needs exactly one main service time.',
  );
  demandThat(
    timeSegments.every((one) => one.durationInSeconds > 0),
    'Enter a duration for each part.',
  );
  // Keeps just what an override sets. A price without a type becomes `FIXED`, and a missing or
  // zero duration leaves no key at all.
  const differences = (one: Override): Override => ({
    ...(one.price && { price: one.price, priceType: one.priceType ?? 'FIXED' }),
    ...(one.durationInSeconds && { durationInSeconds: one.durationInSeconds }),
  });
  // A free variant is stored at 0.00 whatever price came with it. An override that names both an
  // employee and a location goes into both maps, and one that names neither is dropped; if two
  // name the same employee, the later one wins.
  return {
    name: name.trim(),
    price: priceType === 'FREE' ? '0.00' : price,
    priceType,
    segments: timeSegments.map(({ durationType, ...segment }) => ({
      ...segment,
      type: durationType.replace('_TIME', '') as Segment['type'],
    })),
    employeeOverrides: Object.fromEntries(
      overrides.flatMap((one) =>
        one.employeeId ? [[own(tables.employees, one.employeeId).id, differences(one)]] : [],
      ),
    ),
    locationOverrides: Object.fromEntries(
      overrides.flatMap((one) =>
        one.locationId ? [[own(tables.locations, one.locationId).id, differences(one)]] : [],
      ),
    ),
  };
}

/**
 * The looked-up entries aren't used. The calls are made so that an id from outside the workspace
 * stops the save before anything has been written.
 */
function checkLinks({ tables, own }: Visit, sent: SentService) {
  for (const id of sent.locationIds) own(tables.locations, id);
  for (const id of sent.employeeIds) own(tables.employees, id);
  for (const { id } of sent.formAttachments) own(tables.formDefinitions, id);
  for (const id of sent.addOnGroupIds) own(tables.addOnGroups, id);
  for (const id of sent.upsellMembershipIds) own(tables.membershipTemplates, id);
  for (const id of sent.upselling?.selectedServices ?? []) own(tables.services, id);
  // A location may be sent without a tax rate, and then there is nothing to look up.
  for (const { taxRateId } of sent.itemLocationTaxRates) if (taxRateId) own(tables.taxRates, taxRateId);
  for (const { resourceTypeId, resourceIds } of sent.resourceRequirements) {
    own(tables.resourceTypes, resourceTypeId);
    for (const id of resourceIds) own(tables.resources, id);
  }
  for (const { campaignId, overrides } of sent.commissions) {
    own(tables.commissionCampaigns, campaignId);
    // The limit of 100 applies to percentages only; a `FIXED` rate just has to be an amount, and
    // an override without a rate passes.
    demandThat(
      overrides.every(
        ({ rate }) => !rate || (isAmount(rate.value) && (rate.type === 'FIXED' || Number(rate.value) <= 100)),
      ),
      'Enter an amount, or a rate of up to 100%.',
    );
  }
}

/**
 * A bundle points at variants, not at services, so the search goes through the items. Deleted
 * bundles don't stand in the way, but archived ones do.
 */
function checkRemoved({ tables, workspace }: Visit, removed: readonly PricingLevel[]) {
  const bundle = tables
    .bundlesOf(workspace.id)
    .find(
      ({ isDeleted, items }) =>
        !isDeleted && items.some((item) => removed.some(({ id }) => id === item.pricingLevelId)),
    );
  if (bundle)
    throw new Refusal(409, `“${bundle.name}” includes this variant. Remove it from the bundle first.`, {
      code: 'variant-in-bundle',
      bundleName: bundle.name,
    });
}

function readFees(
  { workspace }: Visit,
  { depositFee, cancellationFee, noShowFeePercentage }: Partial<Fees>,
): Fees {
  // Values are read with the number of decimal places of the workspace's currency. A fee that
  // wasn't sent becomes null, so the result always has the three keys of `Fees`.
  const read = (fee?: FeeValue | null) =>
    fee ? { type: fee.type, value: readPortion(fee, placesOf(workspace.currencyCode)).value } : null;
  return {
    depositFee: read(depositFee),
    cancellationFee: read(cancellationFee),
    noShowFeePercentage: noShowFeePercentage ? readPercentage(noShowFeePercentage) : null,
  };
}

/** Appointments to come of people who no longer provide the service, or at locations that no longer have it. */
function bookedWithout(
  { world, tables }: Visit,
  { id, businessId, locationIds }: Service,
  { employeeIds, locationIds: offered }: Pick<SentService, 'employeeIds' | 'locationIds'>,
) {
  // The variants are those stored for the service at this moment, because bookings name a variant
  // and not the service.
  const levelIds = levelsOf(tables, id).map((level) => level.id);
  // A booking is left behind when its employee provides the service now but is missing from the
  // new list, or when its location has the service now but is no longer offered. Stored
  // `locationIds` of null mean every location, hence the fallback to `true`. The employees'
  // current `serviceIds` are read here, so this has to run before the save updates them.
  const isLeft = ({ employeeId, locationId }: Booking) =>
    (tables.employees.get(employeeId)?.serviceIds.includes(id) && !employeeIds.includes(employeeId!)) ||
    ((locationIds?.includes(locationId) ?? true) && !offered.includes(locationId));
  const toCome = isToCome(world, businessId);
  const bookings = tables.bookings.where(
    (booking) => levelIds.includes(booking.pricingLevelId) && isLeft(booking) && toCome(booking),
  );
  return dependent('KEPT_APPOINTMENTS', appointmentsOf(world, bookings).length);
}

/** Everything is checked before anything is written. */
export function saveService(visit: Visit, sent: SentService, isConfirmed?: boolean | null): Service {
  const {
    tables,
    workspace: { id: businessId },
    own,
    world,
  } = visit;
  // The parts named here need translating or live in other tables. What remains in `copied` goes
  // into the service as it was sent.
  const {
    id: sentId,
    idempotencyKey: _,
    serviceGroupId,
    pricingLevels,
    locationIds,
    employeeIds,
    resourceRequirements,
    timeRanges,
    itemLocationTaxRates,
    commissions,
    formAttachments,
    fees: sentFees,
    ...copied
  } = sent;
  // The extra rights are asked for only when the sent data really touches commissions or asks
  // booked clients to fill in a form.
  if (commissions.length) visit.demand('VIEW_COMPENSATION_SETTINGS');
  if (formAttachments.some(({ asksBooked }) => asksBooked)) visit.demand('MANAGE_CONSULTATION_FORMS');
  // Without the right to payments, sent fees are ignored rather than refused, and the stored ones
  // stay as they are.
  const fees = sentFees && visit.may('PAYMENTS') ? readFees(visit, sentFees) : undefined;
  const before = sentId ? undeleted(own(tables.services, sentId)) : undefined;
  const stored = before ? levelsOf(tables, before.id) : [];
  // Stored variants that the sent list no longer mentions: with A, B and C stored and A and C
  // sent, this is B. A new service has none.
  const removed = stored.filter(({ id }) => !pricingLevels.some((variant) => variant.id === id));
  // Without an upselling discount the 1 stands in, simply to pass the range check below; it isn't
  // stored. A sent 0 or 100 is refused, since both ends are excluded.
  const discount = Number(sent.upselling?.discountValue ?? 1);

  demandThat(sent.description.length <= 1000 && sent.aftercare.length <= 5000, 'This text is too long.');
  demandThat(discount > 0 && discount < 100, 'Enter a discount from 0 to 100%.');
  checkLinks(visit, sent);
  checkRemoved(visit, removed);
  // Read ahead of the writes because a bad price, duration or override still throws here.
  const variants = pricingLevels.map((variant) => readVariant(visit, variant));
  const rangesOn = (day: number) =>
    readRanges({ timeRanges: timeRanges!.filter(({ dayOfWeek }) => dayOfWeek === day) });
  // Deleted locations don't count against this. Covering all the others is stored as null further
  // down, so a service offered everywhere isn't tied to a list of ids.
  const isEverywhere = tables
    .locationsOf(businessId)
    .every(({ id, deletedAt }) => deletedAt || locationIds.includes(id));
  demandThat(
    pricingLevels.length && (isEverywhere || locationIds.length),
    'A service needs at least one variant and one location.',
  );
  // `copied` comes first so that the checked or completed values below it win. Resource needs for
  // locations without the service are dropped. If time ranges were sent, each day from 0 to 6 gets
  // an entry, also a day without ranges.
  const fields = {
    ...copied,
    commissionEnabled: earnsCommission(visit, sent.commissionEnabled, before?.commissionEnabled ?? true),
    ...placeIn(visit, serviceGroupId, before),
    name: readUniqueName(
      sent.name,
      tables.servicesOf(businessId).filter(({ id, isDeleted }) => id !== sentId && !isDeleted),
    ),
    upselling: sent.upselling ?? null,
    locationIds: isEverywhere ? null : locationIds,
    resourceNeeds: resourceRequirements.filter(({ locationId }) => locationIds.includes(locationId)),
    weeklySchedule: timeRanges
      ? Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, rangesOn(day)]))
      : undefined,
    taxRateIds: Object.fromEntries(
      itemLocationTaxRates.map(({ locationId, taxRateId }) => [locationId, taxRateId ?? null]),
    ),
  };

  // Stands between the checks and the first write to the service. The appointments are counted
  // while the employees and the stored service still show the old state; for a new service there
  // are none to count.
  endPackagesWith(
    visit,
    { type: 'SERVICES', ids: removed.map(({ id }) => `spl${id}`) },
    isConfirmed,
    before && bookedWithout(visit, before, sent),
  );
  const service = before
    ? tables.services.change(before.id, fields)
    : tables.services.add({ ...fields, id: tables.services.newId(businessId), businessId, archived: false });

  // Removed variants are marked and not taken out of the table, as bookings refer to them by id.
  for (const { id } of removed)
    tables.pricingLevels.change(id, { deletedAt: visit.world.clock.now().toString() });
  // Maps the id each variant was sent with to the id it is stored under. With A stored, sending A
  // and x gives A→A and x→a new id. An id that isn't among this service's stored variants is never
  // taken over, so a save can't overwrite a variant of another service.
  const levelIds = new Map(
    pricingLevels.map(({ id: key }, place) => {
      const id = stored.some((level) => level.id === key) ? key : tables.pricingLevels.newId(businessId);
      // `variants` was made from `pricingLevels` in the same order, so the place in one list fits
      // the other.
      const variant = variants[place]!;
      tables.pricingLevels.add({
        ...variant,
        name: variant.name || service.name,
        id,
        serviceId: service.id,
        deletedAt: null,
      });
      return [key, id];
    }),
  );

  // Goes through all the employees, since the sent list can both add and remove providers. Only
  // those whose state differs are changed.
  for (const { id, serviceIds } of tables.employeesOf(businessId)) {
    const provides = employeeIds.includes(id);
    if (provides !== serviceIds.includes(service.id))
      tables.employees.change(id, {
        serviceIds: provides ? [...serviceIds, service.id] : serviceIds.filter((one) => one !== service.id),
      });
  }
  const campaignIds = commissions.map(({ campaignId, overrides }) => {
    const added = overrides.flatMap((one) => {
      // Overrides name a variant by its sent id, which for a new one isn't the stored id. One that
      // matches no sent variant is skipped.
      const itemId = levelIds.get(one.servicePricingLevelId);
      return itemId ? toCommissionItem(itemId, one) : [];
    });
    // Keeps the items that have nothing to do with this service. `stored` still includes the
    // removed variants, so their commission items go as well, and the sent overrides replace the
    // rest. Campaigns that weren't sent stay untouched.
    const isOther = ({ group, itemId }: CommissionItem) =>
      group !== 'SERVICES' || !stored.some(({ id }) => id === itemId);
    return changeItems(tables, campaignId, todayAt(visit), (items) => [...items.filter(isOther), ...added]);
  });
  for (const { id, detached, asksBooked } of formAttachments) {
    const { servicesIds, detachedServiceIds, allServicesIncluded } = tables.formDefinitions.need(id);
    // Takes the service out before adding it again, so that saving twice doesn't list it twice.
    const withService = (ids: readonly string[], isIn: boolean) => [
      ...ids.filter((one) => one !== service.id),
      ...(isIn ? [service.id] : []),
    ];
    // Which list matters depends on the form. One for selected services names the attached ones in
    // `servicesIds`; one for all services names the exceptions in `detachedServiceIds`. Attaching
    // to a form for all services therefore adds the service to neither list and clears an earlier
    // exception.
    const form = tables.formDefinitions.change(id, {
      servicesIds: withService(servicesIds, !detached && !allServicesIncluded),
      detachedServiceIds: withService(detachedServiceIds, detached && allServicesIncluded),
    });
    if (asksBooked) requestFromBooked(visit, form);
  }
  // Fees share the id of their service, which ties the two records together.
  if (fees) tables.serviceFees.add({ ...fees, id: service.id, businessId });
  world.publish({ table: 'services', businessId, ids: [service.id] });
  if (campaignIds.length) world.publish({ table: 'commissionCampaigns', businessId, ids: campaignIds });
  return service;
}
