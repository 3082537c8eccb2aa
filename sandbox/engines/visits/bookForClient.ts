// What a client has agreed on without the team: online, or with the receptionist.
import type { World } from '#sandbox/world/World.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Reward } from '#sandbox/model/loyalty.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import { roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { noteActivity } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import type { Placed } from '#sandbox/engines/calendar/conflicts.ts';
import { requestForms } from '#sandbox/engines/forms/requestForms.ts';
import { storePurchaseOrder } from '#sandbox/engines/prices/appointmentCart.ts';
import { cartForClient, type ClientsChoice } from '#sandbox/engines/prices/clientsCart.ts';
import { askWhileTelling, prepareRequest } from '#sandbox/engines/protection/protect.ts';
import { leaveWaitlist } from '#sandbox/engines/waitlist/leaveWaitlist.ts';
import { tellTeamOfVisit } from '#sandbox/engines/calendar/tellTeamOfVisit.ts';
import { authorFor, type Till } from '#sandbox/world/author.ts';

/**
 * All that a price depends on, so that it can be quoted before anything is booked.
 */
interface Quoted extends ClientsChoice, Pick<Appointment, 'channel' | 'isClaimed'> {
  /** Null for somebody who has no record yet. */
  clientId: string | null;
  /** One for each person who comes, the client's own first: where each of the services has found its place. */
  visits: readonly (readonly Placed[])[];
  /** What the client was offered. Friends pay the usual price. */
  reward?: Reward;
}

/**
 * What passes unchanged from the agreement to the appointment. All but `isOfKnownClient` go only
 * to the client's own visit, not to those of friends.
 */
type Kept = 'isOfKnownClient' | 'typedEmail' | 'typedName' | 'sentKey' | 'wantsNews' | 'booker' | 'browser';

export interface Agreed extends Quoted, Pick<Appointment, Kept> {
  /**
   * A quote can do without a record, a booking cannot: the client's own visit and the group both
   * refer to it.
   */
  clientId: string;
  /** Who was asked for. */
  employeeId?: string | null;
  /**
   * Goes on the visit of each person who comes, and is empty if nothing was noted.
   */
  note?: string;
  /**
   * Kept on the client's own visit only, so that a search by this key does not bring up the visits
   * of friends.
   */
  saveKey?: string;
}

/** What one of those who come pays. Whoever tells a client the price asks here, and so does the booking itself. */
export function cartOfPerson(
  till: Till & { now: string },
  { channel, clientId, reward, visits, isClaimed, ...choice }: Quoted,
  person: number,
): Cart {
  // The booking hands in everything that was agreed, so `choice` may hold more than its type says.
  // Naming the fields keeps notes and the like out of the cart.
  const { locationId, date, levels, bundles, addOns, percentsOff, code } = choice;
  // Person 0 is the client. Any other number is a friend, who gets neither the client's record nor
  // the reward.
  const whose = person ? { clientId: null } : { clientId, reward, isClaimed };
  const isOnline = channel !== 'ai_receptionist';
  const visit = { locationId, date, levels, bundles, addOns, percentsOff, code, isOnline, ...whose };
  return cartForClient(till, visit, visits[person]!);
}

/** The service's price: its share of its bundle, or its own. Peak prices only change the order. */
function priceIn({ items, places }: Cart, index: number) {
  // An item of the cart has the position of its service as its id: "0" is the first service of the
  // visit. A service without such an item would throw here.
  const { listPrice, discounts } = items.find(({ id }) => id === String(index))!;
  // Other discounts, such as a code, are left to the order. A service listed at 60 with 10 off for
  // its bundle and 5 off for a code has a price of 50 here.
  const saved = discounts.find(({ type }) => type === 'BUNDLE')?.value ?? 0;
  return roundAmount(subtractAmounts(listPrice, saved), places);
}

/**
 * Writes the visit of one person. The appointment comes first, because bookings carry its id, and
 * the order comes after the bookings, because it refers to theirs.
 */
