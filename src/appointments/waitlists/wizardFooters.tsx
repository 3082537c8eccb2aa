/*
 * Footer buttons for the steps of entering somebody on the waitlist. All of them end in the same
 * large button inside a drawer footer. Two read the entry's details from the waitlist context, so
 * the steps needn't pass them down, and use them to decide whether the button can be pressed.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { useWaitlistEntryContext, type WaitlistEntryDetails } from './WaitlistEntryContext.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

interface FooterProps {
  onAction: () => unknown;
}

export const PrimaryFooterButton = (
  props: FooterProps & { children: ReactNode; isDisabled?: boolean; qaType?: string },
) => (
  <Drawer.Footer>
    <Button size="l" {...props} />
  </Drawer.Footer>
);

export const WizardNextFooter = (props: FooterProps & { isDisabled?: boolean }) => (
  <PrimaryFooterButton qaType="next-button" {...props}>
    {__('Next')}
  </PrimaryFooterButton>
);

export function PreferredTimesNextFooter({ onAction }: FooterProps) {
  // Without a single preferred time, "Next" stays disabled.
  const { preferredTimes } = useWaitlistEntryContext().waitlistEntryDetails;
  return <WizardNextFooter isDisabled={!preferredTimes.length} onAction={onAction} />;
}

export function SaveWaitlistEntryFooter({ onSave }: { onSave: (details: WaitlistEntryDetails) => unknown }) {
  const { waitlistEntryDetails: details, isDirty } = useWaitlistEntryContext();
  const shownLocationId = useAddressParam('location_id');
  // The entry's own location wins over `location_id` in the address. With neither, there is no
  // button, so `onSave` is never called without a location.
  const locationId = details.locationId ?? shownLocationId;
  if (!locationId) return null;
  return (
    <PrimaryFooterButton
      qaType="save-waitlist-entry"
      isDisabled={!isDirty}
      onAction={() => onSave({ ...details, locationId })}
    >
      {__('Save')}
    </PrimaryFooterButton>
  );
}
