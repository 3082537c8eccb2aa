/*
 * Lets a person choose between the suggested language and the current one, with the current one
 * selected at first. Saving stores the choice in the account, closes the form and reloads only if
 * the language is a different one. If the two are the same there is nothing to offer, so the form
 * renders nothing and closes itself.
 */
import { useEffect, useRef } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { describeLocale, useSuggestedLocale } from '#src/localisation/languages/useCurrentLanguage.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { applyLocaleAndReload, changeUserAccountLocale } from './changeLanguage.ts';
import { nameOf, useLanguages } from './useLanguages.ts';

interface Values {
  locale: string;
}

const Fields = FormBinding.of<Values>();

export const SUGGESTED_LANGUAGE_FIELDS = { LOCALE: 'locale' } as const;

/** Offers the browser's language as an alternative to the page's current one. */
export function SuggestedLanguageForm({ onClose }: { onClose: () => unknown }) {
  const current = getCurrentLanguage();
  const { suggestedLocale } = useSuggestedLocale();
  const languages = useLanguages();
  const hasClosed = useRef(false);
  const isNeedless = suggestedLocale === current;
  useEffect(() => {
    // The ref makes this happen once. A parent that passes a new onClose function on each render
    // would otherwise run the effect, and go back, again and again.
    if (!isNeedless || hasClosed.current) return;
    hasClosed.current = true;
    void onClose();
  }, [isNeedless, onClose]);
  // Stays below the hooks, since React needs the same hooks on every render.
  if (isNeedless) return null;

  async function submit({ locale }: Values) {
    // Also runs for the current language, so that the account records a choice to keep it.
    await changeUserAccountLocale(locale);
    // Awaited so that a reload finds the address that closing leads to.
    await onClose();
    // Not the stored language, because saving has just changed that.
    if (locale !== current) applyLocaleAndReload(locale);
  }

  // The two values differ, as equal ones have returned above, so each radio option is unique. A
  // locale that the list lacks gets its name from describeLocale.
  const options = [suggestedLocale, current].map((value) => ({
    value,
    label: nameOf(languages.find(({ localeCode }) => localeCode === value) ?? describeLocale(value)),
  }));
  return (
    <FormBinding initialValues={{ locale: current }} onSubmit={submit}>
      <Modal isOpen mobileHeight="hug" title={__('Choose your language')} onClose={() => void onClose()}>
        <Modal.Header description={__('Your browser uses a different language than Quorvel.')} />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form fullWidth>
              <Fields.RadioMultipleField
                name={SUGGESTED_LANGUAGE_FIELDS.LOCALE}
                aria-label={__('Language')}
                options={options}
              />
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <FormSubmitButton>{__('Save')}</FormSubmitButton>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}
