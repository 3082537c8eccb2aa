/*
 * Tests how a client fills in a form on their own device, by the link in a mail. `askHannah` opens
 * one world twice, as the salon's browser and as that of a visitor who isn't signed in, and the
 * tests go back and forth between them. Links, codes and tokens are taken from the outbox, as the
 * client would get them. Together the tests follow a link from the first opening to its end, be it
 * by answers, a new address, a deletion or the passing of the visit's day.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const FORMS = '/services/consultation-forms';
const EMAIL = 'hannah@mail.example';

/** A client is asked for a form, and opens the mail on their own device. */
async function askHannah() {
  const { ask, control, query, name } = await openWorld();
  const send = async (path: string, attributes: object, method = 'POST') => {
    const response = await ask(path, { method, body: { data: { attributes } } });
    // A 204 has no body, and `json()` would throw on it.
    return response.status === 204 ? undefined : response.json();
  };
  const change = (details: object) => send('/services/customers/v2/customers/5000001', details, 'PATCH');
  // Takes the first link of each mail to this address and keeps those to forms, in the order of
  // the outbox.
  const linksTo = async (email: string) =>
    ((await control('outbox')) as { to: string; text: string }[])
      .filter(({ to }) => to === email)
      .flatMap(({ text }) => /http\S+/.exec(text) ?? [])
      .filter((link) => link.includes('/forms/'));
  // Has to come before the form is sent: the mail goes to this address, and the client's language
  // ends up in the link as `de`.
  await change({ email: EMAIL, languageCode: 'de-DE' });
  const requestForm = async () => {
    const { data: forms } = await (await ask(`${FORMS}/definitions?status=active`)).json();
    const { data } = await send(`${FORMS}/requests`, {
      definitionId: forms.find((form: any) => form.attributes.name === 'Photo consent').id,
      target: { type: 'customer', id: '5000001' },
    });
    await ask(`${FORMS}/requests/${data.id}/send`, { method: 'PUT', body: {} });
    return data.id as string;
  };
  const id = await requestForm();

  // The same world by its name, but with nobody signed in. Calls through `ask` would carry the
  // salon's session and prove nothing about the key.
  const client = await openWorld(undefined, name);
  await client.control('session', { person: null });
  // The mailed link answers with a redirect, which `manual` leaves unfollowed so that its target
  // can be read. The target's path ends in the request's id and its `key` is the token:
  // `/clients/client-mode/7?key=abc` leads to calls on `client-forms/7/abc`.
  const open = async (link: string) => {
    const { headers } = await fetch(link, { redirect: 'manual' });
    const { pathname, searchParams } = new URL(headers.get('location')!);
    const path = `${FORMS}/client-forms/${pathname.split('/').at(-1)}/${searchParams.get('key')}`;
    // A GET without a body, a POST with one. An empty answer, such as a 204, isn't parsed and adds
    // nothing to `status` and `text`.
    const call = async (more = '', body?: object) => {
      const response = await client.ask(path + more, {
        headers: { 'Accept-Language': searchParams.get('lang') ?? 'en' },
        ...(body && { method: 'POST', body }),
      });
      const text = await response.text();
      return { status: response.status, text, ...(text && JSON.parse(text)) };
    };
    return { call, language: searchParams.get('lang'), page: pathname };
  };
  return { ask, control, query, send, change, linksTo, requestForm, id, client, open };
}

/**
 * Answers the second question of the form's first section. The version's id comes from the opened
 * form and is sent along with the answers.
 */
const answersTo = ({ included }: any) => {
  const version = included.find(({ type }: any) => type === 'consultation-form-versions').attributes;
  const [, photos] = included.find(({ type }: any) => type === 'consultation-form-sections').attributes
    .questions;
  return { versionId: version['version-id'], answers: [{ questionId: photos.id, value: '1' }] };
};

