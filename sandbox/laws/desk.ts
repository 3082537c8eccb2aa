// What people of several fields do: book, change and move visits, pay the team, and correct sales. Questions are
// answered as a desk answers them, and all that was asked or warned of is told back.
import { toItems } from '#sandbox/domains/appointments/saving/inputForRepeat.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { PricingLevel, Segment } from '#sandbox/model/catalog.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { DropEffects } from '#src/appointments/wire.ts';
import type { WhomToTell } from '#src/appointments/shared/rescheduleAnswers.ts';
import { cents, pounds, sumOf } from './numbers.ts';
import { ifRefused, Refused, SALON } from './requests.ts';
import type { Salon } from './Salon.ts';

/** The conflicts that a question may stand for. */
const CONFLICTS: Record<string, string[]> = {
  OFF: ['OUTSIDE_SHIFT', 'TIME_OFF', 'EMPLOYEE_BOOKED', 'BLOCKED_TIME'],
  BUSY: ['EMPLOYEE_BOOKED', 'BLOCKED_TIME'],
  TAKEN: ['RESOURCE_UNAVAILABLE'],
  // Nobody works where it is closed, and no room can be used.
  CLOSED: ['LOCATION_CLOSED', 'OUTSIDE_SERVICE_SCHEDULE', 'OUTSIDE_SHIFT', 'RESOURCE_UNAVAILABLE'],
  UNOFFERED: ['LOCATION_CLOSED', 'OUTSIDE_SERVICE_SCHEDULE'],
};
/**
 * In these states a visit can't be changed or paid at the desk any more, see `isOpen`.
 */
const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];
/**
 * The kinds of pay that `offeredPay` and `payTeam` take unless told otherwise. Both need the same
 * ones, or the amounts don't fit the kinds that are paid.
 */
export const PAY = ['WAGES', 'COMMISSIONS', 'TIPS'];
/**
 * Also the base against which the relative links of the booking page are resolved.
 */
const BOOKING_PAGE = 'http://salon/book-now/fern-and-fold/services';

/** How a visit repeats. */
export const weekly = (occurrences: number, weeks = 1) => ({
  intervalBase: 'WEEKLY',
  intervalMultiplier: weeks,
  occurrences,
  endsAt: null,
});

/**
 * The ampersand comes last. If it came first, `&amp;quot;` would be decoded twice and end as a
 * quotation mark instead of `&quot;`.
 */
const decode = (text: string) =>
  text.replaceAll('&quot;', '"').replaceAll('&#39;', "'").replaceAll('&amp;', '&');
export const linksIn = (html: string) =>
  [...html.matchAll(/href="([^"]*)"/g)].map(([, link = '']) => decode(link));
/** What a page has filled in by itself. */
export const hiddenIn = (html: string): Record<string, string> =>
  Object.fromEntries(
    [...html.matchAll(/<input[^>]*type="hidden"[^>]*>/g)].map(([tag]) => [
      /name="([^"]*)"/.exec(tag)![1]!,
      decode(/value="([^"]*)"/.exec(tag)?.[1] ?? ''),
    ]),
  );

/** They have no memberships, packages or rewards, so nothing lowers what their visits cost. */
export const clientsWhoPayInFull = (tables: Salon['tables']) =>
  tables.clientsOf(SALON).filter(({ id, email, mobileNumber, blocked, deletedAt }) => {
    // Anything that the client has ever been given counts, whether or not it can still be used.
    const owns = [
      tables.membershipsOfClient(id),
      tables.packagesOfClient(id),
      tables.rewardsOfClient(id),
    ].flat();
    return email && mobileNumber && !blocked && !deletedAt && !owns.length;
  });

/** A service of a visit, as the drawer sends it. */
export interface Line {
  servicePricingLevelId: string;
  employeeId?: string | null;
  startInSeconds: number;
  segments: readonly Segment[];
  /**
   * Lets through whatever else the drawer sends, such as the key, add-ons and resources.
   */
  [more: string]: unknown;
}

