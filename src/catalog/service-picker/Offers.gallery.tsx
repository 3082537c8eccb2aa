/*
 * Shows the service pickers and the data behind them as separate gallery states. The default
 * export maps a state's name to a component, which inSalon wraps in a business and a narrow grid.
 * The picker states print the current choice in an output element, so the effect of a click can be
 * seen without a real form or a saved record. The other two list what the offer store and the
 * add-ons context return.
 */
import { useState, type ComponentType } from 'react';
import { useSelector } from 'react-redux';
import {
  ServiceAddonsProvider,
  useServiceAddonsContext,
} from '#src/catalog/add-ons/ServiceAddonsProvider.tsx';
import { WithBusiness } from '#src/catalog/frame/WithBusiness.tsx';
import { DropdownActionPrefix, DropdownActionSuffix } from '#src/catalog/lists/dropdownActionParts.tsx';
import { offerCatalogStore, useOfferItems } from '#src/catalog/shared/offerCatalogStore.ts';
import { ServiceListPicker } from '#src/catalog/shared/ServiceListPicker.tsx';
import { ServicePickerField, type ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { SelectServicesModal } from './SelectServicesModal.ts';

function OfferList() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const team = useSelector((state: StoreState) => employeeSelectors.getPresentEmployeeList(state));
  // The starting location is taken on the first render alone; later changes to the list don't move
  // the choice. It is undefined if the business has no location.
  const [by, setBy] = useState({ locationId: locations[0]?.id, employeeId: '' });
  // Depends on both filters, so a change in either select gives a new list.
  const offers = useOfferItems(by);
  // A function that returns an element, not a component. A component declared in here would be a
  // new type on each render, and React would remount the select every time.
  const select = (
    label: string,
    field: keyof typeof by,
    choices: readonly { id: string; name: string }[],
  ) => (
    <Select
      label={label}
      value={by[field]}
      onChange={({ target }) => setBy({ ...by, [field]: target.value })}
    >
      {choices.map(({ id, name }) => (
        <Select.Option key={id} value={id}>
          {name}
        </Select.Option>
      ))}
    </Select>
  );
  // The team select gets an extra first choice whose id equals the starting employeeId, so it
  // opens on "Anybody". Durations are kept in seconds and shown in minutes: 2700 becomes 45 min.
  return (
    <PromiseLoaderWithRetry loadPromise={offerCatalogStore.fetch}>
      {select('Location', 'locationId', locations)}
      {select('Team member', 'employeeId', [{ id: '', name: 'Anybody' }, ...team])}
      <ul>
        {offers.map(({ id, name, durationInSeconds, retailPrice }) => (
          <Text as="li" key={id}>{`${name}: ${durationInSeconds / 60} min, ${retailPrice}`}</Text>
        ))}
      </ul>
    </PromiseLoaderWithRetry>
  );
}

/**
 * The form starts with nothing chosen and its submit does nothing; the output shows the value that
 * the field writes into the form.
 */
const Field = () => (
  <FormBinding
    initialValues={{ services: { all: false, packageIds: [], serviceIds: [] } }}
    onSubmit={() => {}}
  >
    {({ values }) => (
      <>
        <ServicePickerField<{ services: ServiceSelection }>
          name="services"
          label="Services"
          includeSelectAll
        />
        <Text as="output">{JSON.stringify(values.services)}</Text>
      </>
    )}
  </FormBinding>
);

function InModal() {
  // Undefined until the dialog is submitted. JSON.stringify then returns undefined as well, and
  // the output stays empty.
  const [chosen, setChosen] = useState<object>();
  // The button just navigates. The dialog comes from the Route element, which therefore has to be
  // rendered next to it.
  return (
    <>
      <Button onAction={() => SelectServicesModal.navigateTo()}>Select services</Button>
      <Text as="output">{JSON.stringify(chosen)}</Text>
      <SelectServicesModal.Route initialSelected={{ services: [] }} onSubmit={setChosen} />
    </>
  );
}

function List() {
  // Keeps the name alone, as that is what the output shows; a new pick replaces the one before.
  const [picked, setPicked] = useState('');
  return (
    <>
      <Text as="output">{picked}</Text>
      <ServiceListPicker onSubmit={({ name }) => setPicked(name)} />
    </>
  );
}

function AddOnGroups() {
  // The context hands back a function that takes a selector, hence the two calls in a row. This
  // has to run below ServiceAddonsProvider, which AddOns puts around it.
  const groups = useServiceAddonsContext()(({ serviceAddOnGroups }) => serviceAddOnGroups);
  return (
    <ul>
      {groups.map(({ id, name }) => (
        <Text as="li" key={id}>
          <DropdownActionPrefix as="span">{name}</DropdownActionPrefix>
          <DropdownActionSuffix as="span">{id}</DropdownActionSuffix>
        </Text>
      ))}
    </ul>
  );
}

const AddOns = () => (
  <ServiceAddonsProvider>
    <AddOnGroups />
  </ServiceAddonsProvider>
);

/**
 * Returns a component and doesn't render one, so it can be called while the module loads. The
 * states read the store and depend on the business that is set up around them.
 */
const inSalon = (State: ComponentType) => () => (
  <WithBusiness>
    <div style={{ display: 'grid', gap: 12, maxWidth: 520 }}>
      <State />
    </div>
  </WithBusiness>
);

/**
 * The keys are the names of the states; the quotes are needed for the one with a hyphen.
 */
export default {
  Field: inSalon(Field),
  Modal: inSalon(InModal),
  List: inSalon(List),
  Offers: inSalon(OfferList),
  'Add-ons': inSalon(AddOns),
};
