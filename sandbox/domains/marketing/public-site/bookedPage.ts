// The page behind the link to a visit. Anyone who has its key is treated as its client.
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { describeDeadline, isAwaited, opensRequest } from '#sandbox/engines/protection/protect.ts';
import { describeRequest } from '#sandbox/engines/protection/terms.ts';
import { visitsWithKey } from '#sandbox/engines/visits/clientsVisitPage.ts';
import { canMove } from '#sandbox/engines/visits/reschedule.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { cancelPage, notCanceled } from './cancelPage.ts';
import { movePage } from './movePage.ts';
import { readVisit } from './readVisit.ts';
import { button, heading, howToReach, line, notHere, sitePage } from './sitePage.ts';
import { messageForm, sendMessage } from './writeToSalon.ts';

/** Asks for the deposit or the card, as the message does that the client gets. */
function askToConfirm(world: World, appointment: Appointment) {
  const { tables } = world;
  const asked = tables.appliedProtections.get(appointment.id);
  const isAsked = asked && canMove(appointment) && isAwaited(tables, asked) && opensRequest(tables, asked);
  if (!isAsked) return '';
  const { businessId, strategy, token } = asked;
  const words = clientWords(tables, businessId, { languageCode: 'en' });
  return (
    line(`Please ${describeRequest(tables, businessId, asked)} to confirm your appointment.`) +
    line(describeDeadline(world, asked, words)) +
    `<p>${button(`/confirm/${token}`, strategy === 'DEPOSIT' ? 'Pay deposit' : 'Add card', undefined, 'main')}</p>`
  );
}

function describeVisit(request: RestRequest, appointment: Appointment, isOnly: boolean) {
  const { world, tables } = request;
  const { id, services, what, when, kept, search } = readVisit(request, appointment);
  const label = (verb: string) => (isOnly ? undefined : `${verb} ${services}`);
  const way = howToReach(tables, tables.locations.need(appointment.locationId));
  return [
    what,
    when,
    askToConfirm(world, appointment),
    search ? `<p>${button(`?move=${id}`, 'Change time', label('Move'))}</p>` : '',
    kept === undefined
      ? line(`Please ${way} if you can’t make it.`)
      : `<p>${button(`?cancel=${id}`, 'Cancel appointment', label('Cancel'))}</p>`,
    search || kept === undefined ? '' : line(`Please ${way} if you need another time.`),
  ].join('');
}

/** `isSent`: the client has pressed a button that sends something. */
export function bookedPage(request: RestRequest, isSent: boolean) {
  const { world, tables, params, query, body } = request;
  const visits = visitsWithKey(tables, params.key!);
  const [first] = visits;
  if (!first) return notHere();

  const sent = Object(body) as Record<string, unknown>;
  if (isSent && 'message' in sent) {
    sendMessage(world, first, sent);
    return { status: 303, headers: { Location: '?sent=1' } };
  }

  const moving = visits.find(({ id }) => id === query.get('move'));
  const search = moving && readVisit(request, moving).search;
  if (search) return movePage({ request, appointment: moving, search }, isSent);

  const canceling = cancelPage(request, visits, isSent && !query.has('move'));
  if (canceling) return canceling;

  const left = notCanceled(tables, visits);
  const shown = left.map((visit) => describeVisit(request, visit, left.length === 1));
  return sitePage(
    tables.businesses.need(first.businessId).name,
    heading('You’re booked') + shown.join('<hr>') + messageForm(tables, first, query.has('sent')),
  );
}