interface Answers {
  isConfirmed?: boolean;
  tellsClient?: boolean;
  /** How much of a series a change concerns. */
  reach?: string;
  /** What the question about a drop has said. */
  effects?: DropEffects;
}
/** What the question before a save names, as far as it is money. */
type Told = Pick<WhomToTell, 'moves'>;
interface Reply {
  questions?: any[];
  warnings?: string[];
}

/** Sends a write again with each answer that is missing. */
async function untilAnswered(send: (answers: Answers) => Promise<Reply>) {
  // The answers are kept from one try to the next, so a question that was answered once stays
  // answered while later ones are added.
  const answers: Answers = {};
  const asked = new Set<string>();
  // Usually a first try brings the questions and a second one answers them. A fault that no answer
  // can mend comes back each time, and after six tries it counts as refused.
  for (let tries = 0; tries < 6; tries++) {
    const { questions, warnings = [] } = await send(answers);
    for (const code of warnings) asked.add(code);
    if (!questions) return { asked, effects: answers.effects };
    for (const { code = '', field, source, meta } of questions) {
      // Errors name their subject in different ways: in a field, a pointer or a parameter.
      // Together with the code, this gives one text in which to look for the kind of question.
      const about = `${code} ${field ?? source?.pointer ?? source?.parameter ?? ''}`;
      // A question with conflicts is answered by sending back what it has said, not by
      // `isConfirmed`. The caller of `untilAnswered` puts these effects into its next try.
      if (meta?.conflicts) answers.effects = meta;
      if (/notif/i.test(about)) answers.tellsClient = true;
      else if (/update[-_]?type/i.test(about)) answers.reach = 'on_date';
      else if (!meta?.conflicts) answers.isConfirmed = true;
      for (const { type } of (meta as DropEffects | undefined)?.conflicts ?? []) asked.add(type);
      // A reason such as `BUSY` stands for both `EMPLOYEE_BOOKED` and `BLOCKED_TIME`. All that it
      // may mean counts as asked, so that no warning seems to be missing.
      for (const conflict of CONFLICTS[meta?.reason] ?? []) asked.add(conflict);
    }
  }
  throw new Refused('asked for ever');
}

export type Desk = ReturnType<typeof deskOf>;