test('a client fills in their form by the link in the mail, once, and the salon has the answers', async () => {
  const { ask, linksTo, id, open, client, control } = await askHannah();
  const [link] = await linksTo(EMAIL);
  const { call, language, page } = await open(link!);
  expect([language, page]).toEqual(['de', `/clients/client-mode/${id}`]);

  const form = await call();
  expect(form.status).toBe(200);
  expect(form.included.map(({ type }: any) => type)).not.toContain('customers');
  const given = answersTo(form);
  expect((await call('/signature')).status).toBe(200);
  // Has to come before the valid answers, since a completed form takes no others.
  expect((await call('', { ...given, answers: [] })).errors[0].code).toBe('blank');
  expect((await call('', given)).data.attributes).toEqual({ status: 'completed' });

  const after = await call();
  expect(after.data).toEqual({ type: 'consultation-form-requests', id, attributes: { status: 'completed' } });
  // Neither questions nor answers are included any more, only the provider.
  expect(after.included.map(({ type }: any) => type)).toEqual(['providers']);
  // The same answers may be sent twice, as happens when a response gets lost, whereas different
  // ones meet a 409 below.
  expect((await call('', given)).status).toBe(200);
  // Whoever has got the mail from her may have answered.
  const told = (await control('outbox')).filter(({ text }: any) =>
    text.includes('Falls Sie das nicht waren'),
  );
  // One mail, although the answers were sent twice by now.
  expect(told.map(({ to }: any) => to)).toEqual([EMAIL]);
  expect((await call('', { ...given, answers: [{ ...given.answers[0]!, value: '0' }] })).status).toBe(409);
  expect((await call('/signature')).status).toBe(409);

  // The key signs nobody in.
  expect((await client.ask(`${FORMS}/forms/${id}/edit`)).status).toBe(401);
  const { data, included } = await (await ask(`${FORMS}/v2/forms/${id}`)).json();
  expect(data.attributes).toMatchObject({ status: 'completed', 'completed-by': null });
  expect(JSON.stringify(included)).toContain(`"value":"${given.answers[0]!.value}"`);
});

test('a key opens its own form only, and what the mail doesn’t say isn’t filled in', async () => {
  const { linksTo, requestForm, ask, open, client } = await askHannah();
  await requestForm();
  // The path `/forms/7/abc` becomes `['7', 'abc']`, the request's id and its token.
  const [first, second] = (await linksTo(EMAIL)).map((link) => new URL(link).pathname.split('/').slice(2));
  expect(first![1]).not.toBe(second![1]);
  // First a real token with the id of another request, then the words that a missing token would
  // turn into within a path.
  for (const [id, token] of [
    [first![0], second![1]],
    [first![0], 'undefined'],
    [first![0], 'null'],
  ])
    expect((await client.ask(`${FORMS}/client-forms/${id}/${token}`)).status).toBe(404);

  const { data } = await (await ask(`${FORMS}/requests?customerId=5000001&status=not_completed`)).json();
  // Sends every request of hers that is still open, so the check below covers more than the one
  // form that `askHannah` picks.
  for (const request of data) await ask(`${FORMS}/requests/${request.id}/send`, { method: 'PUT', body: {} });
  const forms = await Promise.all(
    (await linksTo(EMAIL)).map(async (link) => (await (await open(link)).call()).text as string),
  );
  expect(forms.join()).not.toMatch(/Weiss|7700/);
});

