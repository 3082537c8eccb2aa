/*
 * Plays clients, strangers and the desk against the public booking pages, then checks tables,
 * prices and the messages in the outbox. Each test opens a salon with openSalon, whose helpers
 * share one visit, its world and its clock. Bookings go straight to bookOnline or through the
 * page's form, and pages are read by new requests that reach the same world. Many of the later
 * tests follow one pattern: somebody types a client's name, number or address, and what they may
 * read or change is compared before and after a link that went to the client is answered.
 */
import { expect, test } from 'vitest';
import { priceNoticesOf } from '#sandbox/domains/appointments/prices/priceNotices.ts';
import { toItems } from '#sandbox/domains/appointments/saving/inputForRepeat.ts';
import { readAppointment } from '#sandbox/domains/appointments/saving/readAppointment.ts';
import { prepareTelling } from '#sandbox/domains/appointments/saving/tellOfSave.ts';
import {
  createAppointment,
  updateAppointment,
} from '#sandbox/domains/appointments/saving/writeAppointment.ts';
import { requestResource } from '#sandbox/domains/clients/forms/resources.ts';
import formByLink from '#sandbox/domains/clients/forms/by-link/rest.ts';
import { runImport } from '#sandbox/domains/clients/importing/runImport.ts';
import clientSaving from '#sandbox/domains/clients/saving/rest.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { duplicateGroups } from '#sandbox/engines/clients/duplicates.ts';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { letAnswer } from '#sandbox/engines/conversations/letAnswer.ts';
import { chatSettingOf, openWith, write } from '#sandbox/engines/conversations/writing.ts';
import { newReceptionist, type Receptionist } from '#sandbox/domains/communication/receptionist/model.ts';
import { replyToChoice } from '#sandbox/domains/communication/receptionist/reply.ts';
import { bookVisit, visitsOf, waitFor } from '#sandbox/domains/communication/receptionist/visits.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { mailOf } from '#sandbox/engines/automatedMessages/wording.ts';
import { changeMessage, enableMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { addAppointment, addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { tellOfDeposit, tellOfLinkPayment, tellOfTip } from '#sandbox/engines/orders/tellPayer.ts';
import { newOrder, saveCart } from '#sandbox/engines/orders/orders.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import { rewardOptions } from '#sandbox/engines/prices/rewards.ts';
import { endOffer, giveOffer, linkToOffer } from '#sandbox/engines/rewards/giveOffer.ts';
import { figuresOf } from '#sandbox/domains/marketing/online-profiles/activity.ts';
import { firstOnlineVisit } from '#sandbox/engines/platform/marketplaceFees.ts';
import { onlineBookingOf, reassignmentOf, upsellingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { moveByClient, searchToMove } from '#sandbox/engines/visits/moveByClient.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { agreedItemsOf, priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { keptByCancelling } from '#sandbox/engines/protection/cancelByClient.ts';
import { leaveClient } from '#sandbox/engines/protection/protect.ts';
import { noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { hasLinkAt, linkToVisit, visitsWithKey } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { moveBooking } from '#sandbox/engines/visits/reschedule.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { beginOffering } from '#sandbox/engines/waitlist/offerFreedSlots.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { type Client, newClient } from '#sandbox/model/clients.ts';
import { newFormRequest } from '#sandbox/model/forms.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import { block } from '#sandbox/salons/blocks.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { storeFile } from '#sandbox/storage/storage.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { bookOnline, type Request } from './bookOnline.ts';
import { freeDay } from './freeDay.ts';
import protection from '#sandbox/domains/appointments/protection/rest.ts';
import { requestWithToken } from '#sandbox/engines/forms/clientLink.ts';
import { canBeMailed, expireRequests } from '#sandbox/engines/forms/requestForms.ts';
import publicSite from './rest.ts';
import { salonPage } from './salonPage.ts';
import { contactOf, withContact } from './sitePage.ts';
import { soldPage } from './soldTargets.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * A Thursday, 28 days after the moment at which openSalon sets the clock. Deals for weekday 4 hold
 * on it, and the deadlines below are chosen around those 28 days.
 */
const DAY = '2026-04-16';

/**
 * Seconds since midnight, 36,000. Starts are offered in steps of 900, so what the tests add to it
 * are multiples of that.
 */
const TEN = toSeconds('10:00:00');

/**
 * Sets up one salon and the helpers around it. Whatever a helper books or changes stays for the
 * rest of the same test.
 */
function openSalon() {
  // The random name gives the test a world to itself. Later requests use the same address, and so
  // find what was saved before.
  const at = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(at, {});
  // Notice periods, deadlines and the age of bookings count from here. A real clock would move DAY
  // out of the booking window one day.
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables, workspace } = visit;
  const location = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const member = (name: string) =>
    tables.employeesOf(workspace.id).find(({ firstName }) => firstName === name)!.id;
  // Wrapped in an array because a booking takes a list of levels. For several services the tests
  // run it through flatMap.
  const levelsOf = (wanted: string) => [tables.pricingLevels.find(({ name }) => name === wanted)!];
  const levels = levelsOf('Fringe trim');
  const wanted = (by: string | null) => ({ location, levels, employeeId: by && member(by), people: 1 });
  // The key stands for one filled-in form. It is the address unless a test says otherwise, so a
  // second call with the same address is the same form sent again. What is passed in "more" wins
  // over the defaults.
  const book = (by: string | null, email: string, more: Partial<Request> = {}) =>
    bookOnline(visit, {
      ...wanted(by),
      date: DAY,
      start: TEN,
      channel: 'book_now_link',
      guest: { firstName: 'Ida', lastName: '', email, mobileNumber: '' },
      note: '',
      key: email,
      ...more,
    });
  // For bookings that a test needs but doesn't examine: a refusal throws with the text that the
  // client would have read.
  const booked = (...wish: Parameters<typeof book>) => {
    const outcome = book(...wish);
    if ('problem' in outcome) throw new Error(outcome.problem);
    return outcome.appointment;
  };
  /**
   * The page behind the client's link, or after "Cancel appointment" on it. `sent` is its key, or that of the form that has
   * booked.
   */
  const visitPage = async (sent: string, query = '', body?: object, cookie?: string) => {
    // Tests may pass the key of the form or the one from a message. The first is translated into
    // the key of the saved visit, the second isn't found there and is used as it stands.
    const key = tables.appointments.find(({ sentKey }) => sentKey === sent)?.saveKey ?? sent;
    // The presence of a body decides between GET and POST, so an empty query with a body is a
    // pressed button on the plain page.
    const request = Object.assign(new Visit(`${at}&${query}`, { cookie }), { params: { key }, body });
    return String(Object(await publicSite.routes[`${body ? 'POST' : 'GET'} /booked/:key`]!(request)).body);
  };
  // "kept" is the amount that the client has agreed to lose, as the page has said it. '0' means
  // that nothing is kept.
  const cancel = (key: string, kept: string) => visitPage(key, '', { kept });
  /** The page under that address, or after "Book" on it. */
  const bookingPage = async (query: string, body?: object) => {
    // A body means that the form was sent. A successful form answers with a redirect, and then the
    // new address comes back instead of a page, so tests can follow it or read a refusal.
    const route = `${body ? 'POST' : 'GET'} /book-now/:slug/:target`;
    const params = { slug: workspace.slug, target: 'services' };
    const request = Object.assign(new Visit(`${at}&${query}`, {}), { params, body });
    const answer = Object(await publicSite.routes[route]!(request));
    return String(answer.headers?.Location ?? answer.body);
  };
  /** The key in the latest message about a visit. */
  const keyFor = (address: string) => {
    // Only messages with a link to a visit count, and the last of them wins. A test that sends two
    // has to ask in between if it needs the earlier key.
    const message = visit.world.outbox.findLast(
      ({ to, text }) => to === address && text.includes('/booked/'),
    )!;
    return /\/booked\/([\w-]+)/.exec(message.text)![1]!;
  };
  /** Presses “Yes, it’s me” behind that link, and reads the page then. */
  const answerLink = async (address: string, cookie?: string) => {
    // The answer is sent with the given cookie, but the page is read without one. What it shows is
    // therefore due to the answer and not to the browser.
    await visitPage(keyFor(address), '', { me: 'yes' }, cookie);
    return visitPage(keyFor(address));
  };
  /** A membership that pays for what is booked here. */
  const cover = (clientId: string) => {
    // Copies a membership of the sample data and makes it valid without an end or a number of
    // sessions. It covers the fringe trim alone. The fixed id lets tests limit or end it later,
    // and means that it can be called once a test.
    const held: Partial<Membership> = {
      clientId,
      pricingLevelIds: levels.map(({ id }) => id),
      sessions: null,
      status: 'ACTIVE',
      startsOn: '2026-01-01',
      validUntil: null,
      renewsId: undefined,
    };
    tables.memberships.add({ ...tables.memberships.where(() => true)[0]!, ...held, id: 'gold' });
  };
  // Asks without booking, so it can be repeated before and after a change.
  const isFree = (by: string | null, date = DAY, start = TEN) =>
    freeDay(visit.world, wanted(by), date).at(start) !== undefined;
  return {
    at,
    visit,
    tables,
    workspace,
    member,
    levelsOf,
    book,
    booked,
    visitPage,
    keyFor,
    answerLink,
    cancel,
    bookingPage,
    cover,
    isFree,
  };
}

test('a time is booked once, however often it is sent, and is gone then', () => {
  const { tables, book, isFree } = openSalon();
  // The same form twice gives the same outcome and one client. Ten o'clock with this person is
  // gone afterwards, while a request for anybody still finds a colleague.
  const first = book('Priya', 'ida@example.com');
  expect(book('Priya', 'ida@example.com')).toEqual(first);
  expect(tables.clients.where(({ email }) => email === 'ida@example.com')).toHaveLength(1);
  expect(isFree('Priya')).toBe(false);
  expect(isFree(null)).toBe(true);
  expect(book('Priya', 'late@example.com')).toHaveProperty('problem');
});

test('a price that begins at an amount is still called so once the visit is booked', async () => {
  const { tables, levelsOf, booked, visitPage } = openSalon();
  // Set before the booking, as the test is about whether the visit remembers that its price was a
  // lower limit.
  tables.pricingLevels.change(levelsOf('Fringe trim')[0]!.id, { priceType: 'STARTS_AT' });
  booked('Priya', 'ida@example.com');
  expect(await visitPage('ida@example.com')).toContain('>Total: from £');
});

test('whoever goes back and books for her daughter books anew, and for herself sees the visit that she has', () => {
  const { visit, tables, booked } = openSalon();
  // The same page key serves both bookings, as it does when somebody goes back in the browser. The
  // first name tells that the second form is for another person.
  const own = booked(null, 'ida@example.com', { key: 'page' });
  const daughter = { firstName: 'Leo', lastName: '', email: 'ida@example.com', mobileNumber: '' };
  const other = booked(null, 'ida@example.com', { key: 'page', guest: daughter });
  expect(other.id).not.toBe(own.id);
  expect(other.saveKey).not.toBe(own.saveKey);
  // Sent once more, the daughter's form finds her visit and not that of her mother, though both
  // came with one key.
  expect(booked(null, '', { key: 'page', guest: daughter }).id).toBe(other.id);

  // The first name is again that of the first visit, so a corrected address and another day don't
  // make a new one. The correction is worth one message to the new address.
  const corrected = { ...daughter, firstName: 'Ida', email: 'ida@corrected.example' };
  expect(booked(null, '', { key: 'page', date: '2026-04-17', guest: corrected }).id).toBe(own.id);
  expect(visit.world.outbox.filter(({ to }) => to === corrected.email)).toHaveLength(1);
  // A visit that is canceled no longer answers for its form, so the same key books anew.
  tables.appointments.change(own.id, { status: 'CANCELLED' });
  expect(booked(null, 'ida@example.com', { key: 'page' }).id).not.toBe(own.id);
});

test('whoever sends the key of a client’s page with the form for a booking gets a page of their own', () => {
  const { visit, booked, keyFor } = openSalon();
  const email = 'ida@example.com';
  const { id, saveKey } = booked(null, email);
  const guest = { firstName: 'Ida', lastName: '', email: 'stranger@example.com', mobileNumber: '' };
  // Both keys that a client may hold are tried: that of the page after booking and that from the
  // message. The index gives each try a day of its own, so that no taken time gets in the way.
  for (const [index, key] of [saveKey!, keyFor(email)].entries()) {
    const theirs = booked(null, '', { key, guest, date: `2026-04-2${index}` });
    // Sending a known key must not hand over the page behind it, nor add the new visit to that
    // page.
    expect([saveKey, key]).not.toContain(theirs.saveKey);
    expect(visitsWithKey(visit.world, key).map((one) => one.id)).toEqual([id]);
  }
});

test('whoever types only a part of her name is still the client that the salon knows, but no sister of hers', () => {
  const { tables, workspace, booked } = openSalon();
  const mailbox = 'santos@example.com';
  // The first name doubles as the id, so the expected values below read as names.
  const write = (firstName: string) =>
    tables.clients.add(
      newClient({
        id: firstName,
        businessId: workspace.id,
        firstName,
        lastName: 'dos Santos',
        email: mailbox,
        createdAt: '2026-01-01',
      }),
    );
  const signs = (firstName: string, lastName: string, date: string) =>
    booked(null, '', {
      guest: { firstName, lastName, email: mailbox, mobileNumber: '' },
      key: firstName + date,
      date,
    }).clientId;
  write('João Paulo');
  // Missing accents and a shortened surname still match. The next line starts with her second
  // name, and that counts as another person.
  expect(signs('Joao', 'Santos', DAY)).toBe('João Paulo');
  expect(signs('Paulo', 'dos Santos', '2026-04-17')).not.toBe('João Paulo');
  // With two clients who share the first part of the name and the mailbox, the full first name
  // still decides.
  write('João Pedro');
  expect(signs('João Pedro', 'Santos', '2026-04-18')).toBe('João Pedro');
  // The short name now fits both, so neither is chosen.
  expect(['João Paulo', 'João Pedro']).not.toContain(signs('João', 'Santos', '2026-04-20'));
});

test('who comes too late for a time goes on to those that are left', async () => {
  const { member, levelsOf, booked, bookingPage } = openSalon();
  // Takes the ten o'clock start that the next form asks for.
  const { locationId } = booked('Priya', 'ida@example.com');
  const choice = `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=${member('Priya')}`;
  const guest = { firstName: 'Bo', email: 'late@example.com', key: 'late' };
  const refused = await bookingPage(`${choice}&from=${DAY}&date=${DAY}&time=10:00`, guest);
  expect(refused).toContain('Someone has just booked that time.');
  // The address comes from the HTML, where & is written as an entity. It has to be turned back
  // before it can serve as a query.
  const [, address] = /href="[^"]+\?([^"]+)" aria-label="Choose another time"/.exec(refused)!;
  const times = await bookingPage(address!.replaceAll('&amp;', '&'));
  // The list starts at the day that was chosen, with a quarter past ten as the next free start.
  // Ten o'clock itself isn't offered again.
  expect(times).toContain('Thursday 16 April, 10:15');
  expect(times).not.toContain('Thursday 16 April, 10:00');
});

test('a booking that asked for nobody makes room, if the salon wants that', () => {
  const { tables, workspace, member, book, booked, isFree } = openSalon();
  // Booked without a wish for a person, which is what allows a colleague to take it over. Whoever
  // the salon has picked is the one asked for next.
  const [booking] = tables.bookingsOf(booked(null, 'ida@example.com').id);
  const name = tables.employees.need(booking!.employeeId).firstName;
  // Without the setting the person counts as taken, which proves that the change below makes the
  // difference.
  expect(isFree(name)).toBe(false);
  tables.reassignmentSettings.add({
    ...reassignmentOf(tables, workspace.id),
    shouldReassignOnlineBookings: true,
  });
  // The second client gets the person they asked for, and the first booking goes to somebody else.
  expect(book(name, 'other@example.com')).toHaveProperty('appointment');
  expect(tables.bookings.need(booking!.id).employeeId).not.toBe(member(name));
});

test('who makes room among the team stays in the room where the client lies', () => {
  const { tables, workspace, levelsOf, booked } = openSalon();
  tables.reassignmentSettings.add({
    ...reassignmentOf(tables, workspace.id),
    shouldReassignOnlineBookings: true,
  });
  // A service that takes up a room as well as a person, so the test can tell the two apart.
  const levels = levelsOf('Body wrap');
  const [first] = tables.bookingsOf(booked(null, 'ida@example.com', { levels }).id);
  const name = tables.employees.need(first!.employeeId).firstName;
  // Asks for the person who has the first booking at the same time. That is possible only if this
  // booking changes hands.
  const [second] = tables.bookingsOf(booked(name, 'other@example.com', { levels }).id);
  // Read again from the table, as "first" still holds the booking from before the change.
  const moved = tables.bookings.need(first!.id);
  expect(second!.employeeId).toBe(first!.employeeId);
  expect(moved.employeeId).not.toBe(first!.employeeId);
  // The person has changed but not the room. The new booking therefore needs another room, though
  // it has the person of the first.
  expect(moved.resourceIds).toEqual(first!.resourceIds);
  expect(second!.resourceIds).toHaveLength(1);
  expect(second!.resourceIds).not.toEqual(first!.resourceIds);
});

test.each(['online', 'with the receptionist'])(
  'who cancels a booking for two %s does so for both',
  async (way) => {
    const { visit, tables, workspace, booked, cancel } = openSalon();
    // Two people make two visits in one group, and only one of their ids is passed to either way
    // of canceling.
    const { id, groupId, clientId, locationId } = booked(null, 'ida@example.com', { people: 2 });
    const agent = { id: 'agent', businessId: workspace.id, canCancel: true } as Receptionist;
    // Holds the few fields that the reply needs here, hence the cast of the receptionist.
    const talk = { world: visit.world, agent, locationId, client: tables.clients.need(clientId) };
    if (way === 'online') await cancel('ida@example.com', '0');
    else replyToChoice(talk, `cancel|${id}|0`);
    // Read through the group, so the friend's visit is checked as well.
    const statuses = tables.appointmentsOfGroup(groupId!).map(({ status }) => status);
    expect(statuses).toEqual(['CANCELLED', 'CANCELLED']);
  },
);

test('a friend whom the salon knows by name answers for her own visit only, not for the others of the group', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  const { groupId } = booked(null, 'ida@example.com', { people: 2 });
  const [, other] = tables.appointmentsOfGroup(groupId!);
  const bo = newClient({
    id: 'bo',
    businessId: workspace.id,
    firstName: 'Bo',
    email: 'bo@example.com',
    createdAt: '2026-01-01',
  });
  // A copy of the friend's visit for a client with a name and an address of his own. The group now
  // has three visits, and the copy needs its own booking to have a service and a time.
  const named = tables.appointments.add({ ...other!, id: 'named', clientId: tables.clients.add(bo).id });
  tables.bookings.add({ ...tables.bookingsOf(other!.id)[0]!, id: 'named', appointmentId: named.id });
  // Sends him a confirmation, from which the key below is taken. It speaks of one person, although
  // the visit belongs to a group.
  confirmAppointment(visit.world, named.id);
  const { text } = visit.world.outbox.findLast(({ to }) => to === bo.email)!;
  expect(text).not.toContain('For 2 people');
  await visitPage(/booked\/([\w-]+)/.exec(text)![1]!, '', { kept: '0' });
  const statuses = tables.appointmentsOfGroup(groupId!).map(({ id, status }) => [id, status]);
  // His link cancels his own visit alone. The other two keep their status.
  expect(statuses.filter(([, status]) => status === 'CANCELLED')).toEqual([['named', 'CANCELLED']]);
});

test('a service that moves to another day stays behind the client’s link, and is canceled alone', async () => {
  const { visit, tables, levelsOf, booked, visitPage } = openSalon();
  // Two services one after the other. The first takes 45 minutes, which is why the second is at
  // 10:45.
  const levels = ['Cut and finish', 'Blow-dry'].flatMap(levelsOf);
  const { id } = booked('Priya', 'ida@example.com', { levels });
  const [, dry] = tables.bookingsOf(id);
  // Moving one of two services to another day takes it out of the visit and gives it an
  // appointment of its own, whose id is used below.
  const [moved] = moveBooking(authorOf(visit), dry!, { ...dry!, date: '2026-04-17' }, 'on_date');
  tellOfMove(visit.world, moved!.appointmentId, 'on_date', [moved!]);
  expect(visit.world.outbox.at(-1)!.text).toMatch(
    /^Ida, your appointment has changed: Blow-dry with Priya is now on Friday, 17 April 2026 at 10:45 am\. Marylebone/,
  );

  // The key of the first form still shows both, in the order of their days.
  const both = await visitPage('ida@example.com');
  expect(both).toMatch(/Cut and finish<.*Thursday, 16 April 2026.*Blow-dry<.*Friday, 17 April 2026/);
  // The query says which of the two is meant. The page has to name the day of the moved one before
  // it is canceled.
  expect(await visitPage('ida@example.com', `cancel=${moved!.appointmentId}`)).toContain('Friday, 17 April');
  await visitPage('ida@example.com', `cancel=${moved!.appointmentId}`, { kept: '0' });
  const left = await visitPage('ida@example.com');
  expect([left.includes('Cut and finish'), left.includes('Blow-dry')]).toEqual([true, false]);
  // The visit that was left behind is untouched.
  expect(tables.appointments.need(id).status).toBe('UNCONFIRMED');
});

test('a client moves their visit by their link, and agrees to the price of the new time first', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  // Turns a deal of the sample data into one for Thursdays from ten to a quarter past. The trim
  // then costs 10.80 at ten and 12.00 at eleven, so moving it changes the price.
  const { id: dealId } = tables.dealsOf(workspace.id).find(({ name }) => name === 'Student')!;
  const hours = { weekdays: [4], fromSeconds: TEN, toSeconds: TEN + 900 };
  tables.deals.change(dealId, { dealType: 'off_peak', hours });
  const { id } = booked('Priya', 'ida@example.com');
  // The key from the message is used from here on, as the client would.
  const key = /booked\/([\w-]+)/.exec(
    visit.world.outbox.find(({ to }) => to === 'ida@example.com')!.text,
  )![1]!;
  expect(await visitPage(key)).toMatch(/>£10\.80<.*\?move=/s);

  // The visit's own time isn't offered as a new one, but the next quarter of an hour is, although
  // the visit itself still covers part of the time around it.
  const times = await visitPage(key, `move=${id}&from=${DAY}`);
  expect(times).toContain('Thursday, 16 April 2026, 10:15');
  expect(times).not.toContain('Thursday, 16 April 2026, 10:00');
  const atEleven = `move=${id}&date=${DAY}&time=11:00`;
  // A look at the page changes nothing. It says both prices, and the form carries the new one.
  expect(await visitPage(key, atEleven)).toContain('It will cost £12.00 instead of £10.80.');
  const start = () => tables.bookingsOf(id)[0]!.startInSeconds;
  // An empty price isn't the 12.00 that the page would show, so the visit stays at ten. With the
  // right amount it moves by 3,600 seconds.
  await visitPage(key, atEleven, { price: '' });
  expect(start()).toBe(TEN);
  await visitPage(key, atEleven, { price: '12.00' });
  expect(start()).toBe(TEN + 3600);
  expect(await visitPage(key)).toContain('at 11:00');
  expect(visit.world.outbox.at(-1)!.text).toContain('11:00');
  // The move is the entry before the last one, and it is put down to the client and not to the
  // team.
  expect(tables.appointmentActivity.where(({ appointmentId }) => appointmentId === id).at(-2)).toMatchObject({
    type: 'rescheduled',
    triggeredBy: 'CUSTOMER',
  });
  // The price that was agreed moves along. Otherwise the till would still charge the amount for
  // ten o'clock.
  expect(agreedItemsOf(tables, id)[0]!.totalPrice).toBe('12.00');
  // Somebody else has taken it since the page was opened.
  booked('Priya', 'late@example.com', { start: TEN + 7200 });
  // A time that is gone is reported before any question of the price.
  const late = await visitPage(key, `move=${id}&date=${DAY}&time=12:00`, { price: '' });
  expect(late).toContain('This time isn’t available any more.');
});

// Each row answers one question more than the row before, and the page asks the next one. Wherever
// a link enters, the salon's name has to be there.
test.each([
  ['', 'Where would you like to go?'],
  ['location=5000001', 'What would you like?'],
  ['location=5000001&services=Fringe trim', 'Who would you like to see?'],
  ['location=5000001&services=Fringe trim&staff=anybody', 'When would you like to come?'],
])('the page that a booking link with “%s” opens first names the salon', async (query, question) => {
  const { levelsOf, bookingPage } = openSalon();
  // The row holds a readable name, as the id is known only once the salon is open.
  const page = await bookingPage(query.replace('Fringe trim', levelsOf('Fringe trim')[0]!.id));
  // Looks only at the main part, so a name in the head of the page doesn't count.
  const main = page.slice(page.indexOf('<main>'));
  expect(main).toContain(question);
  expect(main).toContain('Fern &');
});

test('whoever serves a client who books online also reads that the visit has moved, or is canceled', async () => {
  const { visit, tables, member, booked, visitPage, cancel } = openSalon();
  const { email } = tables.employees.need(member('Priya'));
  const { id } = booked('Priya', 'ida@example.com');
  // The price is the same at both times, so the form rightly sends none.
  await visitPage('ida@example.com', `move=${id}&date=${DAY}&time=11:00`, { price: '' });
  await cancel('ida@example.com', '0');
  // The full list is compared: three messages in this order and no others. The old time in the
  // second is ten o'clock, which shows that it was noted before the move.
  expect(visit.world.outbox.filter(({ to }) => to === email).map(({ text }) => text)).toEqual([
    'Ida has booked online: Thursday, 16 April 2026 at 10:00 am.',
    'Ida has moved an appointment online. Old time: Thursday, 16 April 2026 at 10:00 am. New time: Thursday, 16 April 2026 at 11:00 am.',
    'Ida has cancelled online: Thursday, 16 April 2026 at 11:00 am.',
  ]);
});

test('who had asked for somebody who has left moves their visit to a colleague, who takes her own time', async () => {
  const { visit, tables, workspace, member, levelsOf, booked, visitPage } = openSalon();
  const { id } = booked('Priya', 'ida@example.com');
  // She leaves after the booking was made, so the visit still names her when the client moves it.
  tables.employees.change(member('Priya'), { deletedAt: '2026-03-19T11:38:00Z' });
  // Everybody else is set to need 2,400 seconds, while her own entry stays empty. The length after
  // the move therefore shows whose time was used.
  const slower = tables.employeesOf(workspace.id).map((one) => [one.id, { durationInSeconds: 2400 }]);
  tables.pricingLevels.change(levelsOf('Fringe trim')[0]!.id, {
    employeeOverrides: { ...Object.fromEntries(slower), [member('Priya')]: {} },
  });
  await visitPage('ida@example.com', `move=${id}&date=${DAY}&time=11:00`, { price: '' });
  const [booking] = tables.bookingsOf(id);
  // The wish for a person ends with the move, because nobody has asked for the colleague.
  expect(booking).toMatchObject({ startInSeconds: TEN + 3600, employeeRequested: false });
  expect(booking!.employeeId).not.toBe(member('Priya'));
  expect(lengthOf(booking!.segments)).toBe(2400);
  const { email, firstName } = tables.employees.need(booking!.employeeId!);
  // One mail only: the colleague reads that the visit is now hers, and whoever has left gets
  // nothing.
  const told = visit.world.outbox.filter(({ subject }) => subject === 'Online booking moved');
  expect(told).toEqual([
    expect.objectContaining({
      to: email,
      text: expect.stringMatching(new RegExp(`Now with ${firstName}\\b.*\\.$`)),
    }),
  ]);
});

test('a client who moves their visit keeps the room that the salon has chosen', async () => {
  const { tables, levelsOf, booked, visitPage } = openSalon();
  const { id, locationId } = booked('Mei', 'ida@example.com', { levels: levelsOf('Body wrap') });
  const [booking] = tables.bookingsOf(id);
  const room = tables.resourcesAt(locationId).find(({ name }) => name === 'Room 2')!;
  // Marks the room as picked by the team and not assigned by itself. Such a room has to survive
  // the move.
  tables.bookings.change(booking!.id, { resourceIds: [room.id], areResourcesChosen: true });
  await visitPage('ida@example.com', `move=${id}&date=${DAY}&time=14:00`, { price: '' });
  // Two o'clock is four hours after TEN. The same booking is changed, so its id still finds it.
  expect(tables.bookings.need(booking!.id)).toMatchObject({
    startInSeconds: TEN + 4 * 3600,
    resourceIds: [room.id],
  });
});

// Each row prepares the salon and returns what is special about the booking. The function runs
// once the salon is open, as it may need its ids or settings.
test.each<[string, (salon: ReturnType<typeof openSalon>) => Partial<Request>]>([
  ['with two services', ({ levelsOf }) => ({ levels: ['Cut and finish', 'Blow-dry'].flatMap(levelsOf) })],
  ['with a friend', () => ({ people: 2 })],
  [
    'tomorrow morning',
    ({ visit, tables, workspace, levelsOf }) => {
      // Takes the first start that is free tomorrow, whichever that is at the current time of the
      // clock. The visit is then too close to be moved by the client.
      const location = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
      const wanted = { location, levels: levelsOf('Fringe trim'), employeeId: null, people: 1 };
      const date = '2026-03-20';
      return { date, start: freeDay(visit.world, wanted, date).starts()[0]! };
    },
  ],
  [
    'where the salon wants no online moves',
    ({ tables, workspace }) => {
      // A window of -1 stands for no online changes at all, however far away the visit is.
      const window = { lateCancellationAndRescheduleWindowInMinutes: -1 };
      tables.protectionSettings.add({ ...policyOf(tables, workspace.id), ...window });
      return {};
    },
  ],
])('who can’t move a visit %s reads how to reach the salon', async (_, prepare) => {
  const salon = openSalon();
  const { id } = salon.booked(null, 'ida@example.com', prepare(salon));
  const contact = contactOf(
    salon.tables,
    salon.tables.locations.need(salon.tables.appointments.need(id).locationId),
  );
  // The three steps of a move are all tried, since a client may have kept an old address. Each of
  // them has to name the contact and offer no link to move.
  for (const query of ['', `move=${id}`, `move=${id}&date=${DAY}&time=11:00`]) {
    const page = await salon.visitPage('ida@example.com', query);
    expect(page).toMatch(/Please contact the salon if you [^<]+: /);
    expect(page).toContain(contact);
    expect(page).not.toContain('?move=');
  }
  // The form is also sent without its page. Bookings and status must stay as they were.
  const before = salon.tables.bookingsOf(id);
  await salon.visitPage('ida@example.com', `move=${id}&date=${DAY}&time=11:00`, { price: '' });
  expect(salon.tables.bookingsOf(id)).toEqual(before);
  expect(salon.tables.appointments.need(id).status).not.toBe('CANCELLED');
});

test('who books for two reads so in the message and behind its link', async () => {
  const { visit, booked, visitPage } = openSalon();
  booked(null, 'ida@example.com', { people: 2 });
  // The number of people has to be in both places, so that the client notices a wrong one before
  // the visit.
  expect(visit.world.outbox.find(({ to }) => to === 'ida@example.com')!.text).toContain(' For 2 people. ');
  expect(await visitPage('ida@example.com')).toContain('Fringe trim · 2 people');
});

// The phone number comes first, then the address, and with neither the sentence ends without a way
// to get in touch.
test.each<[Partial<Location>, string]>([
  [{}, 'Please ask: +44 20 7946 0114'],
  [{ contactNumber: '' }, 'Please ask: marylebone@fern-and-fold.example'],
  [{ contactNumber: '', email: '' }, 'Please ask.'],
])('clients are told only a way that the location has: %o', (changes, text) => {
  const { visit, tables, workspace } = openSalon();
  const location = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const words = pageWords(visit, workspace.id);
  expect(withContact(tables, { ...location, ...changes }, 'Please ask.', words)).toBe(text);
});

test('who pays another price than the page has said is asked again, and only then is it booked', async () => {
  const { visit, tables, workspace, levelsOf, booked, bookingPage } = openSalon();
  // A quarter off everything: the trim for 12.00 costs 9.00 with it.
  const deal = { discountType: 'percentage', discountValue: '25', allServices: true } as const;
  const noScope = { includedServicePricingLevelIds: [], includedPackageIds: [] };
  // Two known clients with their names as ids, so that each can be given a link of their own to
  // the same offer.
  const [ida, bo] = ['Ida', 'Bo'].map((firstName) => {
    const known = { id: firstName, businessId: workspace.id, firstName, createdAt: '2026-01-01' };
    return tables.clients.add(newClient({ ...known, email: `${firstName.toLowerCase()}@example.com` }));
  });
  const offerKey = giveOffer(visit.world, workspace.id, { ...deal, ...noScope }, [ida!, bo!]);
  // Ida has used her own when Bo passes his on.
  const own = linkToOffer(tables, 'Ida', offerKey, 'link-ida');
  // Uses up her own offer. What matters next is that his link is still good while she is the one
  // who books.
  const { locationId, clientId } = booked(null, 'ida@example.com', { offer: own });
  const offer = linkToOffer(tables, 'Bo', offerKey, 'link-bo');
  const address = `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=anybody&offer=${offer}`;
  // The services are cut out of the address, which leads back to the menu. There the price with
  // the offer is already shown.
  expect(await bookingPage(address.replace(/&services=\d+/, ''))).toContain(
    '£12.00 · 25% off with your offer',
  );
  const at = `${address}&date=${DAY}&time=12:00`;
  // Nobody has said yet who is booking, so the page can only go by the link and says 9.00.
  expect(await bookingPage(at)).toContain('Total: £9.00');

  // Now it turns out that she is booking, and she has had the offer. Her price is 12.00, not the
  // 9.00 that the form brings along.
  const guest = { firstName: 'Ida', email: 'ida@example.com', key: 'second', note: 'As always' };
  const asked = await bookingPage(at, { ...guest, price: '9.00' });
  expect(asked).toContain('<p role="alert">Your price for this visit is £12.00.');
  // The new form carries the right price and the note that she has typed, so she need only press
  // again.
  expect(asked).toMatch(/Total: £12\.00<.*name="price" value="12".*value="As always"/s);
  // Being asked again means that nothing has been saved yet. Only the form with the price of 12
  // adds the second visit.
  expect(tables.appointmentsOfClient(clientId!)).toHaveLength(1);
  await bookingPage(at, { ...guest, price: '12' });
  expect(tables.appointmentsOfClient(clientId!)).toHaveLength(2);
});

test('an offer is for whoever opens the link in their own message, once, until its last day or its end', async () => {
  const { visit, tables, workspace, levelsOf, booked, bookingPage } = openSalon();
  const { world } = visit;
  const scope = { allServices: true, includedServicePricingLevelIds: [], includedPackageIds: [] };
  const deal = { discountType: 'percentage', discountValue: '25', lastDay: '2026-04-20', ...scope } as const;
  // The ids are also the keys of the links made below, which keeps the three clients apart.
  const [ida, bo, cleo] = ['ida', 'bo', 'cleo'].map((id) =>
    tables.clients.add(newClient({ id, businessId: workspace.id, firstName: id, createdAt: '2026-01-01' })),
  );
  const offerKey = giveOffer(world, workspace.id, deal, [ida!, bo!, cleo!]);
  const linkOf = (id: string) => linkToOffer(tables, id, offerKey, `link-${id}`);
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  // Opens the last step before booking, where the total shows whether the offer counts. Without an
  // offer it stays at 12.00.
  const pageOn = (day: string, offer = '') =>
    bookingPage(
      `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=anybody&date=${day}&time=12:00&offer=${offer}`,
    );
  // The key of the offer alone gives no discount. It takes a link that was made for one client.
  expect(await pageOn(DAY, offerKey)).toContain('Total: £12.00');
  expect(await pageOn(DAY, linkOf('ida'))).toContain('Total: £9.00');
  // One day past the last day of the offer. What counts is the day of the visit, not the day on
  // which it is booked.
  expect(await pageOn('2026-04-21', linkOf('ida'))).toContain(
    'Your offer is for visits until Monday 20 April.',
  );

  // Whatever she types, it is her link that counts.
  const visitOf = (email: string, id: string) => booked(null, email, { offer: linkOf(id) });
  // Counts the rewards in the order behind a visit, which shows whether the offer was really used
  // and not just announced.
  const rewardsIn = ({ purchaseOrderId }: { purchaseOrderId?: string }) =>
    rewardIdsIn(tables.orders.need(purchaseOrderId)).length;
  // Both visits are booked with unknown addresses but with the same link. The first uses the offer
  // up, the second gets nothing.
  expect(rewardsIn(visitOf('new@example.com', 'ida'))).toBe(1);
  expect(rewardsIn(visitOf('newer@example.com', 'ida'))).toBe(0);
  expect(await pageOn(DAY, linkOf('ida'))).toContain('Your offer has already been used.');

  // Booked while the offer still runs. Ending it afterwards must not take back what the visit
  // already has, whereas a client who hasn't used her link finds it closed.
  const kept = booked(null, 'bo@example.com', { offer: linkOf('bo'), date: '2026-04-17' });
  endOffer(world, workspace.id, offerKey);
  expect(rewardsIn(kept)).toBe(1);
  expect(tables.rewardsOfClient(kept.clientId!)).toMatchObject([{ cause: offerKey }]);
  expect(tables.rewardsOfClient(kept.clientId!)[0]!.endedAt).toBeUndefined();
  expect(await pageOn(DAY, linkOf('cleo'))).toContain('Your offer has ended.');
});

test('returning clients are booked with whoever served them last, unless a typed name would give that person away', () => {
  const { visit, tables, workspace, member, levelsOf, booked } = openSalon();
  const settings = onlineBookingOf(tables, workspace.id);
  // With this setting a client who asks for nobody gets whoever served them last.
  tables.onlineBookingSettings.add({ ...settings, stickyBookingSetting: 'same_team_member' });
  const mobileNumber = '+44 7700 900555';
  const known = { firstName: 'Ida', lastName: '', mobileNumber };
  // Books a day of April without a wish and tells who was chosen. The name and number stay the
  // same, so the address is what tells the client from a stranger.
  const servedBy = (day: number, email: string, more = {}) => {
    const guest = { ...known, ...more, email };
    const { id } = booked(null, email, { key: `${day}`, date: `2026-04-${day}`, guest });
    return tables.employees.need(tables.bookingsOf(id)[0]!.employeeId).firstName;
  };
  // Whom the salon would choose by itself. The test needs somebody else to have served her, or the
  // two cases would look alike.
  const usual = servedBy(16, 'ida@example.com');
  const other = ['Priya', 'Tomasz'].find((name) => name !== usual)!;
  const { id } = booked(other, 'ida@example.com', {
    key: 'other',
    start: TEN + 7200,
    guest: { ...known, email: 'ida@example.com' },
  });
  // Only now has the other person really served her. The next booking from her own address goes to
  // them.
  tables.appointments.change(id, { status: 'COMPLETED' });
  expect(servedBy(23, 'ida@example.com')).toBe(other);
  // With her name and number but another address, the usual person is chosen. Otherwise a stranger
  // could read from the booking who had served her.
  expect(servedBy(30, 'stranger@example.com')).toBe(usual);
  // Somebody was first to type the number of a client who then came by phone.
  const hers = { mobileNumber: '+44 7700 900777' };
  // Here the record itself was made by whoever typed the number first, so even the address in it
  // proves nothing.
  servedBy(20, 'early@example.com', hers);
  const client = tables.clients.find(({ email }) => email === 'early@example.com')!;
  const [level] = levelsOf('Fringe trim');
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  // A visit booked at the salon has no wish for a person here, so the booking is given to the
  // other one by hand afterwards.
  const byPhone = bookVisit(visit.world, {
    locationId,
    client,
    level: level!,
    date: '2026-04-21',
    start: TEN,
  })!;
  tables.appointments.change(byPhone.id, { status: 'COMPLETED' });
  tables.bookings.change(tables.bookingsOf(byPhone.id)[0]!.id, { employeeId: member(other) });
  // The same address as in the record, and still no hint of who served the client on the phone
  // visit.
  expect(servedBy(22, 'early@example.com', hers)).toBe(usual);
  // The same person now costs 20.00 instead of 12.00. Nobody is given a dearer visit without
  // having asked for it.
  const dearer = { employeeOverrides: { [member(other)]: { price: '20.00' } } };
  tables.pricingLevels.change(levelsOf('Fringe trim')[0]!.id, dearer);
  expect(servedBy(24, 'ida@example.com')).toBe(usual);
});

// The second column is the window in minutes, the third what canceling would keep, with undefined
// where the client can't cancel online. The last window is 86,400 minutes or 60 days, and the
// visit is only 28 days away.
test.each<[string, number, string | undefined, string[], boolean]>([
  ['refundable up to a day before', 1440, '0', ['9.00 back'], true],
  ['non-refundable', 0, '9.00', ['9.00 kept'], false],
  ['only for the team to move', -1, '9.00', ['9.00 kept'], false],
  ['refundable until a time that has passed', 60 * 24 * 60, undefined, ['9.00 open'], false],
])(
  'a deposit that is %s is treated so when the client moves or cancels',
  async (_, window, kept, deposits, canMove) => {
    const { visit, tables, workspace, booked, cancel } = openSalon();
    const depositFee = { type: 'FIXED', value: '9' } as const;
    tables.protectionSettings.add({
      ...policyOf(tables, workspace.id),
      strategy: 'DEPOSIT',
      depositFee,
      lateCancellationAndRescheduleWindowInMinutes: window,
    });
    // Booked once the policy is set, as the visit takes on the rules that hold at that moment.
    const appointment = booked(null, 'ida@example.com');
    const payment = {
      amount: '9.00',
      paymentMethodType: 'QUORVEL_PAY',
      paymentMethodId: '1',
      description: 'Visa',
    } as const;
    addDeposit(authorOf(visit), appointment, payment);
    // Puts each deposit into words: its amount and whether it was kept, paid back or is still
    // open.
    const states = () =>
      tables
        .depositsOf(appointment.id)
        .map(({ amount, used, refundedAt }) => `${amount} ${used ? 'kept' : refundedAt ? 'back' : 'open'}`);
    // Asked before anything is canceled, so the two functions and the pages below have to agree.
    expect(keptByCancelling(visit.world, appointment)).toBe(kept);
    expect(searchToMove(visit.world, appointment) !== undefined).toBe(canMove);

    // The client hasn't been told yet that the deposit is lost.
    const asked = await cancel('ida@example.com', 'unknown');
    // An amount that doesn't match counts as not agreed. The page then says what would be lost,
    // and the deposit stays open.
    expect(asked.includes('£9.00 of your deposit won’t be refunded.')).toBe(kept === '9.00');
    expect(states()).toEqual(['9.00 open']);
    // Now the right amount is sent. Where canceling isn't possible, '0' is sent, and the visit has
    // to stay.
    const canceled = await cancel('ida@example.com', kept ?? '0');
    for (const page of [asked, canceled])
      expect(page.includes('£9.00 will be refunded to you.')).toBe(kept === '0');
    expect(states()).toEqual(deposits);
    // The visit is canceled in the cases in which an amount could be named, be it '0' or '9.00'.
    expect(tables.appointments.need(appointment.id).status === 'CANCELLED').toBe(kept !== undefined);
  },
);

/**
 * What a row of the next table sets up: the salon's rules, what it knows of the client and what is
 * typed.
 */
interface Asked {
  newClientsOnly: boolean;
  isPayOn: boolean;
  isRegular?: boolean;
  isImported?: boolean;
  /** Typed, while the salon knows another. */
  email?: string;
}

// The last column says whether the deposit is really asked for. The regular appears twice: with
// her own address she is known and spared, with another one she is treated like anybody else.
test.each<[string, Asked, boolean]>([
  ['a client', { newClientsOnly: false, isPayOn: true }, true],
  ['a new client', { newClientsOnly: true, isPayOn: true }, true],
  ['a regular, of new clients only', { newClientsOnly: true, isPayOn: true, isRegular: true }, false],
  [
    'whoever types the number of a regular',
    { newClientsOnly: true, isPayOn: true, isRegular: true, email: 'stranger@example.com' },
    true,
  ],
  ['an imported one, either', { newClientsOnly: true, isPayOn: true, isImported: true }, false],
  ['nobody while card payments are off', { newClientsOnly: false, isPayOn: false }, false],
])(
  'the deposit is asked of %s, who has read about it before booking',
  async (_, { newClientsOnly, isPayOn, isRegular, isImported, email = 'ida@example.com' }, isAsked) => {
    const { visit, tables, workspace, levelsOf, booked, bookingPage, visitPage } = openSalon();
    const guest = {
      firstName: 'Ida',
      lastName: '',
      email: 'ida@example.com',
      mobileNumber: '+44 7700 900555',
    };
    // One completed visit makes her a regular. It has a key of its own, so that the later form
    // isn't taken for the same one.
    if (isRegular)
      tables.appointments.change(booked(null, 'ida@example.com', { guest, key: 'first' }).id, {
        status: 'COMPLETED',
      });
    // She has no visits here, only the mark that she was a client before. That has to be enough.
    if (isImported)
      tables.clients.add(
        newClient({
          id: 'imported',
          businessId: workspace.id,
          firstName: 'Ida',
          email: 'ida@example.com',
          createdAt: visit.world.clock.now().toString(),
          wasClientBefore: true,
        }),
      );
    // Half of 12.00 is the 6.00 that is looked for below. The visit falls away 24 hours after
    // booking if the deposit isn't paid.
    tables.protectionSettings.add({
      ...policyOf(tables, workspace.id),
      strategy: 'DEPOSIT',
      depositFee: { type: 'PERCENTAGE', value: '50' },
      autoCancellation: { variant: 'AFTER_APPOINTMENT_CREATED_DATETIME', deadlineWindowInHours: 24 },
      newClientsOnly,
    });
    if (!isPayOn) tables.businesses.change(workspace.id, { quorvelPayStatus: 'disabled' });
    const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
    // Asks for no name yet, so the page before booking can't depend on who is known.
    const at = `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=anybody&date=${DAY}&time=12:00`;
    // What is read beforehand doesn't tell a stranger who is known here.
    expect((await bookingPage(at)).includes('pay a deposit of £6.00')).toBe(isPayOn);

    const { id } = booked(null, 'ida@example.com', { guest: { ...guest, email }, start: TEN + 7200 });
    // Page, form and message have to agree. A deposit that is asked for in only one place could
    // cost the client her visit without her having known.
    const page = await visitPage('ida@example.com');
    expect(page.includes('Please pay a deposit of £6.00 to confirm your appointment.')).toBe(isAsked);
    expect(page.includes(`name="confirm" value="${id}"`)).toBe(isAsked);
    expect(visit.world.outbox.some(({ text }) => text.includes('/confirm/'))).toBe(isAsked);
    // One hour past the deadline. Only a visit with an open deposit is canceled by the clock.
    visit.world.clock.advance(Temporal.Duration.from({ hours: 25 }));
    expect(tables.appointments.need(id).status).toBe(isAsked ? 'CANCELLED' : 'UNCONFIRMED');
  },
);

test('a deposit that was asked for isn’t due any more once card payments are off', () => {
  const { visit, tables, workspace, booked } = openSalon();
  tables.protectionSettings.add({
    ...policyOf(tables, workspace.id),
    strategy: 'DEPOSIT',
    depositFee: { type: 'FIXED', value: '9' },
    autoCancellation: { variant: 'AFTER_APPOINTMENT_CREATED_DATETIME', deadlineWindowInHours: 24 },
  });
  const { id } = booked(null, 'ida@example.com');
  // Makes sure that there was a deadline to begin with. Without this line the test would also pass
  // if no deposit had been asked for.
  expect(tables.appliedProtections.need(id).autoCancelAt).not.toBeNull();
  // Nobody could pay any more, so the 25 hours that follow must not cancel the visit.
  tables.businesses.change(workspace.id, { quorvelPayStatus: 'disabled' });
  visit.world.clock.advance(Temporal.Duration.from({ hours: 25 }));
  expect(tables.appointments.need(id).status).toBe('UNCONFIRMED');
});

test('the confirmation leads to the page on which the client cancels, as long as the address is theirs', async () => {
  const { visit, tables, booked, cancel } = openSalon();
  const { id, clientId } = booked(null, 'mistyped@example.com');
  // Finds the key by reader, as two addresses get links to the same visit here.
  const keyOf = (to: string) =>
    visit.world.outbox.findLast((one) => one.to === to)!.text.match(/\/booked\/([\w-]+)/)![1]!;
  // Kept from before the change, because the correction sends a new message with another key.
  const first = keyOf('mistyped@example.com');
  changeClients(visit, [clientId!], () => ({ email: 'ida@example.com' }));
  // Whoever reads the mistyped mailbox can't cancel any more. The link at the corrected address
  // can.
  await cancel(first, '0');
  expect(tables.appointments.need(id).status).toBe('UNCONFIRMED');
  await cancel(keyOf('ida@example.com'), '0');
  expect(tables.appointments.need(id).status).toBe('CANCELLED');
});

test('who has booked a visit can’t cancel it once it is another client’s, who gets a link of their own', async () => {
  const { visit, tables, workspace, booked, cancel } = openSalon();
  const { id, clientId } = booked(null, 'ida@example.com', { browser: 'same' });
  // Somebody else whom the salon knows, with an address, as she has to receive a link.
  const hers = tables.clientsOf(workspace.id).find((one) => one.email && one.id !== clientId)!;
  const [booking] = tables.bookingsOf(id);
  // The desk sends an existing booking under other names than the table uses, so the fields are
  // added to a copy.
  const item = {
    ...booking!,
    key: 'one',
    bookingId: booking!.id,
    servicePricingLevelId: booking!.pricingLevelId,
  };
  const { locationId, date } = booking!;
  const input = { locationId, date, notes: '', customerId: hers.id, items: [{ ...item, serviceAddOns: [] }] };
  const wanted = readAppointment(visit, input, tables.bookingsOf(id));
  // Prepared before the visit is saved and run after it. The order has to stay, since the visit
  // has another client by then.
  const tell = prepareTelling(visit, tables.appointments.need(id), wanted, 'on_date');
  updateAppointment(visit, tables.appointments.need(id), wanted, 'on_date', true);
  tell();
  // The key of the first form is still known to whoever has booked, but the visit isn't theirs any
  // more.
  await cancel('ida@example.com', '0');
  expect(tables.appointments.need(id)).toMatchObject({ clientId: hers.id, status: 'UNCONFIRMED' });
  // Nor by booking it once more in the other's name.
  const guest = { ...hers, email: 'ida@example.com', mobileNumber: '' };
  // The same browser and the new client's name, with the old address: this makes a new visit and
  // doesn't open the old one.
  expect(booked(null, '', { key: 'again', browser: 'same', guest }).id).not.toBe(id);
  const { text } = visit.world.outbox.findLast(({ to }) => to === hers.email)!;
  // Her own message brings a link that does cancel, so the refusals before weren't due to the
  // visit itself.
  await cancel(/\/booked\/([\w-]+)/.exec(text)![1]!, '0');
  expect(tables.appointments.need(id).status).toBe('CANCELLED');
});

test('a bundle costs online what it costs at the salon', () => {
  const { tables, workspace, booked } = openSalon();
  const spa = tables.bundlesOf(workspace.id).find(({ name }) => name === 'Spa afternoon')!;
  const { id: bundleId, items } = spa;
  // Levels and bundle parts belong together by position. The shared key says that the parts are
  // one bundle and not two.
  const levels = items.map(({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId));
  const bundles = items.map(({ id: itemId }) => ({ key: 'one', bundleId, itemId }));
  const { id } = booked(null, 'ida@example.com', { levels, bundles });
  const bookings = tables.bookingsOf(id);
  expect(bookings.map(({ bundle }) => bundle?.itemId)).toEqual(items.map((item) => item.id));
  // The parts add up to the price of the bundle in the bookings as well as in the agreed items,
  // which the till reads.
  expect(addAmounts(...bookings.map(({ price }) => price))).toBe('120');
  expect(addAmounts(...agreedItemsOf(tables, id).map(({ totalPrice }) => totalPrice))).toBe('120');
});

test('the services of a bundle are booked at the same time, if the salon does them so', () => {
  const { tables, workspace, booked } = openSalon();
  const spa = tables.bundlesOf(workspace.id).find(({ name }) => name === 'Spa afternoon')!;
  // From one service after the other to both at once. The rest of the booking is the same as for a
  // sequence.
  tables.bundles.change(spa.id, { type: 'PARALLEL' });
  const levels = spa.items.map(({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId));
  const bundles = spa.items.map(({ id: itemId }) => ({ key: 'one', bundleId: spa.id, itemId }));
  // The second round is four hours later, out of the way of the first, and asks for one person.
  // She can't do both services at once, so a colleague has to join her.
  for (const [by, start] of [
    [null, TEN],
    ['Mei', TEN + 4 * 3600],
  ] as const) {
    const { id } = booked(by, 'ida@example.com', { levels, bundles, start, key: String(by) });
    const bookings = tables.bookingsOf(id);
    // Both start at the same second, and there are two people. Either fact alone could hold for a
    // bundle that was booked wrongly.
    expect(bookings.map(({ startInSeconds }) => startInSeconds)).toEqual([start, start]);
    expect(new Set(bookings.map(({ employeeId }) => employeeId)).size).toBe(2);
  }
});

test.each([
  ['one room for all its services', 'USE_SAME_RESOURCES', 1],
  ['a room for each service', 'USE_SEPARATE_RESOURCES', 2],
])('a bundle gets %s', (_, resourceAllocation, count) => {
  const { tables, workspace, booked } = openSalon();
  const { id: bundleId, items } = tables
    .bundlesOf(workspace.id)
    .find(({ name }) => name === 'Spa afternoon')!;
  const levels = items.map(({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId));
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const resourceIds = tables.resourcesAt(locationId).map(({ id }) => id);
  // Both services may use the same rooms. How many are taken then depends on the bundle's setting
  // and not on the services.
  const need = { locationId, resourceTypeId: '', resourceIds };
  for (const { serviceId } of levels) tables.services.change(serviceId, { resourceNeeds: [need] });
  tables.bundles.change(bundleId, { resourceAllocation });
  const bundles = items.map(({ id: itemId }) => ({ key: 'one', bundleId, itemId }));
  const { id } = booked(null, 'ida@example.com', { levels, bundles });
  // A set, so a room that both bookings share counts once: one room for the bundle or two.
  expect(new Set(tables.bookingsOf(id).flatMap((booking) => booking.resourceIds)).size).toBe(count);
});

test('clients read what the salon says about itself, its services and the way there', async () => {
  const { visit, tables, workspace, levelsOf, bookingPage } = openSalon();
  const { id } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const [level] = levelsOf('Fringe trim');
  const plan = tables.membershipTemplates.find(({ name }) => name === 'Gold year')!;
  // The changed location is passed on to the page, which doesn't look it up by itself here.
  const location = tables.locations.change(id, { directions: 'Through the yard.' });
  tables.businesses.change(workspace.id, { website: 'https://fern.example' });
  // Plans are suggested only if the salon has turned that on, and the service has to name the plan
  // as well.
  tables.upsellingSettings.add({
    ...upsellingOf(tables, workspace.id),
    paidPlansUpsellingEnabled: true,
  });
  const upsellMembershipIds = [plan.id];
  tables.services.change(level!.serviceId, { description: 'Between two cuts.', upsellMembershipIds });
  // The salon's page is built directly, the steps of the booking through their route. The
  // description has to appear in both.
  const page = String(salonPage(visit, location, false).body);
  for (const text of ['Through the yard.', 'Between two cuts.', 'href="https://fern.example"'])
    expect(page).toContain(text);
  // The plan is offered at a later step than the description, once service and person are chosen.
  expect(await bookingPage(`location=${id}`)).toContain('Between two cuts.');
  expect(await bookingPage(`location=${id}&services=${level!.id}&staff=anybody`)).toContain(plan.name);
});

test('the salon decides which service comes first, and what was chosen besides stays in its place', async () => {
  const { tables, workspace, levelsOf, bookingPage } = openSalon();
  const names = ['Cut and finish', 'Fringe trim', 'Roots and gloss'];
  const [cut, trim, colour] = names.map((name) => levelsOf(name)[0]!);
  // The cut comes second and the colour first. The trim gets no place, so nothing but its position
  // in the choice can decide where it goes.
  tables.services.change(cut!.serviceId, { bookingSortingId: 2 });
  tables.services.change(colour!.serviceId, { bookingSortingId: 1 });
  const { id } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  // Chosen as cut, trim, colour. The two with a number swap places around the trim, which stays in
  // the middle.
  const services = [cut, trim, colour].map((level) => level!.id).join();
  const page = await bookingPage(`location=${id}&services=${services}&staff=anybody`);
  expect(page).toContain('Roots and gloss + Fringe trim + Cut and finish');
});

test('nobody books a service online that needs neither a person nor a room', async () => {
  const { tables, workspace, levelsOf, bookingPage } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const { id: levelId, serviceId } = levelsOf('Fringe trim')[0]!;
  // Reads the menu afresh each time, since the service changes between the calls.
  const isOffered = async () => (await bookingPage(`location=${locationId}`)).includes('Fringe trim');
  expect(await isOffered()).toBe(true);
  // Without a person and without a room nothing would limit how often the service could be booked,
  // so it disappears from the menu.
  tables.services.change(serviceId, { employeeRequired: false });
  expect(await isOffered()).toBe(false);
  const [room] = tables.resourcesAt(locationId);
  // Any room of that type will do. With it there is something to be free or taken, and the service
  // is back.
  const need = { locationId, resourceTypeId: room!.typeId, resourceIds: [] };
  tables.services.change(serviceId, { resourceNeeds: [need] });
  expect(await isOffered()).toBe(true);
  // No person is named in the address, and yet the page asks for the time at once: there is nobody
  // to choose.
  const next = await bookingPage(`location=${locationId}&services=${levelId}`);
  expect(next).toContain('When would you like to come?');
});

test('clients book during a blocked time that allows it, and in shifts that were set for the day', () => {
  const { tables, workspace, member, isFree } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const time = { locationId, title: '', date: DAY, employeeIds: [member('Priya')] };
  // Only the two parts that block uses here, hence the cast.
  const site = { tables, business: workspace } as Site;
  const { id } = block(site, '09:00-12:00', time);
  // The blocked time covers ten o'clock for this one person. The same block then lets clients in,
  // so the setting alone makes the difference.
  expect(isFree('Priya')).toBe(false);
  tables.blockedTimes.change(id, { allowOnlineBooking: true });
  expect(isFree('Priya')).toBe(true);

  const seven = toSeconds('07:00:00');
  // Opening hours from nine for each weekday, so that seven o'clock is outside them whatever day
  // it is.
  const hours = [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, start: '09:00:00', end: '20:00:00' }));
  tables.locations.change(locationId, { openingHours: hours });
  expect(isFree('Priya', DAY, seven)).toBe(false);
  const shifts = [{ start: '07:00:00', end: '12:00:00' }];
  // A shift entered for that very day reaches beyond the opening hours, and clients can book in
  // it.
  tables.scheduleDays.add({ id: 'early', employeeId: member('Priya'), locationId, date: DAY, shifts });
  expect(isFree('Priya', DAY, seven)).toBe(true);
  // A closed day is stronger than the shift. The list of locations is empty, and the closure still
  // holds at this one.
  tables.closedDates.add({
    id: 'closed',
    businessId: workspace.id,
    locationIds: [],
    start: DAY,
    end: DAY,
    description: '',
  });
  expect(isFree('Priya', DAY, seven)).toBe(false);
});

test('what a client adds to a service costs its price and takes its time', async () => {
  const { tables, workspace, levelsOf, bookingPage } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const [level] = levelsOf('Restyle');
  // The first group of add-ons of the service, from which two are taken to exceed the limit below.
  const [groupId] = tables.services.need(level!.serviceId).addOnGroupIds;
  const [first, second] = tables.addOnsOf(groupId!);
  const choice = `location=${locationId}&services=${level!.id}&staff=anybody`;
  // A group that isn't offered online adds no question, so the page goes on to the time.
  tables.addOnGroups.change(groupId!, { onlineBookingEnabled: false });
  expect(await bookingPage(choice)).toContain('When would you like to come?');

  // Exactly one has to be chosen. That gives a case that is refused and one that passes.
  const limits = { minimumRequiredSelections: 1, maximumAllowedSelections: 1 };
  const promptToClient = 'A little extra?';
  tables.addOnGroups.change(groupId!, { onlineBookingEnabled: true, promptToClient, ...limits });
  expect(await bookingPage(choice)).toContain('A little extra?');
  // Named after the service and the add-ons, as the form sends them. The answer is a redirect, of
  // which only the query is needed to open the next page.
  const both = { addTo: level!.id, [`add-${first!.id}`]: '1', [`add-${second!.id}`]: '1' };
  const tooMany = (await bookingPage(choice, both)).split('?')[1]!;
  expect(await bookingPage(tooMany)).toContain('<p role="alert">Choose one</p>');
  const one = { addTo: level!.id, [`add-${first!.id}`]: '1' };
  // Sent from the address with too many, so the new choice has to replace the old one and not add
  // to it.
  const right = (await bookingPage(tooMany, one)).split('?')[1]!;
  const at = `${right}&date=${DAY}&time=10:00`;
  // The form's hidden price is read and later sent back unchanged, as a browser would do. A wrong
  // one would bring the question for the price again.
  const [, price] = /name="price" value="([^"]+)"/.exec(await bookingPage(at))!;
  expect(Number(price)).toBe(Number(level!.price) + Number(first!.price));

  await bookingPage(at, { firstName: 'Ida', email: 'ida@example.com', key: 'ida', price });
  const { id } = tables.appointments.find(({ sentKey }) => sentKey === 'ida')!;
  const [booking] = tables.bookingsOf(id);
  expect(booking!.addOns).toEqual([expect.objectContaining({ id: first!.id, quantity: 1 })]);
  // The add-on lengthens the booking by its own time, and it is listed with a price of its own
  // after the service.
  expect(lengthOf(booking!.segments)).toBe(lengthOf(level!.segments) + first!.durationInSeconds);
  expect(agreedItemsOf(tables, id).map(({ catalogId }) => catalogId)).toEqual([level!.id, first!.id]);
});

test('what a service suggests is cheaper with it, but not without it', async () => {
  const { tables, workspace, levelsOf, bookingPage } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const [cut, trim] = ['Cut and finish', 'Fringe trim'].map((name) => levelsOf(name)[0]!);
  // A quarter off the trim if the cut is booked, too: 9.00 instead of 12.00.
  const upselling = { discountValue: '25', selectedServices: [trim!.serviceId] };
  tables.services.change(cut!.serviceId, { upselling });
  const pageOf = (services: string, more = '') =>
    bookingPage(`location=${locationId}&services=${services}&staff=anybody${more}`);
  expect(await pageOf(cut!.id)).toContain('£12.00 · 25% off with your booking');
  const at = `&date=${DAY}&time=10:00`;
  // Reads the amount that the form would send, not the text beside it.
  const total = async (services: string) =>
    Number(/name="price" value="([^"]+)"/.exec(await pageOf(services, at))![1]);
  // Alone the trim costs its full price. Together with the cut it adds only 9, measured as a
  // difference so that the price of the cut doesn't matter.
  expect(await total(trim!.id)).toBe(12);
  expect((await total(`${cut!.id},${trim!.id}`)) - (await total(cut!.id))).toBe(9);
});

