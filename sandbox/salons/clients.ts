/*
 * Invents the clients of a salon and hands them out. Names, mail addresses, phone numbers,
 * birthdays and consent follow from a client's index alone, so a longer list begins with the same
 * people; only the day of creation is random. Visits then take clients in list order, beginning
 * again at the end.
 */
import { newClient, type Client } from '#sandbox/model/clients.ts';
import type { Site } from './Site.ts';

const FIRST_NAMES =
  `Hannah Ines Nadia Grace Chloé Farah Kate Oliver Mina Zara Lucia Ethan Yuki Noah Ana Ruth Simone
Thandi Maya Imani Elif Liam Omar Kofi Ben Arjun Mateo Daniel Yusuf Piotr Samir Jack Emma Olga Rosa Amy Beth Layla Jess
Camila Tess Fatima Isla Wanjiru Lena Anita Megan Harry Emeka Luca Sean Ali Theo Ravi Claire Aisha Nora Julia Greta Dina
Marcus Joana Peter Sunita Helen`.split(/\s+/);

const LAST_NAMES =
  `Weiss Duarte Rahman Mbeki Dubois Aziz Brennan Grant Park Hussain Romano Cole Mori Berg Popescu Abara
Achebe Nkosi Joseph Clarke Kaya Murphy Farouk Mensah Ashworth Patel Silva Kim Demir Nowak Khan Doyle Lindqvist Petrova
Delgado Tran Owusu Mansour Turner Rojas Moran Noor Fraser Kamau Fischer Desai Price Webb Obi Moretti Byrne Rezaei Hall
Menon Fontaine Bello Haugen Sato Olsen Sharif Hill Costa Novak Rao Marsh`.split(/\s+/);

/**
 * Spelled as in `FIRST_NAMES`. A first name that is added there but not here counts as female.
 */
const MEN = new Set(
  `Oliver Ethan Noah Liam Omar Kofi Ben Arjun Mateo Daniel Yusuf Piotr Samir Jack Harry Emeka Luca Sean Ali Theo Ravi
Marcus Peter`.split(/\s+/),
);

/** Different names for thousands of people: each round pairs first and last names differently. */
export function nameAt(index: number) {
  // Both lists have 65 names, so without the shift of 7 each round would repeat the first. Index 0
  // is Hannah Weiss; index 65 is in round 1 and takes last name (65 + 7) % 65 = 7, Hannah Grant.
  const round = Math.floor(index / FIRST_NAMES.length);
  return {
    firstName: FIRST_NAMES[index % FIRST_NAMES.length]!,
    lastName: LAST_NAMES[(index + round * 7) % LAST_NAMES.length]!,
  };
}

export function welcomeClients(
  { tables, business: { id: businessId }, random, day }: Site,
  count: number,
): Client[] {
  return Array.from({ length: count }, (_, index) => {
    const name = nameAt(index);
    // NFKD splits "é" into "e" and an accent, and the accent is then removed: "Chloé" gives
    // "chloe" and not "chlo".
    const mailbox = `${name.firstName}.${name.lastName}`.normalize('NFKD').replaceAll(/[^A-Za-z.]/g, '');
    // Client 1234 gets "01" here and 1234 * 7 % 1000 = 638 below, so +44 7701 900638. Multiplying
    // by 7 gives each client within a thousand a different ending.
    const thousand = String(Math.floor(index / 1000)).padStart(2, '0');
    return tables.clients.add(
      newClient({
        id: tables.clients.newId(businessId),
        businessId,
        ...name,
        email: `${mailbox.toLowerCase()}${index < FIRST_NAMES.length ? '' : index}@mail.example`,
        mobileNumber: `+44 77${thousand} 900${String((index * 7) % 1000).padStart(3, '0')}`,
        gender: index % 11 === 10 ? null : MEN.has(name.firstName) ? 'male' : 'female',
        birthday:
          index % 3 ? null : { day: 1 + (index % 28), month: 1 + (index % 11), year: 1960 + (index % 45) },
        // Most like mails, some only text messages.
        marketingConsent: {
          email: index % 5 > 0,
          sms: index % 5 > 1 || index % 10 === 0,
          whatsapp: false,
        },
        createdAt: `${day(-random.below(900))}T11:00:00Z`,
      }),
    );
  });
}

/** Hands out one client after the other, so that nobody comes twice on a day. */
export function takeTurns(clients: readonly Client[]): () => string {
  // Each call of `takeTurns` has its own count, so two of them both begin with the first client.
  let turn = 0;
  return () => clients[turn++ % clients.length]!.id;
}
