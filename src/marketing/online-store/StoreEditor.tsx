/*
 * Gives the store's editors a common dialog: a form in a modal with a description, form errors, an
 * optional summary and a "Save" button. The caller supplies the values, the fields and onSave.
 * Fields rendered through children either bind to the form by name or call change with new values,
 * and the summary is worked out anew from the current ones.
 */
import type { ReactNode } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';

interface StoreEditorProps<Values> extends Pick<RoutedModalProps, 'closeModal'> {
  title: string;
  description: string;
  initialValues: Values;
  /**
   * The tables are left out because the dialog sets them itself, the same for all its editors.
   */
  stored: Omit<StoredValues<Values>, 'tables'>;
  /** Returns whether it was saved. If not, the dialog stays open. */
  onSave: (values: Values) => Promise<boolean>;
  /** Beside "Save". */
  summarize?: (values: Values) => string;
  /**
   * Here change takes the complete values, not a part of them, so a caller has to copy over
   * whatever it leaves alone.
   */
  children: (values: Values, change: (values: Values) => void) => ReactNode;
}

/** The dialog in which something about the store is changed. Every way out asks before changes are lost. */
export function StoreEditor<Values extends object>({
  title,
  description,
  initialValues,
  stored,
  onSave,
  summarize,
  closeModal,
  children,
}: StoreEditorProps<Values>) {
  async function save(values: Values) {
    // Closes on true alone. On false, or if onSave rejects, the dialog stays with what was
    // entered.
    if (await onSave(values)) closeModal();
  }
  return (
    <FormBinding
      initialValues={initialValues}
      stored={{ ...stored, tables: ['shops', 'products'] }}
      onSubmit={save}
    >
      {({ values, setValues, submitForm }) => (
        <Modal isOpen size="wide" mobileHeight="full" title={title} onClose={closeModal}>
          <Modal.Header description={description} />
          <Modal.Body>
            <Modal.Body.Section>
              <FormBinding.FormError />
              {children(values, (next) => void setValues(next))}
            </Modal.Body.Section>
          </Modal.Body>
          <Modal.Footer align="end">
            {summarize && (
              <Text as="output" color="neutralFaded" css={{ flex: '1' }}>
                {summarize(values)}
              </Text>
            )}
            <Button onAction={submitForm}>{__('Save')}</Button>
          </Modal.Footer>
          <UnsavedFormPrompt />
        </Modal>
      )}
    </FormBinding>
  );
}
