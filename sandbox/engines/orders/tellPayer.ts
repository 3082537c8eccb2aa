// Whoever has paid without getting a receipt hears that the money has arrived: for a deposit, by a link, or as a tip.
import {
  describeStart,
  tellClient,
  tellReader,
  waysToPayer,
} from '#sandbox/engines/automatedMessages/tellClient.ts';
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deposit, Order, Payment } from '#sandbox/model/orders.ts';
import type { World } from '#sandbox/world/World.ts';
import { appointmentIdsOf } from './balance.ts';

const ARRIVED = 'We’ve received your payment';

/** By email to every mailbox that was asked for it: the latest one may be mistyped. */
export function tellOfDeposit(
  world: World,
  appointment: Appointment,
  { amount, isPrepayment }: Pick<Deposit, 'amount' | 'isPrepayment'>,
) {
  const ways = waysToPayer(world.tables, appointment);
  const mails = ways.filter(({ kind }) => kind === 'email');
  const tell = (words: ClientWords) => {
    const start = describeStart(world.tables, appointment, words);
    const text = isPrepayment
      ? words.say('we’ve received your payment of $1 for your appointment on $2.', words.price(amount), start)
      : words.say('we’ve received your $1 deposit for your appointment on $2.', words.price(amount), start);
    return text.replace('..', '.');
  };
  tellClient(world, appointment, ARRIVED, tell, mails.length ? mails : ways);
}

export function tellOfLinkPayment(world: World, order: Order, { amount }: Pick<Payment, 'amount'>) {
  const { businessId, locationId, clientId, items } = order;
  const [appointmentId = null] = appointmentIdsOf(order);
  const client = world.tables.clients.get(clientId);
  const reader = client && asReached(world.tables, client);
  const names = [...new Set(items.map(({ name }) => name))];
  tellReader(world, reader, { businessId, locationId, appointmentId }, ARRIVED, ({ say, price, list }) =>
    say('we’ve received your payment of $1 for $2.', price(amount), list(names)),
  );
}

/** Where the link to the tip went, and not to whoever may have booked in the client’s name. */
export function tellOfTip(world: World, appointment: Appointment, amount: string) {
  const client = world.tables.clients.get(appointment.clientId);
  const reader = client && asReached(world.tables, client, appointment);
  tellReader(
    world,
    reader,
    { ...appointment, appointmentId: appointment.id },
    ARRIVED,
    ({ say, faceValue }) => say('we’ve received your $1 tip for the team. Thank you!', faceValue(amount)),
  );
}
