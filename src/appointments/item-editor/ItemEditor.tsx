/*
 * Lets the person edit one booked service in a drawer laid over the appointment drawer. The
 * route's item key selects the item from the appointment's draft, and edits are written to the
 * change log, from which the item and its prices come back as new props and context values.
 * Choosing add-ons takes over the whole editor for a while, whereas pricing a single add-on opens
 * a modal on top. Since nothing is held back until the end, closing the editor doesn't undo
 * anything.
 */
import { useRef, useState } from 'react';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { lengthOfItem, removeItem, spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import { getServiceColour } from '#src/appointments/booking-items/itemColours.ts';
import {
  getBookingItemAddOnRef,
  sumServiceAddOnDurations,
} from '#src/appointments/booking-items/serviceAddOns.ts';
import {
  addOnTitle,
  describeAddOn,
  ServiceCard,
  ServiceLine,
  serviceTitle,
} from '#src/appointments/booking-items/ServiceLine.tsx';
import {
  appointmentChangeLogStore,
  BOOKING_ITEM_CHANGE_TRIGGERS,
} from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useBookingItem } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { EDIT_DRAWER_VIEWS } from '#src/appointments/paths.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { DraftTotal } from '#src/appointments/prices/DraftTotal.tsx';
import { EditServiceAddOnModal } from '#src/appointments/prices/EditServiceAddOnModal.tsx';
import { DiscountLine, ItemPrice } from '#src/appointments/prices/ItemPrice.tsx';
import { focusRefusedField, PriceFields } from '#src/appointments/prices/PriceFields.tsx';
import { BestDealNote } from '#src/appointments/rewards/BestDealNote.tsx';
import { AddOnsStep, hasAddOnsOnOffer } from '#src/appointments/service-picker/AddOnsStep.tsx';
import { openServicePicker } from '#src/appointments/service-picker/ServicePickerView.tsx';
import { __ } from '#src/appointments/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ItemEmployeeField } from './ItemEmployeeField.tsx';
import { ItemPatchTest } from './patchTests.tsx';
import { ResourceFields } from './ResourceFields.tsx';
import { TimeFields } from './TimeFields.tsx';

const service = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '150' });
const pills = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
const actions = css({ display: 'grid', gridTemplateColumns: '[1fr 1fr]', gap: '100' });

/**
 * Returns the store's updater, which then takes the item's key and the changed fields.
 * `update('requestWasChanged')(key, …)` is logged as `updateSingle:requestWasChanged`, so each
 * kind of edit can be told apart in the log.
 */
const update = (what: string) =>
  appointmentChangeLogStore.updateBookingItem({
    operationType: `updateSingle:${what}`,
    triggerComponent: 'ItemEditor:ItemEditor',
  });

