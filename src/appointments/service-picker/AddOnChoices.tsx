/*
 * Renders one add-on group as checkboxes, with a quantity stepper where the group allows more than
 * one. It holds no state: it reads the add-ons chosen across all groups of the service, and
 * reports a complete new list through onChange after each change. Limits are counted per group, by
 * matching chosen ids against the group's own add-ons. The same count decides whether the group
 * still lacks choices, which the step around it checks before it continues.
 */
import type { BookingItemServiceAddOn } from '#src/appointments/booking-items/BookingItem.ts';
import { isBelowEntryLimit } from '#src/appointments/booking-items/bookingItems.ts';
import { __ } from '#src/appointments/texts.ts';
import { AddOnGroupTitle } from '#src/catalog/shared/AddOnGroupTitle.tsx';
import { formatSelectionLimitHint, isSelectionOptional } from '#src/catalog/shared/selectionLimits.ts';
import type { ServiceAddOn, ServiceAddOnGroup } from '#src/catalog/shared/serviceAddOnsStore.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { StepperField } from '#src/design-system/number-fields/StepperField.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { ServiceAddOnLine } from './ServiceAddOnLine.tsx';

/**
 * Upper end of the quantity stepper. Typed values are rounded and kept between 1 and this: 2.6
 * becomes 3, 14 becomes 10, and 0 or text that isn't a number becomes 1.
 */
const MOST_OF_ONE = 10;

const choices = css({ display: 'grid', gap: '200', minWidth: '0' });
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
});

type Chosen = readonly BookingItemServiceAddOn[];

/**
 * Counts different add-ons, not quantities, so one add-on taken three times counts once towards
 * the limits.
 */
const countIn = ({ serviceAddOns }: ServiceAddOnGroup, chosen: Chosen) =>
  chosen.filter(({ id }) => serviceAddOns.some((addOn) => addOn.id === id)).length;

/**
 * The minimum is capped by the size of the group. If 3 are required but the group has only 2
 * add-ons, choosing both is enough, as the step could otherwise never be completed.
 */
export const lacksAddOns = (group: ServiceAddOnGroup, chosen: Chosen) =>
  countIn(group, chosen) < Math.min(group.minimumRequiredSelections, group.serviceAddOns.length);

interface AddOnChoicesProps {
  group: ServiceAddOnGroup;
  /** The add-ons chosen in all groups of the service. */
  chosen: Chosen;
  /**
   * Gets the choices of all groups, not just of this one, so the caller can store the list as it
   * is.
   */
  onChange: (chosen: Chosen) => void;
  /** True once somebody has tried to continue. */
  showsLack: boolean;
}

/** The add-ons of one group, with its limits on how many can be chosen. */
export function AddOnChoices({ group, chosen, onChange, showsLack }: AddOnChoicesProps) {
  const { minimumRequiredSelections: minimum, maximumAllowedSelections: maximum } = group;
  const hint = formatSelectionLimitHint(minimum, maximum);
  const isLacking = showsLack && lacksAddOns(group, chosen);
  // If only one can be chosen, the next choice replaces it.
  const kept = maximum === 1 ? chosen.filter((one) => !countIn(group, [one])) : chosen;
  // Checked against the kept choices, so that swapping the only allowed add-on still works when
  // the entry limit is reached. The group's own maximum blocks further choices only above 1, since
  // a maximum of 1 is handled by replacing.
  const isFull = !isBelowEntryLimit(kept) || (maximum > 1 && countIn(group, chosen) >= maximum);

  const add = ({ id, name, price, durationInSeconds }: ServiceAddOn) =>
    onChange([...kept, { id, name, price, durationInSeconds, quantity: 1 }]);
  // An entry may carry an updatedServiceAddOn with its own quantity, and both are set together so
  // that they don't drift apart.
  const setQuantity = (id: string, quantity: number) =>
    onChange(
      chosen.map((one) =>
        one.id === id
          ? {
              ...one,
              quantity,
              updatedServiceAddOn: one.updatedServiceAddOn && { ...one.updatedServiceAddOn, quantity },
            }
          : one,
      ),
    );

  return (
    <fieldset aria-label={group.name} className={choices}>
      <div>
        <AddOnGroupTitle
          addonGroupId={group.id}
          addonGroupName={group.name}
          addonGroupDescription={group.description}
          shouldShowTag={isSelectionOptional(minimum, maximum)}
        />
        {hint && (
          <Text
            font="body-xs-regular"
            color={isLacking ? 'danger' : 'neutralFaded'}
            role={isLacking ? 'alert' : undefined}
          >
            {hint}
          </Text>
        )}
      </div>
      {group.serviceAddOns.map((addOn) => {
        // The chosen entry, if there is one, holds the price and length to show. It is also the
        // very object that unticking filters out, and it is never disabled, so a full group can
        // still be reduced.
        const own = chosen.find(({ id }) => id === addOn.id);
        return (
          <div key={addOn.id} className={row}>
            <Checkbox
              label={addOn.name}
              description={<ServiceAddOnLine addOn={own ?? addOn} />}
              isChecked={own !== undefined}
              isDisabled={!own && isFull}
              onChange={() => (own ? onChange(chosen.filter((one) => one !== own)) : add(addOn))}
            />
            {own && group.allowsQuantityGreaterThanOne && (
              <StepperField
                type="compact"
                css={{ width: '[128px]' }}
                aria-label={__('Quantity of %{name}', { name: addOn.name })}
                min={1}
                max={MOST_OF_ONE}
                value={own.quantity}
                onChange={(quantity) =>
                  setQuantity(addOn.id, Math.min(Math.max(Math.round(Number(quantity)) || 1, 1), MOST_OF_ONE))
                }
              />
            )}
          </div>
        );
      })}
    </fieldset>
  );
}