test('who finds no time joins the waitlist, if the salon allows it', async () => {
  const { visit, tables, workspace, member, levelsOf, bookingPage } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const [level] = levelsOf('Fringe trim');
  const at = `location=${locationId}&services=${level!.id}&staff=${member('Priya')}&from=${DAY}&wait=yes`;
  // The address asks for the waitlist, but the salon hasn't opened it to clients yet, so no form
  // appears.
  expect(await bookingPage(at)).not.toContain('Join the waitlist');
  tables.waitlistSettings.add({ ...tables.waitlistSettingsOf(workspace.id), marketplaceEnabled: true });
  enableMessage(visit.world, workspace.id, 'WAITLIST_JOINED');
  const sent = { firstName: 'Ida', email: 'ida@example.com', key: 'ida', hours: 'morning' };
  // Without a day the wish can't be kept, and the page says so instead of saving it.
  expect(await bookingPage(at, sent)).toContain('Please choose at least one day.');
  // Days are sent as fields of their own, named after the date, so several could be ticked.
  const wish = { ...sent, [`day-${DAY}`]: '1' };
  expect(await bookingPage(at, wish)).toContain('You’re on the waitlist');
  // The form is sent twice, and an hour later she asks for the same again.
  for (const key of ['ida', 'later']) await bookingPage(at, { ...wish, key });
  const ida = tables.clients.find(({ email }) => email === 'ida@example.com')!;
  const entries = tables.waitlistEntries.where(({ clientId }) => clientId === ida.id);
  // Sent three times with two keys, it is one entry. "Morning" has become an end at noon without a
  // beginning.
  expect(entries).toMatchObject([
    {
      locationId,
      items: [
        {
          services: [{ pricingLevelId: level!.id, employeeId: member('Priya'), addOns: [] }],
          bundleId: null,
        },
      ],
      preferredTimes: [{ date: DAY, fromTime: null, toTime: '12:00:00' }],
    },
  ]);
  // The repeated forms cause no further messages, either.
  expect(visit.world.outbox.filter(({ to }) => to === 'ida@example.com')).toHaveLength(1);
  // Taken off the list, she goes back to the form that she had sent.
  tables.waitlistEntries.change(entries[0]!.id, { deletedAt: entries[0]!.createdAt });
  // The entry is marked as deleted, so the same key may join again. Exactly one entry is then left
  // on the list.
  await bookingPage(at, wish);
  expect(tables.waitlistEntriesAt(locationId).filter(({ clientId }) => clientId === ida.id)).toHaveLength(1);

  const three = { ...wish, key: 'three', note: 'All sisters' };
  // An entry has no field for the number of people here, so it goes into the note, ahead of what
  // the client has written.
  expect(await bookingPage(`${at}&people=3`, three)).toContain('3 people');
  const together = tables.waitlistEntries.find(({ saveKey }) => saveKey === 'three');
  expect(together!.note).toBe('3 people\nAll sisters');

  // Known by number only. She reads of the waitlist at the address that she has just typed.
  const byPhone = newClient({ id: 'bo', businessId: workspace.id, firstName: 'Bo', createdAt: '2026-01-01' });
  tables.clients.add({ ...byPhone, mobileNumber: '+44 7700 900555' });
  const bo = { firstName: 'Bo', email: 'bo@example.com', mobileNumber: '+447700900555', key: 'bo' };
  await bookingPage(at, { ...wish, ...bo });
  expect(visit.world.outbox.at(-1)).toMatchObject({ to: 'bo@example.com' });
});

