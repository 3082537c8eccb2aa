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

/** In ms, because the following reload removes every toast. */
const TIME_TO_READ = 2500;

/** Never rejects: this device changes its language even if the account can't. */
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

/** The list contains every language's name in the page's language. */
const afterLocaleChange = clearLocalizationLanguagesCache;

export function applyLocaleAndReload(locale: string) {
  setLocale(locale);
  afterLocaleChange();
  setTimeout(() => {
    const pathname = buildAppUrl(location.pathname, { keepQueryParams: true, queryParams: { lang: '' } });
    reloadApp({ pathname, resetNativeApp: true });
  }, 50);
}

/** Returns to where the person was. Settles once the address has changed, so that a reload opens that page. */
export const leaveLanguagePage = () =>
  new Promise<void>((resolve) => {
    const stop = currentHistory().listen(() => {
      stop();
      resolve();
    });
    navigateBack();
  });
