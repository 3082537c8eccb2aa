/*
 * Checks how consultation forms are asked for, answered, passed between visits and shown. The
 * first tests go through the service's routes, with `openForms` preparing a form and a request for
 * it. The later ones build a `Visit` and work on its tables and engines directly, where they can
 * move bookings, clients and the clock. `askOnceBefore` prepares those about successive visits of
 * one client. Many of these steps build on each other: a cancelled visit or a clock moved on stays
 * so for the rest of its test.
 */
import { expect, test } from 'vitest';
import { comesAsNew } from '#sandbox/engines/calendar/calendarDay.ts';
import { keepAsking } from '#sandbox/engines/forms/everyMinute.ts';
import { requestWithToken } from '#sandbox/engines/forms/clientLink.ts';
import { expireRequests, requestForms } from '#sandbox/engines/forms/requestForms.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { FormDefinition } from '#sandbox/model/forms.ts';
import { type Init, openWorld } from '#sandbox/openWorld.ts';

/**
 * Builds a form with one required radio question, activates it and asks one client to fill it in.
 * It hands back the calls bound to that form and request, so a test can go on from there.
 */
async function openForms() {
  const { ask, control } = await openWorld();
  async function call(method: string, path: string, body?: unknown) {
    const response = await ask(`/services/consultation-forms/${path}`, { method, body });
    // A 204 has no body, and `json()` would fail on it. Spreading `false` adds nothing, so only
    // the status is left.
    return { status: response.status, ...(response.status !== 204 && (await response.json())) };
  }
  // With an id the form is changed, without one it is created. Each answer's value is its
  // position: `A+` is 0 and `A-` is 1, which is what the tests send as `'0'` and `'1'`.
  const save = (labels: string[], id?: string) =>
    call(id ? 'PUT' : 'POST', `builder/definitions/${id ?? ''}`, {
      data: {
        attributes: {
          name: 'Blood',
          requestType: 'manual',
          clientGroup: 'all',
          frequency: 'once',
          allServicesIncluded: true,
          sections: [
            {
              name: 'Group',
              sectionType: 'custom',
              questions: [
                {
                  label: 'Which?',
                  type: 'radio',
                  validations: { required: true },
                  answers: labels.map((label, value) => ({ label, value })),
                },
              ],
            },
          ],
        },
      },
    });
  const { data: form, included } = await save(['A+', 'A-']);
  // Has to come before the request, because `POST /requests` refuses a form that isn't active.
  await call('PUT', `definition-status/${form.id}?status=active`);
  // The target is a client and not an appointment, so no date of a visit comes into play.
  const target = { type: 'customer', id: '5000001' };
  const { data: request } = await call('POST', 'requests', {
    data: { attributes: { definitionId: form.id, target } },
  });
  // Sends the version id from when the form was created, even after `save` has changed the form.
  // `included.at(-1)` is the form's only section, since `builderDocument` puts the sections last.
  const answer = (value: string, isDraft = false) =>
    call('POST', `v2/forms/${request.id}/partner-responses`, {
      versionId: form.attributes['version-id'],
      isDraft,
      answers: [{ questionId: included.at(-1).attributes.questions[0].id, value }],
    });
  return { call, control, save, form, request, answer };
}

test('answers are checked against their version, are given once, and outlive a change of the form', async () => {
  const { call, save, form, request, answer } = await openForms();
  expect((await answer('')).errors[0].code).toBe('blank');
  // Only the values 0 and 1 exist, so 7 names no answer.
  expect((await answer('7')).errors[0].code).toBe('invalid');
  // The same blank that was refused above passes as a draft: a required answer is only insisted on
  // when the form is handed in.
  expect((await answer('', true)).data.attributes.status).toBe('draft');
  expect((await answer('1')).data.attributes.status).toBe('completed');
  // Repeating the very same answers is accepted, so a submission sent twice does no harm. Only a
  // different answer meets the conflict below.
  expect((await answer('1')).status).toBe(200);
  expect((await answer('0')).status).toBe(409);

  // Gives the form a single answer, `B`. The completed request has to go on showing the two
  // answers it was filled in with.
  await save(['B'], form.id);
  const { included } = await call('GET', `v2/forms/${request.id}`);
  // `included[0]` is the version and the sections follow it, in the order set by
  // `requestDocument`.
  expect(included[1].attributes.questions).toMatchObject([
    { value: '1', answers: [{ label: 'A+' }, { label: 'A-' }] },
  ]);
});

