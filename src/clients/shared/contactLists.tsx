// The parts of a person's form that can have several entries.
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { fieldColumn, spreadRow } from './clientLayout.ts';
import { labelOptions } from './labelOptions.tsx';
import { inTownOrder } from '#src/localisation/places/cityLine.ts';
import { addressLabels } from '#src/shared-ui/address/addressLabels.ts';
import { __ } from '#src/clients/texts.ts';
import type { AddressDetails, EmergencyContactDetails } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Binds the form components to the fields below, so a path such as `addresses.0.street` is checked
 * by the compiler.
 */
const Fields = FormBinding.of<ContactLists>();

const { Row } = FormStructure;
const { TextField, Select } = Fields;

const box = css({ padding: '250', border: '1px solid var(--color-border-neutral-faded)', borderRadius: 'l' });

/** The form fields that these lists read and write. */
interface ContactLists {
  addresses: readonly AddressDetails[];
  emergencyContacts: readonly EmergencyContactDetails[];
}

/**
 * `Name` ties the props together: with `addresses`, the blank entry has to be an address and the
 * paths start with `addresses.`.
 */
interface EntriesProps<Name extends keyof ContactLists> {
  name: Name;
  /**
   * The add button disappears once the list has this many entries. Existing entries beyond it are
   * still shown and can be removed.
   */
  most: number;
  /**
   * The value a new entry starts with.
   */
  blank: ContactLists[Name][number];
  addLabel: string;
  /**
   * Takes the number people see, counted from 1, while field paths count from 0: the entry at
   * `addresses.0` is titled with 1.
   */
  titleOf: (number: number) => string;
  /** Called with the prefix of the entry's field names. */
  children: (path: `${Name}.${number}`) => ReactNode;
}

/**
 * Draws the frame that both lists share: a titled box with a remove button for each entry, and an
 * add button below. The caller supplies the fields through `children`, called once per entry with
 * that entry's path. Titles and paths both come from the position, so after the second of three
 * entries is removed, the former third is titled 2 and its fields use index 1.
 */
function Entries<Name extends keyof ContactLists>({
  name,
  most,
  blank,
  addLabel,
  titleOf,
  children: fieldsOf,
}: EntriesProps<Name>) {
  // The form owns the entries and no copy is kept here. The component therefore has to be rendered
  // inside a form whose values hold a list under this name, even if it is empty.
  const entries = Fields.useFormContext().values[name];
  return (
    <FormBinding.FieldArray name={name}>
      {({ push, remove }) => (
        <>
          {entries.map((_, index) => (
            <fieldset key={index} className={cx(box, fieldColumn)} aria-label={titleOf(index + 1)}>
              <div className={spreadRow}>
                <Text font="body-s-semibold">{titleOf(index + 1)}</Text>
                <Button variant="tertiary" icon={TrashIcon} isLabelHidden onAction={() => void remove(index)}>
                  {__('Remove %{name}', { name: titleOf(index + 1) })}
                </Button>
              </div>
              {fieldsOf(`${name}.${index}`)}
            </fieldset>
          ))}
          {entries.length < most && (
            <Button
              variant="secondary"
              icon={PlusIcon}
              iconPosition="left"
              css={{ alignSelf: 'start', justifySelf: 'start' }}
              onAction={() => push(blank)}
            >
              {addLabel}
            </Button>
          )}
        </>
      )}
    </FormBinding.FieldArray>
  );
}

/**
 * The keys are the kinds an address can have; the blank address starts with `home`. The texts are
 * functions, so they are looked up when the options are drawn.
 */
const ADDRESS_KIND_LABELS = { home: () => __('Home'), work: () => __('Work'), other: () => __('Other') };

/** A chosen suggestion fills in the rest of the address. */
function StreetField({ path }: { path: `addresses.${number}` }) {
  // Binds to the whole address and not just the street, because a suggestion changes five fields
  // at once. The old address is spread first, so that the kind and the apartment, which a
  // suggestion doesn't bring, are kept.
  const { value: address, setValue } = Fields.useFormField(path);
  return (
    <Fields.GeoField
      name={`${path}.street`}
      label={__('Street address')}
      autoComplete="off"
      isRequired
      validate={formValidators.required()}
      countryCode={address?.countryCode}
      onDataSelect={({ street, city, region, postcode, countryCode }) =>
        setValue({ ...address!, street, city, region, postcode, countryCode })
      }
    />
  );
}

