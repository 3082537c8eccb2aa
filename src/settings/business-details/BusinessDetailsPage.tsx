/*
 * Shows a business's details, languages and links as cards, and holds the modals that edit them.
 * The page loads the records and then reads them from the Redux store; the modals get them as
 * props, so they are mounted only once there is something to edit. Each modal turns a record into
 * form values with one function, used both for the initial values and for a fresh read of what is
 * stored. Saving goes through `saveAndClose`, with a separate save for the languages.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { ProviderLanguagesConfigurations as Configuration } from '#src/core/entities/businessRecords.ts';
import type { Provider } from '#src/core/entities/Provider.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { withLanguage } from '#src/localisation/languages/withLanguage.ts';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { getTimeZoneLabel, timeZoneOptions } from '#src/localisation/places/timeZoneOptions.ts';
import { SettingsAddableDetailsGrid, SettingsDetailsGrid } from '#src/settings/hub/SettingsDetailsGrid.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  type BusinessDetails,
  type DefaultLanguages,
  getProviderLanguages,
  readBusiness,
  readLanguages,
  saveBusinessDetails,
  saveLanguages,
  useBusinessDetailsLoader,
  withHttpsScheme,
} from './businessDetails.ts';

/**
 * Finds the name for a code in the list that `withLanguage` returns. Without a match it is
 * undefined, and the detail has no description.
 */
const languageName = ({ enabledLanguages }: Configuration, code?: string | null) =>
  withLanguage(enabledLanguages ?? [], code).find((language) => language.code === code)?.name;

/**
 * A function, so that the labels follow the language in use when it is called. `as const` keeps
 * the keys literal, which lets them index the business and name the form's fields without a cast.
 * The page and the modal both use this list, so a link added here appears in both.
 */
const linkFields = () =>
  [
    { key: 'website', label: __('Website') },
    { key: 'facebookPage', label: 'Facebook' },
    { key: 'instagramPage', label: 'Instagram' },
    { key: 'twitterPage', label: 'X (Twitter)' },
  ] as const;

export default function BusinessDetailsPage() {
  const { loading, error, retry } = useBusinessDetailsLoader();
  const business = useSelector(providerSelectors.getProvider);
  const languages = useSelector(getProviderLanguages);
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  // An error takes the place of the page even if the store still has records from before. Past
  // this line both records are known to exist, which the cards and modals rely on.
  if (error || !business || !languages) return <SettingsErrorPlaceholder onRetry={retry} />;

  // Gets the modal as an argument. The modals are constants declared further down, which works
  // because the page first renders after the whole module has run.
  const edit = (modal: { navigateTo: () => void }) => (
    <Link text={__('Edit')} onAction={() => modal.navigateTo()} />
  );
  return (
    <SettingsSubpage
      title={__('Business details')}
      description={__('What clients and your team see about your business')}
    >
      <SettingsCard title={__('Business info')} titleSuffix={edit(InfoModal)}>
        <SettingsDetailsGrid
          editLink={InfoModal.getUrl()}
          details={[
            { name: 'name', title: __('Business name'), description: business.name },
            { name: 'country', title: __('Country'), description: getCountryName(business.countryCode) },
            { name: 'currency', title: __('Currency'), description: business.currencyCode },
            {
              name: 'timeZone',
              title: __('Time zone'),
              description: business.timeZone && <bdi dir="ltr">{getTimeZoneLabel(business.timeZone)}</bdi>,
            },
          ]}
        />
      </SettingsCard>
      <SettingsCard title={__('Languages')} titleSuffix={edit(LanguagesModal)}>
        <SettingsDetailsGrid
          editLink={LanguagesModal.getUrl()}
          details={[
            {
              name: 'team',
              title: __('Team language'),
              description: languageName(languages, languages.defaultEmployeeLanguageCode),
            },
            {
              name: 'clients',
              title: __('Client language'),
              description: languageName(languages, languages.defaultCommunicationLanguageCode),
            },
          ]}
        />
      </SettingsCard>
      <SettingsCard
        title={__('External links')}
        description={__('Clients can see these links on your online profile.')}
        titleSuffix={edit(LinksModal)}
      >
        <SettingsAddableDetailsGrid
          items={linkFields().map(({ key, label }) => {
            // An empty address is passed on as it is, so no link with an empty target is made.
            const address = business[key];
            return {
              key,
              label,
              description: address && <Link text={address} linkTo={address} isExternal />,
            };
          })}
          onAdd={() => LinksModal.navigateTo()}
        />
      </SettingsCard>
      <InfoModal.Route business={business} />
      <LanguagesModal.Route languages={languages} />
      <LinksModal.Route business={business} />
    </SettingsSubpage>
  );
}

/**
 * The fields of `BusinessDetails` are divided between two forms: these two here, the rest in the
 * links form.
 */
type BusinessInfo = Pick<BusinessDetails, 'name' | 'timeZone'>;
const InfoForm = FormBinding.of<BusinessInfo>();
const LanguagesForm = FormBinding.of<DefaultLanguages>();
/**
 * Defined by what is left over, so a field added to `BusinessDetails` belongs to the links form
 * unless `BusinessInfo` names it.
 */
const LinksForm = FormBinding.of<Omit<BusinessDetails, keyof BusinessInfo>>();

type BusinessModalProps = RoutedModalProps & { business: Provider };

/**
 * Picks just the form's fields out of the whole record. Both the initial and the stored values
 * pass through it, so they have the same shape and can be compared field by field.
 */
const toInfo = ({ name, timeZone }: Provider): BusinessInfo => ({ name, timeZone });

/**
 * The time zone options are made when the modal opens and stay as they are until it closes.
 */
