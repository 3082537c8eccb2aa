import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { rulesIn } from '#src/localisation/places/placeRules.ts';

type CountryCode = string | null | undefined;

let countryOfPage = (): CountryCode => undefined;

/** Tells where the business is that the page shows. */
export const writeMoneyAsIn = (country: () => CountryCode) => {
  countryOfPage = country;
};

/** For formatters of money: Portuguese has "€ 14,00" in Brazil, but "14,00 €" in Portugal. */
export function moneyLocale(locale = getCurrentLocale().locale, countryCode = countryOfPage()): string {
  const language = getLanguageCode(locale);
  return rulesIn(countryCode).ownMoney?.includes(language) ? `${language}-${countryCode}` : locale;
}
