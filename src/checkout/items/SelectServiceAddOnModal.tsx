/*
 * Asks for what an item still needs before it goes into the cart: who did it, and which add-ons in
 * what quantity. The offer is found by the id in the route and its add-on groups come from a
 * shared store. The choices of all groups live in one record keyed by add-on id, which the dialog
 * owns and each group edits through its callback. Submitting checks the choices, adds the item and
 * then closes the dialog; messages about missing choices wait for the first try.
 */
import { useState } from 'react';
import { AddOnGroupTitle } from '#src/catalog/shared/AddOnGroupTitle.tsx';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { formatSelectionLimitHint, isSelectionOptional } from '#src/catalog/shared/selectionLimits.ts';
import {
  type ServiceAddOnGroup,
  serviceAddOnsStore,
  useServiceAddOnsStore,
} from '#src/catalog/shared/serviceAddOnsStore.ts';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { alreadyShown, useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __ } from '#src/checkout/texts.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { StepperField } from '#src/design-system/number-fields/StepperField.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { formatLength } from './itemTexts.ts';
import { useDoersOf } from './useFoundServices.ts';

/** How many of each chosen add-on, as typed. */
type Chosen = Readonly<Record<string, string>>;

const column = css({ display: 'flex', flexDirection: 'column', gap: '150' });

/**
 * Runs when the dialog opens and again on "Try again". The failure is caught here, and the dialog
 * learns of it from the store's hasError.
 */
export const readAddOns = () => serviceAddOnsStore.fetch().catch(alreadyShown);

/**
 * The chosen add-ons of this group, in the group's order. The record spans all groups, so counting
 * its keys directly would mix up their limits.
 */
const chosenIn = (group: ServiceAddOnGroup, chosen: Chosen) =>
  group.serviceAddOns.map(({ id }) => id).filter((id) => id in chosen);

/**
 * Counts different add-ons, not quantities: one add-on taken 3 times is one selection. With a
 * minimum of 1 and a maximum of 2, 0 and 3 fail.
 */
function isWithinLimits(group: ServiceAddOnGroup, chosen: Chosen) {
  const { length } = chosenIn(group, chosen);
  // A missing minimum is 0. A maximum that is missing or 0 means no upper limit, which is why it
  // uses `||` and not `??`.
  return (
    length >= (group.minimumRequiredSelections ?? 0) && length <= (group.maximumAllowedSelections || Infinity)
  );
}

function SelectServiceAddOn({
  offers,
  match,
  closeModal,
}: { offers: readonly OfferItem[] } & RoutedModalProps) {
  const { addItemToOrder } = useCheckoutCartActions();
  const doersOf = useDoersOf();
  const [chosenDoer, setChosenDoer] = useState<string>();
  const all = useServiceAddOnsStore((state) => state.serviceAddOnGroups);
  const isFetched = useServiceAddOnsStore((state) => state.isFetched);
  const hasError = useServiceAddOnsStore((state) => state.hasError);
  const [chosen, setChosen] = useState<Chosen>({});
  const [isTried, setIsTried] = useState(false);
  useStoreRead(readAddOns);

  // The route carries the pricing level's id if the offer has one, otherwise the offer's own id,
  // so both are compared.
  const offer = offers.find(({ id, servicePricingLevelId }) =>
    [servicePricingLevelId, id].includes(match.params.levelId!),
  );
  // Stays below the hooks, so that their order is the same whether or not the offer is found.
  if (!offer) return null;
  const level = offer.servicePricingLevel;
  // An offer without a pricing level, such as a package, ends up with no groups.
  const groups = all.filter(({ id }) => level?.service.serviceAddOnGroupIds.includes(id));
  const doers = doersOf(offer);
  // With several doers nobody is preselected, so the user has to choose. A single one is taken
  // without asking, and with none the item is added without an employee.
  const employeeId = doers.length > 1 ? chosenDoer : doers[0]?.id;

  const add = async () => {
    // Comes before the checks, so that a failed try brings up the messages.
    setIsTried(true);
    if (doers.length > 1 && !employeeId) return;
    // Before the groups are fetched the list may be empty, and `every` is true for an empty list.
    // Without isFetched, an item could be added without its required add-ons.
    if (!isFetched || !groups.every((group) => isWithinLimits(group, chosen))) return;
    // Quantities are kept as text: '3' becomes 3, while an empty, unreadable or zero one becomes
    // 1.
    const addOns = Object.entries(chosen).map(([id, quantity]) => ({ id, quantity: Number(quantity) || 1 }));
    // If this rejects, the closing below is skipped and the choices stay in the dialog.
    await addItemToOrder(
      level
        ? { itemType: 'SERVICE_PRICING_LEVEL', itemId: level.id, employeeId, addOns }
        : { itemType: 'SERVICE_PACKAGE', itemId: offer.packageId!, employeeId },
      offer.name,
    );
    closeModal();
  };

  return (
    <CheckoutDialog title={offer.name} submitLabel={__('Add to cart')} onSubmit={add} onClose={closeModal}>
      {doers.length > 1 && (
        <TeamMemberSelect
          label={__('Who did it?')}
          people={doers}
          value={employeeId}
          error={isTried && !employeeId ? __('Select a team member') : undefined}
          onChange={setChosenDoer}
        />
      )}
      {!isFetched && !hasError && <Skeleton height={120} />}
      {!isFetched && hasError && (
        <Button variant="secondary" onAction={readAddOns}>
          {__('Try again')}
        </Button>
      )}
      {groups.map((group) => (
        <AddOnGroup key={group.id} group={group} chosen={chosen} isTried={isTried} onChange={setChosen} />
      ))}
    </CheckoutDialog>
  );
}

