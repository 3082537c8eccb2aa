// The page behind the link that asks a client for a deposit or a card. Anyone who has the link may answer.
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import {
  addCardOnFile,
  behaviourOf,
  describeCard,
  recogniseCard,
  TEST_CARDS,
} from '#sandbox/engines/payments/cards.ts';
import { isLate } from '#sandbox/engines/protection/cancelByClient.ts';
import { changeAppointment, withStatus } from '#sandbox/engines/protection/endAppointment.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { describePaidAhead } from '#sandbox/engines/protection/paidAhead.ts';
import { feesOfAppointment, isAwaited, standingOf } from '#sandbox/engines/protection/protect.ts';
import {
  linksOfRequest,
  openRequestLinks,
  protectionsWithLink,
} from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { describeStart } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { describeTerms } from '#sandbox/engines/protection/terms.ts';
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * The page offers these cards by their last four digits, and confirm looks the choice up by the
 * same digits. They have to differ, since the lookup takes the first match.
 */
const CARDS = Object.values(TEST_CARDS);

/** The page of the browser that has booked a visit. */
const ownPage = ({ saveKey = '' }: Appointment) => ({ page: saveKey });

/** Whether the salon repeats with it what somebody has booked in the client’s name. */
const repeatsClaim = (tables: Tables, { id, token }: AppliedProtection) =>
  tables
    .protectionsWithToken(token)
    .flatMap((one) => (one.id === id ? [] : (tables.appointments.get(one.id) ?? [])))
    .some((booked) => !openTo(tables, booked, ownPage(booked)).repeats);

/** Whether the client has answered since in another browser. */
const hasEnded = ({ channel, saveKey }: Appointment) => channel !== undefined && saveKey === undefined;

/** The browser that has booked the visit comes here with the token itself, and others with the link to their address. */
const opens = (tables: Tables, protection: AppliedProtection, key: string) =>
  (key === protection.token &&
    !protection.sentTo &&
    !repeatsClaim(tables, protection) &&
    !hasEnded(tables.appointments.need(protection.id))) ||
  openRequestLinks(tables, protection).some(({ id }) => id === key);

/**
 * The protection together with a price worked out anew for each request. A missing prepayment
 * means that paying in full isn't offered.
 */
interface Asked extends AppliedProtection {
  /** What the whole visit costs, if it can be paid here. */
  prepayment?: string;
}

/**
 * Finds what the token in the path asks for, or undefined if it opens nothing. Both show and
 * confirm go through here, so an answer is judged by the state at the time it arrives. A
 * protection whose appointment is gone counts as cancelled and is skipped.
 */
function requestOf({ tables, params }: RestRequest) {
  // Of a series, the first visit that is still to come.
  const [protection] = protectionsWithLink(tables, params.token!).filter(
    ({ id }) => !isFinalBookingStatus(tables.appointments.get(id)?.status ?? 'CANCELLED'),
  );
  // Only the first remaining visit is tested: if the key doesn't open it, later visits of the
  // series aren't tried.
  if (!protection || !opens(tables, protection, params.token!)) return undefined;
  const appointment = tables.appointments.need(protection.id);
  const link = linksOfRequest(tables, protection).find(({ id }) => id === params.token);
  // Who is looking: the address that the link was sent to, or else the browser that booked. openTo
  // uses this to decide what may be shown and done.
  const holder = link ? { address: link.sentTo } : ownPage(appointment);
  // The total would reveal the price, so the business must allow prepayment and this holder must
  // be allowed to see the price.
  const mayPrepay =
    policyOf(tables, appointment.businessId).isPrepaymentsEnabled &&
    openTo(tables, appointment, holder).price;
  // The visit may have been dragged to a dearer time since the request was sent.
  const prepayment = mayPrepay ? feesOfAppointment(tables, appointment).total : undefined;
  const asked: Asked = { ...protection, prepayment };
  return { protection: asked, appointment, holder, isOpen: isAwaited(tables, protection) };
}