function EditInfo({ business, closeModal }: BusinessModalProps) {
  // Memoised, because its hundreds of rows must not render with every letter typed in the form.
  const [timeZones] = useState(() =>
    timeZoneOptions().map(({ value, label }) => (
      <Select.Option key={value} value={value}>
        {label}
      </Select.Option>
    )),
  );
  // Sends the name and time zone only. The links modal calls the same function with its own
  // fields, so neither form passes on the other's values.
  const save = saveAndClose<BusinessInfo>({
    save: saveBusinessDetails,
    done: __('Business details saved'),
    close: closeModal,
  });
  // The form starts from the record in the store, while `read` asks for the business again and
  // brings the answer into the same shape.
  return (
    <FormBinding
      initialValues={toInfo(business)}
      stored={{ read: async () => toInfo(await readBusiness()), tables: ['businesses'] }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('Business info')} width="medium" onClose={closeModal}>
        <InfoForm.TextField
          name="name"
          label={__('Business name')}
          maxLength={100}
          validate={formValidators.required()}
        />
        <InfoForm.Select
          name="timeZone"
          label={__('Time zone')}
          helperText={__(
            'If you change it, appointments and scheduled campaigns keep their clock times. Sales made near midnight may move to another day in your reports and accounts.',
          )}
        >
          {timeZones}
        </InfoForm.Select>
      </SettingsModalForm>
    </FormBinding>
  );
}
/**
 * Opened through its address: the page calls `navigateTo` for the Edit link, gives `getUrl` to the
 * grid and mounts `Route` at its end.
 */
const InfoModal = createModalRoute(EditInfo, 'edit-name');

/**
 * Fills each gap by itself: a team language of 'fr' with no client language gives 'fr' and 'en'.
 * The argument may be absent, and then both are 'en'.
 */
const toLanguageValues = (languages?: Configuration): DefaultLanguages => ({
  defaultEmployeeLanguageCode: languages?.defaultEmployeeLanguageCode ?? 'en',
  defaultCommunicationLanguageCode: languages?.defaultCommunicationLanguageCode ?? 'en',
});

function EditLanguages({ languages, closeModal }: RoutedModalProps & { languages: Configuration }) {
  const save = saveAndClose<DefaultLanguages>({
    save: saveLanguages,
    done: __('Languages saved'),
    close: closeModal,
  });
  // Built for each select by itself, from the enabled languages and that select's stored language.
  // The options follow the stored choice, not the one being made in the form, so picking another
  // language doesn't change the list.
  const optionsFor = (chosen: string) =>
    withLanguage(languages.enabledLanguages ?? [], chosen).map(({ code, name }) => (
      <Select.Option key={code} value={code}>
        {name}
      </Select.Option>
    ));
  // Kept in a variable because the options need the same values as the form, with the 'en'
  // fallback already applied.
  const values = toLanguageValues(languages);
  return (
    <FormBinding
      initialValues={values}
      stored={{ read: async () => toLanguageValues(await readLanguages()), tables: ['businesses'] }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('Languages')} width="medium" onClose={closeModal}>
        <LanguagesForm.Select
          name="defaultEmployeeLanguageCode"
          label={__('Team language')}
          helperText={__('New team members start with this language and can choose another.')}
        >
          {optionsFor(values.defaultEmployeeLanguageCode)}
        </LanguagesForm.Select>
        <LanguagesForm.Select
          name="defaultCommunicationLanguageCode"
          label={__('Client language')}
          helperText={__('Used for clients who haven’t chosen a language.')}
        >
          {optionsFor(values.defaultCommunicationLanguageCode)}
        </LanguagesForm.Select>
      </SettingsModalForm>
    </FormBinding>
  );
}
const LanguagesModal = createModalRoute(EditLanguages, 'edit-languages');

/**
 * An empty field is valid, so a link can be removed. Anything else is checked after
 * `withHttpsScheme`, which is also applied on saving, so the check concerns the completed address
 * and not the bare text typed in.
 */
const validateLink = (address: string | undefined) =>
  !address || isHttpUrl(withHttpsScheme(address)) ? undefined : __('Enter a web address');

function EditLinks({ business, closeModal }: BusinessModalProps) {
  const fields = linkFields();
  // A link that isn't set becomes '', so that its field starts as empty text. The cast is needed
  // because `Object.fromEntries` loses track of which keys it was given.
  const toValues = (from: Provider) =>
    Object.fromEntries(fields.map(({ key }) => [key, from[key] ?? ''])) as Partial<BusinessDetails>;
  // Trims before adding the scheme, so that spaces don't end up behind it. A field with only
  // spaces becomes '', and `&&` then stops there: it is saved as empty and not as a scheme with no
  // address.
  const withSchemes = (values: Partial<BusinessDetails>) =>
    Object.fromEntries(
      Object.entries(values).map(([key, address]) => [
        key,
        address?.trim() && withHttpsScheme(address.trim()),
      ]),
    );
  // The schemes are added only on the way out; the form's own values stay as they were typed.
  const save = saveAndClose<Partial<BusinessDetails>>({
    save: (values) => saveBusinessDetails(withSchemes(values)),
    done: __('Links saved'),
    close: closeModal,
  });
  // The fields come from the same list as the values, so each field has an initial value under its
  // own name.
  return (
    <FormBinding
      initialValues={toValues(business)}
      stored={{ read: async () => toValues(await readBusiness()), tables: ['businesses'] }}
      onSubmit={save}
    >
      <SettingsModalForm title={__('External links')} width="medium" onClose={closeModal}>
        {fields.map(({ key, label }) => (
          <LinksForm.TextField
            key={key}
            name={key}
            label={label}
            inputMode="url"
            maxLength={255}
            validate={validateLink}
          />
        ))}
      </SettingsModalForm>
    </FormBinding>
  );
}
const LinksModal = createModalRoute(EditLinks, 'edit-links');
