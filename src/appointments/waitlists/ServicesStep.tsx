/*
 * Lets the user build the list of services that a client is waiting for. With no items it shows
 * the service picker alone; otherwise each item gets a card with a team member select per service
 * and one menu per item. Edits go to the shared draft at once, so a revision that is abandoned
 * must be undone by the restore hook when the step unmounts. Add-ons work differently: they are
 * chosen in a subdrawer and reach the draft only on confirmation, as a set of differences.
 */
import { useEffect } from 'react';
import { AddServiceAction } from '#src/appointments/booking-items/AddServiceAction.tsx';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import type { PickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel, useMenu } from '#src/appointments/booking-items/menu.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { PICKER_PLACEHOLDER } from '#src/appointments/paths.ts';
import { AddOnsStep, hasAddOnsOnOffer } from '#src/appointments/service-picker/AddOnsStep.tsx';
import { __ } from '#src/appointments/texts.ts';
import { useOfferItems } from '#src/catalog/shared/offerCatalogStore.ts';
import { goBackThen, navigateBack } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { BODY_UNDER_TITLE, RequestedItemCard } from './entryParts.tsx';
import { pickedToRequestedItem, type RequestedItem, type RequestedService } from './requestedItems.ts';
import { useRestoreRequestedItemsOnUnmount, useWaitlistEntryContext } from './WaitlistEntryContext.ts';
import { SELECT_OFFER_CATALOG_ITEM_ROUTE, WaitlistServicePicker } from './WaitlistServicePicker.tsx';
import { WaitlistSubdrawer } from './WaitlistSubdrawer.tsx';
import { WizardNextFooter } from './wizardFooters.tsx';

/**
 * The first column may shrink below its content's width, so a long member name can't push the menu
 * button out of the card.
 */
const controls = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '100',
  width: 'fullWidth',
});

interface ServicesStepProps {
  /** True when the step was opened from the summary: going back then undoes its changes. */
  isRevision: boolean;
  /**
   * Runs after restoring is switched off, so the changes survive the unmounting of this step.
   */
  onNext: () => void;
  onBack: () => void;
}

export function ServicesStep({ isRevision, onNext, onBack }: ServicesStepProps) {
  const context = useWaitlistEntryContext();
  // These are the live draft items, which already include changes that a revision may still undo.
  const { requestedOfferItems: items, locationId } = context.waitlistEntryDetails;
  const { changeResetToOriginalRequestedItemDetailsOnUnmount: setRestoring } =
    useRestoreRequestedItemsOnUnmount();
  // The hook restores by default, so a first pass through the wizard has to switch that off, or
  // going back would throw away the services just picked.
  useEffect(() => setRestoring(isRevision), [isRevision, setRestoring]);
  // Holds the item's key, not the item, so the subdrawer works on the current draft. Nothing here
  // resets the key: the subdrawer closes through `navigateBack`.
  const [keyWithAddOns, editAddOnsOf] = useEntryState<string | undefined>(undefined);
  // Undefined when no key is set or the item has since been removed, and then no subdrawer is
  // drawn.
  const withAddOns = items.find(({ key }) => key === keyWithAddOns);
  useMenu();

  // Turns the confirmed choice into single add-on changes. If a service had A×1 and B×1 and the
  // choice is B×2 and C×1, A is removed, B is set to 2 and C is added. Services are matched by
  // index, so the offer must keep the order and number of services of the item that was opened.
  function applyAddOns({ key, services: before }: RequestedItem, { services }: PickedOffer) {
    for (const [index, { serviceAddOns: chosen = [] }] of services.entries()) {
      // Taken from the item passed in, so the comparison stays fixed while the calls below change
      // the draft.
      const had = before[index]!.serviceAddOns;
      for (const { id } of had.filter((addOn) => !chosen.some((one) => one.id === addOn.id)))
        context.removeServiceAddOnFromOfferItem({ key, index }, id);
      for (const addOn of chosen) {
        // Adding appends without looking for the same id, so an add-on that is already there must
        // get a new quantity instead.
        if (had.some(({ id }) => id === addOn.id))
          context.updateServiceAddOnQuantity({ key, index }, addOn.id, addOn.quantity);
        else context.addServiceAddOnToOfferItem({ key, index }, addOn);
      }
    }
  }

  // Stands after all the hooks, so their order stays the same when the last item is removed. The
  // step itself stays mounted too, and with it the snapshot for undoing a revision.
  if (!items.length) return <WaitlistServicePicker onBack={onBack} />;
  return (
    <>
      <StepHeader
        title={__('Services')}
        description={__('Which services is the client waiting for?')}
        onBack={onBack}
      />
      <Drawer.Body isPadded css={{ ...BODY_UNDER_TITLE, gap: '150' }}>
        {items.map((item) => (
          <RequestedItemCard
            key={item.key}
            item={item}
            locationId={locationId}
            renderControls={(service, index) => (
              <div className={controls}>
                {service.employeeRequired && !service.isDeleted ? (
                  <MemberSelect item={item} index={index} service={service} />
                ) : (
                  <span />
                )}
                {index === 0 && <ItemMenu item={item} onEditAddOns={() => editAddOnsOf(item.key)} />}
              </div>
            )}
          />
        ))}
        <AddServiceAction
          onAction={() =>
            SELECT_OFFER_CATALOG_ITEM_ROUTE.navigateTo([PICKER_PLACEHOLDER, PICKER_PLACEHOLDER])
          }
        />
      </Drawer.Body>
      <WizardNextFooter
        onAction={() => {
          // Must come before `onNext`: that call may unmount the step, and the cleanup then reads
          // this flag to decide whether to restore the old items.
          setRestoring(false);
          onNext();
        }}
      />
      {withAddOns && (
        <WaitlistSubdrawer onClose={() => navigateBack()}>
          <AddOnsStep
            offer={withAddOns}
            confirmText={__('Apply')}
            onConfirm={(offer) => goBackThen(navigateBack, () => applyAddOns(withAddOns, offer))}
            onBack={() => navigateBack()}
          />
        </WaitlistSubdrawer>
      )}
    </>
  );
}

