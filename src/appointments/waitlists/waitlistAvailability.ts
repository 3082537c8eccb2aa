/*
 * Asks which times are free for a waitlist entry and picks out the offer at one start time. The
 * entry's requested items become numbered offer items of a single attendee, the shared store
 * fetches the answer, and the offer is then looked up by its start time. Those numbers come back
 * as positions, by which callers match places to wishes.
 */
import {
  type AvailableTimeSlotsInput,
  availableTimeSlotsStore,
} from '#src/appointments/shared/availableTimeSlotsStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { type NormalizedWaitlistEntry, type RequestedOfferItem, requestedItemsOf } from './WaitlistEntry.ts';

type OfferItemInput = AvailableTimeSlotsInput['attendees'][number]['offerItems'][number];

/**
 * Two add-ons of 300 seconds each give 600; an empty list gives 0.
 */
const lengthOf = (addOns: readonly { quantity: number; serviceAddOn: { durationInSeconds: number } }[]) =>
  addOns.reduce((sum, { quantity, serviceAddOn }) => sum + quantity * serviceAddOn.durationInSeconds, 0);

// Without the add-ons' time, the next service would be placed on top of them.
function toOfferItemInput({ offerItem }: RequestedOfferItem, index: number): OfferItemInput | [] {
  // Numbered from 1 by the index in the full list, so a skipped item leaves a gap instead of
  // shifting the later ones.
  const place = { offerItemId: String(index + 1), position: index + 1 };
  if (offerItem.__typename === 'Waitlists_ServicePricingLevel') {
    const requestedEmployeeId = offerItem.requestedEmployee?.employeeId;
    const addOnsInSeconds = lengthOf(offerItem.serviceAddOns);
    const servicePricingLevel = {
      ...(requestedEmployeeId && { requestedEmployeeId }),
      ...(addOnsInSeconds > 0 && { addOnsInSeconds }),
      servicePricingLevelId: offerItem.id,
      forceMaxDuration: false,
    };
    return { ...place, itemType: 'SERVICE_PRICING_LEVEL', servicePricingLevel };
  }
  // flatMap drops the empty array, so an item of another kind isn't asked for.
  if (offerItem.__typename !== 'Waitlists_Package') return [];
  // null holds the place of a service without a requested employee, which keeps the list in step
  // with the bundle's services: [null, '7'] asks for 7 on the second one only.
  const employeeIds = offerItem.requestedEmployees.map((requested) => requested?.employeeId ?? null);
  const lengths = offerItem.packageItemServiceAddOns.map(lengthOf);
  return {
    ...place,
    itemType: 'PACKAGE',
    package: {
      ...(employeeIds.some(Boolean) && { requestedPerServiceEmployeeIds: employeeIds }),
      ...(lengths.some(Boolean) && { addOnsInSecondsPerService: lengths }),
      packageId: offerItem.id,
      forceMaxDuration: false,
    },
  };
}

export const buildWaitlistAvailabilityInput = (
  entry: Pick<NormalizedWaitlistEntry, 'locationId' | 'attendees'>,
  startDate: string,
  endDate: string,
): AvailableTimeSlotsInput => ({
  locationId: entry.locationId,
  dateRange: { startDate, endDate },
  attendees: [{ attendeeId: '1', offerItems: requestedItemsOf(entry).flatMap(toOfferItemInput) }],
});

/**
 * Rejects when the answer has no time slots, after showing a toast, so callers needn't show
 * another.
 */
export async function fetchWaitlistAvailableTimeSlots(input: AvailableTimeSlotsInput, skipCache = false) {
  const { data, error } = await availableTimeSlotsStore.fetch(input, { withAttendees: true, skipCache });
  if (data?.availableTimeSlots) return data;
  const text = __('Failed to fetch available time slots');
  toastService.addErrorToast(text);
  console.error(error);
  throw new Error(error?.message ?? text);
}

type Availability = Awaited<ReturnType<typeof fetchWaitlistAvailableTimeSlots>>;

/**
 * Reads only the first day and the first attendee, so the request should cover a single date. The
 * start time must match as text.
 */
export const findOfferItemsAtStartTime = (answer: Availability | null | undefined, startTime: string) =>
  answer?.availableTimeSlots.dailyAvailableTimeSlots?.[0]?.possibleOffers.find(
    (offer) => offer.startTime === startTime,
  )?.attendees?.[0]?.offerItems ?? null;

/** The free team members and resources for each of an entry's services at a start time; null if unknown. */
export async function findOfferedItems(entry: NormalizedWaitlistEntry, date: string, startTime: string) {
  const input = buildWaitlistAvailabilityInput(entry, date, date);
  const look = (skipCache: boolean) =>
    fetchWaitlistAvailableTimeSlots(input, skipCache).then((answer) =>
      findOfferItemsAtStartTime(answer, startTime),
    );
  try {
    // The answer in the cache may be older than a change that freed the time.
    return (await look(false)) ?? (await look(true));
  } catch {
    // The person has been told. The failed answer is removed from the cache, so that they can try again.
    availableTimeSlotsStore.clearCache();
    // Callers get the same null as when neither lookup has an offer at this time.
    return null;
  }
}
