/*
 * Shows the languages in a dialog and applies a choice at once, without a save button. Choosing
 * sets the field and submits the form, which stores the language, closes the dialog and reloads
 * the app, in that order.
 */
import { __ } from '#src/accounts/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { applyLocaleAndReload, changeUserAccountLocale } from './changeLanguage.ts';
import { LanguageList } from './LanguageList.tsx';

export const LANGUAGE_FORM_FIELDS = { LANGUAGE: 'language' } as const;

interface LanguageSelectionFormProps {
  onClose?: () => unknown;
  /** Whether to store the choice in the account, not only on this device. */
  updateProfile?: boolean;
  onLanguageChange?: () => void;
}

export default function LanguageSelectionForm({
  onClose = () => navigateBack('/'),
  updateProfile = true,
  onLanguageChange,
}: LanguageSelectionFormProps) {
  async function submit({ language }: { language: string }) {
    // Nothing to change, so it closes without a request, a reload or a call to onLanguageChange.
    if (language === getCurrentLanguage()) return void onClose();
    onLanguageChange?.();
    // A failure to save doesn't throw, so the device still gets the new language.
    if (updateProfile) await changeUserAccountLocale(language);
    // Awaited because the reload opens whatever address is current by then, and closing may still
    // be changing it.
    await onClose();
    applyLocaleAndReload(language);
  }

  return (
    <FormBinding initialValues={{ language: getCurrentLanguage() }} onSubmit={submit}>
      {({ values, isSubmitting, setFieldValue, submitForm }) => (
        <Modal isOpen title={__('Language')} onClose={() => isSubmitting || onClose()}>
          <Modal.Header />
          <Modal.Body aria-busy={isSubmitting}>
            <LanguageList
              selected={values.language}
              onChoose={(locale) => {
                // A second choice while the first is being saved would submit again. Closing is
                // blocked for the same time.
                if (isSubmitting) return;
                void setFieldValue(LANGUAGE_FORM_FIELDS.LANGUAGE, locale);
                void submitForm();
              }}
            />
          </Modal.Body>
        </Modal>
      )}
    </FormBinding>
  );
}
