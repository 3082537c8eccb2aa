import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { spellFor } from '#sandbox/engines/messages/words.ts';
import { cancelByClient, warnOfKept } from '#sandbox/engines/protection/cancelByClient.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readVisit } from './readVisit.ts';
import { button, heading, howToReach, line, sitePage } from './sitePage.ts';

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

/** Paid in cash, for example: somebody at the salon has to hand it back. */
function sayHeld(tables: Tables, visits: readonly Appointment[]) {
  const amounts = depositsFor(
    tables,
    visits.map(({ id }) => id),
  ).map(({ amount }) => amount);
  if (!amounts.length) return '';
  const { businessId, locationId } = visits[0]!;
  const money = describeMoney(addAmounts(...amounts), tables.businesses.need(businessId).currencyCode);
  const way = howToReach(tables, tables.locations.need(locationId));
  return line(`The salon still has ${money} that you’ve paid. Please ${way} to get it back.`);
}

function sayCanceled(tables: Tables, visits: readonly Appointment[], hasOthers: boolean) {
  const { name, countryCode } = tables.businesses.need(visits[0]!.businessId);
  return sitePage(
    name,
    heading(spellFor(countryCode, 'Canceled')) +
      line(spellFor(countryCode, 'Your appointment has been canceled.')) +
      sayHeld(tables, visits) +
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
  const canceled = visits.filter((visit) => !left.includes(visit));
  return isCanceled ? sayCanceled(tables, canceled, left.length > 0) : undefined;
}
