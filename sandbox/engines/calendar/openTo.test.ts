/*
 * Checks `openTo` against whole stories of a visit, from the booking to what each address and the
 * booking page may open afterwards. Each row of the table gets its own salon, runs its story
 * through the same functions and route that the sandbox uses, and hands back the id of the visit.
 * The test then reads that visit, works out who still gets messages about it, and compares the
 * open parts for each holder with the expected lists. The steps in a story share one world, so
 * their order matters.
 */
import { expect, test } from 'vitest';
import { bookVisit } from '#sandbox/domains/communication/receptionist/visits.ts';
import { bookOnline } from '#sandbox/domains/marketing/public-site/bookOnline.ts';
import publicSite from '#sandbox/domains/marketing/public-site/rest.ts';
import { changeMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { addAppointment } from '#sandbox/engines/orders/fillCart.ts';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import { authorOf } from '#sandbox/world/author.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { allWaysTo } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { readerOf } from './companions.ts';
import { linksOfVisit } from './linksOfVisit.ts';
import { openTo } from './openTo.ts';

/**
 * Four weeks after the time at which the salon's clock starts, so the visit lies ahead until
 * `checkIn` moves the clock to this day.
 */
const DAY = '2026-04-16';
const HERS = 'hannah@example.com';
const TYPED = 'typed@example.com';
const PHONE = '+44 7700 900555';

/**
 * The random id in the URL gives each call a world of its own. Later requests reuse that URL,
 * which is how they find the same tables.
 */
function openSalon() {
  const url = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(url, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { id: businessId } = workspace;
  changeMessage(world, businessId, 'CONFIRMATION', { channels: ['EMAIL', 'SMS'] });
  const location = tables.locationsOf(businessId).find(({ name }) => name === 'Marylebone')!;
  const level = tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!;
  const start = toSeconds('10:00:00');

  /** In the browser `booker`. */
  function online(email: string, mobileNumber = PHONE) {
    const guest = { firstName: 'Hannah', lastName: '', email, mobileNumber };
    const wanted = { location, levels: [level], employeeId: null, people: 1, date: DAY, start, note: '' };
    const outcome = bookOnline(visit, {
      ...wanted,
      guest,
      channel: 'book_now_link',
      key: 'form',
      browser: 'booker',
    });
    // A refused booking stops the row with its own problem, instead of showing up later as a
    // puzzling difference between lists.
    if ('problem' in outcome) throw new Error(outcome.problem);
    return outcome.appointment.id;
  }
  const read = (id: string) => tables.appointments.need(id);
  // Books at the same time of day as `online`, so a second visit in the same story is given
  // another date.
  const bySalon = (clientId: string | null, date = DAY) => {
    const client = tables.clients.need(clientId);
    return bookVisit(world, { locationId: location.id, client, level, date, start })!.id;
  };
  return {
    online,
    bySalon,
    read,
    tables,
    /** The salon has written her down. */
    know: () =>
      tables.clients.add(
        newClient({
          id: 'hannah',
          businessId,
          firstName: 'Hannah',
          email: HERS,
          mobileNumber: PHONE,
          createdAt: '2026-01-01',
        }),
      ).id,
    /** Somebody presses “Yes, it’s me” behind the link that went to this address. */
    async answer(id: string, address: string, browser = 'another') {
      // The address must be one to which a link of this visit went; otherwise there is nothing to
      // take the key from and the call throws.
      const { key } = linksOfVisit(read(id)).find(({ sentTo }) => sentTo === address)!;
      // A new request with its own cookie, since the answer depends on the browser it comes from:
      // 'booker' is the one that has booked, 'another' is not.
      const request = Object.assign(new Visit(url, { cookie: `booking-browser=${browser}` }), {
        params: { key },
        body: { me: 'yes' },
      });
      // The handler is called directly and awaited, so that the answer has taken effect before the
      // next step or the comparison.
      await publicSite.routes['POST /booked/:key']!(request);
      return id;
    },
    pay(id: string) {
      const cash = { paymentMethodType: 'CASH', paymentMethodId: '1', description: 'Cash' } as const;
      addDeposit(authorOf(visit), read(id), { ...cash, amount: '5' });
      return id;
    },
    checkIn(id: string) {
      world.clock.set(Temporal.Instant.from(`${DAY}T08:00:00Z`));
      addAppointment(authorOf(visit), newOrder(authorOf(visit), location.id, null), read(id));
      return id;
    },
  };
}

type Salon = ReturnType<typeof openSalon>;

/**
 * The client has to be known before the booking: the typed email differs from hers, and only the
 * phone number leads to her.
 */
const inHerName = (salon: Salon) => {
  salon.know();
  return salon.online(TYPED);
};

/**
 * These lists build on one another and keep the order of the fields that `openTo` returns, because
 * the comparison minds the order within a list.
 */
const BOOKING = ['price', 'changes'];
const VISIT = [...BOOKING, 'talk', 'repeats'];
const ALL = [...VISIT, 'files'];
/**
 * 'repeats' is absent because it stays closed to everybody while the claim is open, even to the
 * client's own addresses.
 */
const UNANSWERED = ['claim', ...BOOKING, 'talk', 'files'];

// A row holds a title, the story and what is open for each holder; a holder that isn't named isn't
// checked. For example, once she has come without paying, the typed address loses 'price' as the
// visit is claimed and `hasCome` is set, but keeps 'changes', which closes only with `hasPaid`.
test.each<[string, (salon: Salon) => string | Promise<string>, Record<string, string[]>]>([
  ['the salon has booked', (salon) => salon.bySalon(salon.know()), { [HERS]: ALL, [PHONE]: ALL }],
  [
    'somebody has booked in the name of a client',
    inHerName,
    { [HERS]: UNANSWERED, [PHONE]: UNANSWERED, [TYPED]: BOOKING, page: BOOKING },
  ],
  [
    'the client has answered since',
    (salon) => salon.answer(inHerName(salon), HERS),
    { [HERS]: ALL, [TYPED]: [], page: [] },
  ],
  [
    'somebody has answered in the browser that has booked, perhaps with the link that she has passed on',
    (salon) => salon.answer(inHerName(salon), HERS, 'booker'),
    { [HERS]: ALL, [TYPED]: [] },
  ],
  ['she has paid the deposit at the desk', (salon) => salon.pay(inHerName(salon)), { [TYPED]: [], page: [] }],
  [
    'she has come',
    (salon) => salon.checkIn(inHerName(salon)),
    { [HERS]: UNANSWERED, [TYPED]: ['changes'], page: ['changes'] },
  ],
  ['a new client has booked with her email address', (salon) => salon.online(TYPED, ''), { [TYPED]: VISIT }],
  [
    'she has answered there',
    (salon) => salon.answer(salon.online(TYPED, ''), TYPED),
    { [TYPED]: ALL, page: VISIT },
  ],
  [
    'a new client has booked with a number as well, and has only answered her mail',
    (salon) => salon.answer(salon.online(TYPED), TYPED),
    { [TYPED]: VISIT, [PHONE]: VISIT },
  ],
  [
    'somebody was first to type the number of a client, who has booked by phone since',
    (salon) => {
      // The online booking comes first and creates the client, whom the salon's own booking then
      // uses for the next day.
      const id = salon.online(TYPED);
      salon.bySalon(salon.read(id).clientId, '2026-04-17');
      return salon.answer(id, TYPED);
    },
    { [PHONE]: ['claim', ...BOOKING, 'talk'], [TYPED]: BOOKING, page: BOOKING },
  ],
  [
    'she has answered at her phone, and they in their mail',
    async (salon) => {
      const id = salon.online(TYPED);
      salon.bySalon(salon.read(id).clientId, '2026-04-17');
      // The phone answers first and the mail second; the inner call has to finish before the outer
      // one starts.
      return salon.answer(await salon.answer(id, PHONE), TYPED);
    },
    { [PHONE]: VISIT, [TYPED]: [], page: [] },
  ],
  [
    'a client has answered at her phone what somebody else has booked with her number, as they have in their mail',
    async (salon) => salon.answer(await salon.answer(salon.online(TYPED), PHONE), TYPED),
    { [PHONE]: VISIT, [TYPED]: VISIT },
  ],
])('once %s, each address and the page that has booked open what is theirs', async (_, book, opened) => {
  // The visit is read only after the story has ended, so it carries what answering, paying or
  // coming has set.
  const salon = openSalon();
  const visit = salon.read(await book(salon));
  const { tables } = salon;
  const reached = allWaysTo(readerOf(tables, visit)).map(({ to }) => to);
  const found = Object.keys(opened).map((holder) => {
    // The page counts as a reader while the visit has a `saveKey`, an address while messages about
    // the visit still go there.
    const [reads, where] =
      holder === 'page'
        ? [visit.saveKey !== undefined, { page: visit.saveKey! }]
        : [reached.includes(holder), { address: holder }];
    // A holder who reads nothing gets an empty list, the same as one for whom every part is
    // closed.
    const open = reads ? openTo(tables, visit, where) : {};
    return [holder, Object.entries(open).flatMap(([name, isOpen]) => (isOpen ? name : []))];
  });
  expect(Object.fromEntries(found)).toEqual(opened);
});
