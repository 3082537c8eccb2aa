import { spellFor } from '#sandbox/engines/messages/words.ts';
import { cancelByClient, warnOfKept } from '#sandbox/engines/protection/cancelByClient.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readVisit } from './readVisit.ts';
import { button, heading, line, sitePage } from './sitePage.ts';

export const notCanceled = ({ appointments }: Tables, visits: readonly Appointment[]) =>
  visits.filter(({ id }) => appointments.need(id).status !== 'CANCELLED');

function askToCancel(request: RestRequest, visit: Appointment, kept: string) {
  const { tables } = request;
  return sitePage(
    tables.businesses.need(visit.businessId).name,
    heading('Cancel your appointment?') +
      readVisit(request, visit).when +
      line(warnOfKept(tables, visit, kept)) +
      `<form method="post"><input type="hidden" name="kept" value="${escapeHtml(kept)}"><button>Cancel appointment</button></form>` +
      `<p>${button('?', 'Keep appointment')}</p>`,
  );
}

function sayCanceled(tables: Tables, businessId: string, hasOthers: boolean) {
  const { name, countryCode } = tables.businesses.need(businessId);
  return sitePage(
    name,
    heading(spellFor(countryCode, 'Canceled')) +
      line(spellFor(countryCode, 'Your appointment has been canceled.')) +
      (hasOthers ? `<p>${button('?', 'View your other appointment')}</p>` : ''),
  );
}

/** The question before a visit is canceled, or the news that it is. Nothing while the client only looks at it. */
export function cancelPage(request: RestRequest, visits: readonly Appointment[], isSent: boolean) {
  const { world, tables, query, body } = request;
  const chosen = visits.length > 1 ? visits.find(({ id }) => id === query.get('cancel')) : visits[0];
  const kept = chosen && readVisit(request, chosen).kept;
  if (chosen && kept !== undefined) {
    if (isSent && Object(body).kept === kept) cancelByClient(world, chosen, kept);
    else if (isSent || query.has('cancel')) return askToCancel(request, chosen, kept);
  }
  const left = notCanceled(tables, visits);
  const isCanceled = !left.length || (chosen && !left.includes(chosen));
  return isCanceled ? sayCanceled(tables, visits[0]!.businessId, left.length > 0) : undefined;
}
