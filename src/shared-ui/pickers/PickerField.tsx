import { type ReactNode, useState } from 'react';
import type { Validator } from '#src/core/validators/formValidators.ts';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { useFormField } from '#src/shared-ui/forms/withFormField.tsx';

interface PickerFieldProps<Value> {
  name: string;
  label: string;
  /** Names the dialog, and stands in the field while nothing is chosen. */
  title: string;
  qaType?: string;
  /** What is chosen, in a few words. */
  describe: (value: Value | undefined) => ReactNode;
  validate?: Validator<never>;
  /** Body and footer of the dialog. A choice closes it. */
  children: (value: Value | undefined, choose: (value: Value) => void) => ReactNode;
}

/** A form's field for what takes a whole dialog to choose. The dialog counts as the field while it is open. */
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