test('nobody fills a stranger’s mailbox by joining the waitlist with their address', async () => {
  const { visit, tables, workspace, levelsOf, bookingPage } = openSalon();
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const at = `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=anybody&from=${DAY}&wait=yes`;
  tables.waitlistSettings.add({ ...tables.waitlistSettingsOf(workspace.id), marketplaceEnabled: true });
  enableMessage(visit.world, workspace.id, 'WAITLIST_JOINED');
  const join = (firstName: string, more = {}) =>
    bookingPage(at, { firstName, email: 'ida@example.com', key: firstName, [`day-${DAY}`]: '1', ...more });
  // Five different names with the same address, each of which sends a message to it. That is the
  // limit.
  for (const name of ['Ann', 'Bea', 'Cleo', 'Dot', 'Eva']) await join(name);
  // A sixth name is refused, and so is a new wish under a name that is already on the list: both
  // would mean another message.
  for (const [name, more] of [['Fay'], ['Eva', { hours: 'morning' }]] as const)
    expect(await join(name, more)).toContain('Please contact the salon');
  // The very same wish as before is answered as if it had just been entered, and the number of
  // messages stays at five.
  expect(await join('Eva')).toContain('You’re on the waitlist');
  expect(visit.world.outbox.filter(({ to }) => to === 'ida@example.com')).toHaveLength(5);

  // With a client's number they don't use up her own wishes.
  const hannah = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555' };
  // A known client, whose number the following forms use with addresses of their own.
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...known, ...hannah }));
  const joinAs = (email: string) => join('Hannah', { ...hannah, email, key: email });
  // Five strangers use up what her number allows to unproven addresses. Her own address isn't
  // counted with them, so she can still join.
  for (const name of ['a', 'b', 'c', 'd', 'e']) await joinAs(`${name}@example.com`);
  expect(await joinAs('f@example.com')).toContain('Please contact the salon');
  expect(await joinAs(hannah.email)).toContain('You’re on the waitlist');
});

