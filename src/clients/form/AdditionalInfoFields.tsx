/*
 * Renders the part of the client form with the source, referrer, language, extra texts, second
 * phone and tags. Values are bound by field name through `FormBinding`, while the choices and
 * permissions come from `ClientFormContext`, so these fields need both around them. Tags have no
 * ready-made field and are joined to the form by hand in `TagsField`.
 */
import { nameOfSource } from '#src/clients/shared/nameOfSource.ts';
import { use } from 'react';
import { useSelector } from 'react-redux';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { clientTextLabels } from '#src/clients/shared/clientTextLabels.ts';
import { useTagDefinitions } from '#src/clients/tags/clientTags.ts';
import { EditableTags } from '#src/clients/tags/ClientTags.tsx';
import { __ } from '#src/clients/texts.ts';
import { CLIENT_TEXTS } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { withLanguage } from '#src/localisation/languages/withLanguage.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';
import { languageLabel, LanguageSelect } from './LanguageSelect.tsx';
import { ReferrerField } from './ReferrerField.tsx';

/**
 * Ties the fields to the type of the form's values, which all the names used below refer to.
 */
const Fields = FormBinding.of<ClientFormValues>();

const { Row } = FormStructure;
const { Option } = Fields.Select;

function TagsField() {
  // The form holds tag ids alone. The definitions are looked up for display, and until they are
  // there the list is empty while the ids stay in the form.
  const { value: tagIds = [], setValue } = Fields.useFormField('tagIds');
  const { tags = [] } = useTagDefinitions();
  return (
    <div className={tightColumn}>
      <Text font="body-s-medium">{__('Tags')}</Text>
      <EditableTags tagIds={tagIds} tags={tags.filter(({ id }) => tagIds.includes(id))} onChange={setValue} />
    </div>
  );
}

export function AdditionalInfoFields() {
  const { customer, hidden, referralSourceList, disableReferralSourceEdit, enabledLanguages } =
    use(ClientFormContext);
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // The language the client picked is kept apart from `languageCode`, which is the one this form
  // edits.
  const ownCode = customer?.customerSelectedLanguageCode;
  // The client's own choice comes first and the stored `languageCode` is used if there is none, so
  // a language in use is passed along even if the business hasn't enabled it.
  const languages = withLanguage(enabledLanguages, ownCode ?? customer?.languageCode);
  // Undefined when the client has made no choice, which also leaves out the description and the
  // special label below.
  const ownLanguage = languages.find(({ code }) => code === ownCode);
  return (
    <>
      <Row splitEqually>
        <Fields.Select
          name="referralSourceId"
          label={__('Client source')}
          disabled={disableReferralSourceEdit}
        >
          <Option value="">{__('Not specified')}</Option>
          {referralSourceList.map((source) => (
            <Option key={source.id} value={source.id}>
              {nameOfSource(source)}
            </Option>
          ))}
        </Fields.Select>
        <ReferrerField />
      </Row>
      <Row splitEqually>
        <LanguageSelect
          name="languageCode"
          label={__('Preferred language')}
          placeholder={__('Same as your business')}
          description={ownLanguage && __('The client chose it in their online account.')}
          languages={languages}
          customerSelectedLanguageLabel={ownLanguage && languageLabel(ownLanguage)}
        />
        {CLIENT_TEXTS.map((name) => (
          <Fields.TextField
            key={name}
            name={name}
            label={clientTextLabels()[name]}
            validate={formValidators.maxLength(100)}
          />
        ))}
      </Row>
      {!hidden.contact && (
        <Fields.PhoneNumberField
          name="additionalContactNumber"
          label={__('Additional phone')}
          defaultCountry={countryCode}
        />
      )}
      <TagsField />
    </>
  );
}
