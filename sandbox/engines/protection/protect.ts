// Asking a client for a deposit or a card, and what becomes of an appointment that isn't confirmed in time.
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import {
  goesBackAtOnce,
  returnDeposit,
  stopDepositPayments,
  tellOfDeposits,
} from '#sandbox/engines/orders/deposits.ts';
import { isPositive, readAmount, smallerOf } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { isPaidAhead } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  AUTO_CANCELLATION_HOURS,
  isFinalBookingStatus,
  type AutoCancellation,
  type ProtectionStrategy,
} from '#src/appointments/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { endAppointment, refuseWhilePhoneTakesDeposit, tellOfEnding } from './endAppointment.ts';
import { feesFor, policyOf } from './fees.ts';
import { describeRequest } from './terms.ts';
import {
  describeStart,
  describeVisit,
  tellClient,
  waysToPayer,
  wayTo,
} from '#sandbox/engines/automatedMessages/tellClient.ts';
import {
  linksOfRequest,
  linkToRequest,
  openRequestLinks,
  requestInText,
} from '#sandbox/engines/automatedMessages/requestLinks.ts';
import type { AskedAlong } from '#sandbox/engines/automatedMessages/send.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { isByAnybody } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { withoutBooker } from '#sandbox/engines/calendar/withoutBooker.ts';
import { takesCards } from '#sandbox/engines/payments/takesCards.ts';
import { authorFor, authorOf } from '#sandbox/world/author.ts';

export interface WantedProtection {
  strategy: ProtectionStrategy;
  ownPolicy?: {
    feeAmount: string;
    clientConsent: boolean;
    autoCancellation?: AutoCancellation | null;
  } | null;
  isCollectedInStore?: boolean | null;
}

/** Deposits that the salon still holds, or that went into a sale which hasn't been refunded. */
export const countingDeposits = (tables: Tables, appointmentId: string) =>
  tables
    .depositsOf(appointmentId)
    .filter(
      ({ refundedAt, used }) =>
        !refundedAt && !(used && isVisitRefunded(tables, { id: appointmentId, saleId: used.saleId })),
    );

/** A deposit confirms, wherever it was paid. */
export function standingOf(
  tables: Tables,
  { id, strategy, card }: Pick<AppliedProtection, 'id' | 'strategy' | 'card'>,
) {
  if (strategy === 'CARD_CONFIRMATION')
    return { status: card ? 'CONFIRMED' : 'PENDING', confirmedAt: card?.addedAt ?? null };
  const deposits = tables.depositsOf(id);
  const [paid] = countingDeposits(tables, id);
  if (paid) return { status: 'CONFIRMED', confirmedAt: paid.createdAt };
  const isRefunded = card && deposits.some(({ refundedAt }) => refundedAt);
  return { status: isRefunded ? 'REFUNDED' : 'PENDING', confirmedAt: null };
}

/** Whether the client still has to answer. A package that they have bought since may have paid for the visit. */
export const isAwaited = (tables: Tables, protection: AppliedProtection) =>
  takesCards(tables, protection.businessId) &&
  standingOf(tables, protection).status === 'PENDING' &&
  isPositive(feesOfAppointment(tables, tables.appointments.need(protection.id)).total);

export function readAutoCancellation(sent: AutoCancellation | null | undefined): AutoCancellation | null {
  if (sent && !AUTO_CANCELLATION_HOURS.includes(sent.deadlineWindowInHours))
    throw new Refusal(422, 'This deadline isn’t valid.');
  return sent ? { ...sent } : null;
}

/** Checked before the appointment is written. */
export function readProtection({ workspace }: Visit, sent: WantedProtection | null | undefined) {
  if (!sent?.ownPolicy) return sent;
  const { clientConsent, autoCancellation } = sent.ownPolicy;
  const feeAmount = readAmount(sent.ownPolicy.feeAmount, placesOf(workspace.currencyCode));
  if (!clientConsent || (sent.strategy === 'DEPOSIT' && !isPositive(feeAmount)))
    throw new Refusal(422, 'To charge a fee, you need an amount and the client’s consent.');
  return {
    ...sent,
    ownPolicy: { feeAmount, clientConsent, autoCancellation: readAutoCancellation(autoCancellation) },
  };
}

/** Without a client, the fees are those that everybody else has to expect. */
export function feesOfCart(tables: Tables, cart: Cart, clientId: string | null) {
  const lines = priceCart(cart).items.map(({ id, parent, catalogId, gross }) => ({
    group: parent?.id ?? id,
    pricingLevelId: parent ? null : catalogId,
    total: gross,
  }));
  return feesFor(tables, cart.businessId, clientId, lines);
}