test('a client known by phone only hears of the visit at the address that she typed, and its link opens that visit only', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  const { world } = visit;
  const known = newClient({ id: 'ida', businessId: workspace.id, firstName: 'Ida', createdAt: '2026-01-01' });
  // The salon has a number but no address. The number and the name are enough to recognize her.
  tables.clients.add({ ...known, mobileNumber: '+44 7700 900555' });
  const mobileNumber = '+447700900555';
  const guest = { firstName: 'Ida', lastName: '', email: 'ida@example.com', mobileNumber };
  const appointment = booked(null, 'first', { guest });
  // The typed address stays with the visit and doesn't enter her record, because anybody could
  // have typed it.
  expect(tables.clients.need('ida').email).toBeNull();
  expect(appointment.clientId).toBe('ida');
  const { text } = world.outbox.find(({ to }) => to === 'ida@example.com')!;
  const [, key] = /booked\/([\w-]+)/.exec(text)!;
  expect(await visitPage(key!)).toContain('10:00');

  // The same client with a third address. Visits and messages have to be kept apart by address,
  // not by client.
  const other = booked(null, 'second', {
    guest: { ...guest, email: 'other@example.com' },
    date: '2026-04-17',
  });
  expect(world.outbox.filter((one) => one.to === 'ida@example.com')).toHaveLength(1);
  // Neither a message nor a link about the second visit goes to the first address, and the first
  // link doesn't show it.
  expect(hasLinkAt(tables, other, 'ida@example.com')).toBe(false);
  expect(await visitPage(key!)).not.toContain('Friday 17 April');

  // Given to somebody else, the visit is no longer hers.
  leaveClient(visit, tables.appointments.need(appointment.id), 'somebody');
  // The address belonged to the booking of the former client. If it stayed, the messages about
  // somebody else's visit would go there.
  expect(tables.appointments.need(appointment.id).typedEmail).toBeUndefined();
});

test('a client also cancels visits that the salon has booked: each message about them has the link', async () => {
  const { visit, tables, workspace, visitPage } = openSalon();
  const { world } = visit;
  const client = tables.clients.change('5000100', { email: 'ann@example.com' });
  // Looks for two confirmed visits that the team has booked. Joining the fields makes a missing
  // channel and group into empty places, so one comparison covers four conditions. Visits with a
  // protection are left out, and so are those of the next two days.
  const [any] = tables.appointments
    .where(
      ({ id, businessId, channel, groupId, status }) =>
        [businessId, channel, groupId, status].join() === `${workspace.id},,,CONFIRMED` &&
        !tables.appliedProtections.get(id) &&
        tables.bookingsOf(id)[0]!.date > '2026-03-21',
    )
    .slice(0, 2)
    .map(({ id }) => tables.appointments.change(id, { clientId: client.id, seriesId: 'weekly' }));
  // The two are now one client's and of one series, in the order of their days.
  const [first, second] = visitsToCome(world, any!);
  const latestKey = () =>
    /booked\/([\w-]+)/.exec(world.outbox.findLast(({ to }) => to === client.email)!.text)![1]!;
  // The confirmation leads to the visits to come, whereas the message about a move below leads to
  // one.
  confirmAppointment(world, first!.id);
  const key = latestKey();
  // Clients pass on a message about one visit, so its link doesn’t open the others.
  tellOfMove(world, first!.id, 'on_date');
  const alone = latestKey();
  // Counts the links to cancel on the page, as there would be two if the other visit showed.
  expect((await visitPage(alone)).match(/[?]cancel=/g)).toHaveLength(1);
  tellOfMove(world, first!.id, 'on_date');
  // The second message about the same visit brings the same key again, so the client doesn't
  // collect links.
  expect(latestKey()).toBe(alone);

  // The later one first. The key has to go on working for the other after one visit is gone.
  for (const { id } of [second!, first!]) {
    expect(await visitPage(key)).toContain('You’re booked');
    expect(await visitPage(key, `cancel=${id}`, { kept: '0' })).toContain(
      'Your appointment has been cancelled.',
    );
    expect(tables.appointments.need(id).status).toBe('CANCELLED');
  }
});

test('a client writes to the salon from the page of the visit, and reads there nothing of what was written before', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  const { clientId } = booked(null, 'ida@example.com');
  const message = { message: 'Is there parking?', key: 'once' };
  // The same text with the same key is one message, however often it is sent.
  for (const _ of [1, 2]) await visitPage('ida@example.com', '', message);
  // The key is unchanged, because the client has gone back in the browser. A different text is a
  // new message all the same.
  await visitPage('ida@example.com', '', { ...message, message: 'For a van?' });
  const [conversation] = tables.conversationsOfClient(clientId!);
  const said = tables
    .messagesIn(conversation!.id)
    .map(({ senderType, body }) => `${senderType}: ${body.text}`);
  expect(said).toEqual(['customer: Is there parking?', 'customer: For a van?']);
  // What the salon has written in the meantime still has to reach them.
  expect(conversation!.clientReadAt).toBeNull();
  // The answer to come will be in the conversation, so its link is sent to the client's address
  // and isn't shown on the page.
  expect(visit.world.outbox.at(-1)).toMatchObject({
    to: 'ida@example.com',
    text: expect.stringContaining('/client-messages/'),
  });
  expect(await visitPage('ida@example.com', 'sent=1')).toContain('Your message has been sent.');
  const page = await visitPage('ida@example.com');
  expect(page).toContain('Send message');
  // The token opens the whole conversation. The page's link may have been passed on, so the token
  // must not be in it.
  expect(page).not.toContain(conversation!.token);
  // Turned off by the salon, the form is gone from a page that had it a moment ago.
  tables.chatSettings.add({ ...chatSettingOf(tables, workspace.id), shouldShowContactAfterBooking: false });
  expect(await visitPage('ida@example.com')).not.toContain('Send message');
});

test('the team reads that a message may be from somebody else, unless the browser has booked the visit or shown that it is hers', async () => {
  const { visit, tables, booked, visitPage, keyFor } = openSalon();
  const email = 'ida@example.com';
  const { clientId } = booked(null, email, { browser: 'hers' });
  // Gives a second browser the proof that it belongs to the client, without going through the
  // code.
  noteProof({ tables, headers: { cookie: 'client-browser=phone' } }, { clientId: clientId!, sentTo: email });
  const key = keyFor(email);
  // All messages share one key, so the texts alone tell them apart.
  const write = (message: string, cookie: string) => visitPage(key, '', { message, key: 'once' }, cookie);
  // The browser that has booked and the one that is proven write without a warning.
  await write('Is there parking?', 'booking-browser=hers');
  await write('For a van?', 'client-browser=phone');
  // Whoever goes back in the browser writes with the same key.
  for (const text of ['I have a new address.', 'I have a new address.', 'Use this one.'])
    await write(text, 'booking-browser=another');
  const [conversation] = tables.conversationsOfClient(clientId!);
  const said = tables.messagesIn(conversation!.id).map(({ body }) => body.text);
  const warning = expect.stringContaining('may be from somebody else');
  // Each message from the unknown browser follows a warning of its own. The one that was sent
  // twice appears once, with one warning.
  expect(said).toEqual([
    'Is there parking?',
    'For a van?',
    warning,
    'I have a new address.',
    warning,
    'Use this one.',
  ]);
  // An answer can still reach the client, as the link to the conversation goes to her address.
  expect(visit.world.outbox.at(-1)!.text).toContain('/client-messages/');
});

test('deals of the hour hold online by themselves, promotions for who knows their code', () => {
  const { tables, workspace, booked } = openSalon();
  const dealId = (wanted: string) => tables.dealsOf(workspace.id).find(({ name }) => name === wanted)!.id;
  // Thursday from ten to a quarter past, in seconds. Only the first of the visits below starts
  // within it.
  const hours = { weekdays: [4], fromSeconds: TEN, toSeconds: TEN + 900 };
  tables.deals.change(dealId('Student'), { dealType: 'off_peak', hours });
  let key = 0;
  // Each call needs a new key, or it would return the visit that was booked before.
  const price = (start: number, code?: string) => {
    const { id } = booked(null, 'ida@example.com', { start, code, key: `visit ${key++}` });
    return agreedItemsOf(tables, id)[0]!.totalPrice;
  };
  // At ten the hour brings the price down to 10.80 without a code. At eleven it is full, and a
  // code that doesn't exist is ignored and not refused.
  expect([price(TEN), price(TEN + 3600), price(TEN + 7200, 'guessed')]).toEqual(['10.80', '12.00', '12.00']);
  expect(price(TEN + 5400, 'welcome')).toBe('7.00');
});

test('whoever books with a client’s name neither learns of her deals nor uses them up, and she has each of them once', async () => {
  const { visit, tables, workspace, booked, answerLink } = openSalon();
  const { id: dealId } = tables.dealsOf(workspace.id).find(({ name }) => name === 'First visit')!;
  // May be used once by each client, so it matters whose booking counts as hers.
  tables.deals.change(dealId, { oncePerClient: true });
  const mobileNumber = '+44 7700 900555';
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...known, email: 'hannah@example.com', mobileNumber }));
  // The name and number are hers in each case and only the address differs. The key joins address
  // and time, so the four forms are different ones.
  const bookAs = (email: string, start: number) => {
    const guest = { firstName: 'Hannah', lastName: '', email, mobileNumber };
    return booked(null, '', { guest, start, code: 'welcome', key: `${email} ${start}` });
  };
  const visits = [bookAs('stranger@example.com', TEN), bookAs('hannah@example.com', TEN + 3600)];
  // Looks the prices up again each time, as an answered link can change what was agreed before.
  const prices = () => visits.map(({ id }) => agreedItemsOf(tables, id)[0]!.totalPrice);
  await answerLink('hannah@example.com');
  visits.push(bookAs('stranger@example.com', TEN + 7200), bookAs('hannah@example.com', TEN + 10_800));
  // Four times the price with the code, even for her second visit: until she answers, the page
  // can't know that it is she who books again.
  expect(prices()).toEqual(['7.00', '7.00', '7.00', '7.00']);
  await answerLink('hannah@example.com');
  // Now her own second visit has lost the deal, and the stranger's visits keep their price. They
  // neither count as hers nor tell anything about her.
  expect(prices()).toEqual(['7.00', '7.00', '7.00', '12.00']);
  const last = tables.appointments.need(visits[3]!.id);
  // The team sees why the price is higher than the one that was first said.
  expect(priceNoticesOf(visit, last)).toEqual(['“First visit” has been used up or is no longer valid.']);
});

test('a friend’s link names who has brought a new client, by its key only', () => {
  const { tables, workspace, booked } = openSalon();
  const { id: clientId } = tables.clientsOf(workspace.id)[0]!;
  // The link has a key that differs from the client's id, so the two can be told apart below.
  tables.friendLinks.add({ id: 'key', clientId });
  const broughtBy = (email: string, friend: string, start: number) =>
    tables.clients.need(booked(null, email, { friend, start }).clientId).referrerId;
  // The key leads to the client who passed it on. Her plain id leads to nobody, so ids can't be
  // tried out.
  expect(broughtBy('ida@example.com', 'key', TEN)).toBe(clientId);
  expect(broughtBy('other@example.com', clientId, TEN + 3600)).toBe(null);
});

test('a daughter who enters her mother’s number books for herself, unless the salon has blocked the number', () => {
  const { visit, tables, workspace, book, booked } = openSalon();
  // Takes somebody from the sample data who has both ways to be reached and isn't blocked, as both
  // are needed below.
  const mother = tables
    .clientsOf(workspace.id)
    .find(({ email, mobileNumber, blocked }) => email && mobileNumber && !blocked)!;
  const guest = { firstName: 'Clara', lastName: '', email: 'clara@example.com' };
  const mobileNumber = mother.mobileNumber!;
  // The same number but another first name: the daughter becomes a client of her own, and her
  // mother isn't written to.
  const { clientId } = booked(null, guest.email, { guest: { ...guest, mobileNumber } });
  expect(tables.clients.need(clientId!)).toMatchObject({ ...guest, mobileNumber });
  expect(visit.world.outbox.filter(({ to }) => to === mother.email)).toEqual([]);

  // Capital letters, a space in front and a new address. The name still counts as the same, and
  // with the number it finds the mother.
  const herself = { ...mother, email: 'new@example.com', firstName: ` ${mother.firstName.toUpperCase()}` };
  const later = { start: TEN + 3600, guest: { ...herself, mobileNumber } };
  expect(booked(null, 'herself', later).clientId).toBe(mother.id);
  // Whoever has only typed her number doesn't get her blocked.
  tables.clients.change(clientId!, { blocked: true });
  // Two clients share the number now. The block on one of them doesn't reach the other.
  expect(booked(null, 'again', { ...later, start: TEN + 10_800 }).clientId).toBe(mother.id);
  tables.clients.change(clientId!, { blocked: false });

  // The other way round it does: once the owner of the number is blocked, the daughter can't book
  // with it, either.
  tables.clients.change(mother.id, { blocked: true });
  const blocked = book(null, 'blocked', { start: TEN + 7200, guest: { ...guest, mobileNumber } });
  expect(blocked).toMatchObject({ problem: expect.stringMatching(/^This visit can’t be booked online/) });
});