/**
 * Lets the user enter up to five addresses. In each, the street is the one field with a required
 * check, so an entry that was added but left blank fails it until it is filled in or removed.
 */
export function AddressList() {
  // The business's own country. It sets the labels, the order of city, region and postcode, and
  // the country a new address starts with. Choosing another country in an entry changes neither
  // its labels nor its order, but does reach the street field's `countryCode`.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const { state, postcode } = addressLabels(countryCode);
  // Built while rendering, because the country comes from the store.
  const blank: AddressDetails = {
    kind: 'home',
    street: '',
    apartment: '',
    city: '',
    region: '',
    postcode: '',
    countryCode,
  };
  return (
    <Entries
      name="addresses"
      most={5}
      blank={blank}
      addLabel={__('Add address')}
      titleOf={(number) => __('Address %{number}', { number })}
    >
      {(path) => (
        <>
          <Row splitEqually>
            <StreetField path={path} />
            <TextField name={`${path}.apartment`} label={__('Apartment or suite')} autoComplete="off" />
          </Row>
          <Row splitEqually>
            {inTownOrder(
              [
                { name: 'city', label: __('City') },
                { name: 'region', label: state },
                { name: 'postcode', label: postcode },
              ] as const,
              countryCode,
            ).map(({ name, label }) => (
              <TextField key={name} name={`${path}.${name}`} label={label} autoComplete="off" />
            ))}
          </Row>
          <Row splitEqually>
            <Select name={`${path}.countryCode`} label={__('Country')}>
              {getMappedCountries().map(({ alpha2, name }) => (
                <Select.Option key={alpha2} value={alpha2}>
                  {name}
                </Select.Option>
              ))}
            </Select>
            <Select name={`${path}.kind`} label={__('Address type')}>
              {labelOptions(ADDRESS_KIND_LABELS)}
            </Select>
          </Row>
        </>
      )}
    </Entries>
  );
}

/**
 * Can be a constant, unlike the blank address, as nothing in it depends on the business.
 */
const BLANK_CONTACT: EmergencyContactDetails = {
  fullName: '',
  relationship: '',
  email: '',
  contactNumber: '',
};

/**
 * The list decides between a menu and a text field. An empty list still counts as given and shows
 * a menu with just "Not specified".
 */
interface EmergencyContactListProps {
  /** The relationships to choose from. If missing, the relationship is typed. */
  relationships?: readonly { value: string; label: string }[];
}

/**
 * Lets the user enter up to two contacts. Name and phone number are required; the email has a
 * format check but isn't marked as required. Whichever way the relationship is entered, it is
 * stored in the same field as a string, so switching between menu and text needs no conversion.
 */
export function EmergencyContactList({ relationships }: EmergencyContactListProps) {
  // Used as the default country of the phone number field, so that numbers can be typed in their
  // local form.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return (
    <Entries
      name="emergencyContacts"
      most={2}
      blank={BLANK_CONTACT}
      addLabel={__('Add emergency contact')}
      titleOf={(number) => __('Contact %{number}', { number })}
    >
      {(path) => (
        <>
          <Row splitEqually>
            <TextField
              name={`${path}.fullName`}
              label={__('Full name')}
              autoComplete="off"
              isRequired
              validate={formValidators.required()}
            />
            {relationships ? (
              <Select name={`${path}.relationship`} label={__('Relationship')}>
                <Select.Option value="">{__('Not specified')}</Select.Option>
                {relationships.map(({ value, label }) => (
                  <Select.Option key={value} value={value}>
                    {label}
                  </Select.Option>
                ))}
              </Select>
            ) : (
              <TextField name={`${path}.relationship`} label={__('Relationship')} autoComplete="off" />
            )}
          </Row>
          <Row splitEqually>
            <Fields.PhoneNumberField
              name={`${path}.contactNumber`}
              label={__('Phone number')}
              defaultCountry={countryCode}
              isRequired
              validate={formValidators.requiredPhoneNumber(__('Phone number'))}
            />
            <Fields.EmailField
              name={`${path}.email`}
              label={__('Email')}
              autoComplete="off"
              validate={formValidators.email}
            />
          </Row>
        </>
      )}
    </Entries>
  );
}
