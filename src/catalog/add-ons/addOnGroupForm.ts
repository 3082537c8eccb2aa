import { toLocationTaxRates, toTaxChoices } from '#src/catalog/section-form/LocationTaxFields.tsx';
import { __ } from '#src/catalog/texts.ts';
import type { Catalog_SaveAddOnGroupInput, services_addOnGroupsQuery } from '#src/core/graphql/types.ts';
import { generateId } from '#src/core/values/generateId.ts';

export type AddOnGroup = NonNullable<services_addOnGroupsQuery['groups'][number]>;
export type AddOnValues = ReturnType<typeof toAddOnValues>;
export type AddOnGroupValues = ReturnType<typeof toAddOnGroupValues>;

/** Without an add-on, the defaults of a new one. */
export const toAddOnValues = (addOn?: AddOnGroup['serviceAddOns'][number]) => ({
  id: addOn?.id ?? `new-${generateId()}`,
  name: addOn?.name ?? '',
  description: addOn?.description ?? '',
  cost: addOn?.cost ?? '0.00',
  price: addOn?.price ?? '0.00',
  sku: addOn?.sku ?? '',
  durationInSeconds: String(addOn?.durationInSeconds ?? 0),
  taxRates: toTaxChoices(addOn?.itemLocationTaxRates ?? []),
});

/** Without a group, the defaults of a new one. */
export const toAddOnGroupValues = (group?: AddOnGroup) => ({
  id: group?.id,
  name: group?.name ?? '',
  promptToClient: group?.promptToClient ?? __('Select an option'),
  onlineBookingEnabled: group?.onlineBookingEnabled ?? false,
  internalUseOnly: group?.internalUseOnly ?? false,
  commissionEnabled: group?.commissionEnabled ?? false,
  discountEnabled: group?.discountEnabled ?? false,
  membershipEnabled: group?.membershipEnabled ?? false,
  minimumEnabled: Boolean(group?.minimumRequiredSelections),
  minimumRequiredSelections: String(group?.minimumRequiredSelections ?? 0),
  maximumEnabled: Boolean(group?.maximumAllowedSelections),
  maximumAllowedSelections: String(group?.maximumAllowedSelections ?? 0),
  allowsQuantityGreaterThanOne: group?.allowsQuantityGreaterThanOne ?? false,
  serviceAddOns: group?.serviceAddOns.map(toAddOnValues) ?? [],
});

export const toAddOnGroupInput = (
  { minimumEnabled, maximumEnabled, ...values }: AddOnGroupValues,
  serviceId: string | undefined,
): Catalog_SaveAddOnGroupInput => ({
  ...values,
  minimumRequiredSelections: minimumEnabled ? Number(values.minimumRequiredSelections) : 0,
  maximumAllowedSelections: maximumEnabled ? Number(values.maximumAllowedSelections) : 0,
  serviceIds: serviceId && !values.id ? [serviceId] : [],
  serviceAddOns: values.serviceAddOns.map(({ taxRates, ...addOn }, sortingId) => ({
    ...addOn,
    sortingId,
    cost: addOn.cost || '0.00',
    durationInSeconds: Number(addOn.durationInSeconds),
    itemLocationTaxRates: toLocationTaxRates(taxRates),
  })),
});

export function validateAddOnGroup(values: AddOnGroupValues) {
  const { minimumRequiredSelections: least, maximumAllowedSelections: most } = toAddOnGroupInput(
    values,
    undefined,
  );
  const isOutOfReach = !values.allowsQuantityGreaterThanOne && least > values.serviceAddOns.length;
  return {
    name: values.name.trim() ? undefined : __('Group name is required'),
    serviceAddOns: values.serviceAddOns.length ? undefined : __('Add at least one add-on'),
    minimumRequiredSelections:
      values.minimumEnabled && !least
        ? __('Enter 1 or more')
        : isOutOfReach
          ? __('The group doesn’t have that many add-ons')
          : undefined,
    maximumAllowedSelections:
      values.maximumEnabled && most < Math.max(least, 1)
        ? __('Enter %{least} or more', { least: Math.max(least, 1) })
        : undefined,
  };
}

export const validateAddOn = ({ name, price }: AddOnValues) => ({
  name: name.trim() ? undefined : __('Add-on name is required'),
  price: price ? undefined : __('Price is required'),
});
