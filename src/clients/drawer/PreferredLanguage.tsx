/*
 * Shows the language in which a client gets messages and, if it may be changed, makes it a button
 * that opens a menu of languages. The business's languages come from the store and are requested
 * if it has none. A choice is written through changeClient, and the label follows from the client
 * passed in, not from a local copy.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { languageLabel } from '#src/clients/form/LanguageSelect.tsx';
import { providerLanguageSelectors } from '#src/clients/setup/clientSettingSelectors.ts';
import { changeClient } from '#src/clients/shared/clientWrites.ts';
import type { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { withLanguage } from '#src/localisation/languages/withLanguage.ts';
import { ChangeLanguageModal } from './ChangeLanguageModal.tsx';

/** The language of a client's messages. One that they chose themselves can't be changed for them. */
export function PreferredLanguage({ client }: { client: CustomerV2 }) {
  const { id, languageCode, customerSelectedLanguageCode: ownCode, deletedAt } = client;
  const { customers: mayChange } = usePermissions();
  const languages = useSelector(providerLanguageSelectors.getEnabledLanguages);
  // An empty list is taken as not loaded yet, so it triggers the read below and keeps the label
  // plain text meanwhile.
  const isMissing = !languages.length;
  const [isOpen, setOpen] = useState(false);
  // If the languages can't be loaded, only this choice is missing from the details.
  useEffect(() => {
    // Depends on isMissing alone, so a failed read isn't repeated while the component stays
    // mounted.
    if (isMissing) providerApi.readProviderLanguagesConfiguration().catch(() => {});
  }, [isMissing]);

  // The client's own choice wins over the language set by the business: with 'fr' chosen by the
  // client and 'de' set, 'fr' is shown. If both are missing, no language matches and the label
  // says that it is the same as the business's.
  const chosen = ownCode ?? languageCode;
  const choices = withLanguage(languages, chosen);
  const current = choices.find(({ code }) => code === chosen);
  const usual = __('Same as your business');
  const label = current ? languageLabel(current) : usual;
  // One of these conditions is enough to leave a plain label without a button. The hooks above
  // have already run by then, as React requires.
  if (ownCode || deletedAt || isMissing || !mayChange) return label;

  // A null code stands for the first menu item and removes the client's separate language. With
  // 'de' set, picking 'de' again sends nothing and just closes the dialog, while 'fr' sends the
  // change first. The dialog closes after withOutcome has resolved, so it stays open during the
  // write.
  async function choose(code: string | null) {
    if (code !== languageCode)
      await withOutcome(changeClient(id, { languageCode: code }), {
        done: __('Language changed'),
        failed: __('The language couldn’t be changed. Please try again.'),
      });
    setOpen(false);
  }
  return (
    <>
      <LinkButton
        aria-label={__('Change language: %{language}', { language: label })}
        onAction={() => setOpen(true)}
      >
        {label}
      </LinkButton>
      <ChangeLanguageModal isOpen={isOpen} onClose={() => setOpen(false)}>
        <Menu>
          <Menu.Item label={usual} isSelected={!current} onAction={() => choose(null)} />
          {choices.map((language) => (
            <Menu.Item
              key={language.code}
              label={languageLabel(language)}
              isSelected={language === current}
              onAction={() => choose(language.code)}
            />
          ))}
        </Menu>
      </ChangeLanguageModal>
    </>
  );
}