function write(world: World, agreed: Agreed, person: number, groupId: string | null): Appointment {
  const {
    channel,
    isOfKnownClient,
    typedEmail,
    typedName,
    sentKey,
    isClaimed,
    wantsNews,
    booker,
    browser,
    visits,
    employeeId: asked,
    note = '',
    saveKey,
  } = agreed;
  const { locationId, date, levels, bundles, addOns } = agreed;
  const { tables } = world;
  const { businessId } = tables.locations.need(locationId);
  const author = authorFor(world, businessId, null);
  // Null marks a friend, and the fields below that belong to the client alone depend on it.
  const clientId = person ? null : agreed.clientId;
  const appointment = tables.appointments.add({
    id: tables.appointments.newId(businessId),
    businessId,
    locationId,
    clientId,
    groupId,
    note,
    channel,
    isOfKnownClient,
    seriesId: null,
    status: 'UNCONFIRMED',
    statusLabelId: labelFor(tables, businessId, 'UNCONFIRMED'),
    createdAt: author.now,
    version: 1,
    saveKey: clientId ? saveKey : undefined,
    typedEmail: clientId ? typedEmail : undefined,
    ...(clientId && { isClaimed, typedName, sentKey, wantsNews, booker, browser }),
  });
  // Has to be there before the bookings, which take their prices from it.
  const cart = cartOfPerson(author, agreed, person);
  // The position ties everything together: levels, bundles, add-ons and the items of the cart all
  // follow the order of the services, for friends as well.
  const bookings = visits[person]!.map((item, index) => {
    const part = bundles?.[index];
    // Services with the same bundle key share one bundle id within a visit, while friends get
    // their own, as the appointment's id is part of it. An employee counts as requested only for
    // the services that they do themselves.
    return tables.bookings.add({
      ...item,
      id: tables.bookings.newId(businessId),
      appointmentId: appointment.id,
      businessId,
      locationId,
      date,
      employeeRequested: Boolean(asked) && item.employeeId === asked,
      pricingLevelId: levels[index]!.id,
      price: priceIn(cart, index),
      addOns: addOns?.[index] && [...addOns[index]],
      bundle: part && {
        id: `${appointment.id}-${part.key}`,
        name: tables.bundles.need(part.bundleId).name,
        bundleId: part.bundleId,
        itemId: part.itemId,
      },
    });
  });
  // Leads from the position of each service to its booking: with bookings a and b it is { 0: a, 1:
  // b }.
  storePurchaseOrder(tables, appointment, cart, Object.fromEntries(bookings.map(({ id }, at) => [at, id])));
  noteActivity({ ...author, isClient: true }, appointment.id, { type: 'created' });
  tellTeamOfVisit(tables, author.tellTeam, appointment.id, [{ type: 'created' }]);
  // Read again, so that whatever the steps since have changed about the appointment is included.
  return tables.appointments.need(appointment.id);
}

/** Books and confirms it, and asks for its deposit and forms. Gives the client's own visit. */
export function bookForClient(world: World, agreed: Agreed): Appointment {
  const { tables } = world;
  const { businessId } = tables.locations.need(agreed.locationId);
  // Somebody who comes alone needs no group.
  const groupId = agreed.visits.length > 1 ? tables.appointmentGroups.newId(businessId) : null;
  // Friends have no client id, so the organiser is how one finds out who hears of their visits.
  if (groupId) tables.appointmentGroups.add({ id: groupId, businessId, organiserId: agreed.clientId });
  // Everybody's visit is written before the client is sent a confirmation or forms. The order of
  // the persons stays, so the client's own comes first.
  const appointments = agreed.visits.map((_, person) => write(world, agreed, person, groupId));
  const [own] = appointments as [Appointment, ...Appointment[]];
  leaveWaitlist(world, own);

  // For the client's own visit only. The request is prepared first, and the confirmation is handed
  // what is asked.
  askWhileTelling(world, prepareRequest(world, own.id, null, true), (asked) =>
    confirmAppointment(world, own.id, { asked }),
  );
  // Unlike the deposit, forms are requested for the visits of friends, too.
  requestForms({ world, tables, workspace: tables.businesses.need(businessId) }, appointments);
  const bookingIds = appointments.flatMap(({ id }) => tables.bookingsOf(id).map((booking) => booking.id));
  // Published last, when all rows are written, so that whoever reads them then finds the whole
  // group.
  world.publish({ table: 'bookings', businessId, ids: bookingIds });
  world.publish({ table: 'appointments', businessId, ids: appointments.map(({ id }) => id) });
  // `own` was read before the waitlist, the deposit and the confirmation had their turn.
  return tables.appointments.need(own.id);
}