test('who books what they were waiting for leaves the waitlist, once it is known that it is them', async () => {
  const { tables, workspace, levelsOf, booked, answerLink } = openSalon();
  // Makes the client and the place for the entries below. It is at nine, so it doesn't take the
  // time that is booked later.
  const { clientId, locationId } = booked(null, 'ida@example.com', { start: TEN - 3600 });
  const wait = (name: string, date: string, fromTime: string) =>
    tables.waitlistEntries.add({
      id: tables.waitlistEntries.newId(workspace.id),
      businessId: workspace.id,
      locationId,
      clientId: clientId!,
      items: [
        {
          bundleId: null,
          services: [{ pricingLevelId: levelsOf(name)[0]!.id, employeeId: null, addOns: [] }],
        },
      ],
      preferredTimes: [{ date, fromTime, toTime: null }],
      note: '',
      createdAt: '2026-03-01T00:00:00Z',
    }).id;
  // Only the first fits a visit at ten on DAY. The second begins later, the third is for another
  // day and the fourth for another service.
  const waiting = [
    wait('Fringe trim', DAY, '09:30:00'),
    wait('Fringe trim', DAY, '10:30:00'),
    wait('Fringe trim', '2026-04-17', '09:30:00'),
    wait('Body wrap', DAY, '09:30:00'),
  ];
  const { id } = booked(null, 'ida@example.com', { key: 'second' });
  // Anybody could have typed her address, so the entry stays until the link that went there is
  // answered.
  expect(tables.waitlistEntries.need(waiting[0]!).appointmentId).toBeUndefined();
  await answerLink('ida@example.com');
  // The entry remembers the visit that has settled it. The three others go on waiting.
  expect(waiting.map((one) => tables.waitlistEntries.need(one).appointmentId)).toEqual([
    id,
    ...[undefined, undefined, undefined],
  ]);
});

test('only whom the marketplace has brought costs a fee', () => {
  const { tables, workspace, booked } = openSalon();
  // Has been here before, has an address and may book, so her next visit comes through the
  // marketplace but isn't her first.
  const known = tables
    .clientsOf(workspace.id)
    .find(({ id, email, blocked }) => email && !blocked && tables.appointmentsOfClient(id).length)!;
  const channel = 'quorvel_marketplace';
  // Looks at what is stored about the client and not at the price of the visit.
  const costs = ({ clientId }: ReturnType<typeof booked>) => Boolean(firstOnlineVisit(tables, clientId!));
  // All conditions at once: a new client, brought by the marketplace. Each case after it breaks
  // one of them.
  expect(costs(booked(null, 'new@example.com', { channel }))).toBe(true);
  expect(costs(booked(null, 'link@example.com', { channel: 'book_now_link' }))).toBe(false);
  expect(costs(booked(null, known.email!, { channel, start: TEN + 3600 }))).toBe(false);
  const { businessId, createdAt } = known;
  const imported = { id: tables.clients.newId(businessId), email: 'imported@example.com', firstName: 'Ola' };
  // Has no visits yet, but the salon had her in its list before she booked, so nobody has brought
  // her.
  tables.clients.add(newClient({ ...imported, businessId, createdAt }));
  expect(costs(booked(null, imported.email, { channel, start: TEN + 7200 }))).toBe(false);
});

test('a client of the imported list who books online is no new client in the profile’s results', () => {
  const { visit, tables, workspace, booked } = openSalon();
  const location = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const figures = () => figuresOf(visit, location);
  // The sample data has bookings already, so only the difference says anything.
  const before = figures();
  const imported = {
    id: tables.clients.newId(workspace.id),
    email: 'imported@example.com',
    firstName: 'Ola',
  };
  const createdAt = visit.world.clock.now().toString();
  // Entered at the current moment, so her age in the list gives nothing away. The mark alone says
  // that she was a client before.
  tables.clients.add(newClient({ ...imported, businessId: workspace.id, createdAt, wasClientBefore: true }));
  booked(null, imported.email);
  booked(null, 'new@example.com', { start: TEN + 3600 });
  // Both bookings count, but only the unknown address counts as a new client.
  expect(figures()).toMatchObject({ bookings: before.bookings + 2, newClients: before.newClients + 1 });
});

test('the booking window has two ends', () => {
  const { tables, workspace, isFree } = openSalon();
  const settings = onlineBookingOf(tables, workspace.id);
  // Zero months ahead: the window ends today, and DAY is 28 days off.
  tables.onlineBookingSettings.add({ ...settings, widgetMaxAdvanceTimeInMonths: 0 });
  expect(isFree(null)).toBe(false);
  // Built from the settings as they were at first, so the other end is open again. Now 60 days of
  // notice are asked for, and DAY is too soon.
  tables.onlineBookingSettings.add({ ...settings, advanceNoticeTimeInSeconds: 60 * 24 * 3600 });
  expect(isFree(null)).toBe(false);
});

test('a ticked box allows news at the typed address alone, and an empty one takes nothing back', async () => {
  const { tables, workspace, booked, answerLink } = openSalon();
  const guest = { firstName: 'Ida', lastName: '', email: 'ida@mail.example', mobileNumber: '' };
  // Each date is a form of its own. The link is answered in the browser that has booked, as only
  // then does the tick count as hers.
  const consentAfter = async (date: string, wantsNews: boolean, more = {}) => {
    const { clientId } = booked(null, date, {
      date,
      browser: 'hers',
      guest: { ...guest, wantsNews, ...more },
    });
    await answerLink(guest.email, 'booking-browser=hers');
    return tables.clients.need(clientId!).marketingConsent;
  };
  expect(await consentAfter('2026-04-16', false)).toEqual({ email: false, sms: false, whatsapp: false });
  // There is no number, so the tick can't allow texts. The empty box of the next visit leaves the
  // consent as it is.
  expect(await consentAfter('2026-04-17', true)).toEqual({ email: true, sms: false, whatsapp: false });
  expect(await consentAfter('2026-04-20', false)).toEqual({ email: true, sms: false, whatsapp: false });
  const [ida] = tables.clientsWithEmail(workspace.id, guest.email);
  // Three visits but one entry, as only one of them changed anything. No employee is named, since
  // the client did it herself.
  expect(tables.consentChangesOf(ida!.id)).toMatchObject([{ employeeId: null, consent: { email: true } }]);

  // The salon's other number for her may be somebody else's.
  tables.clients.change(ida!.id, { mobileNumber: '+44 7700 900123', unprovenEmail: undefined });
  // The typed number isn't the one on record, so the tick must not allow texts to the latter. With
  // the same number it does.
  expect(await consentAfter('2026-04-21', true, { mobileNumber: '+44 7700 900999' })).toMatchObject({
    sms: false,
  });
  expect(await consentAfter('2026-04-22', true, { mobileNumber: '+44 7700 900123' })).toMatchObject({
    sms: true,
  });
});

// The language that the browser asks for comes before that of the salon's country: an English
// browser gets English even in France.
test.each([
  [undefined, 'GB', 'What would you like?'],
  ['en-US', 'FR', 'What would you like?'],
  ['pt-BR,pt;q=0.9', 'GB', 'O que você gostaria de fazer?'],
  // Where no language is asked for, or none of ours, it is the salon's.
  [undefined, 'FR', 'Que souhaitez-vous'],
  ['ja-JP', 'DE', 'Was darf es sein?'],
])('a browser in %s reads the booking page of a salon in %s: “%s”', async (language, countryCode, words) => {
  const { visit, tables, workspace } = openSalon();
  tables.businesses.change(workspace.id, { countryCode });
  const [location] = tables.locationsOf(workspace.id);
  // A new request into the same world, found by its name, because the language is read from the
  // headers.
  const request = Object.assign(
    new Visit(`/?sandbox-world=${visit.world.name}&location=${location!.id}`, {
      'accept-language': language,
    }),
    { params: { slug: workspace.slug, target: 'services' }, body: undefined },
  );
  const answer = Object(await publicSite.routes['GET /book-now/:slug/:target']!(request));
  // Compares the beginning of the heading only, as the wording after it doesn't matter here.
  expect(answer.body).toContain(`<h1 dir="auto">${words}`);
});

test('until a salon takes cards, its page says how to buy there', () => {
  const { visit, tables, workspace } = openSalon();
  // Reads the business again for each call, so that the change of its status is seen.
  const shown = () => String(soldPage(visit, tables.businesses.need(workspace.id), 'packages').body);
  // The two ways exclude each other: either there are links to buy, or the page explains how to do
  // it at the salon.
  expect([shown().includes('/buy/'), shown().includes('How to buy')]).toEqual([true, false]);
  tables.businesses.change(workspace.id, { quorvelPayStatus: 'not_set' });
  expect([shown().includes('/buy/'), shown().includes('How to buy')]).toEqual([false, true]);
});

test('clients read whom a service is for, and how long it takes them', async () => {
  const { tables, levelsOf, bookingPage } = openSalon();
  const [level] = levelsOf('Fringe trim');
  // Half an hour in which the place is taken but the client has left.
  const cleaning = { type: 'BLOCKED' as const, durationInSeconds: 1800, isMainServicingTime: false };
  tables.services.change(level!.serviceId, { gender: 'FEMALE' });
  tables.pricingLevels.change(level!.id, { segments: [...level!.segments, cleaning] });
  // The visit is still announced with 15 minutes. With the cleaning it would be 45.
  expect(await bookingPage('location=5000001')).toMatch(
    /Fringe trim<\/p><p dir="auto">15 min · £12\.00 · Women only/,
  );
  expect(
    await bookingPage(`location=5000001&services=${level!.id}&date=${DAY}&time=10:00&staff=anybody`),
  ).toContain('Women only');
});

test('who has booked under another name with a client’s number gets nothing of hers once the salon merges the two', async () => {
  const { visit, tables, workspace, booked, visitPage, cover } = openSalon();
  const mobileNumber = '+44 7700 900555';
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
  // The owner of the number, with a membership that would bring the price down to nothing.
  const hannah = tables.clients.add(newClient({ ...known, email: 'hannah@example.com', mobileNumber }));
  cover('hannah');
  const guest = { firstName: 'Anna', lastName: '', email: 'stranger@example.com', mobileNumber };
  // Another first name, so this is a client of its own, with the same number.
  const { clientId } = booked(null, 'page', { guest });
  // The first of the pair is the record that stays. The stranger's visit now hangs on the client
  // who holds the membership.
  mergeClients(visit.world, workspace.id, [[hannah, tables.clients.need(clientId)]]);
  // Still the price of the menu, as the page must not show that the client has a membership.
  expect(await visitPage('page')).toContain('>£12.00<');
  await visitPage('page', '', { message: 'What is my address?', key: 'once' });
  const [conversation] = tables.conversationsOfClient('hannah');
  // The message reaches the team as a note of the system. As a message of the client it would pass
  // for hers.
  expect(tables.messagesIn(conversation!.id)).toMatchObject([{ body: { type: 'system' } }]);
});

test('once the desk has corrected the email address beside a client’s number, the browser that has booked no longer speaks as her', async () => {
  const { visit, tables, booked, visitPage, cover } = openSalon();
  const guest = {
    firstName: 'Hannah',
    lastName: '',
    email: 's@example.com',
    mobileNumber: '+44 7700 900555',
  };
  // Nobody is known under this number yet, so the record is made from what the stranger has typed.
  const { clientId } = booked(null, 'page', { guest, browser: 'theirs' });
  cover(clientId!);
  // The desk has spoken to the owner of the number and enters her address. From then on the record
  // is hers, and the key of the form was issued before that.
  changeClients(visit, [clientId!], () => ({ email: 'hannah@example.com' }));
  // Neither the price nor the right to write as the client stays with the former page.
  expect(await visitPage('page')).toContain('>£12.00<');
  await visitPage('page', '', { message: 'What is my address?', key: 'once' });
  const [conversation] = tables.conversationsOfClient(clientId!);
  expect(tables.messagesIn(conversation!.id)).toMatchObject([{ body: { type: 'system' } }]);
});

test.each(['Hannah', 'Hanna'])(
  'a client who comes to what somebody has booked as %s with her number doesn’t make their address hers, nor does a merge',
  (firstName) => {
    const { visit, tables, workspace, booked, levelsOf } = openSalon();
    const hers = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555' };
    // Her own visit comes first and gives her a record with both address and number.
    const own = booked(null, 'own', {
      guest: { firstName: 'Hannah', lastName: '', ...hers },
      date: '2026-04-17',
    });
    const theirs = 'stranger@example.com';
    const { id, clientId } = booked(null, 'page', {
      guest: { firstName, lastName: '', ...hers, email: theirs },
    });
    // Both ways of writing the name lead to a separate record, also the one that is spelled like
    // hers.
    expect(clientId).not.toBe(own.clientId);
    // She has come to that visit herself, which could be mistaken for proof that the address typed
    // with it is hers.
    tables.appointments.change(id, { status: 'COMPLETED' });
    const heard = () => visit.world.outbox.filter(({ to }) => to === theirs).length;
    const before = heard();
    const { locationId } = own;
    const [level] = levelsOf('Fringe trim');
    // The salon books without a form, so any message can only go to addresses from the record.
    const bookAnother = (client: Client, date: string) =>
      bookVisit(visit.world, { locationId, client, level: level!, date, start: TEN });
    // Tried once with the separate record and once after the merge, as each could bring the
    // stranger's address into play.
    bookAnother(tables.clients.need(clientId), '2026-04-20');
    const both = [own.clientId!, clientId!].map((one) => tables.clients.need(one));
    mergeClients(visit.world, workspace.id, [both]);
    const merged = tables.clients.need(own.clientId);
    bookAnother(merged, '2026-04-21');
    // Her address is the one that is left, and the other has heard nothing of either booking.
    expect([merged.email, heard()]).toEqual([hers.email, before]);
  },
);

test('a client who comes to what somebody has booked with her email address doesn’t make their number hers', () => {
  const { visit, tables, workspace, booked, levelsOf } = openSalon();
  // Texts are needed here, because it is the number that is false this time.
  changeMessage(visit.world, workspace.id, 'CONFIRMATION', { channels: ['EMAIL', 'SMS'] });
  const hers = { firstName: 'Hannah', lastName: '', email: 'hannah@example.com', mobileNumber: '' };
  booked(null, 'own', { guest: hers, date: '2026-04-17' });
  const theirs = '+44 7911 123456';
  // Her address with a slightly different name and a number of the stranger's.
  const { id, clientId, locationId } = booked(null, 'page', {
    guest: { ...hers, firstName: 'Hanna', mobileNumber: theirs },
  });
  tables.appointments.change(id, { status: 'COMPLETED' });
  const [level] = levelsOf('Fringe trim');
  const bookAnother = (date: string) => {
    // Only what is sent after this point belongs to the booking that is being made.
    const before = visit.world.outbox.length;
    const client = tables.clients.need(clientId);
    bookVisit(visit.world, { locationId, client, level: level!, date, start: TEN });
    return visit.world.outbox.slice(before).map(({ to }) => to);
  };
  // Either address may be the stranger’s, so the desk is told to ask her.
  expect(bookAnother('2026-04-20')).toEqual([]);
  // The desk enters the number that she has given. That one is trusted at once and gets the next
  // message.
  changeClients(visit, [clientId!], () => ({ mobileNumber: '+44 7700 900555' }));
  expect(bookAnother('2026-04-21')).toContain('+44 7700 900555');
});

test('who has only proven their own mailbox gets nothing of a namesake’s once the salon merges the two', async () => {
  const { visit, tables, workspace, booked, visitPage, answerLink, cover } = openSalon();
  const hannah = { businessId: workspace.id, firstName: 'Hannah', lastName: 'Cole', createdAt: '2026-01-01' };
  // The salon has one client of this name and knows her by her address.
  const known = tables.clients.add(newClient({ ...hannah, id: 'hannah', email: 'hannah@example.com' }));
  cover('hannah');
  // Name and surname are the same, but the address is different and there is no number, so it
  // isn't known whether it is the same person.
  const guest = { ...hannah, email: 'stranger@example.com', mobileNumber: '' };
  const { id, clientId } = booked(null, 'page', { guest, browser: 'theirs' });
  // Proves that they read their own mail, and nothing more. The visit then has no open question
  // left, which makes the merge the risky step.
  await answerLink(guest.email);
  expect(tables.appointments.need(id).booker).toBeUndefined();
  mergeClients(visit.world, workspace.id, [[known, tables.clients.need(clientId)]]);
  // Without the membership the trim costs 12.00. Anything less would mean that the namesake's page
  // now draws on hers.
  expect(await visitPage('page')).toContain('>£12.00<');
});

test('whoever was first to book with somebody’s number hears nothing of what its owner books, and isn’t merged with her', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor, answerLink } = openSalon();
  changeMessage(visit.world, workspace.id, 'CONFIRMATION', { channels: ['EMAIL', 'SMS'] });
  const hannah = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555' };
  // The date is the key as well, so each call is a new form on a day of its own.
  const book = (email: string, date: string, more = {}) =>
    booked(null, date, { guest: { ...hannah, email, ...more }, date });
  // The stranger comes first, so the number enters the salon's list with their address beside it.
  const stranger = book('stranger@example.com', DAY);
  const own = book('hannah@example.com', '2026-04-17');
  // She gets a record of her own. Her visit carries no doubt about who has booked it, as nothing
  // in it contradicts what is on record.
  expect(own).toMatchObject({ typedEmail: undefined, isClaimed: undefined });
  expect(await visitPage(keyFor('stranger@example.com'))).not.toContain('17 April');
  // A list of likely duplicates would invite the team to merge the two.
  expect(duplicateGroups(tables, workspace.id).flat()).not.toContain(tables.clients.need(own.clientId));

  // The same with her address and a number of the stranger's own.
  const early = book('early@example.com', '2026-04-21', { mobileNumber: '+447700900666' });
  // The stranger answers at the number that is really theirs. That proves the number but not the
  // address beside it.
  await answerLink('+44 7700 900666');
  for (const [date, more] of [
    ['2026-04-22', {}],
    ['2026-04-23', { mobileNumber: '' }],
  ] as const)
    expect(book('early@example.com', date, more).clientId).not.toBe(early.clientId);
  // With the same address but another number, or none, she isn't taken for the stranger, and the
  // two aren't suggested as duplicates.
  expect(duplicateGroups(tables, workspace.id).flat()).not.toContain(tables.clients.need(early.clientId));

  // Who has been here is known by their number, also with another address.
  tables.appointments.change(own.id, { status: 'COMPLETED' });
  // She has been at the salon now, so her number is proven and outweighs an address that isn't
  // known.
  expect(book('new@example.com', '2026-04-20').clientId).toBe(own.clientId);
  expect(stranger.clientId).not.toBe(own.clientId);
});

test.each(['at the desk', 'by the assistant'])(
  'what a client books %s isn’t told to whoever was first to type her number online with an address of their own',
  async (way) => {
    const { at, visit, tables, member, booked, levelsOf, answerLink } = openSalon();
    const { world } = visit;
    const stranger = 'stranger@example.com';
    const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email: stranger };
    const { clientId, locationId } = booked(null, 'page', { guest });
    const mails = () => world.outbox.filter(({ to }) => to === stranger).length;
    // The message about their own booking, which they may have. The count must not rise with what
    // she books.
    expect(mails()).toBe(1);
    // They read their own mail. The number is still hers.
    await answerLink(stranger);

    const [level] = levelsOf('Fringe trim');
    const bookAnother = (date: string) => {
      // The assistant books with a level and a time. The desk below has to build the whole item
      // and send the confirmation itself.
      if (way === 'by the assistant') {
        const wanted = { locationId, client: tables.clients.need(clientId), level: level!, date, start: TEN };
        return bookVisit(world, wanted)!.id;
      }
      // A quarter of an hour of work, written out because the desk sends the segments along.
      const segments = [{ type: 'SERVICING', durationInSeconds: 900, isMainServicingTime: true } as const];
      const item = {
        key: 'one',
        bookingId: null,
        servicePricingLevelId: level!.id,
        employeeId: member('Priya'),
      };
      const place = { employeeRequested: false, startInSeconds: TEN, segments };
      const items = [{ ...item, ...place, serviceAddOns: [], resourceIds: [] }];
      const wanted = readAppointment(visit, { locationId, customerId: clientId, date, items, notes: '' });
      const { id } = createAppointment(visit, wanted, crypto.randomUUID(), true);
      confirmAppointment(world, id);
      return id;
    };
    bookAnother('2026-04-17');
    // The link was answered at the stranger's address, and still that address hears nothing of a
    // visit booked for the owner of the number.
    expect(mails()).toBe(1);

    // A form sends it back as it was. Once the team has asked her, or she has been here, it is hers.
    const save = (attributes: object) => {
      // Goes through the route that the client form of the team uses, as the difference lies in
      // what the form sends.
      const request = { params: { id: clientId! }, body: { data: { attributes } } };
      return clientSaving.routes['PATCH /v2/customers/:id']!(Object.assign(new Visit(at, {}), request));
    };
    // The address comes back as it was shown, which doesn't mean that anybody has checked it. The
    // count stays at one.
    await save({ email: stranger, contactNumber: guest.mobileNumber });
    bookAnother('2026-04-18');
    expect(mails()).toBe(1);
    // The team says that it has asked. Only this makes the address hers, and the next booking is
    // told there.
    await save({ email: stranger, isEmailConfirmed: true });
    bookAnother('2026-04-20');
    expect(mails()).toBe(2);
  },
);

