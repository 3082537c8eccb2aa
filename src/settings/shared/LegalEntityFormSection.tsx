import type { ReactNode } from 'react';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import type { LegalEntitySection } from '#src/settings/wire.ts';
import type { LegalEntityFieldConfiguration } from './legalEntityFieldConfigurations.ts';
import { sortSectionFields } from './legalEntityFields.ts';
import { LegalEntityFormField, type LegalEntityFormFieldProps } from './LegalEntityFormField.tsx';

interface LegalEntityFormSectionProps extends Omit<LegalEntityFormFieldProps, 'configuration'> {
  fieldConfigurations: readonly LegalEntityFieldConfiguration[];
  title?: ReactNode;
  description?: ReactNode;
  customFieldAtTop?: ReactNode;
  customFieldAtBottom?: ReactNode;
  qaType?: string;
}

/** A part of a form about a legal entity, with the fields that the server asks for. */
export function LegalEntityFormSection({
  fieldConfigurations,
  title,
  description,
  customFieldAtTop,
  customFieldAtBottom,
  qaType = '',
  ...field
}: LegalEntityFormSectionProps) {
  if (!fieldConfigurations.length && !title && !customFieldAtTop && !customFieldAtBottom) return null;
  return (
    <FormStructure.Section hasContainer={false} qaType={qaType}>
      {title && <FormStructure.Section.Header title={title} description={description} />}
      <FormStructure.Section.Body>
        {customFieldAtTop}
        {fieldConfigurations.map((configuration) => (
          <LegalEntityFormField key={configuration.key} {...field} configuration={configuration} />
        ))}
        {customFieldAtBottom}
      </FormStructure.Section.Body>
    </FormStructure.Section>
  );
}

export interface LegalEntityFormSectionContainerProps extends LegalEntityFormSectionProps {
  section: LegalEntitySection;
  /** Leaves out the section's own fields, and shows only what the caller adds. */
  hideSection?: boolean;
  /** One more field, from another section. */
  additionalFieldName?: string;
  customFieldFilter?: (configuration: LegalEntityFieldConfiguration) => boolean;
}

/** An address uses the business's own country; a region is asked only if there is a list of them. */
const isShown = ({ key, fieldType, options }: LegalEntityFieldConfiguration) =>
  fieldType !== 'FILES' &&
  !/(address|placeOfBusiness)\.country$/i.test(key) &&
  !(key.endsWith('.stateOrProvince') && !options?.length);

/** The same, with the fields of one section of a configuration. */
export function LegalEntityFormSectionContainer({
  section,
  hideSection = false,
  additionalFieldName,
  customFieldFilter = () => true,
  fieldConfigurations,
  ...rest
}: LegalEntityFormSectionContainerProps) {
  const ofSection = hideSection ? [] : sortSectionFields(fieldConfigurations, section);
  const more = fieldConfigurations.filter(
    (one) => one.key === additionalFieldName && !ofSection.includes(one),
  );
  return (
    <LegalEntityFormSection
      {...rest}
      fieldConfigurations={[...ofSection, ...more].filter(isShown).filter(customFieldFilter)}
    />
  );
}