test('a ready-made section is read in the language of the page, and what the salon wrote stays', async () => {
  const { ask } = await openWorld();
  // Every call names its own language, as the same form is read in two of them below.
  const call = async (language: string, path: string, init?: Init) => {
    const headers = { 'Accept-Language': language };
    return (await ask(`/services/consultation-forms/${path}`, { ...init, headers })).json();
  };
  const offered = (await call('de-DE', 'builder/predefined-sections')).data[1].attributes;
  // The list of ready-made sections gives the key under another name than the one sent back here.
  // Without this step a question would arrive with no `predefinedQuestionKey`.
  const questions = offered['predefined-questions'].map((question: Record<string, string>) => ({
    ...question,
    predefinedQuestionKey: question['predefined-section-item-key'],
  }));
  // Only the description departs from what was offered. It is the part that must stay German when
  // the page is English.
  const section = {
    ...offered,
    sectionType: 'emergency_contact',
    description: 'Nur für Notfälle',
    questions,
  };
  const attributes = {
    name: 'Notfall',
    requestType: 'manual',
    clientGroup: 'all',
    frequency: 'once',
    sections: [section],
  };
  const { data } = await call('de-DE', 'builder/definitions', {
    method: 'POST',
    body: { data: { attributes } },
  });
  // Reads the saved form again in the given language and takes its one section, which comes last
  // in `included`.
  const readIn = async (language: string) => {
    const { included } = await call(language, `builder/definitions/${data.id}`);
    const { name, description, questions } = included.at(-1).attributes;
    return [name, description, questions[0].label];
  };
  expect(await readIn('de-DE')).toEqual(['Notfallkontakt', 'Nur für Notfälle', 'Vor- und Nachname']);
  expect(await readIn('en-US')).toEqual(['Emergency contact', 'Nur für Notfälle', 'Full name']);
});

test('a stylist reads no answers and changes no form', async () => {
  const { call, control, save, request, answer } = await openForms();
  // The session changes only after `openForms` is done, because the stylist couldn't have made the
  // form.
  await control('session', { person: 'stylist' });
  // Tries reading, answering and changing the form in turn, and each of them must end in a 403.
  const refused = [await call('GET', `v2/forms/${request.id}`), await answer('1'), await save(['B'])];
  expect(refused.map(({ status }) => status)).toEqual([403, 403, 403]);
});

// Every row changes a form that is otherwise asked for before each appointment. The number is how
// many requests the two visits leave behind.
test.each<[string, Partial<FormDefinition>, number]>([
  ['every time', {}, 2],
  ['once', { frequency: 'once' }, 1],
  ['by hand', { requestType: 'manual' }, 0],
  ['inactive', { status: 'inactive' }, 0],
  ['for new clients', { clientGroup: 'new' }, 0],
  ['for returning clients', { clientGroup: 'recurring' }, 2],
  ['for other services', { allServicesIncluded: false, servicesIds: [] }, 0],
])('two visits of a regular, a form asked for %s', (name, settings, count) => {
  // Each row names a world of its own, because the test changes the form, the client and the
  // appointments in it.
  const visit = new Visit(`/?sandbox-world=${encodeURIComponent(name)}`, {});
  const { tables, world } = visit;
  // This is the date 48 hours from now, not 24, which keeps the chosen visits clear of today.
  const tomorrow = world.clock.now().add({ hours: 48 }).toString().slice(0, 10);
  const { id } = tables.formDefinitionsOf('5').find((form) => form.name === 'Photo consent')!;
  const form = tables.formDefinitions.change(id, {
    requestType: 'before_appointment',
    frequency: 'always',
    ...settings,
  });
  // A record from 2020 makes the client a regular: the form for new clients then gives 0 requests
  // and the one for returning clients 2.
  const client = tables.clients.change('5000100', { createdAt: '2020-01-01T00:00:00Z' });
  const visits = tables.appointments
    .where(({ id, status }) => status === 'CONFIRMED' && tables.bookingsOf(id)[0]!.date >= tomorrow)
    .slice(0, 2)
    .map((appointment) => tables.appointments.change(appointment.id, { clientId: client.id }));
  // Asked twice on purpose. The second call must find the requests of the first, so a form for
  // every visit ends with 2 and not 4.
  requestForms(visit, visits, form);
  requestForms(visit, visits, form);
  expect(tables.formRequestsOfClient(client.id).filter((row) => row.definitionId === id)).toHaveLength(count);
});

