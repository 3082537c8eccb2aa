/*
 * Leads from choosing a service to adding it to the appointment, or to replacing the service of an
 * edited item. A pick goes through pick, which may ask for confirmation and open the add-ons step,
 * and then through finish, which may wait for an answer on who is free before it adds the offers.
 * One of three views is shown accordingly: the menu, the add-ons, or a placeholder during that
 * wait. onDone is called once the offers are added, or at once if the edited item keeps its
 * service.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import type { PickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { useHasOwnChoices } from '#src/appointments/item-editor/customisations.ts';
import { __ } from '#src/appointments/texts.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { AddOnsStep, hasAddOnsOnOffer, takeFocus } from './AddOnsStep.tsx';
import { ServicePickerBody } from './ServicePickerBody.tsx';
import { useCustomerRecentlyBookedAppointments } from './useCustomerRecentlyBookedAppointments.ts';
import { useHandleBookingItemAdded } from './useHandleBookingItemAdded.ts';

/** Tells whether the person has agreed. */
export const confirmChangeService = () =>
  confirm({
    variant: 'acknowledge',
    title: __('Change service'),
    content: __(
      'Service customizations and add-on selections will be lost. Are you sure you want to proceed?',
    ),
    ctaLabel: __('Update'),
    hideCancelButton: true,
  }).then(
    () => true,
    () => false,
  );

interface ServicePickerProps {
  /** The item whose service is changed. */
  edited?: BookingItem;
  description?: ReactNode;
  client?: ReactNode;
  onDone: () => void;
  onBack?: () => void;
}

/** What to add: a service or a bundle, then its add-ons if it has any. */
export function ServicePicker({ edited, description, client, onDone, onBack }: ServicePickerProps) {
  const { appointmentDetails, locationId } = useAppointmentDrawer();
  const { customerId } = appointmentDetails;
  const { askWhoIsFree, add, employeeId, resourceId } = useHandleBookingItemAdded(edited);
  const { customerRecentlyBookedAppointments } = useCustomerRecentlyBookedAppointments(
    customerId,
    locationId,
    Boolean(edited),
  );
  const hasOwnChoices = useHasOwnChoices(edited);
  const isMobile = useIsMobile();
  const [picked, setPicked] = useState<PickedOffer>();
  const [isAsking, setIsAsking] = useState(false);
  // A ref and not state, so that a second press before the next render already sees it. It isn't
  // reset, so one opened picker adds at most once.
  const isDone = useRef(false);
  const isMounted = useIsMountedRef();

  // Once the client is chosen, the search is next. On a phone the keyboard would cover the list.
  const searchRef = useRef<HTMLInputElement>(null);
  // Becomes true again on the way back from the add-ons, which returns the focus to the search.
  // Where there is a way back, the search doesn't wait for a client.
  const isNext = Boolean(customerId ?? onBack) && !isMobile && !picked;
  useEffect(() => {
    if (isNext) searchRef.current?.focus({ preventScroll: true });
  }, [isNext, customerId]);

  async function finish(offers: readonly PickedOffer[]) {
    if (isDone.current) return;
    isDone.current = true;
    // If there is nothing to ask, the result is falsy and nothing is awaited, so the offers are
    // added within the same press and no placeholder appears.
    const asked = askWhoIsFree(offers);
    if (asked) setIsAsking(true);
    const free = asked && (await asked);
    // If the person has gone back in the meantime, nothing is added.
    if (!isMounted.current) return;
    add(offers, free);
    onDone();
  }

  async function pick(offers: readonly PickedOffer[]) {
    const [offer] = offers as [PickedOffer];
    // Picking the service that the item already has changes nothing, so this comes before the
    // confirmation and leaves the item's customisations alone. A bundle is treated as a change
    // even if it contains that service.
    if (
      edited &&
      !offer.packageId &&
      offer.services[0]!.servicePricingLevelId === edited.servicePricingLevelId
    )
      return onDone();
    if (hasOwnChoices && !(await confirmChangeService())) return undefined;
    // Add-ons are asked for only with a single offer. A recent visit made up of several offers
    // goes straight to finish.
    return offers.length === 1 && offer.services.some(hasAddOnsOnOffer) ? setPicked(offer) : finish(offers);
  }

  // Has to come before the check for a picked offer, which is still set when finish was started
  // from the add-ons step.
  if (isAsking) {
    return (
      <>
        <StepHeader title={__('Select a service')} description={description} onBack={onBack} />
        <Drawer.Body ref={takeFocus} isPadded aria-busy>
          <Skeleton height={64} />
        </Drawer.Body>
      </>
    );
  }
  if (picked) {
    return (
      <AddOnsStep
        offer={picked}
        confirmText={__('Continue')}
        onConfirm={(offer) => finish([offer])}
        onBack={() => setPicked(undefined)}
      />
    );
  }
  return (
    <>
      <StepHeader title={__('Select a service')} description={description} onBack={onBack} />
      <ServicePickerBody
        locationId={locationId}
        employeeId={employeeId}
        resourceId={resourceId}
        customerRecentlyBookedAppointments={customerRecentlyBookedAppointments}
        searchRef={searchRef}
        handleAddOfferItem={pick}
      >
        {client}
      </ServicePickerBody>
    </>
  );
}
