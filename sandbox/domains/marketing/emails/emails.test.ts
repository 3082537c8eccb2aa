/*
 * Runs campaign mails through the sandbox's own requests, from the first draft to the outbox.
 * `openMail` opens a world, starts an email campaign and hands back helpers bound to it. To send,
 * a test saves the mail, chooses the audience, reads the costs, orders with that total and moves
 * the clock on; the order of these steps matters, as the total depends on the audience. One test
 * calls the address helpers directly, without requests.
 */
import { expect, test } from 'vitest';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { type Init, openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { camelizeKeysDeep } from '#src/core/startup/keys.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import {
  CAMPAIGN_TEMPLATE_ID,
  type CampaignTemplateId,
  type EmailTemplateParams,
} from '#src/marketing/wire.ts';
import { documentOf } from './presets.ts';
import { withAddresses, withoutAddresses } from './rendering.ts';

interface Answer {
  status: number;
  data: { id: string; attributes: Record<string, string> };
  included: { type: string; attributes: object }[];
}

const CAMPAIGNS = '/api/blast-marketing-campaigns';
const TEMPLATES = '/api/email-composer-templates';

/**
 * The campaign and its mail share one id, so the `id` returned here serves both `CAMPAIGNS` and
 * `TEMPLATES`.
 */
async function openMail(emailTemplatePresetKey: CampaignTemplateId = CAMPAIGN_TEMPLATE_ID.SEND_UPDATE) {
  const { ask, control } = await openWorld();
  const read = async <Body = Answer>(path: string): Promise<Body> => (await ask(path)).json();
  const send = async (method: string, path: string, attributes: object): Promise<Answer> => {
    const answer = await ask(`${path}?__pid=5`, { method, body: { data: { attributes } } });
    // The status of the response comes last, so a field of that name in the body can't hide it.
    return { ...(await answer.json()), status: answer.status };
  };
  const { data } = await send('POST', '/api/blast-marketing-initialize-campaign-requests', {
    channel: 'email',
    campaignType: 'email-composer',
    emailTemplatePresetKey,
  });
  const { id } = data;
  // The document travels as JSON text inside an attribute, so it is parsed here and turned back
  // into text in `saveMail`.
  const readMail = async () =>
    JSON.parse((await read(`${TEMPLATES}/${id}`)).data.attributes.document!) as EmailDocument;
  const saveMail = (document: unknown) =>
    send('PATCH', `${TEMPLATES}/${id}`, { document: JSON.stringify(document) });
  return { ask, control, read, send, id, readMail, saveMail };
}

test('a mail reaches each client with their own name, tells who presses its button, and lets only its reader out', async () => {
  const { ask, control, read, send, id, readMail, saveMail } = await openMail();
  const { theme, blocks } = await readMail();
  // Gives the button an address of its own and the title a placeholder for the last name, and adds
  // a block for bringing friends. That block borrows the version of the first one, so it counts as
  // current.
  await saveMail({
    theme,
    blocks: [
      ...blocks.map((block) => ({
        ...block,
        ...(block.type === 'button' && { link: 'https://fernandfold.example/spring' }),
        ...(block.type === 'title' && {
          content: '<p>Dear <span data-variable="clientLastName">x</span></p>',
        }),
      })),
      { id: 'friends', type: 'referral', version: blocks[0]!.version },
    ],
  });
  await send('PATCH', `${TEMPLATES}/${id}`, {
    emailSenderName: 'Priya of Fern & Fold',
    emailReplyTo: 'priya@fernandfold.example',
  });
  await send('PUT', `${CAMPAIGNS}/${id}/audience`, { allSelected: true });
  // The order repeats the total that the costs have just shown, so it is read after the audience
  // is set.
  const { total } = (await read(`${CAMPAIGNS}/${id}/costs`)).data.attributes;
  const order = { total, paymentPreferenceId: '' };
  expect(await send('POST', `${CAMPAIGNS}/${id}/finalization`, order)).toMatchObject({ status: 200 });
  // Nothing waits in real time: the sandbox's clock jumps an hour, and the outbox is read after
  // that.
  await control('clock', { advance: 'PT1H' });

  const outbox = (await control('outbox')) as { to: string; text: string; html?: string }[];
  // The outbox can hold other messages, so the greeting from the title picks out this campaign's
  // mails.
  const mails = outbox.filter(({ html }) => html?.includes('Dear '));
  const { data: clients } = await read<{ data: { attributes: Record<'name' | 'contact', string> }[] }>(
    `${CAMPAIGNS}/${id}/recipients?limit=100`,
  );
  expect(mails.length).toBeGreaterThan(50);
  expect(mails[0]).toMatchObject({
    senderName: 'Priya of Fern & Fold',
    replyTo: 'priya@fernandfold.example',
  });
  for (const { name, contact } of clients.map(({ attributes }) => attributes)) {
    // Mails are matched to clients by address. A listed client without a mail makes this line
    // throw, so the loop also proves that each of them got one. The capture ends at the next tag.
    const [, lastName] = /Dear ([^<]*)/.exec(mails.find(({ to }) => to === contact)!.html!)!;
    expect(name.endsWith(lastName!)).toBe(true);
  }

  // Programs that show no HTML need the same ways to book and to unsubscribe, and no words of ours between.
  expect(mails[0]!.text).toMatch(
    /^Dear .*\n[^]+\nBook[^<\n]* <http\S+links\/0\S*>\n[^]+\nFern & Fold\nUnsubscribe <http\S+\/unsubscribe\/\S+>$/,
  );

  // Follows a link from the first mail as its reader would. In HTML an ampersand is written as
  // `&amp;`, which has to be undone before the address is parsed. Redirects aren't followed unless
  // the caller asks for it, so that the target can be read from the headers.
  const press = (link: RegExp, init?: Init) => {
    const [address] = link.exec(mails[0]!.html!)!;
    const { pathname, search } = new URL(address.replaceAll('&amp;', '&'));
    return ask(pathname + search, { redirect: 'manual', ...init });
  };
  // Links are numbered within the mail: 0 is the button and 1 the invitation for friends.
  const pressed = await press(/http[^"]*links\/0[^"]*/);
  expect(pressed.headers.get('location')).toBe('https://fernandfold.example/spring');
  const shared = await press(/http[^"]*links\/1[^"]*/, { redirect: 'follow' });
  expect(await shared.text()).toMatch(
    /Bring a friend[^]*Your link<input readonly value="[^"]*friend=[^]*WhatsApp/,
  );
  const { included } = await read(`${CAMPAIGNS}/${id}`);
  const figures = included.find(({ type }) => type === 'blast-marketing-campaign-statistics');
  // Two links were pressed in the same mail, yet it counts as one click. It also counts as opened,
  // though nothing here opened it separately.
  expect(figures!.attributes).toMatchObject({ 'sent-to': mails.length, opened: 1, clicked: 1 });

  const leave = { method: 'POST' };
  expect(await (await press(/http[^"]*\/unsubscribe\/[^"]*/, leave)).text()).toContain(
    'won’t email you any more news',
  );
  // Clients' ids are consecutive and could be guessed, so the link needs a secret.
  expect((await ask('/unsubscribe/5000100', leave)).status).toBe(404);
});

