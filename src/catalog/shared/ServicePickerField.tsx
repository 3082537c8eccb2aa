/*
 * Connects a form value made of service and package ids with a menu whose choices are prefixed
 * keys. The field turns its value into keys for the dialog, and the applied keys back into a
 * value. `ServicesPane` holds the choice while the dialog is open; with multiple selection it
 * applies on the button, otherwise on the first press. The string "all" stands for everything
 * throughout, in place of a list of keys.
 */
import { useMemo, useState } from 'react';
import { choicesOf, collectServiceOptionValues } from '#src/catalog/service-picker/groupedServiceOptions.ts';
import { ServiceChecklist, ServiceList } from '#src/catalog/service-picker/ServiceRows.tsx';
import { __ } from '#src/catalog/texts.ts';
import { splitIncludedItemIds } from '#src/core/vocabulary/includedItemIds.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { PickerField } from '#src/shared-ui/pickers/PickerField.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { formatServicesCount } from './offerCatalogStore.ts';
import { levelItemId, packageItemId } from './OfferItem.ts';
import {
  type ServiceMenu,
  type ServiceMenuOptions,
  useServiceOptionGroups,
} from './useServiceOptionGroups.ts';

/** With `all` the lists are empty. `serviceIds` are services or pricing levels, by the field's type. */
export interface ServiceSelection {
  all: boolean;
  packageIds: readonly string[];
  serviceIds: readonly string[];
}

interface PickerOptions {
  /** Offers "All services", which includes services added later. */
  includeSelectAll?: boolean;
  isMultiSelect?: boolean;
}

interface ServicePickerFieldProps<Values> extends PickerOptions, Pick<ServiceMenuOptions, 'filter'> {
  name: FieldName<Values>;
  label: string;
  /**
   * Decides what the ids in `serviceIds` mean, and with that the menu and the prefix of its keys.
   */
  type?: 'service' | 'servicePricingLevel';
  validate?: (value: ServiceSelection) => string | undefined;
}

const NOTHING: ServiceSelection = { all: false, packageIds: [], serviceIds: [] };

/** A form's field that tells which services are chosen, and opens the menu to choose them. */
export function ServicePickerField<Values>({
  name,
  label,
  type = 'servicePricingLevel',
  filter,
  validate,
  ...options
}: ServicePickerFieldProps<Values>) {
  const wholeServices = type === 'service';
  const menu = useServiceOptionGroups({ wholeServices, filter });

  // With service 12 chosen the key is "s12"; for a pricing level it is "spl12", and package 3
  // becomes "p3". These must equal the values in the menu, or the choices would appear unticked.
  const chosenIn = ({ all, serviceIds, packageIds }: ServiceSelection) =>
    all
      ? 'all'
      : [
          ...serviceIds.map((id) => (wholeServices ? `s${id}` : levelItemId(id))),
          ...packageIds.map(packageItemId),
        ];
  // The inverse of `chosenIn`. For whole services it cuts off the one-letter prefix, so "s12"
  // gives "12"; for levels, the keys are split into level ids and package ids.
  function toSelection(chosen: readonly string[] | 'all'): ServiceSelection {
    if (chosen === 'all') return { ...NOTHING, all: true };
    if (wholeServices) return { ...NOTHING, serviceIds: chosen.map((key) => key.slice(1)) };
    const { includedServicePricingLevelIds: serviceIds, includedPackageIds: packageIds } =
      splitIncludedItemIds(chosen);
    return { all: false, serviceIds, packageIds };
  }

  return (
    <PickerField<ServiceSelection>
      name={name}
      label={label}
      validate={validate}
      title={__('Select services')}
      describe={(value = NOTHING) => describeServices(menu, chosenIn(value))}
    >
      {(value = NOTHING, choose) => (
        <ServicesPane
          menu={menu}
          initial={chosenIn(value)}
          onApply={(chosen) => choose(toSelection(chosen))}
          {...options}
        />
      )}
    </PickerField>
  );
}

/** "All services", the name of the only one, or how many. */
export function describeServices({ groups }: Pick<ServiceMenu, 'groups'>, chosen: readonly string[] | 'all') {
  if (chosen === 'all') return __('All services');
  // A name is looked up only for a single choice. If the menu doesn't have it, for example because
  // of the filter, the text falls back to the count. An empty choice gives undefined.
  const only =
    chosen.length === 1 ? groups.flatMap(choicesOf).find(({ value }) => value === chosen[0]) : undefined;
  return chosen.length ? (only?.data.name ?? formatServicesCount(chosen.length)) : undefined;
}

interface ServicesPaneProps extends PickerOptions {
  menu: ServiceMenu;
  initial: readonly string[] | 'all';
  onApply: (chosen: readonly string[] | 'all') => void;
}

/** Body and footer of a dialog in which services are chosen. */
export function ServicesPane({
  menu,
  initial,
  onApply,
  includeSelectAll = false,
  isMultiSelect = true,
}: ServicesPaneProps) {
  // The keys of all the choices in the menu. They show "all" as a list of ticked boxes, and tell
  // when the ticks amount to "all".
  const everything = useMemo(() => collectServiceOptionValues(menu.groups), [menu.groups]);
  const [search, setSearch] = useState('');
  // Starts from `initial` and isn't updated when that prop changes later.
  const [chosen, setChosen] = useState(initial);

  // Where "All services" is offered, ticking the last open box turns the list into "all". With
  // choices s1, s2 and s3, ticking all three stores "all"; unticking s2 then stores s1 and s3.
  // Without the offer it stays a plain list, even when complete.
  function change(values: string[]) {
    const ticked = new Set(values);
    const isAll = includeSelectAll && everything.every((one) => ticked.has(one));
    setChosen(isAll ? 'all' : values);
  }

  // With a single choice there is no footer, since pressing a row applies it at once as a list of
  // one key.
  return (
    <>
      <Modal.Body css={{ height: '[560px]' }}>
        <Modal.Body.StickySection>
          <ListSearch label={__('Search services')} value={search} onChange={setSearch} />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          {isMultiSelect ? (
            <ServiceChecklist
              menu={menu}
              search={search}
              includeSelectAll={includeSelectAll}
              value={chosen === 'all' ? everything : chosen}
              onChange={change}
            />
          ) : (
            <ServiceList
              menu={menu}
              search={search}
              onPick={({ value }) => onApply([value])}
              onPickAll={includeSelectAll ? () => onApply('all') : undefined}
            />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      {isMultiSelect && (
        <Modal.Footer>
          <Button size="l" isFull onAction={() => onApply(chosen)}>
            {__('Apply')}
          </Button>
        </Modal.Footer>
      )}
    </>
  );
}