function ItemEditor({ item, onClose }: { item: BookingItem; onClose: () => void }) {
  const { key, serviceAddOns = [], servicePricingLevelId = '' } = item;
  const { formatSpan } = useClock();
  const { startDate } = useAppointmentDrawer().appointmentDetails;
  const { lines, canDiscount } = useAppointmentPrices();
  const [isChoosingAddOns, setIsChoosingAddOns] = useState(false);
  // Holds the id and not the add-on itself, so the modal gets the current version after each
  // change. If the add-on disappears from the item, the lookup below finds nothing and the modal
  // is no longer rendered.
  const [pricedAddOnId, setPricedAddOnId] = useState<string>();
  const pricedAddOn = serviceAddOns.find(({ id }) => id === pricedAddOnId);
  // Done hands this element to `focusRefusedField` and closes the editor only if that returns
  // something falsy. Remove doesn't ask, because the prices go with the item.
  const pricesRef = useRef<HTMLDivElement>(null);
  // Covers this item alone, not the whole appointment. It can be missing, in which case the header
  // has no time description.
  const span = spanOfItems([item]);
  const edge = getServiceColour(item);

  function remove() {
    // Only the logged trigger differs for a service from a bundle; the removal itself is the same
    // call for both. A standalone service is logged as `ItemEditor:remove`.
    const trigger = item.packageInstanceId ? BOOKING_ITEM_CHANGE_TRIGGERS.useHandlePackageSplit : 'remove';
    const operation = {
      operationType: 'remove:itemWasRemoved',
      triggerComponent: `ItemEditor:${trigger}`,
      key,
    };
    // Passes a function over the current items instead of a finished list, so the removal applies
    // to what the log holds at that moment.
    appointmentChangeLogStore.changeBookingItems(operation, (items) => removeItem(items, key));
    onClose();
  }

  // This return has to stay below the hooks, since React needs them to run in the same order on
  // every render. Going back only resets the flag, so choices that weren't confirmed never reach
  // the item.
  if (isChoosingAddOns) {
    return (
      <AddOnsStep
        offer={{ services: [{ servicePricingLevelId, serviceAddOns }] }}
        confirmText={__('Apply')}
        onBack={() => setIsChoosingAddOns(false)}
        onConfirm={({ services }) => {
          // Exactly one service was offered to the step, so the first one in its answer belongs to
          // this item.
          update('addOnsWereChanged')(key, { serviceAddOns: services[0]!.serviceAddOns });
          setIsChoosingAddOns(false);
        }}
      />
    );
  }
  // The service's own row is measured with its add-ons emptied, because each add-on has a row with
  // its own duration: a 60-minute service with a 15-minute add-on is shown as 60 and 15, not 75
  // and 15. Prices are looked up by the item's key for the service and by a combined reference for
  // an add-on. The request checkbox changes the flag and the requested employee's id together, so
  // the two can't disagree. Keying `PriceFields` by the pricing level remounts it when the service
  // changes, which discards the state of the old fields.
  return (
    <>
      <StepHeader
        title={__('Edit service')}
        description={span && formatSpan(startDate, span)}
        onBack={onClose}
      />
      <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
        <div className={service}>
          <ServiceCard bundleName={item.packageInstanceName}>
            <ServiceLine
              edge={edge}
              name={serviceTitle(item.serviceName, item.servicePricingLevelName)}
              description={formatDuration({ seconds: lengthOfItem({ ...item, serviceAddOns: [] }) })}
              price={<ItemPrice line={lines[key]} />}
            >
              <DiscountLine line={lines[key]} />
              <ItemPatchTest item={item} />
            </ServiceLine>
            {serviceAddOns.map((addOn) => (
              <ServiceLine
                key={addOn.id}
                edge={edge}
                name={addOnTitle(addOn)}
                description={describeAddOn(sumServiceAddOnDurations([addOn]))}
                price={<ItemPrice line={lines[getBookingItemAddOnRef(key, addOn.id)]} />}
                onAction={canDiscount ? () => setPricedAddOnId(addOn.id) : undefined}
              >
                <DiscountLine line={lines[getBookingItemAddOnRef(key, addOn.id)]} />
              </ServiceLine>
            ))}
          </ServiceCard>
          <div className={pills}>
            <Button variant="secondary" shape="pill" onAction={() => openServicePicker(item)}>
              {__('Change service')}
            </Button>
            {hasAddOnsOnOffer({ servicePricingLevelId }) && (
              <Button variant="secondary" shape="pill" onAction={() => setIsChoosingAddOns(true)}>
                {__('Edit add-ons')}
              </Button>
            )}
          </div>
        </div>
        <ItemEmployeeField item={item} label={__('Team member')} source="ItemEditor">
          {item.employeeId && (
            <Checkbox
              label={__('Requested by the client')}
              isChecked={Boolean(item.employeeIsRequested)}
              onChange={({ target: { checked } }) =>
                update('requestWasChanged')(key, {
                  employeeIsRequested: checked,
                  requestedEmployeeId: checked ? item.employeeId : null,
                })
              }
            />
          )}
        </ItemEmployeeField>
        <ResourceFields item={item} />
        <TimeFields item={item} />
        <PriceFields key={servicePricingLevelId} ref={pricesRef} lineRef={key} />
        <BestDealNote itemKey={key} price={lines[key]?.price} />
        {item.packageInstanceId && (
          <Text font="body-xs-regular" color="neutralFaded">
            {__(
              'If you remove or change this service, the other services in the bundle will be booked at their regular prices.',
            )}
          </Text>
        )}
      </Drawer.Body>
      <Drawer.Footer>
        <DraftTotal />
        <div className={actions}>
          <Button variant="secondary" size="l" onAction={remove}>
            {__('Remove')}
          </Button>
          <Button size="l" onAction={() => focusRefusedField(pricesRef.current) || onClose()}>
            {__('Done')}
          </Button>
        </div>
      </Drawer.Footer>
      {pricedAddOn && (
        <EditServiceAddOnModal
          itemKey={key}
          addOn={pricedAddOn}
          onClose={() => setPricedAddOnId(undefined)}
        />
      )}
    </>
  );
}

/** Changes take effect immediately, so that times, prices and hints stay up to date during editing. */
function EditorOverDrawer({ match, closeModal }: RoutedModalProps) {
  // The key comes from the address, so it may match no item, for instance after a removal; nothing
  // is rendered then.
  const item = useBookingItem(match.params.itemKey);
  // Drops whatever arguments the callers pass, so that `closeModal` is called without any.
  const close = () => closeModal();
  return (
    item && (
      <Drawer.Subdrawer isOpen onClose={close}>
        <ItemEditor item={item} onClose={close} />
      </Drawer.Subdrawer>
    )
  );
}

/**
 * The last argument names the route parameter that `EditorOverDrawer` reads from `match.params`;
 * the two names must stay the same.
 */
export const ItemEditorView = createModalRoute(EditorOverDrawer, EDIT_DRAWER_VIEWS.ITEM, 'itemKey');
