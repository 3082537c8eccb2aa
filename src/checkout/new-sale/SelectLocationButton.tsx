import { useSelector } from 'react-redux';
import { __ } from '#src/checkout/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { alreadyShown, useCheckoutCartActions } from './useCheckoutCartActions.ts';

const WITH_STAFF = { filterWithoutEmployees: true };

/** Where the sale takes place. People who work at several locations can change it until the sale has been saved. */
export function SelectLocationButton() {
  const { order, locationId } = useCheckoutOrderContext();
  const { updateLocation } = useCheckoutCartActions();
  const locations = useSelector((state: StoreState) =>
    locationSelectors.getEmployeeLocationList(state, WITH_STAFF),
  );
  const current = useSelector((state: StoreState) => locationSelectors.getLocation(state, locationId));
  if (locations.length < 2 || order?.status !== 'INITIALIZED') return null;

  const name = current?.name ?? locationId;
  const isBound = order.appointmentIds.length > 0;
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={__('Select location')}
      selectionMode="single"
      selectedKeys={[locationId]}
      onAction={(key) => key !== locationId && updateLocation(String(key)).catch(alreadyShown)}
      triggerComponent={(ref, props) => (
        <Button
          ref={ref}
          {...props}
          id="multiLocation"
          variant="secondary"
          shape="pill"
          hasEllipsis
          css={{ flexShrink: 1, minWidth: '0' }}
          aria-label={__('Location: %{name}', { name })}
          icon={MapPinIcon}
          iconPosition="left"
          suffix={<Button.IconAffix icon={ChevronDownIcon} size="s" />}
        >
          {name}
        </Button>
      )}
    >
      {locations.map(({ id, name: title }) => (
        // An appointment is paid where it takes place.
        <Dropdown.Item key={id} textValue={title} isDisabled={isBound && id !== locationId}>
          <DropdownItems.Inline title={title} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
