/*
 * The name and icon inputs for a resource type, to be rendered inside a FormBinding that holds a
 * TypeDraft.
 */
import { __ } from '#src/catalog/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { getResourceIconNames } from './resourceIconNames.ts';
import { RESOURCE_TYPE_ICONS, type ResourceIcon } from './resourceIcons.ts';

export interface TypeDraft {
  name: string;
  /**
   * A plain string, so a draft can hold a name that isn't a known icon.
   */
  icon: string;
}

const Fields = FormBinding.of<TypeDraft>();

export function ResourceTypeFields() {
  const icon = Fields.useFormField('icon');
  // The options follow the order of the icon names. The cast skips the type check, so each name
  // needs a matching entry in RESOURCE_TYPE_ICONS. The label is the tile's only text for screen
  // readers.
  const icons = Object.entries(getResourceIconNames()).map(([value, label]) => ({
    value,
    'aria-label': label,
    icon: RESOURCE_TYPE_ICONS[value as ResourceIcon],
  }));
  return (
    <>
      <Fields.TextField
        name="name"
        label={__('Type name')}
        maxLength={100}
        validate={formValidators.required()}
      />
      <ChoiceListTile
        label={__('Icon')}
        choiceType="single"
        columnCount={6}
        columnGap={8}
        options={icons}
        value={icon.value}
        onChange={icon.setValue}
      />
    </>
  );
}