export const feesOfAppointment = (tables: Tables, appointment: Appointment) =>
  feesOfCart(
    tables,
    cartOfAppointment(tables, appointment),
    isByAnybody(tables, appointment) ? null : appointment.clientId,
  );

/** Gives each address of the client its link. Returns the request as it is now, or undefined if they can’t be reached. */
function addressRequest(world: World, { id, token }: AppliedProtection): AppliedProtection | undefined {
  // An address may be mistyped, and nobody should lose a visit because of a request that they have never read.
  const ways = waysToPayer(world.tables, world.tables.appointments.need(id));
  for (const { to } of ways) linkToRequest(world, token, to);
  return ways.length ? world.tables.appliedProtections.need(id) : undefined;
}

const CONFIRM = 'Confirm your appointment';

/** Returns whether the client could be reached. `isFor`: only at these addresses. */
export function sendRequest(
  world: World,
  known: AppliedProtection,
  isReminder = false,
  isFor: (address: string) => boolean = () => true,
): boolean {
  const protection = addressRequest(world, known);
  if (!protection) return false;
  const appointment = world.tables.appointments.need(protection.id);
  const link = requestInText(protection);
  const subject = isReminder ? 'Reminder: confirm your appointment' : CONFIRM;
  const tell = (words: ClientWords) => {
    const start = describeStart(world.tables, appointment, words);
    const wish =
      protection.strategy === 'DEPOSIT'
        ? words.say(
            'please pay a deposit of $3 to confirm your appointment on $1: $2',
            start,
            link,
            words.price(protection.depositAmount),
          )
        : words.say('please add a card to confirm your appointment on $1: $2', start, link);
    const parts = [wish, describeDeadline(world, protection, words)];
    return [...parts, describeVisit(world.tables, appointment, words)].filter(Boolean).join(' ');
  };
  const asked = waysToPayer(world.tables, appointment).filter(({ to }) => isFor(to));
  return tellClient(world, appointment, subject, tell, asked);
}

/**
 * `tell` confirms the visit, and asks for its deposit or card in the same message. Only the client’s other addresses get
 * the request alone. `isAnew`: unless they have it already.
 */
export function askWhileTelling(
  world: World,
  request: AppliedProtection | undefined,
  tell: (asked?: AskedAlong) => void,
  { isAnew = false } = {},
) {
  const { tables, outbox } = world;
  const known = request && isAnew ? openRequestLinks(tables, request) : [];
  if (!request || !addressRequest(world, request)) return tell();
  const before = outbox.length;
  tell({
    id: request.id,
    subject: CONFIRM,
    text(words) {
      const wish = describeRequest(request, words);
      const parts = [wish, requestInText(request), describeDeadline(world, request, words)];
      return wish && parts.filter(Boolean).join(' ');
    },
  });
  const links = linksOfRequest(tables, request);
  const asked = outbox.slice(before).filter(({ text }) => links.some(({ id }) => text.includes(id)));
  const told = [...asked.map(({ to }) => to), ...known.map(({ sentTo }) => sentTo)];
  sendRequest(world, request, false, (to) => !told.some((one) => isSameAddress(one, to)));
}

/** Whether the client still has an address that a link went to. It isn't known of links in older salons. */
export const opensRequest = (tables: Tables, protection: AppliedProtection): boolean =>
  linksOfRequest(tables, protection).length === 0 || openRequestLinks(tables, protection).length > 0;

/** A deadline that has already passed, or is after the start, doesn't apply. */
export function deadlineOf(world: World, appointment: Appointment, rule: AutoCancellation | null) {
  if (!rule) return null;
  const [now, start] = [world.clock.milliseconds, startOf(world.tables, appointment).epochMilliseconds];
  const span = rule.deadlineWindowInHours * 3_600_000;
  const at = rule.variant === 'AFTER_APPOINTMENT_CREATED_DATETIME' ? now + span : start - span;
  return at > now && at < start ? new Date(at).toISOString() : null;
}

/** What the client still has to do for a visit, unless it has been paid or never reached them. */
export function openRequestOf(tables: Tables, appointment: Appointment): AppliedProtection | undefined {
  const protection = tables.appliedProtections.get(appointment.id);
  const isWaiting = ['UNCONFIRMED', 'CONFIRMED'].includes(appointment.status) && !appointment.salesOrderId;
  if (!protection || !isWaiting || isPaidAhead(tables, appointment.id)) return undefined;
  return isAwaited(tables, protection) && opensRequest(tables, protection) ? protection : undefined;
}

/** When the client loses a visit unless they answer until then. */
export function lossOf(tables: Tables, appointment: Appointment): string | undefined {
  // Most have no deadline, and need no prices.
  if (!tables.appliedProtections.get(appointment.id)?.autoCancelAt) return undefined;
  const at = openRequestOf(tables, appointment)?.autoCancelAt;
  // The visit may have moved to an earlier time. Nobody is canceled once it has begun.
  return at && Date.parse(at) < startOf(tables, appointment).epochMilliseconds ? at : undefined;
}

