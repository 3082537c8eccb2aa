/*
 * Gives every second client a tag and a source, then turns single clients into special cases.
 * `addCases` takes these clients from the end of the list and records each id in `cases` under a
 * descriptive name, by which it can be found again. It runs only for a business with at least 100
 * clients, because it also reads fixed positions in the list.
 */
import type { Client } from '#sandbox/model/clients.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';

const TAGS = ['VIP', 'Colour', 'Curls', 'Skin', 'Regular'];

/** Tags for many clients, and one client for each thing that screens get wrong. */
export default {
  tables: ['clientTags', 'allergies', 'patchTests'],
  salons: ['main'],
  fill(site) {
    const { tables, business, day } = site;
    const businessId = business.id;
    // Each tag was updated a day before the previous one: "VIP" yesterday, "Regular" five days
    // ago.
    const tagIds = TAGS.map((name, index) => {
      const id = tables.clientTags.newId(businessId);
      return tables.clientTags.add({ id, businessId, name, updatedAt: `${day(-index - 1)}T09:00:00Z` }).id;
    });
    const sources = tables.clientSourcesOf(businessId).filter(({ isDefault }) => !isDefault);
    const clients = tables.clientsOf(businessId);
    for (const [index, { id }] of clients.entries()) {
      // Clients at odd positions keep no tag from here. As the number of tags is odd, the even
      // positions still reach all five: 0, 2, 4, 6 and 8 give tags 0, 2, 4, 1 and 3.
      if (index % 2) continue;
      const sourceId = sources[index % sources.length]!.id;
      tables.clients.change(id, { tagIds: [tagIds[index % tagIds.length]!], sourceId });
    }
    if (clients.length >= 100) addCases(site, clients);
  },
} satisfies Filling;

function addCases(site: Site, clients: Client[]) {
  const { tables, business, cases, day } = site;
  const owner = tables.employeesOf(business.id).find(({ roleId }) => roleId === 'owner')!;
  // `pop` shortens the list, so no two cases share a client, and the order of the calls decides
  // who gets which case.
  const make = (name: string, changes: (client: Client) => Partial<Client>) => {
    const client = clients.pop()!;
    cases[name] = { clientId: client.id };
    return tables.clients.change(client.id, changes(client));
  };

  make('a blocked client', () => ({
    blocked: true,
    blockNote: 'Too many no-shows',
    blockedAt: `${day(-12)}T15:20:00Z`,
    blockedById: owner.id,
  }));
  make('a client without a name', () => ({ firstName: '', lastName: '' }));
  make('born on 29 February', () => ({ birthday: { day: 29, month: 2, year: null } }));
  make('a client without e-mail', () => ({ email: null }));
  const nothing = { email: false, sms: false, whatsapp: false };
  make('a client who opted out', () => ({ notifications: nothing, marketingConsent: nothing }));
  // Nine clients are popped in all, so at least 91 of the 100 remain and positions 40 and 41 are
  // never among those taken. These two stay as they are, and the duplicates copy from them.
  const [first, second] = [clients[40]!, clients[41]!];
  make('a duplicate by e-mail', () => ({ firstName: first.firstName, email: first.email }));
  make('a duplicate by number', () => ({ firstName: second.firstName, mobileNumber: second.mobileNumber }));
  make('a client with an online account', ({ id, firstName, lastName, email, mobileNumber }) => ({
    sourceId: tables.clientSourcesOf(business.id).find(({ name }) => name === 'Online booking')!.id,
    onlineProfile: { authId: `online-${id}`, firstName, lastName, email, mobileNumber, languageCode: 'de' },
  }));

  // Changes nothing on the client: the call only sets one aside and names the case. The allergy
  // and the patch test refer to it by id.
  const { id: clientId } = make('an allergy and a patch test', () => ({}));
  const hers = { businessId: business.id, clientId };
  tables.allergies.add({
    id: tables.allergies.newId(business.id),
    ...hers,
    name: 'Latex',
    type: 'NON_DRUG',
    severity: 'MODERATE',
    reaction: 'HIVES',
    description: 'Use the nitrile gloves.',
  });
  tables.patchTests.add({
    id: tables.patchTests.newId(business.id),
    ...hers,
    title: 'Permanent colour',
    description: '',
    status: 'PASSED',
    performedDate: day(-30),
    performedByEmployeeId: owner.id,
    origin: 'TEAM',
    createdAt: `${day(-30)}T10:00:00Z`,
  });
}
