/*
 * Lets the user pick a service or bundle for a waitlist entry and writes it into the entry
 * context, either replacing an item or adding one. An offer without add-ons is finished at once;
 * one with add-ons first goes through a second step. The picker runs inside a parent that supplies
 * `onBack`, or as a routed modal whose address parameters say which item to replace. Two small
 * hooks load the add-ons and offers that the picker relies on.
 */
import { useEffect, useRef } from 'react';
import type { PickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { EDIT_DRAWER_VIEWS } from '#src/appointments/paths.ts';
import { AddOnsStep, hasAddOnsOnOffer } from '#src/appointments/service-picker/AddOnsStep.tsx';
import { ServicePickerBody } from '#src/appointments/service-picker/ServicePickerBody.tsx';
import { normalisePickerParam } from '#src/appointments/service-picker/servicePickerRows.ts';
import { __ } from '#src/appointments/texts.ts';
import { offerCatalogStore, useOfferItems } from '#src/catalog/shared/offerCatalogStore.ts';
import { serviceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { goBackThen, navigateBack } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { pickedToRequestedItem } from './requestedItems.ts';
import { WAITLISTS_AREA } from './waitlistEntries.ts';
import { useWaitlistEntryContext } from './WaitlistEntryContext.ts';
import { WaitlistSubdrawer } from './WaitlistSubdrawer.tsx';

/**
 * Kept outside the component, so the picker body receives the same empty list on each render.
 */
const NO_VISITS = [] as const;

/** If the add-ons can't be loaded, the drawer works without them. */
export const useFetchServiceAddOns = () =>
  useEffect(() => {
    serviceAddOnsStore
      .fetch()
      .catch((cause: unknown) =>
        reportError(new Error('Failed to fetch service add-ons', { cause }), {}, WAITLISTS_AREA),
      );
  }, []);

/** If this fails, the picker shows the error. */
export const useFetchOffers = () => useStoreRead(offerCatalogStore.fetch);

interface PickerProps {
  /** The item that the picked service replaces. */
  requestedItemKey?: string;
  /**
   * Called after the item has been written. Its presence also decides how the add-ons step is
   * left.
   */
  onDone?: () => void;
  onBack: () => void;
}

/** Chooses what the client waits for: a service or a bundle, then its add-ons if it has any. */
export function WaitlistServicePicker({ requestedItemKey, onDone, onBack }: PickerProps) {
  const { waitlistEntryDetails, setRequestedOfferItems, updateRequestedOfferItem } =
    useWaitlistEntryContext();
  const { requestedOfferItems: items } = waitlistEntryDetails;
  const locationId = waitlistEntryDetails.locationId!;
  const offers = useOfferItems({ locationId });
  // The add-ons step is left by navigating back, not by clearing this value.
  const [picked, chooseAddOnsOf] = useEntryState<PickedOffer | undefined>(undefined);
  // A ref changes at once, whereas state would wait for the next render. A quick second press
  // therefore finds it already set and can't add the item twice.
  const isDone = useRef(false);

  const searchRef = useRef<HTMLInputElement>(null);
  // Turns true again when the user comes back from the add-ons step, so the search field regains
  // focus. Phones are left out.
  const isTyping = !useIsMobile() && !picked;
  useEffect(() => {
    if (isTyping) searchRef.current?.focus({ preventScroll: true });
  }, [isTyping]);

  function finish(offer: PickedOffer) {
    if (isDone.current) return;
    isDone.current = true;
    const item = pickedToRequestedItem(offer, offers);
    // A key that matches an item replaces that item. A missing key, or one that no item has, leads
    // to the new item being appended: with items A and B, key B gives A and the new one, and no
    // key gives A, B and the new one.
    if (items.some(({ key }) => key === requestedItemKey))
      updateRequestedOfferItem(requestedItemKey!, () => item);
    else setRequestedOfferItems([...items, item]);
    onDone?.();
  }

  // Without `onDone` nobody else closes this step, so the back navigation goes first and `finish`
  // is handed over as its follow-up.
  if (picked) {
    // If `onDone` closes the picker, that also leaves this step.
    const confirm = (offer: PickedOffer) =>
      onDone ? finish(offer) : goBackThen(navigateBack, () => finish(offer));
    return (
      <AddOnsStep
        offer={picked}
        confirmText={__('Continue')}
        onConfirm={confirm}
        onBack={() => navigateBack()}
      />
    );
  }
  // The body hands over a list, of which the first offer counts. One service with add-ons is
  // enough to send a whole bundle to the add-ons step.
  return (
    <>
      <StepHeader title={__('Select a service')} onBack={onBack} />
      <ServicePickerBody
        locationId={locationId}
        searchRef={searchRef}
        customerRecentlyBookedAppointments={NO_VISITS}
        handleAddOfferItem={([offer]) =>
          offer!.services.some(hasAddOnsOnOffer) ? chooseAddOnsOf(offer) : finish(offer!)
        }
      />
    </>
  );
}

function PickerOverWizard({ closeModal }: RoutedModalProps) {
  const { requestedItemKey } = useSelectOfferCatalogItemRoute();
  // Wrapped, so that arguments passed by the callers don't reach `closeModal`.
  const close = () => closeModal();
  return (
    <WaitlistSubdrawer onClose={close}>
      <WaitlistServicePicker requestedItemKey={requestedItemKey} onDone={close} onBack={close} />
    </WaitlistSubdrawer>
  );
}

/**
 * The listed parameter names have to match those that `useSelectOfferCatalogItemRoute` reads.
 * `PickerOverWizard` can use that hook although it stands further down, because it runs at render
 * time, when this constant exists.
 */
export const SELECT_OFFER_CATALOG_ITEM_ROUTE = createModalRoute(
  PickerOverWizard,
  EDIT_DRAWER_VIEWS.SERVICE_PICKER,
  ['currentServicePricingLevelId', 'requestedItemKey'],
);

export function useSelectOfferCatalogItemRoute() {
  const params = useModalMatch(SELECT_OFFER_CATALOG_ITEM_ROUTE.urlPartial)?.params;
  const key = normalisePickerParam(params?.requestedItemKey);
  // The key `wizard` counts as no key, so the picker then adds an item instead of looking for one
  // to replace.
  return {
    isMatch: Boolean(params),
    requestedItemKey: key && key !== 'wizard' ? key : undefined,
    currentServicePricingLevelId: normalisePickerParam(params?.currentServicePricingLevelId) ?? undefined,
  };
}