/**
 * Picks who should perform one service of an item. All selects of an item are disabled as soon as
 * one of its services is deleted, not just the select of that service.
 */
function MemberSelect({
  item,
  index,
  service,
}: {
  item: RequestedItem;
  index: number;
  service: RequestedService;
}) {
  const { waitlistEntryDetails, changeService } = useWaitlistEntryContext();
  // The assertion relies on the draft having a location by the time this step is shown.
  const locationId = waitlistEntryDetails.locationId!;
  const offers = useOfferItems({ locationId });
  const serviceId = getLevel(service.servicePricingLevelId)?.serviceId ?? '';
  // Only employees who are bookable at the location and perform this service are offered.
  const providers = useBookableEmployees({ locationId }).filter(({ services }) =>
    services.includes(serviceId),
  );
  const { employeeId, employeeName = '' } = service;
  // No chosen employee counts as listed, because the "any" option covers it.
  const isListed = !employeeId || providers.some(({ id }) => id === employeeId);
  // Someone who was asked for earlier may no longer perform the service. They are put first under
  // the stored name, so the select can still show the current value.
  const members = isListed ? providers : [{ id: employeeId, name: employeeName }, ...providers];

  function choose(id: string) {
    // The "any" option matches no member, which stores a null `employeeId` and clears the name.
    const member = members.find((one) => one.id === id);
    // A stored item has the price of the team member who was asked for before.
    const usual = offers.length ? pickedToRequestedItem(item, offers).services[index] : undefined;
    // The order of the spreads matters: catalog values replace the stored ones, then the new
    // choice replaces any employee from either. While no offers are loaded `usual` is undefined
    // and spreads nothing, so the stored values stay.
    changeService({ key: item.key, index }, (chosen) => ({
      ...chosen,
      ...usual,
      employeeId: member?.id ?? null,
      employeeName: member?.name,
    }));
  }

  return (
    <TeamMemberSelect
      label={__('Team member for %{service}', { service: service.name })}
      isLabelHidden
      disabled={item.services.some(({ isDeleted }) => isDeleted)}
      allLabel={__('Any team member')}
      people={members}
      value={employeeId ?? undefined}
      onChange={choose}
    />
  );
}

/**
 * Offers the actions for a whole item, which is why the card shows it only beside the first
 * service, even for a package of several.
 */
function ItemMenu({ item, onEditAddOns }: { item: RequestedItem; onEditAddOns: () => void }) {
  const { waitlistEntryDetails, removeRequestedOfferItem, updateRequestedOfferItem } =
    useWaitlistEntryContext();
  const offers = useOfferItems({ locationId: waitlistEntryDetails.locationId! });
  const { key, packageId, services } = item;
  // Services whose pricing level is not among the location's offers are left out, and splitting
  // drops them.
  const onOffer = services.filter((one) =>
    offers.some((offer) => offer.servicePricingLevelId === one.servicePricingLevelId),
  );

  // Replaces the package, at its place in the list, with one item per service on offer. A package
  // of three with one service off offer becomes two items.
  function onPackageSplit() {
    // `packageItemId` is cleared because each service now stands outside the package.
    const singles = onOffer.map((service) =>
      pickedToRequestedItem({ services: [{ ...service, packageItemId: undefined }] }, offers),
    );
    updateRequestedOfferItem(key, () => singles);
  }

  // A failed condition leaves a value such as false in the list, and the filter at the end keeps
  // just the real actions. Splitting needs at least one service on offer; with none, the
  // replacement would be empty and the item would vanish.
  const actions = [
    services.some(hasAddOnsOnOffer) && { id: 'add-ons', title: __('Edit add-ons'), run: onEditAddOns },
    {
      id: 'change',
      title: __('Change service'),
      // Passes the item's key along with the level of its first service, whereas adding a service
      // passes placeholders for both.
      run: () => SELECT_OFFER_CATALOG_ITEM_ROUTE.navigateTo([services[0]!.servicePricingLevelId, key]),
    },
    packageId &&
      onOffer.length > 0 && { id: 'split', title: __('Split into individual services'), run: onPackageSplit },
    { id: 'remove', title: __('Remove'), run: () => removeRequestedOfferItem(key) },
  ].filter((action) => typeof action === 'object');
  // A package goes by its bundle name, any other item by its first service.
  const name = item.bundleName ?? services[0]!.name;
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={name}
      onAction={(chosen) => actions.find(({ id }) => id === chosen)?.run()}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
          {__('Options for %{name}', { name })}
        </Button>
      )}
    >
      {actions.map(({ id, title }) => (
        <Dropdown.Item key={id} textValue={title}>
          <DropdownItems.Inline title={title} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