test('what the team has saved opens with a code, which opens her conversation in that browser, too, until her address changes', async () => {
  const { ask, control, query, change, linksTo, id, open, client } = await askHannah();
  const { call } = await open((await linksTo(EMAIL))[0]!);
  const given = answersTo(await call());
  // The team's draft is what locks the form: the call before it still gave the questions without a
  // code.
  await ask(`${FORMS}/forms/${id}/responses`, { method: 'POST', body: { ...given, isDraft: true } });

  const locked = await call();
  expect(locked.data.attributes).toEqual({ status: 'draft' });
  expect(locked.text).not.toContain('answer');
  expect((await call('', given)).errors[0].code).toBe('code-needed');

  const input = `customerId: "5000001", clientMessageId: "1", text: "Hello", attachmentIds: []`;
  await query(`mutation { CustomerConnect_sendMessage(input: { ${input} }) { __typename } }`);
  const texts = ((await control('outbox')) as { text: string }[]).map(({ text }) => text);
  // The last mail is the one for the message just sent, and its link holds the token of the
  // conversation.
  const [, token] = /client-messages\/([\w-]+)/.exec(texts.at(-1)!)!;
  const readChat = async () => (await client.ask(`/client-messages/${token}/state`)).json();
  expect(await readChat()).toMatchObject({ isLocked: true });

  expect((await call('/code', {})).status).toBe(204);
  const sent = (await control('outbox')).at(-1);
  expect(sent).toMatchObject({ kind: 'code', to: EMAIL });
  const [code] = /\d{6}/.exec(sent.text)!;
  const prove = (typed: string) => call('/proof', { data: { attributes: { code: typed } } });
  // The wrong code must not be right by chance, so if the real one is `000000`, a `1` is typed
  // instead.
  expect((await prove(code === '000000' ? '1' : '000000')).errors[0].code).toBe('invalid-code');
  expect((await call()).data.attributes).toEqual({ status: 'draft' });
  expect((await prove(code)).status).toBe(204);
  expect((await call()).text).toContain(`"value":"${given.answers[0]!.value}"`);
  // The code was proved for the form, yet the conversation opens as well, because `client` asks
  // for both in the same session.
  expect((await readChat()).messages.at(-1).text).toBe('Hello');

  // Nor does it then open for whoever comes next with the link.
  await change({ email: 'new@mail.example' });
  expect(await readChat()).toMatchObject({ isLocked: true, isFirstPhone: false });
});

test('a link ends with the client’s address, which gets a new one, with the request and with the client', async () => {
  const { ask, change, linksTo, requestForm, id, open } = await askHannah();
  const [link] = await linksTo(EMAIL);
  const { call } = await open(link!);
  await change({ email: 'right@mail.example' });
  expect((await call()).status).toBe(404);
  // The test doesn't send the form again: the change of address alone brought this link, and just
  // one.
  const [renewed, ...others] = await linksTo('right@mail.example');
  expect(others).toEqual([]);
  const right = await open(renewed!);
  expect((await right.call()).status).toBe(200);
  await ask(`${FORMS}/requests/${id}`, { method: 'DELETE' });
  expect((await right.call()).status).toBe(404);

  const deleted = await requestForm();
  // The outbox still has the renewed link of the first request to this address, so the newest is
  // taken, and its id is checked.
  const [last] = (await linksTo('right@mail.example')).slice(-1);
  expect(last).toContain(`/forms/${deleted}/`);
  await ask('/services/customers/bulk-delete-customers', {
    method: 'POST',
    body: { data: { attributes: { ids: ['5000001'], isConfirmed: true } } },
  });
  // The mailed link still redirects after the deletion; the 404 comes from the call behind it.
  expect((await (await open(last!)).call()).status).toBe(404);
});

test('a link ends with the day of the visit that the form is for', async () => {
  const { ask, control, open } = await askHannah();
  const { data } = await (await ask(`${FORMS}/requests?status=not_completed&showWalkIns=false`)).json();
  // Needs a form that belongs to a visit, because the visit's day is what ends the link.
  const { id } = data.find(
    ({ attributes }: any) => attributes['appointment-date'] && attributes['can-be-sent'],
  );
  await ask(`${FORMS}/requests/${id}/send`, { method: 'PUT', body: {} });
  // Read from the last mail and not by `linksTo(EMAIL)`, since the visit may be another client's.
  const [link] = /http\S+/.exec((await control('outbox')).at(-1).text)!;
  const { call } = await open(link);
  // Opened before the clock moves, both to show that the link worked until then and because
  // `answersTo` needs the form's version and questions, which go into the late attempt below.
  const form = await call();
  expect(form.data.attributes.status).toBe('not_completed');
  await control('clock', { advance: 'P60D' });
  expect((await call()).data.attributes).toEqual({ status: 'expired' });
  expect((await call('', answersTo(form))).status).toBe(409);
});