test('a mail whose deal is over by then is kept back: when it is scheduled, and when its time has come', async () => {
  const { control, read, send, id, readMail, saveMail } = await openMail();
  const { data: deals } = await read<{ data: { id: string; attributes: { 'current-version': object } }[] }>(
    '/api/deals',
  );
  const { id: dealId, attributes } = deals[0]!;
  const { blocks, ...mail } = await readMail();
  // An edit replaces the whole configuration, so the current version is sent back with only its
  // end changed. Answers have keys with hyphens and the form needs camel case, hence the
  // conversion.
  const end = (endDate: string) =>
    send('PUT', `/api/deals/${dealId}`, { ...camelizeKeysDeep(attributes['current-version']), endDate });
  const schedule = (scheduledAt: string) => send('PATCH', `${CAMPAIGNS}/${id}`, { scheduledAt });

  expect(await end('2026-03-21')).toMatchObject({ status: 200 });
  await saveMail({ ...mail, blocks: [...blocks, { id: 'a', type: 'deal', dealId }] });
  // The deal ends on 21 March, so a mail for the 28th is refused at once. One for the 21st is
  // accepted below, because the last day still counts.
  expect(await schedule('2026-03-28T09:00:00Z')).toMatchObject({
    status: 422,
    errors: [{ code: 'deal-ended', meta: { deal: expect.any(String) } }],
  });
  expect(await schedule('2026-03-21T09:00:00Z')).toMatchObject({ status: 200 });
  await send('PUT', `${CAMPAIGNS}/${id}/audience`, { allSelected: true });
  const { total } = (await read(`${CAMPAIGNS}/${id}/costs`)).data.attributes;
  const order = { total, paymentPreferenceId: '' };
  expect(await send('POST', `${CAMPAIGNS}/${id}/finalization`, order)).toMatchObject({ status: 200 });

  // The order has been accepted by now. Moving the end to the day before the mail is due makes the
  // second check, at sending time, find a deal that is over.
  await end('2026-03-20');
  await control('clock', { advance: 'P3D' });
  expect((await read(`${CAMPAIGNS}/${id}`)).data.attributes.status).toBe('draft');
  const outbox = (await control('outbox')) as { subject?: string }[];
  // The campaign is a draft again, and the outbox holds a notice to that effect but no mail with
  // the campaign's own subject.
  const subjects = outbox.map(({ subject }) => subject);
  expect(subjects).toContain('Your campaign wasn’t sent');
  expect(subjects).not.toContain((await read(`${TEMPLATES}/${id}`)).data.attributes['email-subject']);
});

