/*
 * Lets add-ons be chosen for a picked offer before it is passed on. The choices are kept in a
 * local copy of the offer's services, and reach the caller only through onConfirm, so going back
 * drops them. The menu tells which service each pricing level belongs to, and the add-on store
 * supplies the groups for that service. Pressing the button while a required choice is missing
 * turns on the warnings instead of confirming.
 */
import { useState } from 'react';
import type { PickedOffer, PickedService } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getBundle, getLevel } from '#src/appointments/booking-items/menu.ts';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { __ } from '#src/appointments/texts.ts';
import { addOnGroupsOfService, useServiceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { noop } from '#src/core/values/checks.ts';
import { AddOnChoices, lacksAddOns } from './AddOnChoices.tsx';

export const PACKAGE_SERVICE_ADDONS_VIEW = 'package-service-addons';
export const SELECT_SERVICE_ADD_ON_VIEW = 'select-service-add-on';

const ofService = css({ display: 'grid', gap: '200' });

/**
 * Needs only the menu, not the loaded add-on groups, so it can be asked before this step opens. A
 * level that isn't in the menu counts as having none.
 */
export const hasAddOnsOnOffer = ({ servicePricingLevelId }: Pick<PickedService, 'servicePricingLevelId'>) =>
  Boolean(getLevel(servicePricingLevelId)?.serviceAddOnGroupIds.length);

// Moves the focus here, since the service that was pressed has disappeared with its list.
export function takeFocus(body: HTMLElement | null) {
  // Used as a ref callback, so it also runs with null when the element goes away. Because the
  // function stays the same between renders, React doesn't call it again on each render, which
  // would pull the focus away from the checkboxes.
  body?.closest<HTMLElement>('[tabindex="-1"]')?.focus({ preventScroll: true });
}

interface AddOnsStepProps {
  offer: PickedOffer;
  confirmText: string;
  onConfirm: (offer: PickedOffer) => unknown;
  onBack: () => void;
}

/** The add-ons of a service, or of each service of a bundle. */
export function AddOnsStep({ offer, confirmText, onConfirm, onBack }: AddOnsStepProps) {
  // The confirm button is disabled while the groups are loading, but enabled once loading has
  // failed.
  const { serviceAddOnGroups, isFetched, hasError } = useServiceAddOnsStore();
  // Only the first offer counts: later changes of the prop don't reach this state.
  const [services, setServices] = useState(offer.services);
  const [showsLack, setShowsLack] = useState(false);
  // Services without groups are left out, so each part remembers its place in the full list. If
  // only the third of three services has add-ons, there is one part with index 2, and its changes
  // must be written back to that place.
  const parts = services.flatMap((service, index) => {
    const level = getLevel(service.servicePricingLevelId);
    const groups = level ? addOnGroupsOfService(serviceAddOnGroups, level.serviceId) : [];
    return groups.length
      ? { index, name: level!.serviceName, groups, chosen: service.serviceAddOns ?? [] }
      : [];
  });
  // One group below its minimum, in whichever service, is enough to hold back the whole offer.
  const isLacking = parts.some(({ groups, chosen }) => groups.some((group) => lacksAddOns(group, chosen)));
  const name = offer.packageId
    ? getBundle(offer.packageId)?.name
    : getLevel(services[0]?.servicePricingLevelId)?.serviceName;

  return (
    <>
      <StepHeader title={__('Select add-ons')} description={name} onBack={onBack} />
      <Drawer.Body
        ref={takeFocus}
        isPadded
        qaType={offer.packageId ? PACKAGE_SERVICE_ADDONS_VIEW : SELECT_SERVICE_ADD_ON_VIEW}
      >
        {!isFetched && !hasError && <Skeleton height={160} />}
        {!isFetched && hasError && (
          <Callout
            variant="error"
            description={__('The add-ons couldn’t be loaded')}
            suffix={
              <Button variant="secondary" size="s" onAction={() => useServiceAddOnsStore.fetch().catch(noop)}>
                {__('Try again')}
              </Button>
            }
          />
        )}
        {parts.map(({ index, groups, chosen, ...part }) => (
          <div key={index} className={ofService}>
            {offer.packageId && (
              <Text font="body-xs-medium" color="neutralFaded">
                {part.name}
              </Text>
            )}
            {groups.map((group) => (
              <AddOnChoices
                key={group.id}
                group={group}
                chosen={chosen}
                showsLack={showsLack}
                onChange={(serviceAddOns) =>
                  setServices(services.with(index, { ...services[index]!, serviceAddOns }))
                }
              />
            ))}
          </div>
        ))}
      </Drawer.Body>
      <Drawer.Footer>
        <Button
          size="l"
          isDisabled={!isFetched && !hasError}
          onAction={() => (isLacking ? setShowsLack(true) : onConfirm({ ...offer, services }))}
        >
          {confirmText}
        </Button>
      </Drawer.Footer>
    </>
  );
}
