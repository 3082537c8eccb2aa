/*
 * Supplies the language list from the browser's cache, or from the server if the copy is unusable,
 * and puts it into `languageStore` either way. `fetchLanguages` throws on every bad answer, so the
 * cache and the store are only written with a list.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { camelizeKeysDeep } from '#src/core/startup/keys.ts';
import { getAppVersion, settings } from '#src/core/startup/settings.ts';
import { getCurrentLanguage, hasCurrentLanguage } from './currentLanguage.ts';
import { type Language, languageStore } from './languageStore.ts';

const TWO_HOURS = 7_200_000;

export const clearLocalizationLanguagesCache = () => languageStore.clearCache();

/** The languages to choose from. A failure is reported, and the result is undefined. */
export async function loadLocalizationLanguages(): Promise<Language[] | undefined> {
  const cached = languageStore.readCache();
  if (cached?.version === getAppVersion() && Date.now() - cached.timeStamp < TWO_HOURS) {
    languageStore.setLanguages(cached.data);
    return cached.data;
  }
  // Cleared before the request, so after a failure no outdated copy remains and the next call asks
  // again.
  clearLocalizationLanguagesCache();
  try {
    const languages = await fetchLanguages();
    languageStore.saveCache(getAppVersion(), languages);
    languageStore.setLanguages(languages);
    return languages;
  } catch (error) {
    reportError(error, {}, { area: 'localizationMessage not set' });
    return undefined;
  }
}

async function fetchLanguages(): Promise<Language[]> {
  const options = getFetchDefaults();
  // Without this check, the default language would be sent as if it had been chosen.
  if (hasCurrentLanguage()) options.headers.append('Quorvel-Language', getCurrentLanguage());
  const response = await fetch(`${settings.API_URL}/localization-languages`, options);
  // `fetch` also resolves for a status such as 500, so this hands the refusal to the caller's
  // `catch`.
  if (!response.ok) throw response;
  const { data } = camelizeKeysDeep<{ data?: Language[] }>(await response.json());
  if (!Array.isArray(data)) throw new TypeError('The answer holds no list of languages.');
  return data;
}