// Both rows bring the client's number into the stranger's record or that record into hers. Each
// returns the id of the record that is left.
test.each<[string, (salon: ReturnType<typeof openSalon>, strangerId: string) => string]>([
  [
    'writes her number beside it',
    ({ visit }, id) => changeClients(visit, [id], () => ({ mobileNumber: '+44 7700 900555' }))[0]!.id,
  ],
  [
    'merges them',
    ({ visit, tables, workspace }, id) => {
      const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
      const hannah = tables.clients.add(newClient({ ...known, mobileNumber: '+44 7700 900555' }));
      mergeClients(visit.world, workspace.id, [[hannah, tables.clients.need(id)]]);
      return hannah.id;
    },
  ],
])('a namesake who answers his own mail hears nothing of a client once the salon %s', async (_, mistake) => {
  const salon = openSalon();
  const { visit, tables, booked, answerLink, levelsOf } = salon;
  const email = 'stranger@example.com';
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '', email };
  const { clientId, locationId } = booked(null, 'page', { guest });
  // He has proven his mailbox before the desk makes its mistake, so the address would otherwise
  // count as confirmed.
  await answerLink(email);
  const client = tables.clients.need(mistake(salon, clientId!));
  const heard = () => visit.world.outbox.filter(({ to }) => to === email).length;
  // Counted after his own messages, so that any further one would be about her visit.
  const before = heard();
  const [level] = levelsOf('Fringe trim');
  // Booked for the client by the salon. It must not be told to the address that was there before
  // her number.
  bookVisit(visit.world, { locationId, client, level: level!, date: '2026-04-17', start: TEN });
  expect(heard()).toBe(before);
});

test('whoever was first to type a client’s number online has nothing of what she books and holds', async () => {
  const { visit, tables, workspace, booked, cancel, visitPage, levelsOf, keyFor, answerLink, cover } =
    openSalon();
  const { world } = visit;
  const email = 'stranger@example.com';
  // Asked for every service, so that each visit below could send a questionnaire.
  const form = tables
    .formDefinitionsOf(workspace.id)
    .find(({ name }) => name === 'New client questionnaire')!;
  tables.formDefinitions.change(form.id, { allServicesIncluded: true, detachedServiceIds: [] });
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email };
  // Two visits of the stranger's before she has booked anything. More follow, and all of them use
  // the record that bears her number.
  const earlier = booked(null, 'earlier', { guest, date: '2026-04-13' });
  const { clientId, locationId } = booked(null, 'page', { guest });
  const client = tables.clients.need(clientId);
  await answerLink(email);
  // The first link to a questionnaire in the outbox. The pattern yields the id and the token,
  // which at this point still open it.
  const [, formId, token] = world.outbox.flatMap(({ text }) => /forms\/(\w+)\/([\w-]+)/.exec(text) ?? []);
  expect(requestWithToken(tables, formId!, token!)).toBeDefined();

  const [level] = levelsOf('Fringe trim');
  // This is the first visit that is really hers. What it brings must not show behind the
  // stranger's link.
  const own = bookVisit(world, { locationId, client, level: level!, date: '2026-04-17', start: TEN })!;
  cover(client.id);
  // The membership has been there since the line before, and the stranger's page still says the
  // menu's price.
  expect(await visitPage(keyFor(email))).toContain('£12.00');
  await visitPage(keyFor(email), '', { message: 'I have a new address.', key: 'once' });
  const [conversation] = tables.conversationsOfClient(client.id);
  // What the stranger writes arrives as a note, not as her words.
  expect(tables.messagesIn(conversation!.id)).toMatchObject([{ body: { type: 'system' } }]);
  booked(null, 'next', { guest, date: '2026-04-18' });
  // A confirmation would name the membership if the visit were taken for hers. Answering their own
  // link doesn't change the price, either.
  expect(world.outbox.findLast(({ to }) => to === email)!.text).not.toContain('membership');
  expect(await answerLink(email)).toContain('£12.00');

  // She is asked for what she has booked.
  for (const key of ['next', 'page', earlier.saveKey!]) await cancel(key, '0');
  // With their three visits gone, nothing of the stranger's needs the questionnaire any more, so
  // it expires. Her own visit has a request that stays open.
  expireRequests({ world, tables, workspace });
  expect(tables.formRequests.need(formId).status).toBe('expired');
  expect(tables.formRequestsOfAppointment(own.id)).toMatchObject([{ status: 'not_completed' }]);
});

test('whoever was first to type a client’s number doesn’t use up her last session, which counts once she is there', () => {
  const { visit, tables, booked, levelsOf, cover } = openSalon();
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email: 's@example.com' };
  const earlier = booked(null, 'page', { guest });
  const client = tables.clients.need(earlier.clientId);
  cover(client.id);
  // One session only, so it shows which visit takes it. The movement below puts that session on
  // the membership.
  tables.memberships.change('gold', { sessions: 1 });
  // A movement of the sample data serves as the pattern, since just the membership and the
  // quantity matter.
  const [line] = tables.sessionMovements.where(({ quantity }) => quantity > 0);
  tables.sessionMovements.add({ ...line!, id: 'one', membershipId: 'gold', quantity: 1 });
  const [level] = levelsOf('Fringe trim');
  const { locationId } = earlier;
  const own = bookVisit(visit.world, { locationId, client, level: level!, date: '2026-04-17', start: TEN })!;
  // Puts the visit into a new order each time, as the team would at checkout, without saving it.
  const priceAtTill = (id: string) => {
    const cart = newOrder(authorOf(visit), locationId, null);
    return priceCart(addAppointment(authorOf(visit), cart, tables.appointments.need(id))).total;
  };
  // The visit that she has booked herself is free, although the stranger's visit is older and
  // could have taken the session first.
  expect(priceAtTill(own.id)).toBe('0.00');
  tables.appointments.change(own.id, { status: 'CANCELLED' });
  // On the day of the visit somebody is really at the till. The session was set free by canceling,
  // and now it may pay for this visit as well.
  visit.world.clock.set(Temporal.Instant.from(`${DAY}T08:00:00Z`));
  expect(priceAtTill(earlier.id)).toBe('0.00');
});

test('what the team writes to a client, and what she waits for, isn’t sent to whoever was first to type her number', async () => {
  const { visit, tables, workspace, booked, levelsOf, answerLink } = openSalon();
  const { world } = visit;
  // Both ways are switched on, so the list of readers shows which of them was left out.
  changeMessage(world, workspace.id, 'WAITLIST_JOINED', { status: 'ENABLED', channels: ['EMAIL', 'SMS'] });
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email: 's@example.com' };
  const { clientId, locationId } = booked(null, 'page', { guest });
  const client = tables.clients.need(clientId);
  await answerLink(guest.email);
  const [level] = levelsOf('Fringe trim');
  // Returns only who was written to during the action, so each line below checks one kind of
  // message.
  const sentBy = (act: () => unknown) => {
    const before = world.outbox.length;
    act();
    return world.outbox.slice(before).map(({ to }) => to);
  };
  const number = client.mobileNumber!;
  // The number is hers and the address isn't, even though the stranger has answered a link there.
  expect(sentBy(() => waitFor(world, { locationId, client, level: level! }))).toEqual([number]);
  // They have used up the texts that her phone may get from the page.
  for (let count = 0; count < 5; count += 1)
    world.send(client, () => ({ kind: 'text', to: number, text: '' }));
  const body = { type: 'content', text: 'Your patch test was positive.' } as const;
  const sender = { senderType: 'partner', senderId: '5000001' } as const;
  // The five texts before would be too many for messages that a page sets off. What the team
  // writes isn't held back by them.
  expect(sentBy(() => write(world, openWith(world, client), { ...sender, body }))).toEqual([number]);
  const order = newOrder(authorOf(visit), locationId, client.id);
  // The same holds for a payment by link and for a tip: her number and nobody else.
  expect(sentBy(() => tellOfLinkPayment(world, order, { amount: '58' }))).toEqual([number]);
  const own = bookVisit(world, { locationId, client, level: level!, date: '2026-04-17', start: TEN })!;
  expect(sentBy(() => tellOfTip(world, own, '5'))).toEqual([number]);
});

test('whoever was first to type a client’s number stays a stranger once she has answered at her phone, and can’t ask the assistant about her', async () => {
  const { visit, tables, workspace, booked, levelsOf, answerLink, visitPage, keyFor } = openSalon();
  const { world } = visit;
  changeMessage(world, workspace.id, 'CONFIRMATION', { channels: ['EMAIL', 'SMS'] });
  const email = 'stranger@example.com';
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email };
  const { clientId, locationId } = booked(null, 'page', { guest });
  const [level] = levelsOf('Fringe trim');
  // Books at the salon and notes who is told, because both are needed later.
  const bookByPhone = (date: string) => {
    const before = world.outbox.length;
    const client = tables.clients.need(clientId);
    const { id } = bookVisit(world, { locationId, client, level: level!, date, start: TEN })!;
    return { id, readers: world.outbox.slice(before).map(({ to }) => to) };
  };
  const { mobileNumber } = tables.clients.need(clientId);
  const { id } = bookByPhone('2026-04-17');
  // Both sides answer, each at their own address. One proven number and one proven mailbox then
  // stand beside the same record.
  await answerLink(mobileNumber!);
  await answerLink(email);
  // Her phone alone. Had the stranger's answer counted for her record, their address would be in
  // the list.
  expect(bookByPhone('2026-04-18').readers).toEqual([mobileNumber]);

  // The same mailbox under another name and without her number, so this record is really the
  // stranger's.
  const other = booked(null, 'other', {
    guest: { ...guest, firstName: 'Bob', mobileNumber: '' },
    date: '2026-04-20',
  });
  const bob = tables.clients.need(other.clientId);
  // Asked from that address, the assistant finds the visit in the stranger's other name and none
  // of hers. From her number it does find hers.
  expect(visitsOf(world, { client: bob, address: email }).map((one) => one.id)).toEqual([other.id]);
  const hannah = tables.clients.need(clientId);
  expect(visitsOf(world, { client: hannah, address: mobileNumber }).map((one) => one.id)).toContain(id);

  // Their next booking in her name tells her which address it came with.
  booked(null, 'again', { guest, date: '2026-04-21' });
  // She reads with which address the visit came, and behind the link she is asked whether it was
  // she.
  const told = world.outbox.findLast(({ to }) => to === mobileNumber)!.text;
  expect(told).toContain(`Booked online with the address ${email}.`);
  expect(await visitPage(keyFor(mobileNumber!))).toContain(`with the address ${email}. Is that you?`);
});

test.each(['hers', 'the stranger’s'])(
  'a client without an email address doesn’t get that of a stranger who has typed her number, if %s is the record that stays',
  async (which) => {
    const { visit, tables, workspace, booked, visitPage, keyFor } = openSalon();
    const { world } = visit;
    const mobileNumber = '+44 7700 900555';
    const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
    const hannah = tables.clients.add(newClient({ ...known, mobileNumber }));
    const email = 'stranger@example.com';
    // Another first name with her number, so the stranger gets a separate record that does have an
    // address.
    const guest = { firstName: 'Anna', lastName: '', email, mobileNumber };
    const visitOfStranger = booked(null, 'page', { guest });
    const stranger = tables.clients.need(visitOfStranger.clientId);
    // The record that stays is passed first. In the second case it is the stranger's own, which
    // brings the address with it.
    const [kept, gone] = which === 'hers' ? [hannah, stranger] : [stranger, hannah];
    mergeClients(world, workspace.id, [[kept, gone]]);
    // Either way the number stays and the address goes. With an address that isn't hers she would
    // miss messages that somebody else reads.
    expect(tables.clients.need(kept.id)).toMatchObject({ email: null, mobileNumber });

    // The stranger still reads about their own visit.
    expect(await visitPage(keyFor(email))).toContain('16 April');
    // The stranger has now been told twice: of the booking and of the change. The merge doesn't
    // cut them off from their own visit.
    tellOfMove(world, visitOfStranger.id, 'on_date');
    expect(world.outbox.filter(({ to }) => to === email)).toHaveLength(2);
  },
);

test('a questionnaire that is asked once is asked of the client, too, if whoever was first to type her number has answered it', async () => {
  const { at, visit, tables, workspace, booked, levelsOf } = openSalon();
  const { world } = visit;
  const form = tables
    .formDefinitionsOf(workspace.id)
    .find(({ name }) => name === 'New client questionnaire')!;
  // "Once" means that one answer is enough for good. That is where the stranger's answer could
  // stand in for hers.
  const asked = { allServicesIncluded: true, detachedServiceIds: [], frequency: 'once' } as const;
  tables.formDefinitions.change(form.id, asked);
  const email = 'stranger@example.com';
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', email };
  const { clientId, locationId } = booked(null, 'page', { guest });
  // The stranger's questionnaire, taken from the first message that has one.
  const [, id, token] = world.outbox.flatMap(({ text }) => /forms\/(\w+)\/([\w-]+)/.exec(text) ?? []);
  const client = tables.clients.need(clientId);
  const bookByPhone = (date: string) =>
    bookVisit(world, { locationId, client, level: levelsOf('Fringe trim')[0]!, date, start: TEN })!;
  const requestsFor = (visitId: string) => tables.formRequestsOfAppointment(visitId);
  // She books before the stranger has answered and again afterwards, so both orders are covered.
  const before = bookByPhone('2026-04-17');
  expect(requestsFor(before.id)).toHaveLength(1);

  // Without sections and signature an empty list of answers is complete, so the test needn't know
  // the questions.
  const version = tables.formVersions.need(form.versionId);
  tables.formVersions.change(version.id, { sections: [], signatureRequired: false });
  const body = { versionId: version.id, answers: [] };
  const request = Object.assign(new Visit(at, {}), { params: { id: id!, token: token! }, body });
  await formByLink.routes['POST /services/consultation-forms/client-forms/:id/:token']!(request);
  expect(tables.formRequests.need(id!).status).toBe('completed');
  const answeredBy = () => requestResource(visit, tables.formRequests.need(id!)).attributes;
  // The team sees which address the answers came from, as long as nobody knows whether it is hers.
  expect(answeredBy()).toMatchObject({ unconfirmedEmail: email });
  const after = bookByPhone('2026-04-18');
  // One of her visits asks for it, at the salon: the address isn't hers.
  expect([before, after].flatMap((one) => requestsFor(one.id))).toMatchObject([
    { status: 'not_completed', sentAt: null },
  ]);
  // Whoever answered isn't asked again.
  expect(requestsFor(booked(null, 'next', { guest, date: '2026-04-20' }).id)).toEqual([]);

  // A request that belongs to no visit. There is no address that is known to be hers, so it can't
  // be mailed.
  const { businessId, createdAt } = client;
  const alone = newFormRequest({ id: 'alone', businessId, definitionId: form.id, clientId, createdAt });
  expect(canBeMailed(visit, tables.formRequests.add(alone))).toBe(false);

  // She was there, so the team could ask her in person, and the hint is dropped.
  tables.appointments.change(tables.formRequests.need(id!).appointmentId!, { status: 'COMPLETED' });
  expect(answeredBy()).toMatchObject({ unconfirmedEmail: null });
});

test('what somebody books in a client’s name takes no questionnaire away from her own visits', () => {
  const { visit, tables, workspace, booked, levelsOf } = openSalon();
  const { world } = visit;
  const form = tables
    .formDefinitionsOf(workspace.id)
    .find(({ name }) => name === 'New client questionnaire')!;
  const asked = { allServicesIncluded: true, detachedServiceIds: [], frequency: 'once' } as const;
  tables.formDefinitions.change(form.id, asked);
  const mobileNumber = '+44 7700 900555';
  const createdAt = world.clock.now().toString();
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt };
  // Unlike in the test before, the salon already knows her address, and her own request goes
  // there.
  const client = tables.clients.add(newClient({ ...known, mobileNumber, email: 'hannah@example.com' }));
  const guest = { firstName: 'Hannah', lastName: '', mobileNumber, email: 'stranger@example.com' };
  const { locationId } = booked(null, 'page', { guest });
  const [level] = levelsOf('Fringe trim');
  // Her visit is on the later day. The stranger then books an earlier one, which could draw a
  // questionnaire to itself that is asked only once.
  const own = bookVisit(world, { locationId, client, level: level!, date: '2026-04-20', start: TEN })!;
  const requestsFor = () => tables.formRequestsOfAppointment(own.id);
  expect(requestsFor()).toMatchObject([{ status: 'not_completed', clientLink: { sentTo: client.email } }]);
  const [request] = requestsFor();
  booked(null, 'again', { guest, date: '2026-04-17' });
  // The same request as before, unchanged in its link, its status and the visit that it belongs
  // to.
  expect(requestsFor()).toEqual([request]);
});

test('the list of the salon wins over what somebody has typed online with a client’s name and number', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor } = openSalon();
  const { world } = visit;
  const email = 'stranger@example.com';
  // Nobody of this name is known yet, so the stranger's form creates the record that the import
  // then meets.
  const guest = { firstName: 'Hannah', lastName: 'Quill', email, mobileNumber: '+447700900555' };
  const { id } = booked(null, 'page', { guest });
  // The list writes the number without the country code. It has to be recognized as the one that
  // was typed.
  const rows = 'Name,Email,Mobile,Notes\nHannah Quill,hannah@example.com,07700 900555,Allergic to henna';
  const table = readCsv(new TextEncoder().encode(rows));
  const columns = { first_name: 'Name', email: 'Email', mobile_number: 'Mobile', client_notes: 'Notes' };
  const job = runImport(visit, 'file', table, { ...columns, hasWholeNames: true }, false);
  // The import goes on as the clock advances, so its result is read a minute later.
  world.clock.advance(Temporal.Duration.from({ minutes: 1 }));
  expect(tables.clientImports.need(job.id)).toMatchObject({ importedCount: 1, refusedRows: [] });

  // The list and the form end in one record, not in two with the same number.
  const [hannah, ...others] = tables.clientsWithNumber(workspace.id, guest.mobileNumber);
  expect(others).toEqual([]);
  // The address of the list has taken the place of the typed one, and the note is there as well.
  expect(hannah).toMatchObject({ email: 'hannah@example.com', wasClientBefore: true });
  expect(tables.notesOfClient(hannah!.id)).toHaveLength(1);
  // Whoever has booked it still reads of that visit.
  const claimed = { clientId: hannah!.id, isClaimed: true, typedEmail: email };
  // The visit stays but is marked as booked by somebody else, and the typed address is kept with
  // it. That is why the old link still works.
  expect(tables.appointments.need(id)).toMatchObject(claimed);
  expect(await visitPage(keyFor(email))).toContain('16 April');
});

test('files open behind the link that went to the client, once the code that goes there is entered in that browser', async () => {
  const { at, visit, tables, booked, visitPage, keyFor, answerLink } = openSalon();
  const { world } = visit;
  const email = 'ida@example.com';
  const appointment = booked('Priya', email);
  const { id, businessId, clientId, saveKey } = appointment;
  // One file that clients may see and one that is for the team, to make sure that the code opens
  // the first alone.
  for (const visible of [true, false]) {
    const name = visible ? 'plan.pdf' : 'notes.pdf';
    const file = storeFile(tables, { businessId, name, type: 'application/pdf', bytes: Buffer.alloc(1) });
    const shared = { businessId, clientId: clientId!, employeeId: '5000001', noteId: null, folderId: null };
    tables.clientFiles.add({ ...shared, id: file.id, visible, savedAt: world.clock.now().toString() });
  }
  const key = keyFor(email);
  // Returns which of the three words are on the page: the button, or the files behind it.
  const read = async (sent: string, cookie?: string) => {
    const page = await visitPage(sent, '', undefined, cookie);
    return ['Show files', 'plan.pdf', 'notes.pdf'].filter((text) => page.includes(text));
  };
  /** Presses “Show files”, and returns the cookie that it brings. */
  const press = async (code = '') => {
    // An empty code asks for a new one, a filled one is checked. The cookie without its attributes
    // is what a browser would send back.
    const request = Object.assign(new Visit(at, {}), { params: { key }, body: { files: 'show', code } });
    const { headers } = Object(await publicSite.routes['POST /booked/:key']!(request));
    return headers['Set-Cookie']?.split(';')[0] as string | undefined;
  };
  // Until somebody has answered it, the address may be a stranger’s who has typed her name.
  expect(await read(key)).toEqual([]);
  // No code is sent before the address is confirmed, so there is no cookie, either.
  expect(await press()).toBeUndefined();
  await answerLink(email);
  expect(await read(key)).toEqual(['Show files']);
  // The key of the page after booking isn't enough. Only the link that was sent shows that
  // somebody reads the client's mail.
  expect(await read(saveKey!)).toEqual([]);

  // Sends the code to the address to which the link went, and not to one that the request could
  // name.
  await press();
  const { kind, to, text } = world.outbox.at(-1)!;
  expect([kind, to]).toEqual(['code', email]);
  const [code] = /\d{6}/.exec(text)!;
  // Picks a wrong code even if the right one happens to be the one used here.
  expect(await press(code === '000000' ? '1' : '000000')).toBeUndefined();
  const cookie = await press(code);
  // The cookie opens the files in this browser. Another one with the same link still sees the
  // button.
  expect(await read(key, cookie)).toEqual(['plan.pdf']);
  expect(await read(key)).toEqual(['Show files']);

  // Another address of hers gets a link and a code of its own, and the former one opens nothing.
  tables.clients.change(clientId!, { email: 'new@example.com', unprovenEmail: undefined });
  // A link for the new address, made without waiting for a message.
  const [, renewed] = /booked\/([\w-]+)/.exec(linkToVisit(world, id, 'new@example.com'))!;
  // The old link and its cookie open nothing now. The cookie doesn't carry over to the new link,
  // either, where the code has to be entered again.
  expect(await read(key, cookie)).toEqual([]);
  expect(await read(renewed!, cookie)).toEqual(['Show files']);
});

