// The price choices made for an appointment: for each line by its reference, and for the whole.
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';
import { toLineChoices } from './previewInput.ts';
import { modifiersOf, type SelectedPriceModifier, WHOLE } from './priceModifiers.ts';

export type PriceChoices = Readonly<Record<string, unknown>>;

/** A change of client also changes the memberships and rewards, so then every choice is sent again. */
const CLIENT = 'client';

/** The choices for a line that nobody has changed. */
const OPEN = { manualPrice: null, discounts: null, modifiers: [] };

type Priced = Pick<AppointmentDetails, 'bookingItems' | 'customerId' | 'discount'>;

export function toPriceChoices(
  { bookingItems, customerId, discount = null }: Priced,
  selected: readonly SelectedPriceModifier[],
): PriceChoices {
  const choices = [{ ref: WHOLE, discount }, ...toLineChoices(bookingItems)];
  return {
    [CLIENT]: customerId,
    ...Object.fromEntries(
      choices.map(({ ref, ...choice }) => [ref, { ...choice, modifiers: modifiersOf(selected, ref) }]),
    ),
  };
}

/**
 * What to compare with once the appointment has taken over somebody else's changes: those must not count as changed
 * here. `known` begins with the choices at the start; the others were sent since.
 */
export function followChoices(
  known: readonly PriceChoices[],
  now: PriceChoices,
  stored: PriceChoices,
): PriceChoices[] {
  const followed = Object.keys(stored).filter((ref) => deepEqual(now[ref], stored[ref]));
  return known.map((before) => {
    const isOpen = (ref: string) => deepEqual(before[ref], known[0]![ref]);
    return { ...before, ...pick(stored, followed.filter(isOpen)) };
  });
}

/**
 * The price changes to save: only choices that differ from one of `known`. Everything else may have been changed by a
 * colleague, and stays.
 */
export function toChangedPrices(
  { bookingItems, discount = null }: Priced,
  now: PriceChoices,
  known: readonly PriceChoices[],
) {
  const hasOtherClient = known.some((before) => CLIENT in before && before[CLIENT] !== now[CLIENT]);
  const isChanged = (ref: string) =>
    hasOtherClient || known.some((before) => !deepEqual(now[ref], before[ref] ?? OPEN));
  return {
    lines: toLineChoices(bookingItems).filter(({ ref }) => isChanged(ref)),
    discount: isChanged(WHOLE) ? discount : undefined,
  };
}
