/*
 * Answers REST requests about a business's two languages, and about the channels by which a client
 * with an online account can be reached. Reading and changing the languages both end in
 * `languagesOf`, so a PATCH answers in the shape of a GET, built from the changed row. The
 * languages on offer are worked out once, when the module loads.
 */
import { meetsClients } from '#sandbox/domains/clients/resources.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Business } from '#sandbox/model/business.ts';
import { MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';

/** Those that people speak. */
const SPOKEN = LOCALES.filter((locale) => locale !== MARKER_LOCALE);
/**
 * Locales that differ only by region give one entry: `en-GB` and `en-US` would both become `en`.
 */
const LANGUAGES = [...new Set(SPOKEN.map((locale) => new Intl.Locale(locale).language))];
const nameOf = (code: string, inLanguage: string) =>
  new Intl.DisplayNames(inLanguage, { type: 'language' }).of(code)!;

/**
 * Takes the first entry of the list only: `de-DE,de;q=0.9` gives `de-DE`.
 */
const readerOf = (headers: Record<string, unknown>) =>
  String(headers['quorvel-language'] ?? headers['accept-language'] ?? 'en-US').split(',')[0]!;

/** Until a business chooses a language, it is that of its country, if the platform supports it. */
function languagesOf({ id, countryCode, clientLanguage, teamLanguage }: Business, reader: string) {
  // `maximize` adds the likeliest language to a bare region: `und-AT` becomes `de-Latn-AT`, hence
  // `de`.
  const { language } = new Intl.Locale('und', { region: countryCode }).maximize();
  const usual = LANGUAGES.includes(language) ? language : 'en';
  // Prefers the locale of the business's own country, else takes the first in `LOCALES` that
  // begins with the code.
  const localeOf = (code: string) =>
    LOCALES.find((known) => known === `${code}-${countryCode}`) ??
    LOCALES.find((known) => known.startsWith(code));
  return resource('provider-languages-configurations', {
    id,
    defaultCommunicationLanguageCode: clientLanguage ?? usual,
    defaultEmployeeLanguageCode: teamLanguage ?? usual,
    defaultCommunicationLanguageLocaleCode: localeOf(clientLanguage ?? usual),
    defaultEmployeeLanguageLocaleCode: localeOf(teamLanguage ?? usual),
    enabledLanguages: LANGUAGES.map((known) => ({
      code: known,
      name: nameOf(known, reader),
      localName: nameOf(known, known),
    })).toSorted((a, b) => a.name.localeCompare(b.name)),
  });
}

export default restDomain({
  'GET /provider-languages-configuration': ({ workspace, headers }) =>
    jsonApi(languagesOf(workspace, readerOf(headers))),

  'PATCH /provider-languages-configuration': ({ world, tables, workspace, headers, body, demand }) => {
    demand('BUSINESS_SETTINGS');
    const sent = attributesOf<Record<string, string>>(body);
    const clientLanguage = sent.defaultCommunicationLanguageCode;
    const teamLanguage = sent.defaultEmployeeLanguageCode;
    // The languages now set are allowed even if `LANGUAGES` lacks them, so sending both back
    // unchanged isn't refused. One that was never chosen puts an empty value in here, which is why
    // `code &&` is tested first below.
    const known = [...LANGUAGES, workspace.clientLanguage, workspace.teamLanguage];
    if (![clientLanguage, teamLanguage].every((code) => code && known.includes(code)))
      throw new Refusal(422, 'This language isn’t supported.');
    const business = tables.businesses.change(workspace.id, { clientLanguage, teamLanguage });
    world.publish({ table: 'businesses', businessId: business.id, ids: [business.id] });
    return jsonApi(languagesOf(business, readerOf(headers)));
  },

  'GET /customer-available-channels/:id': (visit) => {
    const { tables, workspace, params } = visit;
    meetsClients(visit);
    // The id in the path is that of the online account, not of the client, so this searches the
    // profiles of the workspace.
    const profile = tables.clients.find(
      ({ businessId, onlineProfile }) => businessId === workspace.id && onlineProfile?.authId === params.id,
    )?.onlineProfile;
    if (!profile) throw new Refusal(404, 'We couldn’t find a client with this account.');
    const hasNumber = profile.mobileNumber !== null;
    return jsonApi(
      resource('customer-available-channels', { id: profile.authId, sms: hasNumber, whatsapp: hasNumber }),
    );
  },
});