/** The visit that the client no longer has to confirm. */
function releasedVisit({ tables, params }: RestRequest): Appointment | undefined {
  // The path may hold the id of a link or the token of the request itself. A link is first traced
  // to its token, by which withdrawn requests are found.
  const link = tables.requestLinks.get(params.token);
  const withdrawn = tables.withdrawnRequests.get(link?.token ?? params.token);
  const appointment = tables.appointments.get(withdrawn?.appointmentId);
  if (!withdrawn || !appointment || isFinalBookingStatus(appointment.status)) return undefined;
  // Since then, it may have been given to somebody else, or the client may have got a new request.
  const sentTo = link?.sentTo ?? withdrawn.sentTo;
  // With a known address, that address must still reach the reader of the appointment. Without
  // one, the appointment must still have the client it had when the request was withdrawn.
  const isTheirs = sentTo
    ? stillReaches(readerOf(tables, appointment), sentTo)
    : withdrawn.clientId === appointment.clientId;
  return isTheirs && !tables.appliedProtections.get(appointment.id) ? appointment : undefined;
}

/** All that the client agrees to: when the visit is, and what it can cost. */
function termsOf(protection: Asked, when: string) {
  // The form carries this string and confirm builds it again, so every value that the client
  // relies on belongs in it. Missing values join as empty text: if a prepayment of 80.00 appears
  // later, the string changes and the old form no longer matches.
  const { strategy, depositAmount, prepayment, cancellationFeeAmount, noShowFeeAmount } = protection;
  const { lateCancellationAndRescheduleWindowInMinutes: window } = protection;
  return [strategy, depositAmount, prepayment, cancellationFeeAmount, noShowFeeAmount, window, when].join(
    ' ',
  );
}

function askingPage(
  { world, tables }: RestRequest,
  protection: Asked,
  when: string,
  words: PageWords,
  notice = '',
) {
  const { strategy, prepayment, depositAmount, termsAndConditions } = protection;
  const { say, price } = words;
  // Entries are plain text, escaped when they are turned into paragraphs. An empty notice or a
  // false entry gives no paragraph.
  const lines = [
    notice,
    when,
    ...describeTerms(protection, words, isLate(world, tables.appointments.need(protection.id))),
    termsAndConditions,
    tables.protectionsWithToken(protection.token).length > 1 &&
      say('The same applies to the later appointments in this series.'),
  ];
  const cards = CARDS.map(
    (card) => `<option value="${card.last4}">${describeCard(card)} ${card.does}</option>`,
  );
  // The form has no action, so it posts to the address of the page, token included. The button
  // pressed sets the answer, and the hidden field returns the terms as they were shown.
  return clientPage(
    say('Confirm your appointment'),
    `${lines.map((line) => (line ? `<p>${escapeHtml(line)}</p>` : '')).join('')}<form method="post">
<input type="hidden" name="terms" value="${escapeHtml(termsOf(protection, when))}">
<select name="card" aria-label="${say('Test card')}">${cards.join('')}</select>
<button name="answer" value="confirm">${strategy === 'DEPOSIT' ? say('Pay $1 deposit', price(depositAmount)) : say('Add card')}</button>
${prepayment ? `<button name="answer" value="prepay">${say('Pay $1 in full', price(prepayment))}</button>` : ''}
</form>`,
    words,
  );
}

/**
 * Serves both as the text on the page and as part of the terms, so its wording must come out the
 * same for an unchanged visit.
 */
const describeWhen = ({ tables }: RestRequest, appointment: Appointment, words: PageWords) =>
  `${words.say('$1 at $2', upperCaseFirstLetter(describeStart(tables, appointment, words)), tables.businesses.need(appointment.businessId).name)}.`;

/**
 * Chooses the page by state: an invalid link, a released visit, an open request, or a visit with
 * nothing left to answer. The notice is a function because the words are known only once the
 * business is. It appears only on the page of an open request.
 */