interface GroupProps {
  group: ServiceAddOnGroup;
  /**
   * The choices of all groups, not just of this one.
   */
  chosen: Chosen;
  isTried: boolean;
  /**
   * Takes the whole new record, so the entries of the other groups must be passed on as well.
   */
  onChange: (chosen: Chosen) => void;
}

function AddOnGroup({ group, chosen, isTried, onChange }: GroupProps) {
  const { format } = useOrderMoney();
  const { minimumRequiredSelections: least, maximumAllowedSelections: most } = group;
  const value = chosenIn(group, chosen);
  const hint = formatSelectionLimitHint(least, most);
  // Apart from a maximum of 1, ticking isn't held to the limits. After the first try, the group's
  // hint doubles as its error.
  const isWrong = isTried && !isWithinLimits(group, chosen);

  // With a maximum of 1 and A chosen, pressing B drops A and adds B with quantity '1'; pressing B
  // again leaves neither.
  function toggle(id: string) {
    // If only one may be chosen, the new one replaces the other.
    const gone = most === 1 ? value : [id];
    // Filters the full record, so that choices and quantities made in other groups survive.
    const rest = Object.fromEntries(Object.entries(chosen).filter(([key]) => !gone.includes(key)));
    onChange(id in chosen ? rest : { ...rest, [id]: '1' });
  }

  // The list's own new selection is ignored, because it knows neither the replacing rule nor the
  // quantities. The changed id is enough.
  return (
    <div className={column}>
      <AddOnGroupTitle
        addonGroupId={`add-ons-${group.id}`}
        addonGroupName={group.name}
        addonGroupDescription={hint}
        shouldShowTag={isSelectionOptional(least)}
      />
      <ChoiceListCheckbox
        aria-label={group.name}
        value={value}
        error={isWrong ? hint : undefined}
        onChange={(_all: string[], changed: string) => toggle(changed)}
      >
        {group.serviceAddOns.map(({ id, name, price, durationInSeconds: seconds }) => (
          <ChoiceListCheckbox.Item
            key={id}
            value={id}
            label={name}
            description={[seconds && formatLength(seconds), format(price)].filter(Boolean).join(DotCharacter)}
          />
        ))}
      </ChoiceListCheckbox>
      {group.allowsQuantityGreaterThanOne &&
        group.serviceAddOns
          .filter(({ id }) => id in chosen)
          .map(({ id, name }) => (
            <StepperField
              key={id}
              label={__('Quantity of %{name}', { name })}
              min={1}
              value={chosen[id]}
              onChange={(quantity) => onChange({ ...chosen, [id]: quantity })}
            />
          ))}
    </div>
  );
}

/**
 * The parameter named here is the one the dialog reads from match.params, so the two must change
 * together.
 */
export const SelectServiceAddOnModal = createModalRoute(
  SelectServiceAddOn,
  'select-service-add-on',
  'levelId',
);
