// What a service costs whoever books it now, worked out apart from the salon.
import { cents, momentOf, pounds, timeOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Deal } from '#sandbox/model/deals.ts';

const HOUR = 3_600_000;

export const less = (
  price: number,
  { discountType, discountValue }: { discountType: string; discountValue: string },
) =>
  Math.max(
    0,
    discountType === 'fixed'
      ? price - cents(discountValue)
      : Math.round(price * (1 - Number(discountValue) / 100)),
  );

export function menuPricesOf({ tables, world, today, nameOf }: Salon) {
  const isIn = ({ all, ids }: { all: boolean; ids: readonly string[] }, id: string | null) =>
    all || ids.includes(id ?? '');
  const weekdayOf = (date: string) => Temporal.PlainDate.from(date).dayOfWeek % 7;

  /** By how many percent a busy or quiet hour changes the price. */
  function changeAt({ locationId, date, startInSeconds, employeeId, pricingLevelId }: Booking) {
    const pricing = tables.peakPricings.get(locationId);
    if (!pricing?.active || !isIn(pricing.services, pricingLevelId)) return undefined;
    if (pricing.employeeIds.length && !pricing.employeeIds.includes(employeeId ?? '')) return undefined;
    const range = pricing.timeRanges[weekdayOf(date)]!.ranges.find(
      ({ startTimeInSeconds: from, endTimeInSeconds: to }) =>
        startInSeconds >= Number(from) && startInSeconds < Number(to),
    );
    return range && Number(range.value.number) * (range.kind === 'smart_increase' ? 1 : -1);
  }

  /** At that hour, without deals. */
  function usualPriceOf(booking: Booking) {
    const { pricingLevelId, employeeId, locationId } = booking;
    const level = tables.pricingLevels.need(pricingLevelId);
    const own = [level.employeeOverrides[employeeId ?? ''], level.locationOverrides[locationId]];
    const price = cents(own.find((one) => one?.price !== undefined)?.price ?? level.price);
    return { onMenu: price, atHour: Math.round(price * (1 + (changeAt(booking) ?? 0) / 100)) };
  }

  /** Whoever books online only says who they are, so nobody asks yet whether they have had a deal. */
  function isForBooking(deal: Deal, booking: Booking, code: string) {
    const { date, startInSeconds, locationId, employeeId, pricingLevelId } = booking;
    const { dealType, startDate, endDate, appointmentDates, hours } = deal;
    const here = deal.servicesByLocation[locationId];
    const isWithin = (day: string, from: string, to: string | null) => from <= day && day <= (to ?? day);
    const hoursLeft = (momentOf(`${date}T${timeOf(startInSeconds)}`) - world.clock.milliseconds) / HOUR;
    const isForHour = () =>
      hours!.weekdays.includes(weekdayOf(date)) &&
      startInSeconds >= hours!.fromSeconds &&
      startInSeconds < hours!.toSeconds;
    return (
      deal.active &&
      here !== undefined &&
      isIn(here.services, pricingLevelId) &&
      isIn(deal.employees, employeeId) &&
      isWithin(today(), startDate, endDate) &&
      (!appointmentDates || isWithin(date, appointmentDates.start, appointmentDates.end)) &&
      // Busy and quiet hours have their price, with no other deal than that of a code.
      (dealType === 'manual' ? code !== '' && deal.code === code : changeAt(booking) === undefined) &&
      (dealType !== 'off_peak' || isForHour()) &&
      (dealType !== 'last_minute' || hoursLeft <= deal.hoursAhead!)
    );
  }

  /** What a client pays who books online now, and why. */
  function priceOnline(booking: Booking, code = '') {
    const { atHour } = usualPriceOf(booking);
    const deals = tables.dealsOf(SALON).filter((deal) => isForBooking(deal, booking, code));
    const { date, startInSeconds, employeeId } = booking;
    return {
      price: Math.min(atHour, ...deals.map((deal) => less(atHour, deal))),
      why: `${pounds(atHour)} on ${date} at ${timeOf(startInSeconds)} by ${nameOf(employeeId)}, deals ${deals.map(({ name }) => name)}`,
    };
  }

  return { usualPriceOf, priceOnline };
}
