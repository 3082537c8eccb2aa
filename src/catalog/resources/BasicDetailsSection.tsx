/*
 * Edits a resource's name, type, description, capacity and calendar color in the surrounding
 * resource form. The type is stored as an id only, and its name and icon are looked up in the
 * loaded types for display. A type chosen in the modal comes back through onChoose, while one just
 * created arrives through a shared store, which the type field empties after taking the id.
 */
import { useEffect, useState } from 'react';
import { getNamedColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { __ } from '#src/catalog/texts.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { RESOURCE_FORM_FIELDS as FIELD } from './resourceFormConstants.ts';
import type { ResourceFormValues } from './resourceFormValues.ts';
import { resourceTypeIcon } from './resourceIcons.ts';
import { createdResourceTypeStore, useCreatedResourceTypeStore } from './resourceTypeChoices.ts';
import { ResourceTypeModal } from './ResourceTypeModal.tsx';
import { useResourceTypes } from './useResourceTypes.ts';

const Fields = FormBinding.of<ResourceFormValues>();

const { Section, Row } = FormStructure;

export function BasicDetailsSection() {
  // Bound by hand, because the swatch list takes a value and a setter instead of a field name.
  const color = Fields.useFormField(FIELD.CALENDAR_COLOR);
  return (
    <Section>
      <Section.Header
        title={__('Basic details')}
        description={__('A room, chair or machine that a service may need.')}
      />
      <Section.Body>
        <Row splitEqually>
          <Fields.TextField
            name={FIELD.NAME}
            label={__('Resource name')}
            placeholder={__('e.g. Room 1')}
            maxLength={100}
          />
          <ResourceTypeField />
        </Row>
        <Fields.TextArea name={FIELD.DESCRIPTION} label={__('Description')} maxLength={1000} />
        <Fields.AmountField
          name={FIELD.CAPACITY_AMOUNT}
          label={__('Capacity')}
          helperText={__('How many appointments can use it at the same time.')}
          precision={0}
          onlyPositive
        />
        <ChoiceListSwatch
          label={__('Calendar color')}
          colors={getNamedColorOptions()}
          value={color.value ?? null}
          onChange={color.setValue}
        />
      </Section.Body>
    </Section>
  );
}

function ResourceTypeField() {
  const { value, error, setValue } = Fields.useFormField(FIELD.RESOURCE_TYPE);
  const { resourceTypes } = useResourceTypes({ locationIds: [] });
  const createdId = useCreatedResourceTypeStore((state) => state.createdResourceTypeId);
  // The modal is mounted only while this is true, so its search text and pick start afresh at each
  // opening.
  const [isChoosing, setIsChoosing] = useState(false);

  // Takes over the id that creating a type leaves in the store. It must be cleared once used, or
  // the next form to mount this field would have its type replaced by that id.
  useEffect(() => {
    if (!createdId) return;
    setValue({ id: createdId });
    createdResourceTypeStore.resetCreatedResourceTypeId();
  }, [createdId, setValue]);

  // Undefined while the types load or when none has this id, and then the placeholder is shown.
  const type = resourceTypes.find(({ id }) => id === value?.id);
  return (
    <>
      <TextFieldPreview
        label={__('Resource type')}
        placeholder={__('Choose a type')}
        value={type?.name}
        prefix={type && <TextFieldPreview.IconPrefix icon={resourceTypeIcon(type.icon)} />}
        error={error}
        onAction={() => setIsChoosing(true)}
      />
      {isChoosing && (
        <ResourceTypeModal
          chosenId={value!.id}
          onChoose={(id) => setValue({ id })}
          onClose={() => setIsChoosing(false)}
        />
      )}
    </>
  );
}
