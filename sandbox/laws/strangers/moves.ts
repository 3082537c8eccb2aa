// What the stranger does, and what happens every day between a client and her salon.
import { bookVisit } from '#sandbox/domains/communication/receptionist/visits.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { duplicateGroups } from '#sandbox/engines/clients/duplicates.ts';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { openWith, write } from '#sandbox/engines/conversations/writing.ts';
import { addAppointment } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { newOrder, saveCart } from '#sandbox/engines/orders/orders.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { authorOf } from '#sandbox/world/author.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { HER, HER_NEXT_NUMBER, herRecord, OWNER, SECRETS, writeHerDown } from './herSecrets.ts';
import type { Salon } from './openSalon.ts';
import { isHerDay, latest, type Stranger } from './Stranger.ts';

/**
 * What each move gets. It is made once for a world and lives through all its moves, so cookies,
 * links and bookings of one move are there for the next.
 */
export interface Scene {
  salon: Salon;
  stranger: Stranger;
  /**
   * Keeps its own cookies, apart from those of the stranger's browser.
   */
  herBrowser: ReturnType<Salon['openBrowser']>;
  /**
   * Used when she books online, and to tell which links have reached her.
   */
  herEmail: string;
  /**
   * Keys of SECRETS. The list is empty in the world that is played without secrets, so the same
   * move runs there and adds nothing.
   */
  secrets: readonly string[];
}
/** May say what exactly was done, for whoever reads how it came to a leak. */
type Move = (scene: Scene, random: Random) => Promise<string | undefined | void>;

const TIMES = ['09:30', '10:00', '11:15', '12:30', '14:00', '15:00', '16:15'];

/**
 * Starts at least 22 days ahead and walks on day by day until the day is of the wanted kind and no
 * Sunday, which is 7 in Temporal. Her days and his are kept apart, so his bookings don't take the
 * times that she would get.
 */
function pickDay({ world }: Salon, { below }: Random, isHers: boolean) {
  let day = world.clock
    .now()
    .toZonedDateTimeISO('Europe/London')
    .toPlainDate()
    .add({ days: 22 + below(16) });
  while (isHerDay(day.toString()) !== isHers || day.dayOfWeek === 7) day = day.add({ days: 1 });
  return day.toString();
}

/**
 * Gives back what bookVisit returns. The first meeting takes an empty result as a time that isn't
 * free and tries the next one.
 */
export function bookAtDesk(
  { world, tables }: Salon,
  client: Client,
  service: string,
  date: string,
  time: string,
) {
  const level = tables.pricingLevels.find(({ name }) => name === service)!;
  // The same place as in bookingAddress, so that the desk and the public pages fill one calendar.
  const locationId = tables.locationsOf(SALON).find(({ name }) => name === 'Marylebone')!.id;
  // A time like 10:00 gets its seconds first and is converted as 10:00:00.
  return bookVisit(world, { locationId, client, level, date, start: toSeconds(`${time}:00`) });
}

/**
 * The address of the booking page with all its questions answered. The order of the answers
 * matters: the waitlist move cuts off everything from "from" on, so the day and the time must
 * stand behind it, and the place and the service before it.
 */
function bookingAddress(salon: Salon, random: Random, isHers: boolean) {
  const { tables } = salon;
  const date = pickDay(salon, random, isHers);
  const answers = {
    location: tables.locationsOf(SALON).find(({ name }) => name === 'Marylebone')!.id,
    services: tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!.id,
    staff: 'anybody',
    from: date,
    date,
    time: random.pick(TIMES),
  };
  return `/book-now/fern-and-fold/services?${new URLSearchParams(answers)}`;
}

/**
 * Play without the stranger leaves out whatever is named here, so a move belongs here only if
 * nobody but him acts in it.
 */