test('whoever books a first visit weeks ahead comes as new, and is mailed only if they like', () => {
  const visit = new Visit('/?sandbox-world=newcomer', {});
  const { tables, world } = visit;
  // The record and the booking get the same moment, as when somebody books who wasn't known
  // before.
  const createdAt = world.clock.now().toString();
  const { id } = tables.formDefinitionsOf('5').find((known) => known.name === 'Photo consent')!;
  const form = tables.formDefinitions.change(id, { requestType: 'before_appointment', clientGroup: 'new' });
  const coming = tables.appointments.where(({ status }) => status === 'CONFIRMED');
  // Finds the appointment furthest ahead. The dates are compared as text, which works because the
  // year comes first.
  const later = coming.reduce((a, b) =>
    tables.bookingsOf(a.id)[0]!.date > tables.bookingsOf(b.id)[0]!.date ? a : b,
  );

  // The same appointment goes to one newcomer and then to the other, each with a record and an
  // address of their own, so the counts don't mix.
  for (const takesMail of [true, false]) {
    const known = tables.clients.need('5000100');
    const client = tables.clients.add({
      ...known,
      id: `new-${takesMail}`,
      email: `${takesMail}@example.com`,
      createdAt,
      notifications: { ...known.notifications, email: takesMail },
    });
    const appointment = tables.appointments.change(later.id, { clientId: client.id, createdAt });
    expect(comesAsNew(tables, appointment)).toBe(true);
    requestForms(visit, [appointment], form);
    expect(tables.formRequestsOfClient(client.id)).toHaveLength(1);
    // `Number(true)` is 1 and `Number(false)` is 0: the request exists either way, and only the
    // mail depends on what the client likes.
    expect(world.outbox.filter(({ to }) => to === client.email)).toHaveLength(Number(takesMail));
  }
});

/**
 * Sets up one client with a confirmed visit for each entry in `days`, and a form asked once.
 * `visits` keeps the order of `days`, which need not be the order in time.
 */
function askOnceBefore(days: readonly number[]) {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  // Which visit is the next depends on the time of day.
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T08:00:00Z'));
  const { tables, world } = visit;
  const { id } = tables.formDefinitionsOf('5').find((known) => known.name === 'Photo consent')!;
  const form = tables.formDefinitions.change(id, {
    requestType: 'before_appointment',
    frequency: 'once',
    clientGroup: 'all',
  });
  // A copy under a new id starts without visits or requests, so everything counted later comes
  // from the test itself.
  const { id: clientId } = tables.clients.add({ ...tables.clients.need('5000100'), id: 'asked' });
  // Counted from the pinned clock: 9 gives 2026-03-28.
  const dayIn = (count: number) =>
    world.clock
      .now()
      .add({ hours: count * 24 })
      .toString()
      .slice(0, 10);
  // Takes only appointments with a single booking, so moving that booking moves the whole visit.
  const visits = tables.appointments
    .where(({ status, id: one }) => status === 'CONFIRMED' && tables.bookingsOf(one).length === 1)
    .slice(0, days.length)
    .map((appointment, index) => {
      tables.bookings.change(tables.bookingsOf(appointment.id)[0]!.id, { date: dayIn(days[index]!) });
      return tables.appointments.change(appointment.id, { clientId });
    });
  // Lets requests expire or move on first, then gives each one's status and the position of its
  // visit in `visits`. `['not_completed', 1]` is an open request for the second entry of `days`.
  const asked = () => {
    expireRequests(visit);
    const requests = tables.formRequestsOfClient(clientId).filter(({ definitionId }) => definitionId === id);
    return requests.map(({ status, appointmentId }) => [
      status,
      visits.findIndex((one) => one.id === appointmentId),
    ]);
  };
  return { visit, tables, world, form, visits, asked };
}

