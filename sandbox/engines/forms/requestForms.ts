// Which forms an appointment needs, and until when they can be filled in.
import { sendAbout } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { isNewClient } from '#sandbox/engines/calendar/calendarDay.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { isOpen, newFormRequest, type FormDefinition, type FormRequest } from '#sandbox/model/forms.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { isForSamePerson, isOthersAnswer, linkToForm, readerOfForm } from './clientLink.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';

/** The business whose forms these are, no matter who asks: it may also be a client who books online. */
export type Office = Pick<Visit, 'world' | 'tables' | 'workspace'>;

/** Nothing once the appointment is gone. */
export const dayOfAppointment = (tables: Tables, id: string | null) =>
  id
    ? tables
        .bookingsOf(id)
        .map(({ date }) => date)
        .toSorted()[0]
    : undefined;

const isForService = (form: FormDefinition, serviceId: string) =>
  form.allServicesIncluded
    ? !form.detachedServiceIds.includes(serviceId)
    : form.servicesIds.includes(serviceId);

function isMeantFor(tables: Tables, form: FormDefinition, { id, clientId, createdAt }: Appointment) {
  const client = tables.clients.get(clientId);
  if (!client) return false;
  const hasService = tables
    .bookingsOf(id)
    .some(({ pricingLevelId }) => isForService(form, tables.pricingLevels.need(pricingLevelId).serviceId));
  if (!hasService || form.clientGroup === 'all') return hasService;
  const hasBeenHere = tables.appointmentsOfClient(client.id).some(({ status }) => status === 'COMPLETED');
  return (form.clientGroup === 'new') === (isNewClient(client, createdAt.slice(0, 10)) && !hasBeenHere);
}

const takesMail = (client: Client | undefined): client is Client & { email: string } =>
  Boolean(client?.email && client.notifications.email);

export const canBeMailed = ({ tables }: Visit, request: FormRequest) =>
  takesMail(readerOfForm(tables, request));

export function mailRequest({ world, tables, workspace }: Office, request: FormRequest, isReminder = false) {
  const client = readerOfForm(tables, request);
  if (!takesMail(client)) return request;
  const { name } = tables.formDefinitions.need(request.definitionId);
  const link = linkToForm(world, request, client.email);
  const visit = tables.appointments.get(request.appointmentId);
  const start = visit && tables.bookingsOf(visit.id).length ? startOf(tables, visit) : undefined;
  sendAbout(world, request.appointmentId, client, (words) => {
    const { say } = words;
    const asked = [client.firstName, workspace.name, name] as const;
    return {
      kind: 'email',
      to: client.email,
      subject: say(isReminder ? 'Reminder: please complete “$1”' : 'Please complete “$1”', name),
      // Several visits may each ask for the same form.
      text: start
        ? say(
            '$1, $2 would like you to complete the form “$3” for your visit on $4: $5',
            ...asked,
            words.start(start.toPlainDateTime()),
            link,
          )
        : say('$1, $2 would like you to complete the form “$3”: $4', ...asked, link),
    };
  });
  return tables.formRequests.change(request.id, { sentAt: request.sentAt ?? world.clock.now().toString() });
}

/** Clients pass on the mail that asks for a form. Whoever answers behind its link may be somebody else, so they hear of it. */
export function tellOfAnswers({ world, tables, workspace }: Office, request: FormRequest) {
  const client = tables.clients.get(request.clientId);
  const to = request.clientLink?.sentTo;
  if (!client || !to?.includes('@')) return;
  const { name } = tables.formDefinitions.need(request.definitionId);
  sendAbout(world, request.appointmentId, client, ({ say }) => ({
    kind: 'email',
    to,
    subject: say('We’ve received your answers to “$1”', name),
    text: say(
      '$1, thank you for completing the form “$2”. If it wasn’t you, please tell $3.',
      client.firstName,
      name,
      workspace.name,
    ),
  }));
}

export const isAskedBefore = ({ status, requestType }: FormDefinition) =>
  status === 'active' && requestType === 'before_appointment';

/** Those that are still to come, the next one first. */
const visitsToCome = (tables: Tables, appointments: readonly Appointment[], today: string) =>
  appointments
    .map((appointment) => ({ appointment, day: dayOfAppointment(tables, appointment.id) ?? '' }))
    .filter(({ appointment, day }) => canMove(appointment) && day >= today)
    .toSorted((a, b) => a.day.localeCompare(b.day));

const isAnsweredFor = (tables: Tables, request: FormRequest, visit: Appointment) =>
  request.status === 'completed' && !isOthersAnswer(tables, request, visit);

type Asked = Pick<FormRequest, 'definitionId' | 'clientId'>;

/** Whether a form that is asked for once has been answered by whoever comes to this visit. */
export const isDone = (tables: Tables, { definitionId, clientId }: Asked, visit: Appointment) =>
  tables.formDefinitions.need(definitionId).frequency === 'once' &&
  tables
    .formRequestsOfClient(clientId ?? '')
    .some((one) => one.definitionId === definitionId && isAnsweredFor(tables, one, visit));

/** Whether this request asks whoever comes to that visit, too. */
function asksFor(tables: Tables, { appointmentId }: FormRequest, visit: Appointment): boolean {
  const asked = tables.appointments.get(appointmentId);
  return !asked || isForSamePerson(tables, asked, visit);
}

