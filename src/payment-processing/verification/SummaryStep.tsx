/*
 * Gathers what has been saved for the verification and shows it for a last look, with a way back
 * to the step behind each part. Answers of the legal entity, of related businesses and of a bank
 * account are sorted into fixed groups by the sections that ask for them, while people get a list
 * of their own. Everything comes from the verification context, and editing goes through its
 * `openStep`.
 */
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { getPersonName } from '#src/settings/shared/legalEntities.ts';
import { LegalEntityDetailsList } from '#src/settings/shared/LegalEntityDetailsList.tsx';
import { getKycFieldUiConfig } from '#src/settings/shared/legalEntityFieldLooks.ts';
import { splitLegalEntityFieldsForDisplay } from '#src/settings/shared/legalEntityFields.ts';
import {
  BUSINESS_TYPE_LABELS,
  getFieldOptionLabel,
  getRepresentativeRoleLabel,
} from '#src/settings/shared/legalEntityOptionLabels.ts';
import { SettingsCard, SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import type { LegalEntitySection } from '#src/settings/wire.ts';
import { textOfAnswer } from './textOfAnswer.ts';
import { useVerification } from './VerificationContext.ts';
import { VerificationScreen } from './VerificationScreen.tsx';

interface Group {
  /**
   * A function, so that the text is looked up when it is shown rather than when the module loads.
   */
  title: () => string;
  sections: LegalEntitySection[];
}

/**
 * This is the order on the screen. It also decides where an answer goes that several groups could
 * show: the last of them gets it.
 */
const GROUPS: Group[] = [
  { title: () => __('Business'), sections: ['BASIC_INFORMATION', 'BUSINESS_DETAILS'] },
  { title: () => __('Address'), sections: ['ADDRESS'] },
  { title: () => __('Place of business'), sections: ['PRINCIPAL_ADDRESS'] },
  {
    title: () => __('Documents'),
    sections: ['ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD', 'PROOF_OF_PARTNERSHIP', 'PROOF_OF_TRUST'],
  },
  { title: () => __('About you'), sections: ['PERSONAL_DETAILS', 'CONTACT', 'RESIDENTIAL_ADDRESS'] },
  { title: () => __('Identity document'), sections: ['IDENTITY_DOCUMENT'] },
  { title: () => __('Bank account'), sections: ['BANK_ACCOUNT', 'BANK_ACCOUNT_DOCUMENT'] },
  { title: () => __('Finances'), sections: ['FINANCIAL_REPORT'] },
  { title: () => __('Legal proceedings'), sections: ['LEGAL_PROCEEDINGS'] },
];

/** The saved answers in groups, each with the step that asks for them. */
function useGroups() {
  const { legalEntity, businessType, countryCode, fieldConfigurations, steps } = useVerification();
  const { formatPrice } = usePriceFormatter();
  const { fields, childEntities, bankAccounts, documents, files } = legalEntity;
  // Ids without a known file are left out. If none is known, the result is empty text, which
  // counts as no answer below.
  const namesOf = (ids: readonly string[]) =>
    files
      .filter(({ id }) => ids.includes(id))
      .map(({ name }) => name)
      .join(', ');
  // The answers of these are merged into the groups, while individuals are listed as people by
  // `SummaryStep`.
  const businesses = childEntities.filter(({ type }) => type !== 'INDIVIDUAL');
  // Of several bank accounts, only the last is shown.
  const known = [
    ...fields,
    ...businesses.flatMap((one) => one.fields),
    ...(bankAccounts.at(-1)?.fields ?? []),
  ];

  const fieldOf = (key: string) => fieldConfigurations.find((one) => one.key === key);
  const isIn = (sections: readonly string[], list: readonly string[] = []) =>
    sections.some((section) => list.includes(section));
  const groups = GROUPS.flatMap((group) => {
    // Passes over steps about a person, since people have their own list. A group is dropped if no
    // other step asks for its sections, so each group that is left has a step to edit it.
    const step = steps.find((one) => !one.isAboutPerson && isIn(group.sections, one.sections));
    return step ? [{ ...group, step }] : [];
  });
  // A name that several steps ask for is shown only once.
  const groupOf = (key: string) => {
    const asked = fieldOf(key)?.sections ?? [];
    // A key that both BASIC_INFORMATION and ADDRESS ask for goes to the address, the later group,
    // provided that both groups have a step. A key without a configuration has no sections, so it
    // finds no group and isn't shown.
    return groups.findLast((group) => asked.some(({ sectionType }) => isIn(group.sections, [sectionType])));
  };
  return groups.flatMap((group) => {
    const { title, sections, step } = group;
    // Compares by identity, which works because `groupOf` searches the very objects that are
    // mapped here. A copied group would match nothing.
    const answers = known.filter(({ key }) => groupOf(key) === group);
    // The answer to a file field is the file's id, so its name is shown instead. Other values are
    // turned into text unless they are empty. The parts of an address come back as one text.
    const { nonAddressFields, addressString } = splitLegalEntityFieldsForDisplay(
      answers.map(({ key, value }) => ({
        key,
        value:
          fieldOf(key)?.fieldType === 'FILES'
            ? namesOf([value])
            : value && textOfAnswer(value, fieldOf(key)?.fieldType, formatPrice),
      })),
    );
    const details = [
      ...(sections.includes('BASIC_INFORMATION') && businessType && businessType !== 'INDIVIDUAL'
        ? [{ header: __('Type of business'), description: BUSINESS_TYPE_LABELS[businessType]() }]
        : []),
      ...nonAddressFields.map((field) => ({
        header: getKycFieldUiConfig({ key: field.key, countryCode }).label,
        description: field.value,
      })),
      { header: __('Address'), description: addressString },
      ...documents
        .filter(({ type }) => isIn(sections, [type]))
        .map(({ fileIds }) => ({ header: __('Document'), description: namesOf(fileIds) })),
    ];
    // One line with a description is enough to keep the group. The address line is added even when
    // it is empty, so the number of lines wouldn't tell an empty group from a filled one.
    return details.some(({ description }) => description) ? [{ title: title(), step, details }] : [];
  });
}

/** Shows all answers once more, and submits them. */
export function SummaryStep() {
  const { legalEntity, steps, openStep } = useVerification();
  const people = legalEntity.childEntities.filter(({ type }) => type === 'INDIVIDUAL');
  // When the provider asks for more, that may be only a person's document.
  const aboutPeople =
    steps.find(({ isAboutPerson }) => isAboutPerson) ??
    steps.find(({ sections }) => sections?.includes('IDENTITY_DOCUMENT'));
  // `useGroups` is a hook, so its call below has to stay unconditional. People are listed only if
  // there is a step that can edit them, and a person's id is handed over only when that step is
  // about one person.
  return (
    <VerificationScreen
      name="summary"
      title={__('Check your details')}
      subtitle={__(
        'We’ll send your details to the payments provider, which will verify them within a few days.',
      )}
      goToNextButtonLabel={__('Submit')}
    >
      {useGroups().map(({ title, step, details }) => (
        <SettingsCard
          key={title}
          title={title}
          titleSuffix={
            <Link
              text={__('Edit')}
              aria-label={__('Edit %{name}', { name: title })}
              onAction={() => openStep(step.id)}
            />
          }
        >
          <LegalEntityDetailsList details={details} />
        </SettingsCard>
      ))}
      {aboutPeople && people.length > 0 && (
        <section aria-label={__('People')}>
          <SettingsSectionTitle title={__('People')} />
          <div style={{ marginBlockStart: 12 }}>
            <SettingsList label={__('People')}>
              {people.map((person) => (
                <SettingsList.Item
                  key={person.id}
                  title={getPersonName(person)}
                  description={[
                    getRepresentativeRoleLabel(person.roles),
                    ...person.documents.map(({ type }) => getFieldOptionLabel(type)),
                  ]
                    .filter(Boolean)
                    .join(DotCharacter)}
                  prefix={<IconThumbnail icon={UserIcon} variant="neutral" />}
                  onEdit={() => openStep(aboutPeople.id, aboutPeople.isAboutPerson ? person.id : undefined)}
                />
              ))}
            </SettingsList>
          </div>
        </section>
      )}
    </VerificationScreen>
  );
}