export function deskOf(salon: Salon, { pick }: Random) {
  const { tables, page, mutate, rest, send } = salon;

  const isOffered = ({ deletedAt, price, serviceId }: PricingLevel) => {
    const service = tables.services.get(serviceId);
    // A level whose service can't be found isn't offered either, as `undefined` isn't the salon.
    return !deletedAt && Number(price) > 0 && service?.businessId === SALON && !service.archived;
  };
  // Worked out once, when the desk is made, while `team` asks the tables at each call.
  const menu = tables.pricingLevels.all().filter(isOffered);
  const team = (place: string) =>
    tables
      .employeesOf(SALON)
      .filter((one) => !one.deletedAt && one.providesServices && one.locationIds.includes(place));
  /** What somebody offers at a place. Once that has closed, there is nobody. */
  const menuOf = (who: Employee | undefined, place: string) =>
    menu.filter(({ serviceId }) => {
      // A service without a list of locations is offered at all of them.
      const { locationIds } = tables.services.need(serviceId);
      return who?.serviceIds.includes(serviceId) && (!locationIds || locationIds.includes(place));
    });
  // A visit with an order or a sale has reached the checkout, so it is no longer open, whatever
  // its status says.
  const isOpen = ({ status, salesOrderId, saleId }: Appointment) =>
    !OVER.includes(status) && !salesOrderId && !saleId;

  const line = (level: PricingLevel, employeeId: string, startInSeconds: number): Line => ({
    key: crypto.randomUUID(),
    servicePricingLevelId: level.id,
    employeeId,
    employeeRequested: false,
    startInSeconds,
    segments: level.segments,
    serviceAddOns: [],
    resourceIds: [],
    assignMissingResources: true,
  });
  // In seconds since midnight: a start at 36000 (10:00) with segments of 1800 and 900 seconds ends
  // at 38700 (10:45).
  const endOf = ({ startInSeconds, segments }: Pick<Line, 'startInSeconds' | 'segments'>) =>
    segments.reduce((end, { durationInSeconds }) => end + durationInSeconds, startInSeconds);
  // The services as they are now, ready to be sent back. With `undefined`, the mark that somebody
  // has chosen the resources is left out of the JSON.
  const linesOf = (visitId: string): Line[] =>
    toItems(salon.bookings(visitId)).map((one) => ({ ...one, areResourcesChosen: undefined }));

  // Saves by way of `untilAnswered`: a refusal is turned into questions, and the next try carries
  // the answers. Gives the visit's id, all that was asked or warned of, and what the last question
  // said about money.
  async function save(field: string, input: { recurrenceUpdateType?: string; [more: string]: unknown }) {
    let id = '';
    let told: Told | undefined;
    const { asked } = await untilAnswered(async ({ isConfirmed, tellsClient, reach }) => {
      const isChange = field === 'Appointments_updateAppointment';
      // Only a change knows these answers. For a new visit this is `false`, and spreading that
      // adds nothing.
      const answers = isChange && {
        shouldNotifyCustomer: tellsClient,
        recurrenceUpdateType: reach ?? input.recurrenceUpdateType,
        seenMoves: told?.moves,
      };
      try {
        const saved = await mutate(
          field,
          { ...input, isConfirmed, ...answers },
          'appointment { id } warnings { code }',
        );
        id = saved.appointment.id;
        return { warnings: saved.warnings.map(({ code }: { code: string }) => code) };
      } catch (error) {
        // A `Refused` may be a question in disguise. Any other error is a real fault and goes on
        // to the caller.
        if (!(error instanceof Refused)) throw error;
        const { errors, codes, code } = error.extensions;
        // Keeps what an earlier refusal has told if this one tells nothing, since `seenMoves` has
        // to name it in the next try.
        told = error.extensions.told ?? told;
        // A refusal carries full errors, several codes or a single one. All of them become
        // questions of the same form.
        return { questions: errors ?? (codes ?? [code]).map((one: string) => ({ code: one })) };
      }
    });
    return { id, asked, told };
  }
  const book = ({
    place,
    client,
    date,
    lines,
    ...more
  }: {
    place: string;
    client: string | null;
    date: string;
    lines: readonly Line[];
    [more: string]: unknown;
  }) =>
    save('Appointments_createAppointment', {
      appointment: { locationId: place, customerId: client, date, items: lines, notes: '', ...more },
    });
  /** Changes a visit in its drawer; of a series, only this one. */
  function change(visit: Appointment, changes: object, recurrenceUpdateType = 'on_date') {
    // A visit that doesn't repeat has no series, so its `recurrence` stays undefined.
    const series = tables.appointmentSeries.get(visit.seriesId ?? '');
    const recurrence = series && {
      intervalBase: series.intervalBase,
      intervalMultiplier: series.intervalMultiplier,
      occurrences: series.occurrences,
      endsAt: series.endsAt,
    };
    // The drawer sends the whole visit, not just the difference. So everything is filled in from
    // the tables first, and `changes` comes last to replace what it names.
    const appointment = {
      locationId: visit.locationId,
      customerId: visit.clientId,
      date: salon.bookings(visit.id)[0]!.date,
      items: linesOf(visit.id),
      notes: visit.note,
      recurrence,
      ...changes,
    };
    // The version is the one of the visit that was handed in, so pass the visit as it was last
    // read.
    return save('Appointments_updateAppointment', {
      appointmentId: visit.id,
      version: visit.version,
      recurrenceUpdateType,
      appointment,
    });
  }
  /** Drops a service on another time, or on a colleague; of a series, only this one. */
  const drop = (
    booking: Booking,
    { start, employeeId }: { start?: string; employeeId?: string },
    { reach: chosenReach, isTold = true }: { reach?: string; isTold?: boolean } = {},
  ) =>
    untilAnswered(async ({ isConfirmed, tellsClient, reach, effects }) => {
      // The first try has no answers unless the caller chose a reach. Once a question has named a
      // price or conflicts, the next try sends them back as seen. With `isTold` false, the
      // question about the client is answered with no.
      const answers = {
        isConfirmed,
        sendRescheduleNotification: tellsClient && isTold,
        updateType: chosenReach ?? reach,
        seenPrice: effects?.price?.to,
        seenConflicts: effects?.conflicts,
      };
      // Without a colleague, nothing is said about the employee, so that the drop concerns the
      // time alone.
      const heir = employeeId !== undefined && { employee: { data: { type: 'employees', id: employeeId } } };
      const answer = await rest('PATCH', `/api/bookings/${booking.id}`, { start, ...answers }, { ...heir });
      return answer.ok ? {} : { questions: answer.errors };
    });

  /** Books one of the free times on the salon's page. Nobody may be free. */
  async function bookOnline({
    place,
    level,
    staff = 'anybody',
    from,
    client,
    more = '',
  }: {
    place: string;
    level: PricingLevel;
    staff?: string;
    from: string;
    client: { firstName: string; lastName?: string | null; email: string | null };
    more?: string;
  }) {
    // `more` is added as it is, so it has to begin with `&`.
    const search = `?location=${place}&services=${level.id}&staff=${staff}&from=${from}${more}`;
    const times = linksIn((await page(BOOKING_PAGE + search)).html).filter((link) => /[?&]time=/.test(link));
    // No free time is no fault: the caller gets `undefined`, which an action can return as having
    // had no occasion.
    if (!times.length) return undefined;
    const address = new URL(pick(times), BOOKING_PAGE).href;
    const { firstName, lastName, email } = client;
    let seen = await page(address);
    // Stays `NaN` if no form was ever sent, so it can't be mistaken for a price.
    let price = Number.NaN;
    // The form is sent up to three times. If the page comes back instead of leading on with a 303,
    // its hidden fields are read afresh, so `price` is the one that was sent with the last try.
    for (let tries = 0; tries < 3 && seen.status !== 303; tries++) {
      const hidden = hiddenIn(seen.html);
      price = cents(hidden.price);
      seen = await page(address, {
        ...hidden,
        firstName,
        lastName: lastName ?? '',
        email: email ?? '',
        mobileNumber: '',
        note: '',
      });
    }
    if (seen.status !== 303 || !seen.to) return undefined;
    // The page leads on to an address that ends in the visit's key. The visit is then found by the
    // same key in the tables.
    const key = new URL(seen.to, BOOKING_PAGE).pathname.split('/').at(-1)!;
    return { key, price, visit: tables.appointments.all().findLast(({ saveKey }) => saveKey === key)! };
  }

  /** Moves a visit on its client's page. Gives the price that the page has named, if it changes. */
  async function moveOnline(key: string, from: string): Promise<{ price?: number } | undefined> {
    // `page` takes this path as it stands, and the links found on it are mere queries, so they are
    // appended to it.
    const address = `/booked/${key}`;
    const move = linksIn((await page(address)).html).find((link) => link.startsWith('?move='));
    // Without this link, the page doesn't let the client move the visit.
    if (!move) return undefined;
    const times = linksIn((await page(`${address}${move}&from=${from}`)).html).filter((link) =>
      link.includes('time='),
    );
    if (!times.length) return undefined;
    const time = address + pick(times);
    const { price } = hiddenIn((await page(time)).html);
    // The price is sent back only if the page has named one. Otherwise the form is sent empty.
    if ((await page(time, price === undefined ? {} : { price })).status !== 303) return undefined;
    // An empty object means moved at the same price, whereas `undefined` means not moved at all.
    return price ? { price: cents(price) } : {};
  }

  // `more` comes last, so a caller can also switch off the notification with it.
  const cancel = (visitId: string, more?: object) =>
    mutate('AppointmentProtection_cancelAppointmentWithNoCharge', {
      appointmentId: visitId,
      sendNotification: true,
      ...more,
    });
  const missed = (visitId: string) =>
    mutate('AppointmentProtection_noShowAppointmentWithNoCharge', {
      appointmentId: visitId,
      sendNotification: true,
    });

  /** What a pay run offers to each, and the ways in which it can be paid. */
  async function offeredPay(periodId: string, place: string, types = PAY) {
    const { payRunItems } = await salon.graphql(
      `{ payRunItems(input: { periodId: "${periodId}", locationId: "${place}" }) {
        employeeId amounts { compensationType total isPaid } paymentMethodAvailabilities { name value } } }`,
    );
    interface Amount {
      isPaid: boolean;
      compensationType: string;
      total: string;
    }
    interface Item {
      employeeId: string;
      amounts: Amount[];
      paymentMethodAvailabilities: { name: string; value: boolean }[];
    }
    // What was already paid in this period isn't due again, so a second call after a full payment
    // offers nothing.
    const isDue = ({ isPaid, compensationType }: Amount) => !isPaid && types.includes(compensationType);
    // Sums up what is due to each person and keeps the ways that are open to them. Whoever has
    // nothing to get is left out, so an empty list means that there is nothing to pay.
    return (payRunItems as Item[])
      .map(({ employeeId, amounts, paymentMethodAvailabilities: ways }) => ({
        employeeId,
        amount: sumOf(amounts.filter(isDue), 'total'),
        ways: ways.filter(({ value }) => value).map(({ name }) => name),
      }))
      .filter(({ amount }) => amount > 0);
  }
  type Offered = Awaited<ReturnType<typeof offeredPay>>[number];
  // Pays exactly the amounts in `offered`, turned from numbers back into text. `wayOf` chooses the
  // way for each person.
  const payTeam = (
    periodId: string,
    place: string,
    offered: readonly Offered[],
    wayOf: (one: Offered) => string,
    types = PAY,
  ) =>
    mutate('finalizePayRun', {
      periodId,
      locationId: place,
      compensationTypes: types,
      payments: offered.map((one) => ({
        employeeId: one.employeeId,
        amount: pounds(one.amount),
        paymentMethod: wayOf(one),
      })),
    });

  /** Each week is paid once: on its Friday, or on the Monday after. All that is offered is paid. */
  async function payTheWeek() {
    // The seed decides for the whole run: with 7 the team is paid on Fridays, with 8 on Mondays.
    const paysOnFridays = salon.seed % 2 === 1;
    // On other days it gives nothing, so the watcher doesn't count it as a step.
    if (Temporal.PlainDate.from(salon.today()).dayOfWeek !== (paysOnFridays ? 5 : 1)) return undefined;
    const { payPeriods } = await salon.graphql('{ payPeriods { startDate } }');
    // The periods are taken as newest first: on Friday the current week is at 0, on Monday the
    // week that has just ended is at 1.
    const periodId: string = payPeriods[paysOnFridays ? 0 : 1].startDate;
    for (const { id: place } of tables.locationsOf(SALON).filter(({ deletedAt }) => !deletedAt)) {
      // Each location has its own pay run. If paying from the wallet is refused, the same offer is
      // paid once more, this time offline for everybody.
      const offered = await offeredPay(periodId, place);
      // The wallet may not have enough.
      if (offered.length)
        await ifRefused(
          payTeam(periodId, place, offered, ({ ways }) =>
            ways.includes('wallet_transfer') ? 'wallet_transfer' : 'offline',
          ),
          () => payTeam(periodId, place, offered, () => 'offline'),
        );
    }
    return { did: 'pay day', isPayDay: true };
  }

  // A refund of just a part already counts as a change to the sale.
  const isAsSold = ({ id, voidance }: Sale) => !voidance && !tables.refundsOf(id).length;
  const voidSale = (id: string) => send('DELETE', `/api/sales/${id}`);
  /** Says that a colleague has done the work, and gets the tips. */
  const creditTo = ({ id, items, tips }: Sale, employeeId: string) =>
    send(
      'PATCH',
      `/api/sales-update-requests/${id}`,
      {},
      {
        saleItems: { data: items.map((item) => ({ type: 'any', attributes: { id: item.id, employeeId } })) },
        tips: {
          data: tips.map((tip) => ({
            type: 'any',
            attributes: { id: tip.id, amount: Number(tip.amount), employeeId },
          })),
        },
      },
    );

  return {
    menu,
    team,
    menuOf,
    isOpen,
    line,
    endOf,
    linesOf,
    book,
    change,
    drop,
    bookOnline,
    moveOnline,
    cancel,
    missed,
    offeredPay,
    payTeam,
    payTheWeek,
    isAsSold,
    voidSale,
    creditTo,
  };
}
