/*
 * Adds notes about clients, the tiers of the loyalty program, and a few clients who are referred,
 * excluded or put into a tier by hand. These special clients sit at fixed positions from 150 to
 * 156, so that part is skipped for a business with fewer than 200 clients.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

const TIERS = [
  ['Bronze', 'BRONZE', 0],
  ['Silver', 'SILVER', 100],
  ['Gold', 'GOLD', 250],
  ['Diamond', 'DIAMOND', 1000],
] as const;

const NOTES = [
  'Toner 9.1 with 6 vol for 12 minutes. Wants to stay cool, never golden.',
  'Prefers the chair by the window, and no small talk before ten.',
  'Growing out the fringe: take off as little as possible.',
  'Sensitive scalp. Lukewarm water, and the fragrance-free shampoo.',
];

/** The team's notes about its clients, and their points and tiers in the loyalty program. */
export default {
  tables: ['clientNotes', 'tierDefinitions', 'loyaltyExclusions', 'tierAssignments'],
  salons: ['main'],
  fill({ tables, business: { id: businessId }, cases, day }) {
    // Bronze, with a goal of 0, is the default. The perk starts above 100, so Gold and Diamond
    // have it and Silver, at exactly 100, doesn't.
    for (const [name, colour, goal] of TIERS)
      tables.tierDefinitions.add({
        id: tables.tierDefinitions.newId(businessId),
        businessId,
        name,
        colour,
        goal,
        perks: goal > 100 ? ['A glass of something cold with every visit'] : [],
        rewardTemplateIds: [],
        isDefault: !goal,
      });

    const clients = tables.clientsOf(businessId);
    const team = tables.employeesOf(businessId);
    for (const [index, { id: clientId }] of clients.slice(0, 120).entries()) {
      // One client in three has a note: 40 notes for 120 clients.
      if (index % 3) continue;
      // Needs a team of at least four. Author and text both follow the index modulo 4, so each of
      // the four authors keeps to one text. The dates lie between 11 and 27 days ago.
      tables.clientNotes.add({
        id: tables.clientNotes.newId(businessId),
        businessId,
        clientId,
        employeeId: team[index % 4]!.id,
        body: NOTES[index % NOTES.length]!,
        displayAt: `${day(-11 - (index % 17))}T12:15:00Z`,
      });
    }

    if (clients.length < 200) return;
    for (const { id } of clients.slice(150, 152)) tables.clients.change(id, { referrerId: clients[0]!.id });
    const clientId = clients[152]!.id;
    tables.loyaltyExclusions.add({ id: tables.loyaltyExclusions.newId(businessId), businessId, clientId });
    cases['excluded from loyalty'] = { clientId };
    // Takes the last tier of the business, which is Diamond as long as it stays at the end of
    // `TIERS`.
    const diamond = tables.tierDefinitionsOf(businessId).at(-1)!;
    for (const friend of clients.slice(153, 157))
      tables.tierAssignments.add({
        id: tables.tierAssignments.newId(businessId),
        businessId,
        clientId: friend.id,
        tierId: diamond.id,
        employeeId: team[0]!.id,
        at: `${day(-9)}T10:30:00Z`,
      });
  },
} satisfies Filling;