function show(request: RestRequest, notice?: Telling) {
  const found = requestOf(request);
  // A released visit is looked for only when no current request was found, so a current one takes
  // precedence.
  const visit = found?.appointment ?? releasedVisit(request);
  if (!visit) return invalidLink(request);
  const words = pageWords(request, visit.businessId);
  const { say } = words;
  const when = describeWhen(request, visit, words);
  if (!found)
    return clientPage(
      say('You’re booked'),
      `<p>${escapeHtml(when)}</p><p>${say('You no longer need to confirm this appointment.')}</p>`,
      words,
    );
  if (found.isOpen) return askingPage(request, found.protection, when, words, notice?.(words));
  const isConfirmed = standingOf(request.tables, found.protection).status === 'CONFIRMED';
  return clientPage(
    isConfirmed ? say('Confirmed') : say('You’re booked'),
    [when, describePaidAhead(request.tables, visit, found.holder, words)]
      .map((line) => (line ? `<p>${escapeHtml(line)}</p>` : ''))
      .join(''),
    words,
  );
}

/**
 * Takes the client's answer. Every check comes before the first write, and a failed one shows the
 * page again.
 */
function confirm(request: RestRequest) {
  const { tables } = request;
  const found = requestOf(request);
  // Object turns a missing body into an empty object. No card is then found, and the page is shown
  // again.
  const sent = Object(request.body) as { answer?: string; card?: string; terms?: string };
  const digits = CARDS.find(({ last4 }) => last4 === sent.card);
  // Once the protection is no longer awaited, a repeated post ends here and takes no second
  // payment.
  if (!found?.isOpen || !digits) return show(request);
  const { protection, appointment, holder } = found;
  // If the deposit rose from 20.00 to 30.00 while the page was open, the strings differ and the
  // client is shown the new terms before anything is charged.
  if (
    sent.terms !== undefined &&
    sent.terms !==
      termsOf(protection, describeWhen(request, appointment, pageWords(request, appointment.businessId)))
  )
    return show(request, ({ say }) => say('The salon has changed this appointment. Please check it again.'));
  const { id, businessId } = appointment;
  // The amount comes from the server's own calculation. Without a prepayment on offer, "prepay" is
  // handled like "confirm".
  const prepayment = sent.answer === 'prepay' ? protection.prepayment : undefined;
  const takesMoney = prepayment !== undefined || protection.strategy === 'DEPOSIT';
  // A declining card stops only an answer that takes money. It can still be added as a card on
  // file.
  if (takesMoney && behaviourOf(digits).isDeclined)
    return show(request, ({ say }) => say('The card was declined. Nothing was charged.'));

  const author = { ...authorFor(request.world, businessId, null), isClient: true };
  const client = tables.clients.need(appointment.clientId);
  const { talk: isClient, claim: isClaim } = openTo(tables, appointment, holder);
  // Cards on file are searched only if openTo lets this holder talk as the client. Otherwise the
  // card is added as new.
  const known = isClient ? recogniseCard(request, client.id, digits) : undefined;
  // On a claim, the card is stored without the appointment's id, and the visit is marked hasPaid
  // instead.
  const added = { ...digits, ...(!isClaim && { appointmentId: id }) };
  const { id: cardId, brand, last4 } = known ?? addCardOnFile(tables, client, added, author.now);
  if (isClaim) tables.appointments.change(id, { hasPaid: true });
  // Visits of a series share the token, so one answer puts the card on each of their protections.
  // The deposit below is taken for this appointment alone.
  for (const one of tables.protectionsWithToken(protection.token))
    tables.appliedProtections.change(one.id, { card: { id: cardId, addedAt: author.now } });
  // A prepayment replaces the deposit and isn't added to it: with a total of 80.00 and a deposit
  // of 20.00, paying in full takes 80.00. Without money to take, an UNCONFIRMED visit becomes
  // CONFIRMED, and another status stays as it is.
  if (takesMoney)
    addDeposit(author, appointment, {
      isPrepayment: prepayment !== undefined,
      amount: prepayment ?? protection.depositAmount,
      paymentMethodType: 'QUORVEL_PAY',
      paymentMethodId: cardId,
      description: describeCard({ brand, last4 }),
      card: { brand, last4 },
    });
  else
    changeAppointment(
      author,
      id,
      appointment.status === 'UNCONFIRMED' ? withStatus(tables, appointment, 'CONFIRMED') : {},
    );
  // Reads the tables again, so the client sees the state after the changes.
  return show(request);
}

export default restDomain({ 'GET /:token': (request) => show(request), 'POST /:token': confirm }, '/confirm');
