/*
 * Shows the sale's location on a button that opens a popover with the choices. The location comes
 * from the checkout context; only the popover's open state is kept here. A choice goes to the cart
 * actions, which show their own errors, and the new location is drawn when the context delivers
 * it.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/checkout/texts.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { LocationOptions } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { alreadyShown, useCheckoutCartActions } from './useCheckoutCartActions.ts';

/**
 * Kept outside the component, so the selector gets the same object on each call. A selector that
 * caches by argument would start over with a new one.
 */
const WITH_STAFF = { filterWithoutEmployees: true };

/** Where the sale takes place. People who work at several locations can change it until the sale has been saved. */
export function SelectLocationButton() {
  const { order, locationId } = useCheckoutOrderContext();
  const { updateLocation } = useCheckoutCartActions();
  const button = useRef<HTMLElement>(null);
  const [isOpen, setOpen] = useState(false);
  const locations = useSelector((state: StoreState) =>
    locationSelectors.getEmployeeLocationList(state, WITH_STAFF),
  );
  const current = useSelector((state: StoreState) => locationSelectors.getLocation(state, locationId));
  // Fewer than two locations leave nothing to choose. A missing order hides the button as well.
  if (locations.length < 2 || order?.status !== 'INITIALIZED') return null;

  // Falls back to the id when the store has no such location.
  const name = current ? teamNameOf(current) : locationId;
  // An appointment is paid where it takes place.
  const offered = order.appointmentIds.length ? locations.filter(({ id }) => id === locationId) : locations;
  const close = () => setOpen(false);
  return (
    <>
      <Button
        ref={button}
        id="multiLocation"
        variant="secondary"
        shape="pill"
        hasEllipsis
        css={{ flexShrink: 1, minWidth: '0' }}
        aria-label={__('Location: %{name}', { name })}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        icon={MapPinIcon}
        iconPosition="left"
        suffix={<Button.IconAffix icon={ChevronDownIcon} size="s" />}
        onAction={() => setOpen(!isOpen)}
      >
        {name}
      </Button>
      <Popover
        shape="sheetResponsive"
        placement="bottom end"
        header={__('Select location')}
        minWidth={280}
        maxHeight={400}
        state={{ isOpen, close }}
        triggerRef={button}
      >
        <LocationOptions
          label={__('Select location')}
          locations={offered}
          value={locationId}
          onChoose={(id) => {
            // Closes before the request is sent, so the popover doesn't wait for the server.
            // Choosing the current location only closes it.
            close();
            // Not awaited: without the catch, a failed change would end as an unhandled rejection.
            if (id !== locationId) updateLocation(id).catch(alreadyShown);
          }}
        />
      </Popover>
    </>
  );
}