test('what is written on the page of a visit answers none of the assistant’s questions, and is about that visit only', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor, answerLink } = openSalon();
  const { world } = visit;
  // Only the chat is turned on, which is the way that the page of a visit writes through.
  const agent = {
    id: 'jenny',
    businessId: workspace.id,
    enabledChannels: 'CHAT',
    isChatProvisioned: true,
  } as const;
  tables.receptionists.add(newReceptionist(agent));
  const email = 'ida@example.com';
  const other = booked(null, email, { date: '2026-04-17', key: 'other' });
  await answerLink(email);
  // The later visit, so the latest message and with it the key belong to this one. The other is
  // the one that the chat is about.
  const own = booked(null, email);
  await answerLink(email);
  const key = keyFor(email);
  const client = tables.clients.need(own.clientId);
  const conversation = openWith(world, client);

  // In her chat, she is about to cancel the other visit.
  const asked = write(world, conversation, {
    senderType: 'customer',
    senderId: null,
    body: { type: 'content', text: 'I need to cancel on 17 April' },
  });
  // The assistant has asked whether to cancel the other visit. A plain "Yes" would answer that
  // question if it came from the chat.
  letAnswer(world, conversation, asked);
  expect(tables.messagesIn(conversation.id).at(-1)!.body.options![0]!.id).toContain(`cancel|${other.id}|`);
  // What follows is cut off here, so that the offer in the chat isn't counted among those from the
  // page.
  const before = tables.messagesIn(conversation.id).length;
  for (const message of [
    'Yes',
    'Cancel my visit on 17 April',
    'Yes, cancel it',
    'Yes',
    'Cancel all my visits',
  ])
    await visitPage(key, '', { message, key: message });
  // An option's id names the action, the visit and an amount. The first two are enough to see what
  // was offered.
  const offered = tables
    .messagesIn(conversation.id)
    .slice(before)
    .flatMap(({ body }) => body.options ?? [])
    .map((option) => option.id.split('|').slice(0, 2).join(' '));
  // Whatever is written on the page, the visit behind the link is the only one that can be
  // canceled from there.
  expect(new Set(offered)).toEqual(new Set([`cancel ${own.id}`]));
  const statuses = [own, other].map(({ id }) => tables.appointments.need(id).status);
  // Not even that one is canceled: a "Yes" on the page settles nothing.
  expect(statuses).not.toContain('CANCELLED');
});

test('whoever types a client’s name and number pays the menu’s price and changes nothing of theirs, until somebody answers a link that went to the client', async () => {
  const { visit, tables, workspace, booked, bookingPage, visitPage, keyFor, answerLink, levelsOf, cover } =
    openSalon();
  const { world } = visit;
  const [level] = levelsOf('Fringe trim');
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  const hannah = tables.clients.add(
    newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah', lastName: 'Cole' }),
  );
  // With the membership her price would be nothing, so the 12.00 that strangers are shown can be
  // told from it.
  cover('hannah');
  // She has refused news before. The ticked box in the stranger's form has to be measured against
  // that.
  changeMarketingConsent(world, 'hannah', { email: false, sms: false }, null);

  const guest = { firstName: 'Hannah', lastName: '', mobileNumber: '+447700900555', wantsNews: true };
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const at = `location=${locationId}&services=${level!.id}&staff=anybody&date=${DAY}&time=12:00`;
  const sent = { ...guest, email: 'stranger@example.com', key: 'page', price: '12' };
  // A successful form leads to a page by the key of the visit, not by that of the form.
  const address = await bookingPage(at, sent);
  const appointment = tables.appointments.find(({ sentKey }) => sentKey === 'page')!;
  expect(address).toBe(`/booked/${appointment.saveKey}`);
  const textTo = (address: string) => world.outbox.findLast(({ to }) => to === address)!.text;
  // She reads of the booking at her own address, with the address that was typed and with her
  // membership.
  expect(textTo(hannah.email!)).toContain(
    'Booked online with the address stranger@example.com. Your membership',
  );
  // The message to the stranger mentions neither the membership nor her address.
  expect(textTo('stranger@example.com')).not.toMatch(/membership|hannah@/);

  await visitPage('page', '', { message: 'What is my address?', key: 'once' });
  const [conversation] = tables.conversationsOfClient('hannah');
  // Unread for the team, but no link to the conversation has gone out. The note holds the address
  // and the text, so the team can judge it.
  expect(conversation).toMatchObject({ unreadCount: 1, isLinkSent: false });
  expect(tables.messagesIn(conversation!.id)[0]!.body).toMatchObject({
    type: 'system',
    values: ['stranger@example.com', 'What is my address?'],
  });
  for (const page of [await visitPage('page'), await answerLink('stranger@example.com')])
    expect(page).toContain('>£12.00<');
  // The page for another time would be one more place at which the price could show the
  // membership.
  expect(await visitPage('page', `move=${appointment.id}&date=${DAY}&time=13:00`)).not.toContain('£0.00');

  // Now she books herself, in a browser that is remembered with the visit.
  const own = booked(null, 'own', {
    guest: { ...guest, email: 'hannah@example.com' },
    date: '2026-04-17',
    browser: 'hers',
  });
  // Mail programs open links, too.
  expect(await visitPage(keyFor(hannah.email!))).toMatch(/Is that you\?.*>£12\.00</s);
  // Opening the link isn't an answer yet, so the consent is still the old one.
  expect(tables.clients.need('hannah').marketingConsent).toMatchObject({ email: false });
  // The button is pressed in the browser that has booked. That settles three things at once: the
  // price, the consent and who has booked.
  await visitPage(keyFor(hannah.email!), '', { me: 'yes' }, 'booking-browser=hers');
  // The question must be gone from the whole page, not just from its beginning, hence the look
  // ahead.
  expect(await visitPage(keyFor(hannah.email!))).toMatch(/^(?!.*Is that you).*>£0\.00</s);
  expect(tables.appointments.need(own.id).isClaimed).toBeUndefined();
  // The stranger's visit stays marked as theirs, although the answer has proven her address.
  expect(tables.appointments.need(appointment.id).isClaimed).toBe(true);
  // The consent now covers texts as well, since the number that she has typed is the one on
  // record.
  expect(tables.clients.need('hannah').marketingConsent).toMatchObject({ email: true, sms: true });
});

test('a client who writes that she hasn’t booked a visit is heard, and it stays the stranger’s', async () => {
  const { tables, workspace, booked, visitPage, keyFor } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  // The box for news is ticked. That tick would become hers if the visit were taken for hers.
  const typed = { email: 'stranger@example.com', mobileNumber: details.mobileNumber, wantsNews: true };
  const { id } = booked(null, 'page', { guest: { ...typed, firstName: 'Hannah', lastName: '' } });
  // It isn't enough that her name is right.
  expect(await visitPage(keyFor(details.email))).toContain('with the address stranger@example.com.');
  // Written behind the link that went to her own address, without pressing "Yes".
  await visitPage(keyFor(details.email), '', { message: 'That wasn’t me.', key: 'once' });
  const [conversation] = tables.conversationsOfClient('hannah');
  // The message counts as hers, and not as a note of the system. Whoever reads her mail may speak
  // for her.
  expect(tables.messagesIn(conversation!.id).at(-1)).toMatchObject({
    senderType: 'customer',
    body: { type: 'content', text: 'That wasn’t me.' },
  });
  // Writing isn't the same as saying that it was she. The visit stays the stranger's, and their
  // tick for news has no effect.
  expect(tables.appointments.need(id).isClaimed).toBe(true);
  expect(tables.clients.need('hannah').marketingConsent.sms).toBe(false);
});

test('a client who cancels what somebody has booked in her name doesn’t let them write as her', async () => {
  const { tables, workspace, booked, cancel, visitPage, keyFor } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  const { id } = booked(null, 'page', { guest });
  // The link that went to her cancels the visit, although somebody else has booked it.
  await cancel(keyFor(details.email), '0');
  expect(tables.appointments.need(id).status).toBe('CANCELLED');
  // Canceling might look as if she had accepted the booking as hers. The stranger's page has to
  // stay as limited as before.
  await visitPage('page', '', { message: 'I have a new address.', key: 'once' });
  const [conversation] = tables.conversationsOfClient('hannah');
  expect(tables.messagesIn(conversation!.id)).toMatchObject([{ body: { type: 'system' } }]);
});

test('whoever has booked in a client’s name sees none of the visits with which the salon repeats it', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  // The card is asked for by a link with a token of its own, which makes one more page on which
  // visits could show.
  const policy = { ...policyOf(tables, workspace.id), strategy: 'CARD_CONFIRMATION' } as const;
  tables.protectionSettings.add({ ...policy, cancellationFee: { type: 'FIXED', value: '5' } });
  // Two visits with the same form fields. They become one series, of which the stranger has booked
  // the first and the salon, as it were, the second.
  for (const date of [DAY, '2026-04-23']) {
    const { id } = booked(null, date, { guest, date });
    tables.appointments.change(id, { seriesId: 'weekly', isClaimed: date === DAY || undefined });
  }
  // Reads the days from a page or a message, so the lists below can be compared at once.
  const daysOn = (page: string) => page.match(/\d+ April/g);
  expect(daysOn(await visitPage(DAY))).toEqual(['16 April']);
  const { id } = tables.appointments.find(({ sentKey }) => sentKey === DAY)!;
  // The change concerns the whole series from here on. She hears of both days, the stranger of the
  // one that they have booked.
  tellOfMove(visit.world, id, 'future');
  const daysFor = (address: string) => daysOn(visit.world.outbox.findLast(({ to }) => to === address)!.text);
  expect([details.email, guest.email].map(daysFor)).toEqual([['16 April', '23 April'], ['16 April']]);
  const { token } = tables.appliedProtections.need(id);
  // One token for all her protections, so that the page for the card could list both visits.
  for (const one of tables.appliedProtections.where(({ clientId }) => clientId === 'hannah'))
    tables.appliedProtections.change(one.id, { token });
  // Opens the page of the token as it is, without an answer to it.
  const cardPage = async () => {
    const request = Object.assign(new Visit(visit.url.href, {}), { params: { token }, body: undefined });
    return String(Object(await protection.routes['GET /:token']!(request)).body);
  };
  expect(await cardPage()).toContain('16 April');
  // With the stranger's visit canceled, the page could fall back on the next one of the series. It
  // must not name that day.
  tables.appointments.change(id, { status: 'CANCELLED' });
  expect(await cardPage()).not.toContain('23 April');

  // Nor once it is hers: she may have passed on the address of the page.
  tables.appointments.change(id, { isClaimed: undefined, status: 'CONFIRMED' });
  expect(daysOn(await visitPage(DAY))).toEqual(['16 April']);
});

test('the desk may look at what a visit costs, and whoever has booked it in a client’s name still reads the menu’s price', async () => {
  const { visit, tables, workspace, booked, visitPage, cover } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  cover('hannah');
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  const appointment = booked(null, 'page', { guest });
  // Puts the visit into an order as the desk does, but doesn't save it. Looking must not change
  // anything for the stranger.
  const openCheckout = () => {
    const author = authorOf(visit);
    const cart = newOrder(author, appointment.locationId, null);
    return priceCart(addAppointment(author, cart, tables.appointments.need(appointment.id))).total;
  };
  // Weeks before the visit both read 12.00, the desk as well as the page.
  expect([openCheckout(), (await visitPage('page')).includes('£12.00')]).toEqual(['12.00', true]);
  visit.world.clock.set(Temporal.Instant.from(`${DAY}T08:00:00Z`));
  // On the day itself she is there, and the membership pays.
  expect(openCheckout()).toBe('0.00');
  // Prices are shown in the message now. Otherwise nothing could be learned from their absence.
  const emailContent = { ...mailOf(tables, workspace.id, 'RESCHEDULE'), displayPrices: true };
  changeMessage(visit.world, workspace.id, 'RESCHEDULE', { emailContent });
  tellOfMove(visit.world, appointment.id, 'on_date');
  const pricesFor = (address: string) =>
    visit.world.outbox.findLast(({ to }) => to === address)!.html!.match(/£[\d.]+/g);
  // Her message says £0.00. In that for the typed address the pattern finds no price at all.
  expect([details.email, guest.email].map(pricesFor)).toEqual([['£0.00'], null]);

  // She is known at the till, but not the browser that has booked.
  const next = booked(null, 'next', { guest: { ...guest, email: details.email }, date: '2026-04-23' });
  // Both visits become one series, so the stranger's page might show the second, which she has
  // booked with her own address.
  for (const { id } of [appointment, next]) tables.appointments.change(id, { seriesId: 'weekly' });
  const page = await visitPage('page');
  expect(page).toContain('16 April');
  // No price and no other day. That a price is missing is better than one from which the
  // membership could be guessed.
  expect(page).not.toMatch(/£|23 April/);
  await visitPage('page', '', { message: 'Please cancel all my visits.', key: 'once' });
  const [conversation] = tables.conversationsOfClient('hannah');
  // "All my visits" is written by the stranger here, so it goes to the team as a note and sets
  // nothing off.
  expect(tables.messagesIn(conversation!.id)).toMatchObject([{ body: { type: 'system' } }]);

  // Moved to another day, it doesn't keep a session of hers.
  tables.appointments.change(appointment.id, { seriesId: null });
  // Out of the series and to another day. The move succeeds, and the visit is again one that lies
  // ahead, so it costs 12.00 and not a session.
  expect(moveByClient(visit.world, tables.appointments.need(appointment.id), '2026-04-24', TEN)).toBe(true);
  expect(openCheckout()).toBe('12.00');
});

test('what somebody has booked in a client’s name costs what everybody pays, also once the desk has saved it and it is paid ahead', () => {
  const { visit, tables, workspace, booked, levelsOf, cover } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  const known = { ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' };
  const client = tables.clients.add(newClient(known));
  cover('hannah');
  // One session is left. Whether the stranger's visit takes it shows in the price of her own visit
  // later.
  tables.memberships.change('gold', { sessions: 1 });
  const [line] = tables.sessionMovements.where(({ quantity }) => quantity > 0);
  tables.sessionMovements.add({ ...line!, id: 'one', membershipId: 'gold', quantity: 1 });
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  const { id, locationId } = booked(null, 'page', { guest });
  // Reads the visit anew, as the price depends on what has been saved in the meantime.
  const priceNow = (visitId: string) => priceOfVisit(tables, tables.appointments.need(visitId));
  // Pays the whole price ahead, in the name of the client and not of the team.
  const payInFull = (visitId: string) => {
    const paid = { amount: '12.00', paymentMethodType: 'QUORVEL_PAY', paymentMethodId: '' } as const;
    const author = { ...authorOf(visit), isClient: true };
    addDeposit(author, tables.appointments.need(visitId), { ...paid, description: 'Card' });
  };

  const bookings = tables.bookingsOf(id);
  const input = {
    locationId,
    date: DAY,
    customerId: 'hannah',
    notes: 'By the window',
    items: toItems(bookings),
  };
  const wanted = readAppointment(visit, input, bookings);
  // Already the desk's preview must not take the visit for hers, or her session would be spent on
  // saving it.
  expect(priceCart(wanted.cartOn(DAY)).total).toBe('12.00');
  updateAppointment(visit, tables.appointments.need(id), wanted, 'on_date', true);
  payInFull(id);
  // Saved by the desk and paid in full, it still costs what was paid.
  expect(priceNow(id)).toBe('12.00');

  // Her last session is still hers. If it ends before she pays in full, that visit isn't free afterwards.
  const [level] = levelsOf('Fringe trim');
  // Her own visit is free, which proves that the session wasn't used by the one before.
  const own = bookVisit(visit.world, { locationId, client, level: level!, date: '2026-04-17', start: TEN })!;
  expect(priceNow(own.id)).toBe('0.00');
  // Without the membership her visit costs 12.00. Once that is paid, the price stays settled.
  tables.memberships.change('gold', { status: 'CANCELLED' });
  expect(priceNow(own.id)).toBe('12.00');
  payInFull(own.id);
  expect(priceNow(own.id)).toBe('12.00');
});

test('what the desk adds for a client to a visit that somebody has booked in her name is between her and the salon', async () => {
  const { visit, tables, workspace, booked, levelsOf, visitPage, keyFor } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  // The key of the page and the one from the message are both kept, because both have to stop
  // working.
  const { id, locationId, saveKey } = booked(null, 'page', { guest });
  const [item] = toItems(tables.bookingsOf(id));
  const [more] = levelsOf('Cut and finish');
  // The id of the booking is left empty, so the desk adds a second service and doesn't change the
  // first.
  const added = { ...item!, key: 'more', bookingId: null, servicePricingLevelId: more!.id };
  const input = { locationId, date: DAY, customerId: 'hannah', notes: '', items: [item!, added] };
  const wanted = readAppointment(visit, input, tables.bookingsOf(id));
  updateAppointment(visit, tables.appointments.need(id), wanted, 'on_date', true);
  // The visit now holds something that the stranger hasn't booked. Showing a part of it would be
  // wrong, so their links end.
  for (const key of [saveKey!, keyFor(guest.email)])
    expect(await visitPage(key)).toContain('This link no longer works.');
  // Her own link works as before and still asks whether she has booked it.
  expect(await visitPage(keyFor(details.email))).toContain('Is that you?');
});

test('once a client has said that it was she, what she holds isn’t told at the address that came with the booking', async () => {
  const { visit, tables, workspace, booked, answerLink, cover } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  cover('hannah');
  const guest = { ...details, email: 'stranger@example.com', firstName: 'Hannah', lastName: '' };
  const { id } = booked(null, 'page', { guest });
  // She says that it was she, so the visit is hers from now on, but the typed address is still not
  // proven.
  await answerLink(details.email);
  const emailContent = { ...mailOf(tables, workspace.id, 'RESCHEDULE'), displayPrices: true };
  changeMessage(visit.world, workspace.id, 'RESCHEDULE', { emailContent });
  tellOfMove(visit.world, id, 'on_date');
  const pricesFor = (address: string) =>
    visit.world.outbox.findLast(({ to }) => to === address)!.html!.match(/£[\d.]+/g);
  // The price in her message shows the membership. The other address is still told of the change,
  // without any amount.
  expect([details.email, guest.email].map(pricesFor)).toEqual([['£0.00'], null]);
});

// The third column says whether the visit is paid for in the same order. Then the buyer is the one
// who has booked, and the typed address is right for the code.
test.each([
  ['who has also typed a number, gets it there', '+44 7700 900555', false, '+44 7700 900555'],
  ['who pays for that visit, too, gets it by email', '+44 7700 900555', true, 'typed@example.com'],
  ['who has typed nothing else, gets it by email', '', false, 'typed@example.com'],
])(
  'the code of a gift card goes to its buyer: a client of the salon’s page %s',
  (_, mobileNumber, isWithVisit, reader) => {
    const { visit, tables, booked } = openSalon();
    const guest = { firstName: 'Hannah', lastName: '', email: 'typed@example.com', mobileNumber };
    const appointment = booked(null, 'page', { guest });
    // The day of the visit, as the buyer stands at the till.
    visit.world.clock.set(Temporal.Instant.from(`${DAY}T08:00:00Z`));
    const author = authorOf(visit);
    const empty = newOrder(author, appointment.locationId, appointment.clientId);
    // The only difference between the first two cases: the order holds the visit as well as the
    // card, or the card alone.
    const cart = isWithVisit ? addAppointment(author, empty, appointment) : empty;
    const card = { itemType: 'GIFT_CARD', itemId: '25.00' };
    const order = tables.orders.need(saveCart(author, addItem(author, cart, card)).orderId);
    // The exact total, so that the order is paid in full. Only then is there a code to send.
    const cash = { paymentMethodType: 'CASH', amount: priceCart(order).total } as const;
    takePayments(author, lineUp(author, order, cash));
    const told = visit.world.outbox.filter(({ text }) => text.includes('The code is'));
    // The code is worth money, so it goes to one place only. A list of two would fail here.
    expect(told.map(({ to }) => to)).toEqual([reader]);
  },
);

test('who reads her mail in the browser that has booked isn’t asked who she is', async () => {
  const { tables, workspace, booked, visitPage, keyFor } = openSalon();
  const known = { id: 'ida', businessId: workspace.id, firstName: 'Ida', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...known, email: 'ida@example.com' }));
  const { id } = booked('Priya', 'ida@example.com', { browser: 'hers' });
  // Opens the same link with the cookie of one browser or another. No button is pressed.
  const pageIn = (browser: string) =>
    visitPage(keyFor('ida@example.com'), '', undefined, `booking-browser=${browser}`);
  expect(await pageIn('another')).toContain('Booked online by Ida. Is that you?');
  // In the browser that has booked, the link from her mail proves both at once, and the question
  // is dropped.
  expect(await pageIn('hers')).not.toContain('Is that you?');
  // Opening the page there was enough to settle the matter for good, not just for this view.
  expect(tables.appointments.need(id).isClaimed).toBeUndefined();
});

