/*
 * Shows the service picker in a subdrawer with its own route. `openServicePicker` puts the item's
 * pricing level and key into the route, with a placeholder for each missing value. The view turns
 * that placeholder back into null before it looks up the edited item by its key. Finishing and
 * going back both just close the subdrawer.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { useBookingItem } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { EDIT_DRAWER_VIEWS, PICKER_PLACEHOLDER } from '#src/appointments/paths.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ServicePicker } from './ServicePicker.tsx';
import { normalisePickerParam } from './servicePickerRows.ts';

export const SELECT_OFFER_CATALOG_ITEM_VIEW = EDIT_DRAWER_VIEWS.SERVICE_PICKER;

function PickerOverDrawer({ match, closeModal }: RoutedModalProps) {
  const edited = useBookingItem(normalisePickerParam(match.params.requestedItemKey));
  const close = () => closeModal();
  return (
    <Drawer.Subdrawer isOpen onClose={close}>
      <ServicePicker edited={edited} onDone={close} onBack={close} />
    </Drawer.Subdrawer>
  );
}

/**
 * `navigateTo` below passes its values in the order of these names.
 */
export const ServicePickerView = createModalRoute(PickerOverDrawer, SELECT_OFFER_CATALOG_ITEM_VIEW, [
  'currentServicePricingLevelId',
  'requestedItemKey',
]);

/** Opened to add another service, or to replace an item's service. */
export const openServicePicker = (item?: BookingItem) =>
  ServicePickerView.navigateTo([
    item?.servicePricingLevelId ?? PICKER_PLACEHOLDER,
    item?.key ?? PICKER_PLACEHOLDER,
  ]);
