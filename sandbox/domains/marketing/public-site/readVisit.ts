import { describeStart, peopleIn } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { chargesForClient, mayCostMore } from '#sandbox/engines/prices/visitPrices.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { changesOpenTo } from '#sandbox/engines/visits/changesOpenTo.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { sayPeople } from './bookingChoice.ts';
import { line } from './sitePage.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';

/** Who is late, or still there, is booked until the end of the day. */
export function isOver(world: World, appointment: Appointment): boolean {
  const { timeZone } = world.tables.businesses.need(appointment.businessId);
  const day = startOf(world.tables, appointment).toPlainDate();
  return !canMove(appointment) || Temporal.PlainDate.compare(day, todayIn(world, timeZone)) < 0;
}

/** For so many days after a visit, whoever has its link speaks as the client: later, it may be anybody’s. */
const TALK_DAYS = 14;

export const isLongOver = ({ tables, clock }: World, appointment: Appointment): boolean =>
  startOf(tables, appointment).add({ days: TALK_DAYS }).epochMilliseconds < clock.milliseconds;

/**
 * What the page says of a visit, how much of the deposit the client loses by canceling it, if they can, and where to
 * search for another time, if they can move it.
 */
export function readVisit(
  { world, tables, params }: RestRequest,
  appointment: Appointment,
  words: PageWords,
) {
  const { id, locationId } = appointment;
  const services = tables
    .bookingsOf(id)
    .map(
      ({ pricingLevelId }) => tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId).name,
    )
    .join(' + ');
  const { people, others } = peopleIn(tables, appointment, words);
  const charges = chargesForClient(tables, appointment).map(({ amount }) => amount);
  const price = words.price(addAmounts(...charges));
  const key = params.key!;
  return {
    id,
    services,
    price: line(
      openTo(tables, appointment, { page: key }).price &&
        (mayCostMore(tables, appointment) ? words.say('Total: from $1', price) : price),
    ),
    what: line(services, people > 1 && sayPeople(people, words)),
    when:
      line(
        upperCaseFirstLetter(describeStart(tables, appointment, words)),
        tables.locations.need(locationId).name,
      ) + others.map((start) => line(words.say('For friends: $1', start))).join(''),
    ...changesOpenTo(world, appointment, key),
  };
}
