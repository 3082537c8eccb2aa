// The page behind the link to a visit. Anyone who has its key is treated as its client.
import { pageWords, type PageWords, plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import { describePaidAhead } from '#sandbox/engines/protection/paidAhead.ts';
import { describeDeadline, isAwaited, opensRequest } from '#sandbox/engines/protection/protect.ts';
import { describeRequest } from '#sandbox/engines/protection/terms.ts';
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { linkToRequest } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { visitsWithKey } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { typedAddressOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { couldBeCovered } from '#sandbox/engines/prices/setAside.ts';
import { asksWhoReads, noteReader } from '#sandbox/engines/visits/claims.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { BOOKING_COOKIE, readCookie } from '#sandbox/http/cookies.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import type { World } from '#sandbox/world/World.ts';
import { cancelPage, notCanceled } from './cancelPage.ts';
import { movePage } from './movePage.ts';
import { isLongOver, isOver, readVisit } from './readVisit.ts';
import { button, heading, line, notHere, sitePage, withContact } from './sitePage.ts';
import { openFiles, sharedFiles } from './sharedFiles.ts';
import { messageForm, sendMessage } from './writeToSalon.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';

/** Asks for the deposit or the card, as the message does that the client gets. Pressing it says who they are, too. */
function askToConfirm(world: World, appointment: Appointment, words: PageWords) {
  const { tables } = world;
  // The protection is stored under the appointment's own id. Without one there is nothing to ask
  // for, and the section stays empty.
  const asked = tables.appliedProtections.get(appointment.id);
  // All of these have to hold: something is asked for, the visit can still be moved, the salon is
  // still waiting for it, and there is a request to open.
  const isAsked = asked && canMove(appointment) && isAwaited(tables, asked) && opensRequest(tables, asked);
  if (!isAsked) return '';
  const { strategy } = asked;
  const { say } = words;
  // The button posts the appointment's id as “confirm”. The page looks it up among the visits of
  // its key and redirects to the request.
  return (
    line(describeRequest(asked, words)) +
    line(describeDeadline(world, asked, words)) +
    `<form method="post"><button class="main" name="confirm" value="${appointment.id}">${strategy === 'DEPOSIT' ? say('Pay deposit') : say('Add card')}</button></form>`
  );
}

/** Ends with the link to this page. The browser that has booked keeps its page. */
function addressToConfirm(
  world: World,
  visits: readonly Appointment[],
  key: string,
  { token }: AppliedProtection,
): string {
  // Looks for the link that has this very key among those of all its visits, because the address
  // it was sent to goes into the next link. If none matches, the plain path with the token has to
  // do.
  const own = visits.flatMap(linksOfVisit).find((link) => link.key === key);
  return own ? linkToRequest(world, token, own.sentTo) : `/confirm/${token}`;
}

/** Somebody else may have typed the client’s name. */
function askWhoReads({ tables }: RestRequest, visit: Appointment, words: PageWords) {
  const { say } = words;
  const { firstName } = readerOf(tables, visit)!;
  const address = typedAddressOf(tables, visit);
  // The address is shown only if one was typed for this visit; otherwise the first name has to be
  // enough to recognise the booking.
  const question = address
    ? say('Booked online by $1 with the address $2. Is that you?', firstName, address)
    : say('Booked online by $1. Is that you?', firstName);
  // The button sends “me”. The page has no step of its own for that answer beyond a redirect, as
  // the reader is noted before anything else.
  return (
    `<form method="post" class="note"><div>${line(question)}` +
    line(
      couldBeCovered(tables, visit) &&
        say('Your membership or package counts for this visit once you’ve confirmed it.'),
    ) +
    `</div><button name="me" value="yes">${say('Yes, it’s me')}</button></form>`
  );
}

function describeVisit(request: RestRequest, appointment: Appointment, isOnly: boolean, words: PageWords) {
  const { world, tables } = request;
  const { id, services, what, when, price, kept, search } = readVisit(request, appointment, words);
  const { say } = words;
  const location = tables.locations.need(appointment.locationId);
  const contactIf = (sentence: string) => line(withContact(tables, location, sentence, words));
  // Nothing can be paid, moved or cancelled any more, so only the facts remain.
  if (isOver(world, appointment)) return [what, when, price].join('');
  // With “search” the visit can be moved here, and with “kept” it can be cancelled. If only one is
  // possible, a sentence sends the client to the salon for the other. If neither is, the first
  // sentence covers both. “kept” is compared with undefined because an amount of nothing still
  // allows cancelling.
  return [
    what,
    when,
    price,
    line(describePaidAhead(tables, appointment, { page: request.params.key! }, words)),
    askToConfirm(world, appointment, words),
    search
      ? `<p>${button(`?move=${id}`, say('Change time'), isOnly ? undefined : say('Move $1', services))}</p>`
      : '',
    kept === undefined
      ? contactIf(say('Please contact the salon if you can’t make it.'))
      : `<p>${button(`?cancel=${id}`, say('Cancel appointment'), isOnly ? undefined : say('Cancel $1', services))}</p>`,
    search || kept === undefined ? '' : contactIf(say('Please contact the salon if you need another time.')),
  ].join('');
}

/** A series is written down a year ahead. The rest waits until it is asked for. */
const MOST_AT_ONCE = 4;

/**
 * After a 303 the browser fetches the address with a GET, so reloading the page doesn't send the
 * form again.
 */
const goTo = (address: string) => ({ status: 303, headers: { Location: address } });

/** `isSent`: the client has pressed a button that sends something. */
export function bookedPage(request: RestRequest, isSent: boolean) {
  const { world, tables, params, query, body } = request;
  const key = params.key!;
  // A request without a body becomes an empty object, so that the checks with “in” below don't
  // throw.
  const sent = Object(body) as Record<string, unknown>;
  const browser = readCookie(request.headers, BOOKING_COOKIE);
  const isWriting = 'message' in sent;
  // Writing, cancelling and opening files are told apart from other requests by the fields that
  // their forms send.
  const isWanted = !isWriting && !('kept' in sent) && !('files' in sent);
  // Runs for plain views as well as for pressed buttons, and before the visits are looked up, so
  // that the rest of the request works with what it has noted.
  noteReader(world, key, { isSent, isWanted, browser });
  const visits = visitsWithKey(world, key);
  const [first] = visits;
  // Without a visit the business isn't known either, so the answer has to do with words that
  // belong to no salon.
  if (!first) {
    const plain = plainPageWords(request);
    return notHere(
      plain,
      plain.say('This link no longer works. The salon’s latest message to you has a new one.'),
    );
  }
  const words = pageWords(request, first.businessId);

  // One visit that isn't long over is enough to keep the conversation open for the whole link.
  const isTalking = visits.some((visit) => !isLongOver(world, visit));
  // A message ends here whether or not it was sent, so it can't also move or cancel something.
  // Only a sent one gets “sent” in the address, which the form further down is told about.
  if (isSent && isWriting) return goTo(isTalking && sendMessage(request, first, sent) ? '?sent=1' : '?');
  if (isSent && 'files' in sent)
    return isTalking ? openFiles(request, first, String(sent.code ?? ''), words) : goTo('?');
  // The id counts only if it is one of this key's visits. Another one finds nothing, and the
  // request goes on as if no button for it had been pressed.
  const asked = tables.appliedProtections.get(visits.find(({ id }) => id === sent.confirm)?.id);
  if (isSent && asked) return goTo(addressToConfirm(world, visits, key, asked));
  if (isSent && 'me' in sent) return goTo(`/booked/${encodeURIComponent(key)}`);

  const moving = visits.find(({ id }) => id === query.get('move'));
  // Read afresh, since a page may have been open for long. If the visit can't be moved any more,
  // the client gets the usual page instead.
  const search = moving && readVisit(request, moving, words).search;
  if (search) return movePage({ request, appointment: moving, search, words }, isSent);

  // Comes after moving. A press that was meant to move a visit reaches this line when moving is no
  // longer possible, and must not count as a press on “Cancel”.
  const canceling = cancelPage(request, visits, isSent && !query.has('move'), words);
  if (canceling) return canceling;

  const left = notCanceled(tables, visits);
  const toCome = left.filter((visit) => !isOver(world, visit));
  // Past visits appear only when nothing is to come.
  const shown = toCome.length ? toCome : left;
  const described = shown.map((visit) => describeVisit(request, visit, shown.length === 1, words));
  // One question is enough, and it is about the first coming visit that still needs it.
  const unproven = toCome.find((visit) => asksWhoReads(world, visit, key));
  // Takes the later visits out of the list and keeps them for the fold. Five are shown together,
  // but of six only four, with two behind the fold, so that it never hides just a single one.
  const later = described.splice(shown.length > MOST_AT_ONCE + 1 ? MOST_AT_ONCE : shown.length);
  return sitePage(
    words,
    tables.businesses.need(first.businessId).name,
    heading(toCome.length ? words.say('You’re booked') : words.say('Your appointment is over')) +
      (unproven ? askWhoReads(request, unproven, words) : '') +
      described.join('<hr>') +
      (later.length
        ? `<hr><details><summary>${escapeHtml(words.say('View your other appointments'))}</summary>${later.join('<hr>')}</details>`
        : '') +
      (isTalking ? sharedFiles(request, first, words) : '') +
      (isTalking ? messageForm(world, first, key, query.has('sent'), words) : ''),
  );
}
