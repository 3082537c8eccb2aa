import { RESOURCE_TYPE_ICONS, type ResourceIcon } from '#src/catalog/shared/resourceIcons.ts';
import { __ } from '#src/catalog/shared/resourceTexts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { getResourceIconNames } from './resourceIconNames.ts';

export interface TypeDraft {
  name: string;
  icon: string;
}

interface NewResourceTypeModalProps {
  name: string;
  /** Tells of its failure itself. */
  onCreate: (type: TypeDraft) => Promise<void>;
  onBack: () => void;
  onClose: () => void;
}

export function NewResourceTypeModal({ name, onCreate, onBack, onClose }: NewResourceTypeModalProps) {
  const icons = Object.entries(getResourceIconNames()).map(([value, label]) => ({
    value,
    'aria-label': label,
    icon: RESOURCE_TYPE_ICONS[value as ResourceIcon],
  }));
  return (
    <FormBinding<TypeDraft>
      initialValues={{ name, icon: 'door' }}
      onSubmit={(type) => onCreate({ ...type, name: type.name.trim() }).catch(() => {})}
    >
      {({ values, setFieldValue }) => (
        <Modal isOpen title={__('New resource type')} onClose={onClose}>
          <Modal.Header onBack={onBack} />
          <Modal.Body>
            <Modal.Body.Section>
              <FormBinding.Form {...FormStructure.getWrapperProps({ gap: '300' })}>
                <FormBinding.NextDSTextField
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
                  value={values.icon}
                  onChange={(icon: string) => void setFieldValue('icon', icon)}
                />
              </FormBinding.Form>
            </Modal.Body.Section>
          </Modal.Body>
          <Modal.Footer align="end">
            <FormSubmitButton>{__('Create type')}</FormSubmitButton>
          </Modal.Footer>
        </Modal>
      )}
    </FormBinding>
  );
}
