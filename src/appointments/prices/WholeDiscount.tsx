/*
 * Edits the discount that the draft holds for the appointment as a whole. The value is read from
 * the drawer's details, but written through `setWholeDiscount`, which also brings the pricing up
 * to date. Two flags decide between the button and the field, and neither is ever set back.
 */
import { type Ref, useEffect, useRef, useState } from 'react';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DiscountField } from './amountFields.tsx';
import { useAppointmentPrices } from './AppointmentPrices.ts';

/** A manual discount on the whole appointment. The field is hidden behind a button until it is needed. */
export function WholeDiscount({ ref }: { ref?: Ref<HTMLDivElement> }) {
  const { discount = null } = useAppointmentDrawer().appointmentDetails;
  const { setWholeDiscount } = useAppointmentPrices();
  // Remembers that there was a discount. Emptying the field makes the discount null, and without
  // this the field would turn back into the button during typing.
  const [hadOne, setHadOne] = useState(false);
  // Set while rendering, so React renders again before showing the button; the check for `hadOne`
  // prevents a loop.
  if (discount && !hadOne) setHadOne(true);
  // Kept apart from `hadOne` so that only a press of the button moves the focus, not a discount
  // that was already there.
  const [isAskedFor, setAskedFor] = useState(false);
  const inputRef = useRef<HTMLInputElement>(null);
  // The field replaces the button that had the focus.
  useEffect(() => {
    if (isAskedFor) inputRef.current?.focus();
  }, [isAskedFor]);
  return (
    <div ref={ref}>
      {hadOne || isAskedFor ? (
        <DiscountField
          label={__('Discount on the whole appointment')}
          inputRef={inputRef}
          value={discount}
          onChange={setWholeDiscount}
        />
      ) : (
        <Button
          variant="secondary"
          shape="pill"
          icon={TagIcon}
          iconPosition="left"
          onAction={() => setAskedFor(true)}
        >
          {__('Add discount')}
        </Button>
      )}
    </div>
  );
}
