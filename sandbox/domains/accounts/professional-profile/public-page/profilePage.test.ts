/*
 * Checks which language the public profile page is written in. Each case prepares a salon whose
 * clients read German, fills in a profile, and calls the route's handler directly with a given
 * browser language. The HTML that comes back is then searched for the language, the headings and
 * two translated labels.
 */
import { expect, test } from 'vitest';
import { describeProfile, profileOf } from '#sandbox/engines/locations/professionalProfile.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import publicPage from './rest.ts';

test.each([
  ['en-GB', 'en', 'About, Interests, Languages, Social links, Services, Reviews', 'German', 'Music'],
  [
    'fr-FR',
    'fr',
    'À propos, Centres d’intérêt, Langues, Réseaux sociaux, Prestations, Avis',
    'allemand',
    'Musique',
  ],
  ['pt-BR', 'pt', 'Sobre, Interesses, Idiomas, Redes sociais, Serviços, Avaliações', 'alemão', 'Música'],
  // Not offered, so the salon's language counts.
  [
    'sv-SE',
    'de',
    'Über mich, Interessen, Sprachen, Soziale Medien, Leistungen, Bewertungen',
    'Deutsch',
    'Musik',
  ],
])(
  'at a German salon, a browser in %s shows a profile in "%s"',
  async (asked, language, headings, german, music) => {
    // A random world for each case, so the rows added below don't meet those of another case.
    const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, { 'accept-language': asked });
    const { tables, person, workspace } = visit;
    tables.businesses.change(workspace.id, { clientLanguage: 'de' });
    tables.professionalProfiles.add({
      ...profileOf(tables, person.id),
      about: 'Colour, mostly.',
      interestIds: ['music'],
      languageCodes: ['de'],
      socialNetworks: [{ type: 'X', handle: 'maya' }],
    });
    // Taken after the profile is added; the route finds the account by the end of this slug.
    const { slug } = describeProfile(visit, person);
    // The handler gets the same visit with the route's fields put on it, so it reads the tables
    // changed above.
    const request = Object.assign(visit, { params: { slug }, body: undefined });
    const page = String(Object(await publicPage.routes['GET /p/:slug']!(request)).body);

    expect(page).toContain(`<html lang="${language}"`);
    // Compares order and number as well as wording. Portfolio and Instagram are expected to be
    // absent, as this profile has nothing to put in them.
    expect([...page.matchAll(/<h2>(.*?)<\/h2>/g)].map(([, heading]) => heading).join(', ')).toBe(headings);
    expect(page).toContain(german);
    expect(page).toContain(music);
  },
);
