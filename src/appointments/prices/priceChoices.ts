// The price choices made for an appointment: for each line by its reference, and for the whole.
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { toLineChoices } from './previewInput.ts';
import type { SelectedPriceModifier } from './priceModifiers.ts';

export type PriceChoices = Readonly<Record<string, unknown>>;

const WHOLE = 'whole';
/** A change of client also changes the memberships and rewards, so then every choice is sent again. */
const CLIENT = 'client';

/** The choices for a line that nobody has changed. */
const OPEN = { manualPrice: null, discounts: null, modifiers: [] };

type Priced = Pick<AppointmentDetails, 'bookingItems' | 'customerId' | 'discount'>;

export function toPriceChoices(
  { bookingItems, customerId, discount = null }: Priced,
  selected: readonly SelectedPriceModifier[],
): PriceChoices {
  const modifiersOf = (ref: string) =>
    selected.flatMap(({ itemRefs = [WHOLE], ...modifier }) => (itemRefs.includes(ref) ? modifier : []));
  const choices = [{ ref: WHOLE, discount }, ...toLineChoices(bookingItems)];
  return {
    [CLIENT]: customerId,
    ...Object.fromEntries(
      choices.map(({ ref, ...choice }) => [ref, { ...choice, modifiers: modifiersOf(ref) }]),
    ),
  };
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
