import { json } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';

/** A country's flag is its code in the letters that flags are made of. */
const flagOf = (country: string) =>
  String.fromCodePoint(...[...country].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

/**
 * Here, nobody's address tells where they are, so it is the country of their browser's language. English says nothing:
 * it is what most browsers speak.
 */
const countryOfBrowser = (language = 'en') =>
  language.startsWith('en') ? 'GB' : new Intl.Locale(language).maximize().region;

export default restDomain({
  'GET /localization-languages': ({ headers }) => {
    const shown = new Intl.DisplayNames(String(headers['quorvel-language'] ?? 'en-US'), { type: 'language' });
    const languages = LOCALES.map((localeCode) => ({
      'locale-code': localeCode,
      name: shown.of(localeCode),
      'local-name': new Intl.DisplayNames(localeCode, { type: 'language' }).of(localeCode),
      flag: flagOf(new Intl.Locale(localeCode).maximize().region ?? 'GB'),
    }));
    return json({ data: languages });
  },

  'GET /geolocation': ({ world, askedLanguage }) =>
    jsonApi(
      resource('geolocations', {
        id: 'visitor',
        countryCode: world.outside.country || countryOfBrowser(askedLanguage),
        subdivisionCode: world.outside.subdivision,
      }),
    ),
});