export function watchDeadline(world: World, { id, businessId, autoCancelAt }: AppliedProtection) {
  const { tables } = world;
  if (!autoCancelAt) return;
  world.clock.after(Date.parse(autoCancelAt) - world.clock.milliseconds, () => {
    const appointment = tables.appointments.get(id);
    if (world.tables !== tables || !appointment || lossOf(tables, appointment) !== autoCancelAt) return;
    const ending = {
      status: 'CANCELLED',
      kind: 'auto_cancellation',
      sendNotification: true,
      withCompanions: true,
    } as const;
    endAppointment(authorFor(world, businessId, null), appointment, ending);
    tellOfEnding(world, appointment, ending);
  });
}

/**
 * The deadline of a visit that has moved: as long before its start as the promised one was. That one stays until the
 * client has read of the new one, and if it’s too late for another.
 */
export function deadlineSinceMove(world: World, appointment: Appointment): string | undefined {
  const protection = world.tables.appliedProtections.get(appointment.id);
  const { autoCancellation: rule, autoCancelAt } = protection ?? {};
  if (!protection || !autoCancelAt || rule?.variant !== 'BEFORE_APPOINTMENT_START_DATETIME') return undefined;
  const next = deadlineOf(world, appointment, rule);
  return next && next !== autoCancelAt && isAwaited(world.tables, protection) ? next : undefined;
}

/** Call it once the client has read of the new deadline. */
export function changeDeadline(world: World, id: string, autoCancelAt: string | null) {
  watchDeadline(world, world.tables.appliedProtections.change(id, { autoCancelAt }));
}

/** When the client loses the appointment unless they confirm it. Since a move, that may be over, or after the start. */
export function deadlineToCome(
  { tables, clock }: World,
  { id, autoCancelAt }: Pick<AppliedProtection, 'id' | 'autoCancelAt'>,
): string | null {
  if (!autoCancelAt) return null;
  const at = Date.parse(autoCancelAt);
  const start = startOf(tables, tables.appointments.need(id)).epochMilliseconds;
  return at > clock.milliseconds && at < start ? autoCancelAt : null;
}

/** "It will be canceled if you haven’t done so by Friday, 20 March 2026 at 11:38." */
export function describeDeadline(world: World, protection: AppliedProtection, words: ClientWords): string {
  const deadline = deadlineToCome(world, protection);
  if (!deadline) return '';
  const { timeZone } = world.tables.businesses.need(protection.businessId);
  const latest = Temporal.Instant.from(deadline).toZonedDateTimeISO(timeZone).toPlainDateTime();
  return words.say('It will be canceled if you haven’t done so by $1.', words.start(latest));
}

/**
 * The request of a client who no longer has an address that it went to, to be sent to the new one. If they could read it
 * nowhere else, the time to answer begins anew.
 */
export function renewRequest(world: World, appointment: Appointment): AppliedProtection | undefined {
  const { tables } = world;
  const protection = tables.appliedProtections.get(appointment.id);
  if (!protection || !wayTo(tables.clients.get(appointment.clientId))) return undefined;
  const open = openRequestLinks(tables, protection).length;
  if (open === linksOfRequest(tables, protection).length) return undefined;
  if (isFinalBookingStatus(appointment.status) || !isAwaited(tables, protection)) return undefined;
  if (open) return protection;
  const autoCancelAt = deadlineOf(world, appointment, protection.autoCancellation);
  const renewed = tables.appliedProtections.change(protection.id, { autoCancelAt });
  watchDeadline(world, renewed);
  return renewed;
}

/** Whether the appointment is being given to another client. Adding a name to a walk-in doesn't count. */
export const hasLeft = (appointment: Appointment, clientId: string | null) =>
  appointment.clientId !== null && appointment.clientId !== clientId;

/** Before a save that may give the appointment to another client. */
export function refuseUnlessClientCanLeave(visit: Visit, appointment: Appointment, clientId: string | null) {
  if (!hasLeft(appointment, clientId)) return;
  const deposits = depositsFor(visit.tables, [appointment.id]);
  const author = authorOf(visit);
  refuseWhilePhoneTakesDeposit(visit.tables, appointment);
  if (
    deposits.length &&
    !(visit.may('CAN_REFUND_SALES') && deposits.every((one) => goesBackAtOnce(author, one)))
  )
    throw new Refusal(422, 'Refund the deposit first.', { code: 'DEPOSIT_ACTIVE' });
}

