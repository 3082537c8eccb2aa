/*
 * Asks which service, location and team member a booking link is for. The starting values come
 * from the address, and on submit LinkSetupForm writes the three choices back to it under the
 * link's own keys. Catalog items come from context and serve to name the chosen service, while
 * locations and team come from the store. The three fields share one form, and the team member
 * field reads the location from it, so they only work inside LinkSetupForm.
 */
import { useSelector } from 'react-redux';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { ServicesPane } from '#src/catalog/shared/ServicePickerField.tsx';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PickerField } from '#src/shared-ui/pickers/PickerField.tsx';
import { LINK_GENERATOR_KEYS as KEY } from './bookingLinks.ts';
import { EVERYTHING, getCatalogItemKey, getCatalogItemName, toLinkChoice } from './linkedItems.ts';
import { useLinkGeneratorCatalogItems } from './linkGeneratorContexts.ts';
import { LinkSetupForm } from './LinkSetupForm.tsx';
import { NotPublishedNotice } from './NotPublishedNotice.tsx';

/**
 * The values are nested one level down, which is why the fields are named by dotted paths such as
 * "services.advStaffToLink". Each value is either an id or key, or the matching EVERYTHING
 * constant, so the selects have a real option for "all".
 */
interface ServicesValues {
  services: { advLocationToLink: string; advStaffToLink: string; advServicesToLink: string };
}

const Fields = FormBinding.of<ServicesValues>();

const { Option } = Fields.Select;

/** The picker's "spl12" and "p3" are "spl_12" and "p_3" in a link. */
const toLinkKey = (pickedKey: string) => pickedKey.replace(/^[a-z]+/, '$&_');

/**
 * The pane reports either the word "all" or a list of keys. As it is single choice, only the first
 * key is used, and toLinkKey adds an underscore after the leading letters. That conversion must
 * run just once: "spl_12" put through it again would become "spl__12". A key that doesn't start
 * with lowercase letters passes unchanged.
 */
function ServiceField() {
  const catalogItems = useLinkGeneratorCatalogItems();
  const menu = useServiceOptionGroups({ filter: offerItemFilters.excludeServicesSoldOnlyOffline });
  return (
    <PickerField<string>
      name="services.advServicesToLink"
      label={__('Service')}
      title={__('Select a service')}
      describe={(value = '') =>
        value === EVERYTHING.SERVICES ? __('All services') : getCatalogItemName(catalogItems, value)
      }
    >
      {(_value, choose) => (
        <ServicesPane
          menu={menu}
          initial="all"
          includeSelectAll
          isMultiSelect={false}
          onApply={(picked) => choose(picked === 'all' ? EVERYTHING.SERVICES : toLinkKey(picked[0]!))}
        />
      )}
    </PickerField>
  );
}

/**
 * Offers the team members who fit the location chosen in the same form. It reads the live form
 * values, so the list is filtered anew when the location changes.
 */
function StaffField() {
  const { values } = Fields.useFormContext();
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const { advLocationToLink: place, advStaffToLink: chosen } = values.services;
  // The chosen member stays in the list even when the location no longer fits, so the select keeps
  // an option for its value. Say member "7" works only at location "2": after a switch to "3" this
  // member is still listed if chosen, and drops out once somebody else is picked.
  const offered = team.filter(
    ({ id, providesServices, locations }) =>
      id === chosen || (providesServices && (place === EVERYTHING.LOCATIONS || locations.includes(place))),
  );
  return (
    <Fields.Select name="services.advStaffToLink" label={__('Team member')}>
      <Option value={EVERYTHING.STAFF}>{__('All team members')}</Option>
      {offered.map(({ id, name }) => (
        <Option key={id} value={id}>
          {name}
        </Option>
      ))}
    </Fields.Select>
  );
}

/** Any part of the menu, and if wanted where and with whom. */
export function LinkGeneratorServicesStep() {
  const locations = useSelector(locationSelectors.getOnlineLocationList);
  const catalogItems = useLinkGeneratorCatalogItems();
  // An item id in the address serves as a preselection, translated here into the kind of key that
  // the service field stores.
  const itemKey = getCatalogItemKey(catalogItems, useAddressParam('itemId'));
  // An explicit service in the address wins over the item id. The hook has to stay on the left of
  // the ??, because on the right it would run only on some renders, which React doesn't allow.
  const service = useAddressParam(KEY.SERVICES) ?? itemKey;
  const [location, staff] = [useAddressParam(KEY.LOCATION), useAddressParam(KEY.STAFF)];
  return (
    <LinkSetupForm<ServicesValues>
      title={__('What can clients book?')}
      initialValues={{
        services: {
          advServicesToLink: service ?? EVERYTHING.SERVICES,
          advLocationToLink: location ?? EVERYTHING.LOCATIONS,
          advStaffToLink: staff ?? EVERYTHING.STAFF,
        },
      }}
      toChoices={({ services }) => ({
        [KEY.SERVICES]: toLinkChoice(services.advServicesToLink),
        [KEY.STAFF]: toLinkChoice(services.advStaffToLink),
        [KEY.LOCATION]: toLinkChoice(services.advLocationToLink),
      })}
    >
      <NotPublishedNotice />
      <ServiceField />
      <Fields.Select name="services.advLocationToLink" label={__('Location')}>
        <Option value={EVERYTHING.LOCATIONS}>{__('All locations')}</Option>
        {locations.map(({ id, name }) => (
          <Option key={id} value={id}>
            {name}
          </Option>
        ))}
      </Fields.Select>
      <StaffField />
    </LinkSetupForm>
  );
}
