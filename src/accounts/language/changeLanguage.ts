import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { __ } from '#src/accounts/texts.ts';
import { sleep } from '#src/core/browser/timers.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { clearLocalizationLanguagesCache } from '#src/localisation/languages/localizationLanguages.ts';
import { setLocale } from '#src/localisation/languages/selectedLocale.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';

/** The reload that follows takes every toast with it. */
const TIME_TO_READ = 2500;

/** Never fails: the device speaks the new language even where the account keeps the old one. */
export async function changeUserAccountLocale(locale: string): Promise<void> {
  const attributes = { languageCode: getLanguageCode(locale), localeCode: locale };
  try {
    await userAccountsApi.updateUserAccountLanguage(command('language-update-requests', attributes));
    setLocale(locale);
  } catch {
    toastService.addErrorToast(__('Failed to change language'));
    await sleep(TIME_TO_READ);
  }
}

/** The list names every language in the one that the page runs in. */
const afterLocaleChange = clearLocalizationLanguagesCache;

export function applyLocaleAndReload(locale: string) {
  setLocale(locale);
  afterLocaleChange();
  setTimeout(() => {
    const pathname = buildAppUrl(location.pathname, { keepQueryParams: true, queryParams: { lang: '' } });
    reloadApp({ pathname, resetNativeApp: true });
  }, 50);
}

/** Back to where the person was. Settles once the address shows it, so that a reload comes there. */
export const leaveLanguagePage = () =>
  new Promise<void>((resolve) => {
    const stop = currentHistory().listen(() => {
      stop();
      resolve();
    });
    navigateBack();
  });