/**
 * A deposit, the policy that was agreed to, and the page on which a visit is canceled belong to the former client, so
 * they are removed.
 */
export function leaveClient(visit: Visit, appointment: Appointment, clientId: string | null) {
  const { tables } = visit;
  const { id, businessId } = appointment;
  if (!hasLeft(appointment, clientId)) return;
  tables.appointments.change(id, {
    ...withoutBooker(appointment),
    clientLinks: undefined,
    clientPage: undefined,
  });
  const author = authorOf(visit);
  stopDepositPayments(author, id);
  const deposits = depositsFor(tables, [id]);
  for (const deposit of deposits) returnDeposit(author, deposit);
  if (tables.appliedProtections.get(id)) tables.appliedProtections.remove(id);
  if (!deposits.length) return;
  author.publish({ table: 'deposits', businessId, ids: deposits.map((deposit) => deposit.id) });
  tellOfDeposits(author, appointment);
}

/** The client no longer has to confirm the visit. Their link says so from now on. */
export function withdrawRequest(tables: Tables, protection: AppliedProtection) {
  const { id, businessId, clientId, token, sentTo } = protection;
  tables.appliedProtections.remove(id);
  // One link serves all visits of a series, and speaks of the first.
  if (linksOfRequest(tables, protection).length && !tables.withdrawnRequests.get(token))
    tables.withdrawnRequests.add({ id: token, businessId, appointmentId: id, clientId, sentTo });
}

/**
 * Call it after each save. A client's confirmation stays valid, unless their card was for a lower price. Returns what the
 * client has to be asked for.
 */
export function prepareRequest(
  world: World,
  appointmentId: string,
  wanted: WantedProtection | null | undefined,
  isNewClient: boolean,
): AppliedProtection | undefined {
  const { tables } = world;
  const appointment = tables.appointments.need(appointmentId);
  const { businessId, clientId } = appointment;
  const stored = tables.appliedProtections.get(appointmentId);
  const earlier = isNewClient ? undefined : stored;
  if (countingDeposits(tables, appointmentId).length) return undefined;
  if (!wanted && !earlier && !isNewClient) return undefined;

  const { strategy, ...fees } = feesOfAppointment(tables, appointment);
  const isPast = startOf(tables, appointment).epochMilliseconds <= world.clock.milliseconds;
  const isDearer = compareAmounts(fees.total, earlier?.total ?? 0) > 0;
  const isAnswered = earlier && standingOf(tables, earlier).status !== 'PENDING';
  const asksAgain =
    isDearer && !isPast && earlier?.strategy === 'CARD_CONFIRMATION' && strategy !== 'NO_PROTECTION';
  if (!wanted && isAnswered && !asksAgain) return undefined;

  const asksNothing =
    !clientId || isPast || strategy === 'NO_PROTECTION' || wanted?.strategy === 'NO_PROTECTION';
  if (asksNothing && earlier) withdrawRequest(tables, earlier);
  else if (stored) tables.appliedProtections.remove(appointmentId);
  if (asksNothing) return undefined;

  const feeName = strategy === 'DEPOSIT' ? 'depositAmount' : 'cancellationFeeAmount';
  const kept = !wanted && earlier?.strategy === strategy ? earlier : undefined;
  const ownFee = wanted?.ownPolicy?.feeAmount ?? (kept?.hasOwnFee ? kept[feeName] : undefined);
  const { autoCancellation = null } = wanted?.ownPolicy ?? kept ?? fees;
  const isTold = !wanted?.isCollectedInStore && waysToPayer(tables, appointment).length > 0;
  const isSameRequest = kept && !isAnswered && kept.total === fees.total;
  // Nobody loses an appointment over a request that they never got.
  const deadline = isTold ? deadlineOf(world, appointment, autoCancellation) : null;
  const request = {
    ...fees,
    id: appointmentId,
    businessId,
    clientId,
    strategy,
    autoCancellation,
    ...(ownFee && { [feeName]: smallerOf(ownFee, fees.total) }),
    hasOwnFee: ownFee !== undefined,
    termsAndConditions: strategy === 'DEPOSIT' ? policyOf(tables, businessId).depositTermsAndConditions : '',
    token: earlier?.token ?? crypto.randomUUID(),
    sentTo: earlier?.sentTo,
    card: null,
  };
  // What the client was promised stays.
  if (isSameRequest) {
    tables.appliedProtections.add(kept);
    return undefined;
  }
  const protection = tables.appliedProtections.add({ ...request, autoCancelAt: deadline });
  watchDeadline(world, protection);
  return isTold ? protection : undefined;
}

/** The same for a visit that the client knows of. */
export function protect(...change: Parameters<typeof prepareRequest>) {
  const request = prepareRequest(...change);
  if (request) sendRequest(change[0], request);
}
