// Booking a series only sends the form for its first visit. The others are sent in time, each once its visit is the
// client's next.
import { morningsIn } from '#sandbox/engines/automatedMessages/due.ts';
import { newTimesIn, type Span } from '#sandbox/world/everyMinute.ts';
import type { FormRequest } from '#sandbox/model/forms.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  dayOfAppointment,
  expireRequests,
  isAskedBefore,
  isDone,
  mailRequest,
  type Office,
} from './requestForms.ts';
import { isToCome } from '#sandbox/engines/calendar/toCome.ts';

function askForNext(office: Office) {
  const { world, tables, workspace } = office;
  expireRequests(office);
  const isAhead = isToCome(world, workspace.id);
  const isUnsent = ({ definitionId, clientId, isAutomatic, status, sentAt }: FormRequest) =>
    clientId !== null &&
    isAutomatic &&
    status === 'not_completed' &&
    !sentAt &&
    isAskedBefore(tables.formDefinitions.need(definitionId));
  // A request whose day is unknown sorts before all others.
  const dayOf = ({ appointmentId }: FormRequest) => dayOfAppointment(tables, appointmentId) ?? '';

  const unsent = tables.dueFormRequestsOf(workspace.id).filter(isUnsent);
  const series = Map.groupBy(unsent, ({ definitionId, clientId }) => `${definitionId} ${clientId}`);
  // The first request of a group only names the form and the client. Groups are never empty, so
  // the cast holds.
  for (const [{ definitionId, clientId }] of series.values() as Iterable<[FormRequest]>) {
    // This looks through all requests of the client for this form, not just the unsent ones,
    // because one that was already sent must hold back those after it. With visits on 3 and 10
    // March and the first form sent, the 3rd stays next and nothing goes out; once that visit is
    // no longer ahead, the 10th has its turn.
    const [next] = tables
      .formRequestsOfClient(clientId!)
      .filter((request) => request.definitionId === definitionId)
      .filter(({ appointmentId }) => tables.bookingsOf(appointmentId ?? '').some(isAhead))
      .toSorted((a, b) => dayOf(a).localeCompare(dayOf(b)));
    if (!next || !isUnsent(next)) continue;
    // It was in doubt whether the client had answered it.
    if (isDone(tables, next, tables.appointments.need(next.appointmentId!)))
      tables.formRequests.remove(next.id);
    else mailRequest(office, next);
  }
}

/**
 * However many mornings the span holds for a business, its clients are gone through once; without
 * a morning it is skipped.
 */
export function askInTurn(world: World, span: Span) {
  const { tables } = world;
  for (const workspace of tables.businesses.all())
    if (morningsIn(workspace, newTimesIn(workspace, span)).length)
      world.alone(() => askForNext({ world, tables, workspace }));
}