export const HIS_MOVES: Record<string, Move> = {
  async 'he opens a page'({ stranger }, random) {
    const address = stranger.pickLink(random);
    await stranger.open(address);
    return address;
  },
  'he sends a form': ({ stranger }, random) => stranger.sendAnyForm(random),
  async 'he books'({ salon, stranger }, random) {
    const guest = stranger.introduce(random);
    await stranger.fillIn(bookingAddress(salon, random, false), guest);
    return JSON.stringify(guest);
  },
  async 'he joins the waitlist'({ salon, stranger }, random) {
    // Place, service and staff stay in the address. The day and the time go, as somebody who waits
    // has none yet.
    const address = `${bookingAddress(salon, random, false).replace(/&from=.*/, '')}&wait=1`;
    const { text } = await stranger.open(address);
    const guest = stranger.introduce(random);
    // The names of the day fields depend on the page, so the first one is read from it and ticked.
    const [, day = ''] = /name="(day-[^"]+)"/.exec(text) ?? [];
    await stranger.fillIn(address, { ...guest, [day]: '1' });
    return JSON.stringify(guest);
  },
  async 'he buys'({ stranger }, random) {
    const { text } = await stranger.open(
      `/book-now/fern-and-fold/${random.pick(['paidPlans', 'giftCards', 'packages'])}`,
    );
    // Takes the first thing for sale. A page that offers nothing ends the move without a purchase.
    const [, address] = /href="(\/buy\/[^"]+)"/.exec(text) ?? [];
    if (!address) return undefined;
    const guest = stranger.introduce(random);
    // The address was cut out of raw HTML, where & is written as an entity. Left so, the query
    // would have wrong names.
    const page = await stranger.fillIn(address.replaceAll('&amp;', '&'), guest);
    // Only a purchase that has led to the payment page is paid for.
    if (page.address.startsWith('/pay/')) await stranger.send(page.address, { answer: 'pay' });
    return JSON.stringify(guest);
  },
  'he uses a conversation': ({ stranger }, random) => stranger.useConversation(random),
  'he reads a questionnaire': ({ stranger }, random) => stranger.readQuestionnaire(random),
  'he takes another browser': async ({ stranger }) => stranger.takeNewBrowser(),
};

/** On her days, or what he has booked in her name, and the visit whose mail he was forwarded. */
function visitsToCome(salon: Salon, isHers: boolean): Appointment[] {
  const { tables, world } = salon;
  const today = world.clock.now().toString().slice(0, 10);
  const isToCome = ({ id, status }: Appointment) =>
    !['CANCELLED', 'COMPLETED'].includes(status) &&
    tables.bookingsOf(id).some(({ date }) => date >= today && isHerDay(date) === isHers);
  return tables.latestAppointmentsOfClient(herRecord(salon)?.id ?? '-').filter(isToCome);
}

/** She opens a link that has come to her, and presses a button there. */
const presses =
  (isHers: boolean, button: string): Move =>
  async ({ salon, herBrowser, herEmail }, random) => {
    // Links sent to any other address or number are left out, so she can't press a button in a
    // mail that went to the stranger alone.
    const links = visitsToCome(salon, isHers)
      .flatMap(linksOfVisit)
      .filter(({ sentTo }) => [herEmail, HER.mobileNumber].includes(sentTo));
    // The key in the address says which visit is meant, and the button is the whole body, such as
    // me=yes. Without a link the move does nothing.
    if (links.length) await herBrowser('POST', `/booked/${latest(links, random).key}`, button);
  };

/**
 * Moves the clock to the evening of one of her visits to come, then turns the visit into an order
 * and pays for it in cash. Without such a visit nothing happens, and the clock stays.
 */
const comes =
  (isHers: boolean): Move =>
  async ({ salon }, random) => {
    const { world, tables } = salon;
    const visits = visitsToCome(salon, isHers);
    if (!visits.length) return;
    const { id } = random.pick(visits);
    const evening = Temporal.Instant.from(`${tables.bookingsOf(id)[0]!.date}T17:00:00Z`);
    // Time can't run backwards. If it is 18:00 UTC on that day already, the difference is minus
    // 3,600,000 milliseconds, and max makes it 0.
    await salon.pass({ milliseconds: Math.max(0, evening.epochMilliseconds - world.clock.milliseconds) });
    await salon.atDesk((visit) => {
      const author = authorOf(visit);
      // Read again by its id, as time has passed since the visit was picked and it may be
      // cancelled by now.
      const appointment = tables.appointments.need(id);
      if (appointment.status === 'CANCELLED') return;
      const { locationId, clientId } = appointment;
      const cart = addAppointment(author, newOrder(author, locationId, clientId), appointment);
      // The cart must be saved first: that gives the order its id, under which it is read back for
      // the price and the payment.
      const order = tables.orders.need(saveCart(author, cart).orderId);
      const { total: amount } = priceCart(order);
      // A visit that costs nothing gets no cash payment lined up, but the order still goes through
      // takePayments.
      takePayments(
        author,
        Number(amount) ? lineUp(author, order, { paymentMethodType: 'CASH', amount }) : order,
      );
    });
  };

