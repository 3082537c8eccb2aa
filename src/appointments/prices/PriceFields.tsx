/*
 * Edits one line, a service or an add-on, through the prices in the context; `lineRef` picks the
 * line in each call. Changes go straight to the draft, so a dialog around these fields needs no
 * saving step, only `focusRefusedField` before it closes. The permission to discount decides
 * whether the price and the manual discount can be edited, while offers are listed whenever there
 * are some.
 */
import { type Ref, useRef } from 'react';
import { isBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { __ } from '#src/appointments/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { DiscountField, ManualPriceField } from './amountFields.tsx';
import { type DiscountOffer, useAppointmentPrices } from './AppointmentPrices.ts';
import { BookingItemPriceAdjustment } from './BookingItemPriceAdjustment.tsx';

/**
 * Without the permission and without offers nothing is rendered inside, and the `:empty` rule then
 * removes the box from the layout. The zero minimum lets the column get narrower than its content.
 */
const fields = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '300',
  '&:empty': { display: 'none' },
});
const group = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '100' });
const choices = css({ display: 'grid', gap: '150', marginBlockStart: '100' });

/** Moves the focus to a field with an invalid value, and returns whether there is one. */
export function focusRefusedField(within: HTMLElement | null): boolean {
  // Depends on the fields marking an invalid value with `aria-invalid`. The first one in document
  // order gets the focus; a missing container counts as having none.
  const field = within?.querySelector<HTMLElement>('[aria-invalid="true"]');
  field?.focus();
  return Boolean(field);
}

/**
 * The reason why an offer can't be chosen comes first, but only while it isn't selected. A
 * selected membership therefore reads "Membership" even if it has a reason.
 */
const describe = ({ type, label, unselectableReason, isSelected }: DiscountOffer) =>
  (!isSelected && unselectableReason) || (type === 'PAID_PLAN_INSTANCE' ? __('Membership') : label);

/** The price and the discounts of a service or an add-on, as far as the person may change them. */
export function PriceFields({ lineRef, ref }: { lineRef: string; ref?: Ref<HTMLDivElement> }) {
  const { lines, canDiscount, discountsOf, manualPriceOf, setManualPrice } = useAppointmentPrices();
  const { offers, select, manual, setManual } = discountsOf(lineRef);
  const priceRef = useRef<HTMLDivElement>(null);
  const manualPrice = manualPriceOf(lineRef);
  // The lines come from the last answer and may still hold an adjustment just after a reset.
  // Checking the manual price first makes the notice disappear at once.
  const signedDelta = manualPrice === null ? 0 : (lines[lineRef]?.manualAdjustment?.signedDelta ?? 0);

  function reset() {
    // Null returns to the offered price; 0 would be a manual price of nothing.
    setManualPrice(lineRef, null);
    // The link that had the focus disappears.
    priceRef.current?.querySelector('input')?.focus();
  }

  // A selected offer stays enabled even if it has a reason against selecting it, so it can still
  // be taken off. `toSorted` returns a new array, which leaves the one from the context as it was.
  return (
    <div ref={ref} className={fields}>
      {canDiscount && (
        <>
          <div ref={priceRef} className={group}>
            <ManualPriceField
              label={isBookingItemAddOnRef(lineRef) ? __('Price each') : __('Price')}
              offeredPrice={lines[lineRef]?.offeredPrice}
              manualPrice={manualPrice}
              onChange={(price) => setManualPrice(lineRef, price)}
            />
            {signedDelta !== 0 && <BookingItemPriceAdjustment signedDelta={signedDelta} onReset={reset} />}
          </div>
          <DiscountField label={__('Manual discount')} value={manual} onChange={setManual} />
        </>
      )}
      {offers.length > 0 && (
        <fieldset>
          <Text as="legend" font="body-s-medium">
            {canDiscount ? __('Discounts and memberships') : __('Memberships and rewards')}
          </Text>
          <div className={choices}>
            {offers
              .toSorted((a, b) => a.type.localeCompare(b.type) || a.name.localeCompare(b.name))
              .map((offer) => (
                <Checkbox
                  key={offer.id}
                  label={offer.name}
                  description={describe(offer)}
                  isChecked={offer.isSelected}
                  isDisabled={!offer.isSelected && Boolean(offer.unselectableReason)}
                  onChange={({ target }) => select(offer, target.checked)}
                />
              ))}
          </div>
        </fieldset>
      )}
    </div>
  );
}
