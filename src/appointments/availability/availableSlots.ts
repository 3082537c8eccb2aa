/*
 * Asks which times are free for a set of booking items, and turns start times into options for a
 * list. toInput translates the question, with toOfferItem for each item, and
 * fetchAvailableSlotsForBookingItems sends it; useAvailableSlots does the same for a component.
 * useTimeSlotOptions asks nothing itself and marks which of the given starts are among the
 * available ones.
 */
import { useMemo } from 'react';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { hasStart } from '#src/appointments/booking-items/bookingItems.ts';
import { hasDeclinedResource, realResourceIds } from '#src/appointments/booking-items/itemResources.ts';
import { mainTimeOf } from '#src/appointments/booking-items/itemsFromMenu.ts';
import {
  type AvailableTimeSlotsInput,
  availableTimeSlotsStore,
} from '#src/appointments/shared/availableTimeSlotsStore.ts';
import { formatSecondsOfDay } from '#src/core/dates/secondsOfDay.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toTimeInputs } from './itemTimes.ts';

interface SlotQuestion extends Pick<AvailableTimeSlotsInput, 'startTimeWindows' | 'stepInSeconds'> {
  bookingItems: readonly BookingItem[];
  locationId: string;
  startDate: string;
  endDate: string;
  /** Leaves out the resources, so that any will do, except those that a person has just chosen. */
  stripResourceId?: boolean;
  appointmentId?: string;
}

function toOfferItem(item: BookingItem, previous: BookingItem | undefined, stripResourceId = false) {
  const { segments, addOnsInSeconds } = toTimeInputs(item);
  const resourceIds = realResourceIds(item);
  // True for every item unless stripResourceId is set. Then the resources stay only if they were
  // chosen and the item has no bookingId.
  const keepsResources = !stripResourceId || (item.areResourcesChosen && !item.bookingId);
  // While no team member is chosen, the length is left to the server, because it depends on the person.
  const takesTheirLength = !item.employeeId && mainTimeOf(item) === item.baseMainSegmentDurationInSeconds;
  // The item must have a servicePricingLevelId, as the assertion doesn't check it. An empty
  // resourceIds is sent when a resource was declined, which differs from undefined, where any will
  // do. Once an item has a start, startsWithPrevious follows from the times: 36000 after 36000
  // gives true, 39600 after 36000 gives false. Without a start, the item's own flag is used.
  return {
    servicePricingLevelId: item.servicePricingLevelId!,
    requestedEmployeeId: item.employeeId ?? undefined,
    forceMaxDuration: false,
    segments: takesTheirLength ? undefined : segments,
    addOnsInSeconds,
    resourceIds:
      hasDeclinedResource(item) || (keepsResources && resourceIds.length) ? resourceIds : undefined,
    startsWithPrevious: hasStart(item)
      ? item.startInSeconds === previous?.startInSeconds
      : item.startsWithPrevious,
  };
}

function toInput(question: SlotQuestion): AvailableTimeSlotsInput {
  const { bookingItems, locationId, startDate, endDate, startTimeWindows, stepInSeconds } = question;
  // Ids and positions count from 1 in the order of the items, and each item is compared with the
  // one before it, so the order of bookingItems matters. The first one has no previous item.
  const offerItems = bookingItems.map((item, index) => ({
    offerItemId: String(index + 1),
    position: index + 1,
    itemType: 'SERVICE_PRICING_LEVEL' as const,
    servicePricingLevel: toOfferItem(item, bookingItems[index - 1], question.stripResourceId),
  }));
  return {
    locationId,
    dateRange: { startDate, endDate },
    attendees: [{ attendeeId: '1', offerItems }],
    availabilityMode: 'UNRESTRICTED',
    startTimeWindows,
    stepInSeconds,
    excludeAppointmentId: question.appointmentId,
  };
}

/** Never uses a cached answer: somebody is about to promise one of these times to a client. */
export async function fetchAvailableSlotsForBookingItems(question: SlotQuestion) {
  const options = { withAttendees: true, skipCache: true };
  const { data, error } = await availableTimeSlotsStore.fetch(toInput(question), options);
  // Throws so that a failed request isn't taken for a day without free times; an empty list comes
  // back only if there was no error.
  if (error) throw error;
  return data?.availableTimeSlots.dailyAvailableTimeSlots ?? [];
}

/**
 * Derived from what the fetch returns, so both types follow the query's result.
 */
export type SlotDay = Awaited<ReturnType<typeof fetchAvailableSlotsForBookingItems>>[number];
export type Slot = SlotDay['possibleOffers'][number];

/** The free times for the newest question; an answer to an earlier one never shows. */
export function useAvailableSlots(question: SlotQuestion) {
  const read = () => fetchAvailableSlotsForBookingItems(question);
  // The hook's question and the request are both built from the same `question`, so they can't
  // differ.
  const { data: days, error, retry } = useNewestRead(toInput(question), read);
  return { days, error, retry };
}

export interface TimeSlotOption {
  textValue: string;
  isAvailable: boolean;
  /**
   * The start itself in seconds of the day, not the distance between two options.
   */
  secondsStep: number;
}

/**
 * The memo holds only while the caller passes the same arrays; new ones with equal contents are
 * worked through again.
 */
export const useTimeSlotOptions = (
  starts: readonly number[],
  available: readonly number[],
  is24Hours: boolean,
) =>
  useMemo((): TimeSlotOption[] => {
    // Starts of 32400 and 33300 with only 33300 available give two options, the first with
    // isAvailable false and the second with true. An available time that isn't among the starts
    // gets no option.
    const free = new Set(available);
    return starts.map((secondsStep) => ({
      textValue: formatSecondsOfDay({ slotInSeconds: secondsStep, timeFormat24H: is24Hours }),
      isAvailable: free.has(secondsStep),
      secondsStep,
    }));
  }, [starts, available, is24Hours]);