/** Nobody at the desk does anything for her before the salon has met her. */
const forHer =
  (prepare: (salon: Salon, client: Client, random: Random) => (visit: Visit) => unknown): Move =>
  async ({ salon }, random) => {
    // Looked up at each move and not kept in the scene, because a merge or a booking by somebody
    // else may change which record is hers.
    const client = herRecord(salon);
    if (client) await salon.atDesk(prepare(salon, client, random));
  };

const fromTeam = (text: string) => ({
  senderType: SENDER_TYPE.TEAM,
  senderId: OWNER,
  body: { type: MESSAGE_BODY_TYPE.CONTENT, text },
});

/**
 * These moves are also played in the world without the stranger, where her standing must come out
 * the same.
 */
export const EVERY_DAY: Record<string, Move> = {
  'the desk books her': forHer((salon, client, random) => {
    // Drawn before the request begins. The draws come from the seed of the move, so the same move
    // picks the same time in each world.
    const [date, time] = [pickDay(salon, random, true), random.pick(TIMES)];
    return () => bookAtDesk(salon, client, 'Fringe trim', date, time);
  }),
  async 'she books online'({ salon, herBrowser, herEmail }, random) {
    const address = bookingAddress(salon, random, true);
    await herBrowser('GET', address);
    // A new key for each booking, so two of them differ in their body even if day and time are the
    // same.
    const key = crypto.randomUUID();
    await herBrowser('POST', address, new URLSearchParams({ ...HER, email: herEmail, key }).toString());
  },
  'she says that a visit is hers': presses(true, 'me=yes'),
  'she comes and pays': comes(true),
  'the desk corrects her number': forHer((_salon, { id }, random) => {
    // May be the number that she has already. Both are known to herRecord, so later moves still
    // find her.
    const mobileNumber = random.pick([HER.mobileNumber, HER_NEXT_NUMBER]);
    return (visit) => changeClients(visit, [id], () => ({ mobileNumber }));
  }),
  'the team writes to her': forHer(
    ({ world }, client) =>
      () =>
        write(world, openWith(world, client), fromTeam('only for her')),
  ),
  'the desk merges records': forHer((salon, client) => () => {
    // Compares by identity, so the client must be the very object that the table holds, not a
    // copy. Groups without her stay unmerged.
    const groups = duplicateGroups(salon.tables, SALON).filter((group) => group.includes(client));
    if (groups.length) mergeClients(salon.world, SALON, groups);
  }),
  'time passes': ({ salon }, random) => salon.pass(random.pick([{ hours: 2 }, { hours: 24 }, { hours: 72 }])),
};

/** What she and the team do about his doings may change something of hers. */
export const ABOUT_HIM: Record<string, Move> = {
  'she says that his visit is hers': presses(false, 'me=yes'),
  'she cancels his visit': presses(false, 'kept=0.00'),
  'she comes to his visit': comes(false),
  async 'the team answers him'({ salon: { world, tables, atDesk } }) {
    // Doesn't ask whose conversation it is: the team answers whatever is unread in this salon, at
    // most the last three.
    const isUnread = ({ businessId, unreadCount }: { businessId: string; unreadCount: number }) =>
      businessId === SALON && unreadCount > 0;
    await atDesk(() => {
      for (const one of tables.conversations.where(isUnread).slice(-3))
        write(world, one, fromTeam('for whoever has asked'));
    });
  },
};

/**
 * Not among the groups from which moves are drawn. A plan for a new client puts it in by name.
 */
const FIRST_MEETING: Record<string, Move> = {
  async 'she becomes a client at the desk'({ salon, secrets }, random) {
    await salon.atDesk(() => {
      // If the stranger has booked with her name and number before, his booking's record is taken
      // as hers, and the secrets below land on it.
      const client = herRecord(salon) ?? writeHerDown(salon, null);
      const date = pickDay(salon, random, true);
      // Tries the times in order and stops at the first that is free. With none free it throws, as
      // the rest would be played without her visit.
      if (!TIMES.some((time) => bookAtDesk(salon, client, 'Fringe trim', date, time)))
        throw new Error('No time is free.');
      // Comes after the booking, so the visit is made from a record that doesn't hold the secrets
      // yet.
      for (const secret of secrets) SECRETS[secret]!(salon, client.id);
    });
  },
};

/**
 * Moves are looked up here by name, so a name may stand in one group only: a later group would
 * replace the earlier move.
 */
export const MOVES: Record<string, Move> = { ...HIS_MOVES, ...EVERY_DAY, ...ABOUT_HIM, ...FIRST_MEETING };
