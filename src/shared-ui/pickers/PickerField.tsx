import { type ReactNode, useState } from 'react';
import type { Validator } from '#src/core/validators/formValidators.ts';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { useFormField } from '#src/shared-ui/forms/withFormField.tsx';

interface PickerFieldProps<Value> {
  name: string;
  label: string;
  /** The name of the dialog, and the field's text while nothing is selected. */
  title: string;
  qaType?: string;
  /** A short text for the selection. */
  describe: (value: Value | undefined) => ReactNode;
  validate?: Validator<never>;
  /** Body and footer of the dialog. Making a selection closes it. */
  children: (value: Value | undefined, choose: (value: Value) => void) => ReactNode;
}

/** A form field whose value is selected in a dialog. The dialog counts as part of the field while it is open. */
export function PickerField<Value>({
  name,
  label,
  title,
  qaType,
  describe,
  validate,
  children,
}: PickerFieldProps<Value>) {
  const { value, error, setValue, setTouched } = useFormField<Value>(name, { validate });
  const [isOpen, setIsOpen] = useState(false);
  function close() {
    setIsOpen(false);
    setTouched();
  }
  function choose(chosen: Value) {
    setValue(chosen);
    close();
  }
  return (
    <>
      <TextFieldPreview
        label={label}
        qaType={qaType}
        error={error}
        placeholder={title}
        value={describe(value)}
        onAction={() => setIsOpen(true)}
      />
      {isOpen && (
        <Modal isOpen size="wide" mobileHeight="full" compactHeader title={title} onClose={close}>
          <Modal.Header />
          {children(value, choose)}
        </Modal>
      )}
    </>
  );
}
