import { meetsClients } from '#sandbox/domains/clients/resources.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';

const LANGUAGES = [...new Set(LOCALES.map((locale) => new Intl.Locale(locale).language))];
const nameOf = (code: string, inLanguage: string) =>
  new Intl.DisplayNames(inLanguage, { type: 'language' }).of(code)!;

export default restDomain({
  /** A business writes in the language of its country, where the platform speaks it. */
  'GET /provider-languages-configuration': ({ workspace, headers }) => {
    const { language } = new Intl.Locale('und', { region: workspace.countryCode }).maximize();
    const code = LANGUAGES.includes(language) ? language : 'en';
    const locale =
      LOCALES.find((known) => known === `${code}-${workspace.countryCode}`) ??
      LOCALES.find((known) => known.startsWith(code));
    const reader = String(headers['quorvel-language'] ?? 'en-US');
    return jsonApi(
      resource('provider-languages-configurations', {
        id: workspace.id,
        defaultCommunicationLanguageCode: code,
        defaultEmployeeLanguageCode: code,
        defaultCommunicationLanguageLocaleCode: locale,
        defaultEmployeeLanguageLocaleCode: locale,
        enabledLanguages: LANGUAGES.map((known) => ({
          code: known,
          name: nameOf(known, reader),
          localName: nameOf(known, known),
        })).toSorted((a, b) => a.name.localeCompare(b.name)),
      }),
    );
  },

  'GET /customer-available-channels/:id': (visit) => {
    const { tables, workspace, params } = visit;
    meetsClients(visit);
    const profile = tables.clients.find(
      ({ businessId, onlineProfile }) => businessId === workspace.id && onlineProfile?.authId === params.id,
    )?.onlineProfile;
    if (!profile) throw new Refusal(404, 'No client has this account.');
    const hasNumber = profile.mobileNumber !== null;
    return jsonApi(
      resource('customer-available-channels', { id: profile.authId, sms: hasNumber, whatsapp: hasNumber }),
    );
  },
});