test.each([
  [CAMPAIGN_TEMPLATE_ID.PROMOTE_VALENTINES_VOUCHERS, 'Gift cards'],
  [CAMPAIGN_TEMPLATE_ID.INCREASE_MEMBERSHIP_REVENUE, 'Memberships'],
  [CAMPAIGN_TEMPLATE_ID.PROMOTE_YOUR_ONLINE_STORE, 'Fern &amp; Fold store'],
  [CAMPAIGN_TEMPLATE_ID.SEND_UPDATE, 'Where would you like to go?'],
])('the button of the template "%s" leads to "%s"', async (preset, title) => {
  const { readMail } = await openMail(preset);
  const { blocks } = await readMail();
  const { link } = blocks.find(({ type }) => type === 'button') as { link: string };
  // The link in the document is a full address, so plain `fetch` can open it. The titles are
  // compared as HTML, which is why one of them contains `&amp;`.
  expect(await (await fetch(link)).text()).toContain(`>${title}</h1>`);
});

test('subject and campaign name follow the template until somebody writes their own', async () => {
  const { read, send, id } = await openMail(CAMPAIGN_TEMPLATE_ID.BLANK);
  // Chooses a template, then returns the mail's subject and the campaign's title, which are stored
  // apart and read from two addresses.
  const choose = async (presetId: CampaignTemplateId, params?: EmailTemplateParams) => {
    await send('PUT', `${TEMPLATES}/${id}`, { presetId, params });
    const mail = await read(`${TEMPLATES}/${id}`);
    const campaign = await read(`${CAMPAIGNS}/${id}`);
    return [mail.data.attributes['email-subject'], campaign.data.attributes.title];
  };
  const { ANNOUNCE_NEW_TREATMENTS, FLASH_SALE_DEAL, SEND_UPDATE, UPDATE_YOUR_OPENING_HOURS } =
    CAMPAIGN_TEMPLATE_ID;
  expect(await choose(ANNOUNCE_NEW_TREATMENTS)).toEqual(['New on our menu', 'New treatments']);
  // The name in the parameters becomes the subject, while the title still comes from the template.
  expect(await choose(FLASH_SALE_DEAL, { name: 'Spring glow' })).toEqual(['Spring glow', 'Flash sale']);
  expect(await choose(UPDATE_YOUR_OPENING_HOURS)).toEqual(['We have new opening hours', 'New opening hours']);

  await send('PATCH', `${TEMPLATES}/${id}`, { emailSubject: 'Open on Sundays' });
  // Each of the two stops following on its own: the written subject stays, but the title changes
  // with the template until it is written too.
  expect(await choose(SEND_UPDATE)).toEqual(['Open on Sundays', 'News from the salon']);
  await send('PATCH', `${CAMPAIGNS}/${id}`, { title: 'Sundays' });
  expect(await choose(ANNOUNCE_NEW_TREATMENTS)).toEqual(['Open on Sundays', 'Sundays']);
});

test('what nobody here knows stays in a mail through every save', async () => {
  const { readMail, saveMail } = await openMail();
  // An unknown type of block, a key with an underscore and one ending in capitals: converting the
  // keys on the way in or out would change them, and the comparison at the end would fail.
  const mail = {
    theme: { templateBackgroundColor: '#000000', later_on: true },
    blocks: [{ id: 'a', type: 'video', version: '0.9.0', videoURL: 'https://video.example' }],
  };
  await saveMail(mail);
  // A document whose blocks aren't a list is refused, and the mail saved before it stays as it
  // was.
  expect((await saveMail({ blocks: 1 })).status).toBe(422);
  expect(await readMail()).toEqual(mail);
});

test('an edited mail is stored without the address under which the sandbox stands today', () => {
  const world = new World('moving');
  // The link already has a query, so what is added for the editor follows after `&`. Taking the
  // addresses out again has to remove that addition as well as the host, or the comparison with
  // the first mail fails.
  const link = '/book-now/fern-and-fold/services?location=1';
  const mail = documentOf(CAMPAIGN_TEMPLATE_ID.SEND_UPDATE, wordsIn('en'), { link });
  const edited = withAddresses(mail, world);
  expect(JSON.stringify(edited)).toContain(`http://${world.host}${link}&`);
  expect(withoutAddresses(edited, world)).toEqual(mail);
});

test('nobody replaces a mail that somebody else has saved since', async () => {
  const { send, read, id, readMail } = await openMail();
  const { theme, blocks } = await readMail();
  const version = (await read(`${TEMPLATES}/${id}`)).data.attributes.version;
  // Both saves send the version that was read at the start. The first one makes it outdated, so
  // the second gets 409 and the blocks of the first remain.
  const save = (kept: unknown[]) =>
    send('PATCH', `${TEMPLATES}/${id}`, { document: JSON.stringify({ theme, blocks: kept }), version });
  expect(await save(blocks.slice(1))).toMatchObject({ status: 200 });
  expect(await save([])).toMatchObject({ status: 409, errors: [{ code: 'outdated' }] });
  expect((await readMail()).blocks).toEqual(blocks.slice(1));
});