test('a client who says that it was she doesn’t make the browser hers that has booked', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor, answerLink, cover } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  cover('hannah');
  changeMarketingConsent(visit.world, 'hannah', { email: false }, null);
  const guest = { ...details, firstName: 'Hannah', lastName: '', wantsNews: true };
  // The typed details are all hers, the address included. So only the browser can tell who has
  // booked.
  const first = booked(null, 'page', { guest, browser: 'theirs' });
  const next = booked(null, 'next', { guest, browser: 'theirs', date: '2026-04-23' });
  // They write to the team, but don’t fill her conversation.
  for (let count = 0; count < 12; count += 1)
    await visitPage('next', '', { message: 'Hello?'.repeat(1000), key: String(count) });
  // Twelve messages were sent, ten have become notes, and 6,000 characters were cut to 4,000.
  const [conversation] = tables.conversationsOfClient('hannah');
  const notes = tables.messagesIn(conversation!.id).map(({ body }) => body.values![1]!.length);
  expect([notes.length, Math.max(...notes)]).toEqual([10, 4000]);
  // The form to write is gone as well once the limit is reached.
  expect(await visitPage('next')).not.toContain('Any questions?');

  // She confirms the visit in another browser than the one that has booked. Her page shows her own
  // price then.
  expect(await answerLink(details.email)).toContain('£0.00');
  // The tick for news was made in the other browser, so her refusal still stands.
  expect(tables.clients.need('hannah').marketingConsent.email).toBe(false);
  for (const { id } of [first, next]) tables.appointments.change(id, { seriesId: 'weekly' });
  // Even with the cookie from the booking the former page is closed. It would otherwise show what
  // is now hers.
  const page = await visitPage(next.saveKey!, '', undefined, 'booking-browser=theirs');
  expect(page).toContain('This link no longer works.');
  expect(page).not.toContain('April');

  // Nor does the address stay theirs that they have typed.
  const email = 'stranger@example.com';
  // This time an address of the stranger's is typed, so there is a link of theirs that has to stop
  // working.
  const { id } = booked(null, 'typed', { guest: { ...guest, email }, browser: 'theirs', date: '2026-04-24' });
  await answerLink(details.email);
  expect(await visitPage(keyFor(email))).not.toContain('April');
  const mails = () => visit.world.outbox.filter(({ to }) => to === email).length;
  const before = mails();
  tellOfMove(visit.world, id, 'on_date', undefined, undefined);
  // Once she has claimed the visit, later changes are no business of the typed address.
  expect(mails()).toBe(before);
});

test('whoever was sent the link to a visit doesn’t fill the client’s phone with answers of the assistant', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor } = openSalon();
  const { world } = visit;
  const agent = {
    id: 'jenny',
    businessId: workspace.id,
    enabledChannels: 'CHAT',
    isChatProvisioned: true,
  } as const;
  // The assistant would answer the question below, and each answer could cause a message to the
  // client.
  tables.receptionists.add(newReceptionist(agent));
  const { clientId } = booked(null, 'ida@example.com');
  const key = keyFor('ida@example.com');
  const before = world.outbox.length;
  // Five minutes between the questions, so they aren't taken for one burst. All 15 fall within 75
  // minutes.
  for (let count = 0; count < 15; count += 1) {
    await visitPage(key, '', { message: 'How much is a Fringe trim?', key: String(count) });
    world.clock.advance(Temporal.Duration.from({ minutes: 5 }));
  }
  // The first ten are answered and reported to her, then it stops.
  expect(world.outbox.length - before).toBe(10);
  // The team reads the others, each with a warning.
  const [conversation] = tables.conversationsOfClient(clientId!);
  // Five questions are left over. Each counts twice, as the message and as the warning before it,
  // which makes ten.
  expect(conversation).toMatchObject({ unreadCount: 10 });
});

test('who tries again in the same browser after a lost connection gets the visit that she has', async () => {
  const { book, booked, answerLink } = openSalon();
  const { id } = booked('Priya', 'ida@example.com', { key: 'lost', browser: 'hers' });
  // The link is answered first, so the visit is confirmed and no longer waits for anybody.
  await answerLink('ida@example.com');
  // A new form with another key, but with the same browser, guest and time: she gets her visit
  // back and not the news that the time is taken.
  expect(booked('Priya', 'ida@example.com', { key: 'again', browser: 'hers' }).id).toBe(id);
  // Another browser with the same details is told that the time has gone. It learns nothing of
  // whose visit it is.
  expect(book('Priya', 'ida@example.com', { key: 'other', browser: 'theirs' })).toHaveProperty('problem');
});

test('nobody takes all times of a salon, and a stranger’s phone gets only a few texts', async () => {
  const { visit, tables, workspace, book, booked, cancel, answerLink } = openSalon();
  // Clears what the salon has set itself, so that the confirmation goes out in the ways that are
  // preset.
  for (const { id } of tables.notificationSettings.where(({ businessId }) => businessId === workspace.id))
    tables.notificationSettings.remove(id);
  enableMessage(visit.world, workspace.id, 'CONFIRMATION');
  const mobileNumber = '+447700900555';
  // Different people with one number. The number alone has to be enough to stop them.
  const guestOf = (name: string) => ({
    firstName: name,
    lastName: '',
    email: `${name}@example.com`,
    mobileNumber,
  });
  // Half an hour apart, so the sixth can't fail because its time is taken.
  const outcomes = ['a', 'b', 'c', 'd', 'e', 'f'].map((name, at) =>
    book(null, name, { guest: guestOf(name), start: TEN + at * 1800 }),
  );
  // Five unconfirmed visits for one number are allowed, the sixth is refused.
  expect(outcomes.map((outcome) => 'problem' in outcome)).toEqual([...Array<boolean>(5).fill(false), true]);
  await answerLink('a@example.com');
  // One of the five was confirmed, which makes room for the one that was refused. The limit is on
  // open visits, not on visits as such.
  expect(book(null, 'f', { guest: guestOf('f'), start: TEN + 5 * 1800 })).toHaveProperty('appointment');

  visit.connection = 'one address';
  // Ten visits with ten addresses but from one connection. Here only the connection links them.
  for (const day of [17, 18, 20, 21, 22, 23, 24, 25, 27, 28])
    booked(null, `${day}@mail.example`, { date: `2026-04-${day}` });
  expect(book(null, 'late@mail.example', { date: '2026-04-29' })).toMatchObject({
    problem: expect.stringContaining('haven’t been confirmed yet'),
  });
  // Whoever corrects their address again and again writes to others.
  const before = visit.world.outbox.length;
  // The same form nine times, each time with a new address. Each correction would send a message
  // to somebody who hasn't asked for it.
  for (let count = 0; count < 9; count += 1)
    booked(null, '17@mail.example', {
      date: '2026-04-17',
      guest: { ...guestOf('Ida'), mobileNumber: '', email: `victim${count}@example.com` },
    });
  // Fewer than four messages for nine corrections.
  expect(visit.world.outbox.length - before).toBeLessThan(4);

  // Canceling would be one more reason for a text to the shared number. In all it gets five at
  // most, whatever sets them off.
  await cancel('b', '0');
  const texts = visit.world.outbox.filter(({ kind, to }) => kind === 'text' && to.endsWith('900555'));
  expect(texts.length).toBeLessThanOrEqual(5);
});

test('a deposit is asked for at every address of a client, in one message each, so that a mistyped one costs her nothing', () => {
  const { visit, tables, workspace, booked } = openSalon();
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
  const mobileNumber = '+44 7700 900555';
  tables.clients.add(newClient({ ...known, email: 'hannah@example.com', mobileNumber }));
  const depositFee = { type: 'FIXED', value: '5' } as const;
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), strategy: 'DEPOSIT', depositFee });
  // One letter is missing in the address, so the salon has an address on record that differs from
  // the typed one.
  const guest = { firstName: 'Hannah', lastName: '', email: 'hanah@example.com', mobileNumber };
  const { id } = booked(null, 'one', { guest });
  // Written in the order in which sorting puts them, since the comparison below is with a sorted
  // list. Each occurs once.
  const addresses = [mobileNumber, 'hanah@example.com', 'hannah@example.com'];
  const told = visit.world.outbox.filter(({ to }) => addresses.includes(to));
  expect(told.map(({ to }) => to).toSorted()).toEqual(addresses);
  const links = tables.requestLinksOf(tables.appliedProtections.need(id).token);
  // Each address has a link of its own to the same deposit. That tells later who has paid.
  const linkAt = (address: string) => `/confirm/${links.find(({ sentTo }) => sentTo === address)?.id}`;
  expect(told.filter(({ to, text }) => !text.includes(linkAt(to)))).toEqual([]);

  const before = visit.world.outbox.length;
  // The thanks go to both mailboxes, but no text is spent on them.
  tellOfDeposit(visit.world, tables.appointments.need(id), { amount: '5.00', isPrepayment: false });
  const thanked = visit.world.outbox.slice(before).map(({ to }) => to);
  expect(thanked).toEqual(['hanah@example.com', 'hannah@example.com']);
});

test('what a client has paid for by her own link or at the desk isn’t canceled by whoever has booked it in her name', async () => {
  const { visit, tables, workspace, booked, visitPage, keyFor } = openSalon();
  const known = { id: 'hannah', businessId: workspace.id, firstName: 'Hannah', createdAt: '2026-01-01' };
  const { email } = tables.clients.add(newClient({ ...known, email: 'hannah@example.com' }));
  const depositFee = { type: 'FIXED', value: '5' } as const;
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), strategy: 'DEPOSIT', depositFee });
  // The number is added afterwards, so she is known by both, and the stranger's form finds her by
  // the number.
  tables.clients.change('hannah', { mobileNumber: '+44 7700 900555' });
  const guest = { firstName: 'Hannah', lastName: '', email: 'me@example.com', mobileNumber: '+447700900555' };
  const { id } = booked(null, 'page', { guest });
  // Before anything is paid the stranger may cancel, so the refusal further down comes from her
  // payment.
  expect(await visitPage('page')).toContain('Cancel appointment');
  const { token } = tables.appliedProtections.need(id);
  // Her link among those for the same deposit, found by the address to which it went.
  const link = tables.requestLinksOf(token).find(({ sentTo }) => sentTo === email)!;
  const request = Object.assign(new Visit(visit.url.href, {}), { params: { token: link.id } });
  await protection.routes['POST /:token']!(
    Object.assign(request, { body: { answer: 'confirm', card: '4242' } }),
  );
  // Money of hers is now in the visit, so the stranger's page loses both buttons.
  expect(await visitPage('page')).not.toMatch(/Cancel appointment|Change time/);
  // The form might still be sent without its button. That has no effect, either.
  expect(await visitPage('page', `cancel=${id}`, { kept: '0' })).not.toContain('has been cancelled');
  // Whoever has paid can still cancel, by the link that went to her.
  expect(await visitPage(keyFor(email!))).toContain('Cancel appointment');

  const payment = {
    amount: '5',
    paymentMethodType: 'CASH',
    paymentMethodId: '1',
    description: 'Cash',
  } as const;
  // The same with cash at the desk: no link is involved, and the stranger still can't touch the
  // visit.
  addDeposit(authorOf(visit), booked(null, 'next', { guest, date: '2026-04-17' }), payment);
  expect(await visitPage('next')).not.toMatch(/Cancel appointment|Change time/);
});

test('a stranger with a link of their own learns no more of a client’s name than they have typed, and floods neither phone nor mailbox', async () => {
  const { visit, tables, workspace, booked, visitPage } = openSalon();
  const { outbox } = visit.world;
  // Both kinds of message are switched on for both ways, as the test counts them.
  for (const type of ['CONFIRMATION', 'RESCHEDULE'] as const)
    changeMessage(visit.world, workspace.id, type, { status: 'ENABLED', channels: ['EMAIL', 'SMS'] });
  const mobileNumber = '+44 7700 900555';
  const known = { id: 'hannah', businessId: workspace.id, createdAt: '2026-01-01', mobileNumber };
  // The salon knows a second first name, which the stranger hasn't typed.
  tables.clients.add(newClient({ ...known, firstName: 'Hannah Maria', email: 'hannah@example.com' }));
  const guest = { firstName: 'Hannah', lastName: '', email: 'stranger@example.com', mobileNumber };
  const { id } = booked('Priya', 'one', { guest });
  const { text } = outbox.findLast(({ to }) => to === guest.email)!;
  // The stranger is addressed as they have signed. Only at her own address is the full first name
  // used.
  expect(text).toMatch(/^Hannah, /);
  expect(outbox.findLast(({ to }) => to === 'hannah@example.com')!.text).toMatch(/^Hannah Maria, /);
  const [, key] = /booked\/([\w-]+)/.exec(text)!;
  await visitPage(key!);
  // Back and forth between eleven and twelve, so each request is a real change and not a repeated
  // one.
  for (let count = 0; count < 24; count += 1)
    await visitPage(key!, `move=${id}&date=${DAY}&time=${11 + (count % 2)}:00`, { price: '' });
  // After ten moves a day, the team helps.
  expect(outbox.filter(({ to }) => to === guest.email)).toHaveLength(11);
  // The phone stops at five texts, while the mailbox has had one for the booking and ten for the
  // moves.
  expect(outbox.filter(({ to }) => to === mobileNumber)).toHaveLength(5);
});

test('who books with a forwarded offer and a client’s name uses that offer, not the client’s own', () => {
  const { visit, tables, workspace, booked } = openSalon();
  const scope = { allServices: true, includedServicePricingLevelIds: [], includedPackageIds: [] };
  const deal = { discountType: 'percentage', discountValue: '25', lastDay: '2026-04-20', ...scope } as const;
  const [hannah, ida] = ['Hannah', 'Ida'].map((firstName) => {
    const email = `${firstName}@example.com`;
    const client = { id: firstName, businessId: workspace.id, firstName, email, createdAt: '2026-01-01' };
    return tables.clients.add(newClient(client));
  });
  // Both clients have the offer, so there are two rewards that might be used for the one booking.
  const offerKey = giveOffer(visit.world, workspace.id, deal, [hannah!, ida!]);
  const [own] = tables.rewardsOfClient('Hannah');
  const guest = { firstName: 'Hannah', lastName: '', email: 'hannah@example.com', mobileNumber: '' };
  // The link was made for the other client, and is opened by somebody who books with this one's
  // name.
  const offer = linkToOffer(tables, 'Ida', offerKey, 'forwarded');
  const appointment = booked(null, 'one', { offer, guest });
  // The reward in the order is the one behind the link, and hers is still there for her.
  const [used] = rewardIdsIn(tables.orders.need(appointment.purchaseOrderId));
  expect(tables.rewards.need(used)).toMatchObject({ link: 'forwarded' });
  expect(used).not.toBe(own!.id);

  // Until she is there, the desk can't use hers for it either.
  const options = rewardOptions(tables, cartOfAppointment(tables, appointment));
  // The first is in use and has no hindrance. Hers doesn't apply to this visit, as it isn't known
  // yet that she has booked it.
  const hindranceOf = (id: string) => options.find(({ reward }) => reward.id === id)!.hindrance;
  expect([used!, own!.id].map(hindranceOf)).toMatchObject([null, { kind: 'NoEligibleItemsInOrder' }]);
});

test('nobody gets news because a stranger ticks the box for her number, who has refused them or cancels the visit', async () => {
  const { visit, tables, workspace, booked, cancel, keyFor, answerLink } = openSalon();
  const details = { email: 'hannah@example.com', mobileNumber: '+44 7700 900555', createdAt: '2026-01-01' };
  tables.clients.add(newClient({ ...details, id: 'hannah', businessId: workspace.id, firstName: 'Hannah' }));
  // Her refusal, which neither the ticked box nor her later answer may undo.
  changeMarketingConsent(visit.world, 'hannah', { email: false, sms: false }, null);
  const guest = {
    lastName: '',
    email: 'stranger@example.com',
    mobileNumber: '+447700900555',
    wantsNews: true,
  };
  booked(null, 'one', { guest: { ...guest, firstName: 'Hannah' } });
  // She answers for what has been booked in her name.
  await answerLink(details.email);
  // Another first name with the same number makes a separate client. The tick counts for the
  // address that he has typed but not for the number, which is hers.
  const { clientId } = booked(null, 'two', { guest: { ...guest, firstName: 'Bob' }, date: '2026-04-17' });
  const consents = ['hannah', clientId!].map((id) => tables.clients.need(id).marketingConsent);
  expect(consents).toMatchObject([
    { email: false, sms: false },
    { email: true, sms: false },
  ]);

  // A second client with her own number and address, who won't say that it was she but cancels.
  const dora = { id: 'dora', businessId: workspace.id, firstName: 'Dora', email: 'dora@example.com' };
  tables.clients.add(newClient({ ...details, ...dora, mobileNumber: '+44 7700 900556' }));
  const named = { ...guest, firstName: 'Dora', mobileNumber: '+447700900556' };
  booked(null, 'three', { guest: named, date: '2026-04-20' });
  // Canceling by her link is a reaction to the booking, but it isn't consent to what was ticked in
  // it.
  await cancel(keyFor(dora.email), '0');
  expect(tables.clients.need('dora').marketingConsent).toMatchObject({ email: false, sms: false });
});

test('whoever waits gets only a few texts, however often somebody frees a time by moving their visit', async () => {
  const { visit, tables, workspace, member, levelsOf, booked, bookingPage, visitPage } = openSalon();
  const { world } = visit;
  const settings = { status: 'ENABLED', channels: ['SMS'] } as const;
  changeMessage(world, workspace.id, 'WAITLIST_TIMESLOT_AVAILABLE', settings);
  // Freed times are offered by themselves and to everybody who waits, so each move below could
  // cause a text.
  tables.waitlistSettings.add({
    ...tables.waitlistSettingsOf(workspace.id),
    marketplaceEnabled: true,
    waitlistType: 'AUTOMATIC',
    waitlistPriority: 'OFFER_TO_ALL',
  });
  // The visit that will be moved around, by somebody who isn't the one waiting.
  const { id, locationId } = booked('Priya', 'stranger@example.com');
  const choice = `location=${locationId}&services=${levelsOf('Fringe trim')[0]!.id}&staff=${member('Priya')}`;
  const mobileNumber = '+44 7700 900555';
  const wish = { firstName: 'Hannah', email: 'other@example.com', mobileNumber, [`day-${DAY}`]: '1' };
  // She waits for the whole day with the same person, so any time that becomes free there suits
  // her.
  await bookingPage(`${choice}&from=${DAY}&wait=yes`, { ...wish, key: 'wait', hours: 'any' });
  // Starts the offers. From here on, times that become free are passed on.
  beginOffering(world, workspace.id);
  // Eight moves over four times, and each of them leaves a free time behind.
  for (const hour of [11, 12, 13, 14, 11, 12, 13, 14])
    await visitPage('stranger@example.com', `move=${id}&date=${DAY}&time=${hour}:00`, { price: '' });
  // Five texts in all, though more times became free. The comparison covers every text in the
  // outbox, so none went to another number.
  expect(world.outbox.filter(({ kind }) => kind === 'text').map(({ to }) => to)).toEqual(
    Array(5).fill(mobileNumber),
  );
});
