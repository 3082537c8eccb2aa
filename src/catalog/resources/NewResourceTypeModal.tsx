/*
 * Asks for the name and icon of a new resource type and hands them, with the name trimmed, to
 * onCreate.
 */
import { __ } from '#src/catalog/texts.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { ResourceTypeFields, type TypeDraft } from './ResourceTypeFields.tsx';

interface NewResourceTypeModalProps {
  /**
   * The name the form starts with, which the user can still change.
   */
  name: string;
  /** Shows its own error if it fails. */
  onCreate: (type: TypeDraft) => Promise<void>;
  onBack: () => void;
  onClose: () => void;
}

export function NewResourceTypeModal({ name, onCreate, onBack, onClose }: NewResourceTypeModalProps) {
  // The binding encloses the whole modal because the submit button sits in the footer, outside the
  // form element. A rejected onCreate is swallowed here, so the dialog stays open with what was
  // typed. Closing after success is left to onCreate.
  return (
    <FormBinding<TypeDraft>
      initialValues={{ name, icon: 'door' }}
      onSubmit={(type) => onCreate({ ...type, name: type.name.trim() }).catch(() => {})}
    >
      <Modal isOpen title={__('New resource type')} onClose={onClose}>
        <Modal.Header onBack={onBack} />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form {...FormStructure.getWrapperProps({ gap: '300' })}>
              <ResourceTypeFields />
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <FormSubmitButton>{__('Create type')}</FormSubmitButton>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}
