/*
 * Lets a client cancel one of the visits that belong to their page, in two steps. The first
 * request shows what the salon keeps and what is refunded; the form then sends that kept amount
 * back, and the visit is canceled only if the amount still holds. Afterwards the tables are read
 * again to decide between the news of the cancellation and undefined, which leaves the page to the
 * caller. The refund is worded before the cancellation and shown after it.
 */
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { cancelByClient, promiseRefund } from '#sandbox/engines/protection/cancelByClient.ts';
import { describeFee } from '#sandbox/engines/protection/terms.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { mailCancellation, servingTeam } from './mailTeam.ts';
import { isOver, readVisit } from './readVisit.ts';
import { button, heading, line, sitePage, withContact } from './sitePage.ts';

/**
 * Looks each visit up by its id, so a cancellation made earlier in the same request counts.
 */
export const notCanceled = ({ appointments }: Tables, visits: readonly Appointment[]) =>
  visits.filter(({ id }) => appointments.need(id).status !== 'CANCELLED');

/**
 * The hidden field holds the amount that the client agrees to by pressing the button. The link to
 * "?" drops the query, and with it the wish to cancel.
 */
function askToCancel(request: RestRequest, visit: Appointment, kept: string, words: PageWords) {
  const { tables } = request;
  const { say } = words;
  return sitePage(
    words,
    tables.businesses.need(visit.businessId).name,
    heading(say('Cancel your appointment?')) +
      readVisit(request, visit, words).when +
      line(describeFee({ kept }, words)) +
      line(promiseRefund(request.world, visit, kept, words)) +
      `<form method="post"><input type="hidden" name="kept" value="${escapeHtml(kept)}"><button>${say('Cancel appointment')}</button></form>` +
      `<p>${button('?', say('Keep appointment'))}</p>`,
  );
}

/** Paid in cash, for example: somebody at the salon has to hand it back. */
function sayHeld({ tables, params }: RestRequest, visits: readonly Appointment[], words: PageWords) {
  // Only deposits of visits whose price is open to this page are added up, so an amount isn't told
  // to somebody who may not see it.
  const open = visits.filter((visit) => openTo(tables, visit, { page: params.key! }).price);
  const amounts = depositsFor(
    tables,
    open.map(({ id }) => id),
  ).map(({ amount }) => amount);
  if (!amounts.length) return '';
  const text = words.say(
    'The salon still has $1 that you’ve paid. Please contact the salon to get it back.',
    words.price(addAmounts(...amounts)),
  );
  return line(withContact(tables, tables.locations.need(visits[0]!.locationId), text, words));
}

/**
 * Expects at least one visit, since the first one gives the business and the location to contact.
 */
function sayCanceled(
  request: RestRequest,
  visits: readonly Appointment[],
  othersLeft: number,
  refund: string,
  words: PageWords,
) {
  const { say } = words;
  return sitePage(
    words,
    request.tables.businesses.need(visits[0]!.businessId).name,
    heading(say('Canceled')) +
      line(say('Your appointment has been canceled.')) +
      line(refund) +
      sayHeld(request, visits, words) +
      (othersLeft
        ? `<p>${button('?', othersLeft > 1 ? say('View your other appointments') : say('View your other appointment'))}</p>`
        : ''),
  );
}

/** The question before a visit is canceled, or the news that it is. Nothing while the client only looks at it. */
export function cancelPage(
  request: RestRequest,
  visits: readonly Appointment[],
  isSent: boolean,
  words: PageWords,
) {
  const { world, tables, query, body } = request;
  // A single visit needs no id in the query. With two visits and no id, none is chosen, and
  // nothing can be canceled.
  const wanted = query.get('cancel') ?? (visits.length === 1 ? visits[0]!.id : undefined);
  const chosen = visits.find(({ id }) => id === wanted);
  const kept = chosen && readVisit(request, chosen, words).kept;
  let refund = '';
  if (chosen && kept !== undefined) {
    // If the page said 10 and the salon would now keep 20, the question comes again with 20
    // instead of canceling on the old terms.
    if (isSent && Object(body).kept === kept) {
      // The team and the refund are taken while the visit still stands; the mail goes out once it
      // is canceled.
      const team = servingTeam(tables, chosen);
      refund = promiseRefund(world, chosen, kept, words);
      cancelByClient(world, chosen, kept);
      mailCancellation(world, chosen, team);
    } else if (isSent || query.has('cancel')) return askToCancel(request, chosen, kept, words);
  }
  const left = notCanceled(tables, visits);
  // With several visits, the news shows for the chosen one as soon as it is canceled, but without
  // a choice only when none is left.
  const isCanceled = !left.length || (chosen && !left.includes(chosen));
  const canceled = visits.filter((visit) => !left.includes(visit));
  const othersLeft = left.filter((visit) => !isOver(world, visit)).length;
  return isCanceled ? sayCanceled(request, canceled, othersLeft, refund, words) : undefined;
}