test('a form that is asked once waits for the client’s next visit, whatever becomes of the others', () => {
  // In time the order is `first` on day 3, `later` on day 9 and `last` on day 20, while their
  // positions are 1, 0 and 2.
  const { visit, tables, world, form, visits, asked } = askOnceBefore([9, 3, 20]);
  const [later, first, last] = visits as [Appointment, Appointment, Appointment];
  requestForms(visit, [later], form);
  requestForms(visit, [first], form);
  // The request was made for day 9 and moved to day 3 once that visit was asked about. There is
  // still only one.
  expect(asked()).toEqual([['not_completed', 1]]);
  tables.appointments.change(first.id, { status: 'CANCELLED' });
  expect(asked()).toEqual([['not_completed', 0]]);
  // Nobody came.
  tables.appointments.change(later.id, { status: 'NO_SHOW' });
  // Ten days on, day 9 is past as well, so the form waits for the visit on day 20.
  world.clock.set(world.clock.now().add({ hours: 10 * 24 }));
  expect(asked()).toEqual([['not_completed', 2]]);
  tables.appointments.change(last.id, { status: 'CANCELLED' });
  // With no visit left to wait for, the request expires and keeps pointing at the last one.
  expect(asked()).toEqual([['expired', 2]]);
});

test('whoever was forwarded the mail about one visit doesn’t read of the next, for which the client gets a new link', () => {
  const { tables, world, visit, form, visits, asked } = askOnceBefore([3, 9]);
  const { email } = tables.clients.need(visits[0]!.clientId);
  // Takes the id and token out of each mail to the client and looks up which visit that link opens
  // now. The results stand in the order the mails were sent.
  const opened = () =>
    world.outbox
      .flatMap(({ to, text }) => (to === email ? [/forms\/(\w+)\/([\w-]+)/.exec(text) ?? []] : []))
      .map(([, id, token]) => requestWithToken(tables, id!, token!)?.appointmentId);
  requestForms(visit, visits, form);
  expect(opened()).toEqual([visits[0]!.id]);
  tables.appointments.change(visits[0]!.id, { status: 'CANCELLED' });
  expect(asked()).toEqual([['not_completed', 1]]);
  // Two mails have gone out by now. The link in the first opens nothing any more, and the one in
  // the second opens the request for the second visit.
  expect(opened()).toEqual([undefined, visits[1]!.id]);
});

test('a client who comes every week gets the form of each visit once that is the next', () => {
  const { visit, tables, world, form, visits } = askOnceBefore([2, 9, 16]);
  const { email } = tables.clients.need(visits[0]!.clientId);
  const weekly = tables.formDefinitions.change(form.id, { frequency: 'always' });
  requestForms(visit, visits.slice(0, 1), weekly);
  // Asks for all three visits, yet only the first may have its mail so far, as the 1 for day 0
  // shows below.
  requestForms(visit, visits, weekly);
  // Has to run before the clock is moved. After this the test only sets the clock, so any further
  // mail comes from time passing.
  keepAsking(world);
  const begin = world.clock.now();
  // Counts all form mails so far, not those of one day, and moves the clock as it goes. The days
  // therefore have to be asked for in rising order.
  const sentBy = (days: number) => {
    world.clock.set(begin.add({ hours: days * 24 }));
    return world.outbox.filter(({ to, text }) => to === email && text.includes('/forms/')).length;
  };
  const [first] = tables.formRequestsOfAppointment(visits[0]!.id);
  tables.formRequests.change(first!.id, { status: 'completed' });
  // The visits are on days 2, 9 and 16. The second mail is there on day 3, once the first visit is
  // over, and the third on day 10. After day 16 no visit is left and the count stays at 3.
  expect([0, 1, 2, 3, 4, 9, 10, 11, 17, 18].map(sentBy)).toEqual([1, 1, 1, 2, 2, 2, 3, 3, 3, 3]);
});

test('what somebody signs before they have a record is theirs once the visit has their name', () => {
  const { visit, tables, form, visits } = askOnceBefore([1]);
  const { id: appointmentId, clientId } = visits[0]!;
  // Tied to the visit but to no client, like a form signed by somebody who has no record yet.
  const signed = { appointmentId, status: 'completed', isAutomatic: false } as const;
  // Any existing request will do: it only lends the fields that aren't overwritten below.
  const [known] = tables.formRequests.all();
  tables.formRequests.add({ ...known!, ...signed, id: 'signed', definitionId: form.id, clientId: null });
  // Must give the signed request the visit's client instead of adding a second one, which the
  // count at the end checks.
  requestForms(visit, visits);
  expect(tables.formRequests.need('signed')).toMatchObject({ clientId, appointmentId });
  expect(tables.formRequestsOfClient(clientId!).filter((one) => one.definitionId === form.id)).toHaveLength(
    1,
  );
});