/** A form that is asked for once waits at the client's next visit that needs it, whatever becomes of the others. */
function nextVisitFor(tables: Tables, today: string, request: FormRequest) {
  const { id, definitionId, clientId, isAutomatic } = request;
  const form = tables.formDefinitions.need(definitionId);
  if (!isAutomatic || form.frequency !== 'once' || !isAskedBefore(form)) return undefined;
  const hasOwn = (appointment: Appointment) =>
    tables
      .formRequestsOfAppointment(appointment.id)
      .some((one) => one.definitionId === definitionId && one.id !== id && isOpen(one));
  return visitsToCome(tables, tables.latestAppointmentsOfClient(clientId ?? ''), today).find(
    ({ appointment }) =>
      isMeantFor(tables, form, appointment) &&
      asksFor(tables, request, appointment) &&
      !hasOwn(appointment) &&
      !isDone(tables, request, appointment),
  );
}

/**
 * The link was for the earlier visit. Whoever was forwarded the mail about that one doesn’t read when the client comes next,
 * so she gets a new link. A draft waits at the salon: it may contain answers that only the team has read.
 */
function moveRequest(
  office: Office,
  { id, sentAt, status }: FormRequest,
  { id: appointmentId }: Appointment,
) {
  const { formRequests } = office.tables;
  const moved = formRequests.change(id, { appointmentId, clientLink: undefined, sentAt: null });
  if (sentAt && status === 'not_completed') mailRequest(office, moved);
}

/**
 * Requests expire if they weren't filled in by the end of the appointment's day, or if the appointment was canceled.
 */
export function expireRequests(office: Office) {
  const { tables, workspace } = office;
  const today = todayAt(office);
  for (const request of tables.dueFormRequestsOf(workspace.id)) {
    const { id, appointmentId } = request;
    const day = dayOfAppointment(tables, appointmentId) ?? '';
    const isOver = tables.appointments.get(appointmentId)?.status === 'CANCELLED' || day < today;
    const next = nextVisitFor(tables, today, request);
    if (next && (isOver || next.day < day)) moveRequest(office, request, next.appointment);
    else if (isOver) tables.formRequests.change(id, { status: 'expired' });
  }
}

/** Asks clients who have already booked for this form. */
export function requestFromBooked(visit: Office, form: FormDefinition) {
  const { tables, workspace } = visit;
  const booked = tables.appointments.where(({ businessId }) => businessId === workspace.id);
  requestForms(visit, booked, form);
}

/** When a service becomes a visit of its own, the forms that were only for it go with it, with their answers. */
export function splitForms(tables: Tables, from: Appointment, to: Appointment) {
  for (const { id, definitionId, isAutomatic } of tables.formRequestsOfAppointment(from.id)) {
    const form = tables.formDefinitions.need(definitionId);
    if (isAutomatic && isMeantFor(tables, form, to) && !isMeantFor(tables, form, from))
      tables.formRequests.change(id, { appointmentId: to.id });
  }
}

/**
 * Gives appointments to come the requests that the active forms ask of them, and takes back the untouched ones that
 * no longer fit. Asking twice changes nothing. With `only`, no other form is asked for.
 */
export function requestForms(
  visit: Office,
  appointments: readonly Appointment[],
  only?: FormDefinition,
  { isMailed = true } = {},
) {
  const { world, tables, workspace } = visit;
  const today = todayAt(visit);
  const forms = (only ? [only] : tables.formDefinitionsOf(workspace.id)).filter(isAskedBefore);
  const mailed = new Set<string>();
  expireRequests(visit);

  for (const { appointment } of visitsToCome(tables, appointments, today)) {
    const { id: appointmentId, clientId } = appointment;
    for (const request of tables.formRequestsOfAppointment(appointmentId)) {
      // Whoever came without a record, and has one now, is still the one who was asked.
      if (clientId && !request.clientId) {
        tables.formRequests.change(request.id, { clientId });
        continue;
      }
      const form = tables.formDefinitions.need(request.definitionId);
      const fits =
        request.clientId === clientId &&
        (!request.isAutomatic ||
          (isMeantFor(tables, form, appointment) &&
            !(isOpen(request) && isDone(tables, request, appointment))));
      if (fits) continue;
      const next = isOpen(request) && nextVisitFor(tables, today, request);
      if (next) moveRequest(visit, request, next.appointment);
      else if (request.status === 'not_completed') tables.formRequests.remove(request.id);
      // What somebody has answered stays theirs.
      else if (request.clientId !== clientId) tables.formRequests.change(request.id, { appointmentId: null });
    }

    for (const form of forms.filter((active) => isMeantFor(tables, active, appointment))) {
      const isAsked = tables
        .formRequestsOfClient(clientId!)
        .filter((request) => request.definitionId === form.id)
        .filter((request) =>
          isOpen(request)
            ? asksFor(tables, request, appointment)
            : isAnsweredFor(tables, request, appointment),
        )
        .some((request) => form.frequency === 'once' || request.appointmentId === appointmentId);
      // A series of appointments only gets one mail for each form; `askInTurn` sends the others in time.
      const key = `${form.id} ${clientId}`;
      const isFirst = !mailed.has(key);
      mailed.add(key);
      if (isAsked) continue;
      const request = tables.formRequests.add(
        newFormRequest({
          id: tables.formRequests.newId(workspace.id),
          businessId: workspace.id,
          definitionId: form.id,
          clientId,
          appointmentId,
          isAutomatic: true,
          createdAt: world.clock.now().toString(),
        }),
      );
      if (isMailed && isFirst) mailRequest(visit, request);
    }
  }
}
