/*
 * Offers a choice among the business's enabled languages for one field of the client form. If the
 * client has chosen a language themselves, the select is locked and shows only the label passed in
 * for that choice. Otherwise it lists the placeholder first, then the languages in the order
 * given.
 */
import { __ } from '#src/clients/texts.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { ClientFormState } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';
import { DEFAULT_LANGUAGE_OPTION_VALUE } from './defaultLanguageOption.ts';

const Fields = FormBinding.of<ClientFormValues>();

const { Option } = Fields.Select;

interface LanguageSelectProps {
  name: FieldName<ClientFormValues>;
  label: string;
  description?: string;
  /** The label for no choice, which can also be selected again. */
  placeholder: string;
  languages: ClientFormState['enabledLanguages'];
  /** A language that the client chose can't be changed by the team. */
  customerSelectedLanguageLabel?: string;
}

/**
 * Both names appear only when they differ: German with the local name Deutsch becomes "German
 * (Deutsch)", while English with the local name English stays "English".
 */
export const languageLabel = ({ name, localName }: ClientFormState['enabledLanguages'][number]) =>
  name === localName ? name : __('%{name} (%{localName})', { name, localName });

export function LanguageSelect({
  placeholder,
  languages,
  customerSelectedLanguageLabel: chosen,
  ...field
}: LanguageSelectProps) {
  // The locked select and its only option share one value, so the label passed in is what shows,
  // whatever language the form holds. An empty label counts as no choice by the client.
  if (chosen)
    return (
      <Fields.Select
        {...field}
        qaType="language-type-select"
        disabled
        hideInvalidLabel
        value={DEFAULT_LANGUAGE_OPTION_VALUE}
      >
        <Option value={DEFAULT_LANGUAGE_OPTION_VALUE}>{chosen}</Option>
      </Fields.Select>
    );
  // The languages are identified by their codes, so the form stores a code and not a label.
  return (
    <Fields.Select {...field} qaType="language-type-select">
      <Option value="">{placeholder}</Option>
      {languages.map((language) => (
        <Option key={language.code} value={language.code}>
          {languageLabel(language)}
        </Option>
      ))}
    </Fields.Select>
  );
}
