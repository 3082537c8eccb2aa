/*
 * Runs campaigns from draft to outbox through the HTTP routes, with a clock that the tests move by
 * hand. The helpers build on each other: one writes a campaign and returns its path, the next pays
 * for it under that path, and another looks at what an address has received. Messages go out only
 * as the clock advances, so the tests do that before they look into the outbox.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const CAMPAIGNS = '/api/blast-marketing-campaigns';
const CLIENTS = '/services/customers/v2/customers';
const [NEVER_ASKED, AGREED, ALSO_AGREED] = ['5000001', '5000002', '5000003'];
const SHARED = { email: 'family@mail.example', contactNumber: '+44 7700 900111' };
const TOMORROW = '2026-03-20T09:00:00Z';

async function openCampaigns() {
  const { ask, control } = await openWorld();
  // Resolves to the parsed body whatever the status is, so a refusal comes back as errors instead
  // of being thrown.
  const send = async (method: string, path: string, attributes: object = {}) =>
    (await ask(`${path}?__pid=5`, { method, body: { data: { attributes } } })).json();
  const read = async (path: string) => (await (await ask(path)).json()).data.attributes;

  async function write(channel: 'sms' | 'email', details: object) {
    const { data } = await send('POST', '/api/blast-marketing-initialize-campaign-requests', {
      channel,
      campaignType: channel === 'sms' ? 'quick-update' : 'email-composer',
      emailTemplatePresetKey: 'sendUpdate',
    });
    const campaign = `${CAMPAIGNS}/${data.id}`;
    // The details come last, so a test can replace the standard text as well as add a time.
    await send('PATCH', campaign, { smsBody: 'We’re open again', ...details });
    const includedCustomerIds = [NEVER_ASKED, AGREED, ALSO_AGREED];
    await send('PUT', `${campaign}/audience`, { includedCustomerIds });
    return campaign;
  }
  async function pay(campaign: string) {
    // The total is read right before paying and sent back with the payment. The result is the
    // number of recipients, or the errors if the payment is refused.
    const { total, recipients } = await read(`${campaign}/costs`);
    const { errors } = await send('POST', `${campaign}/finalization`, { total, paymentType: 'balance' });
    return errors ?? recipients;
  }
  const sentTo = async (address: string) => {
    const outbox: { to: string; html?: string; text?: string }[] = await control('outbox');
    // Only messages that say how to unsubscribe count, which leaves out anything else sent to the
    // same address.
    return outbox.filter(({ to, html, text }) => to === address && (html ?? text)?.match(/unsubscribe|STOP/));
  };
  return { ask, control, send, read, write, pay, sentTo };
}

test('who shares a number and an address gets a campaign once, and none after one of them has unsubscribed', async () => {
  const { ask, control, send, write, pay, sentTo } = await openCampaigns();
  for (const id of [NEVER_ASKED, AGREED, ALSO_AGREED]) {
    // All three share the address and number but only two agree, so a count of 1 shows that
    // duplicates are merged.
    const agrees = id !== NEVER_ASKED;
    const marketingConsent = { email: agrees, sms: agrees, whatsapp: false };
    await send('PATCH', `${CLIENTS}/${id}`, { ...SHARED, marketingConsent });
  }
  expect(await pay(await write('sms', {}))).toBe(1);
  expect(await pay(await write('email', {}))).toBe(1);
  // Paid for before anybody unsubscribes, but due only afterwards.
  const onItsWay = await write('email', { scheduledAt: TOMORROW });
  expect(await pay(onItsWay)).toBe(1);
  await control('clock', { advance: 'PT1H' });
  expect(await sentTo(SHARED.contactNumber)).toHaveLength(1);
  const mails = await sentTo(SHARED.email);
  expect(mails).toHaveLength(1);

  const [address] = /http[^"]*\/unsubscribe\/[^"]*/.exec(mails[0]!.html!)!;
  await ask(new URL(address).pathname, { method: 'POST' });
  await control('clock', { advance: 'P1D' });
  // The scheduled mail's time has passed by now, and the count is still 1: consent is looked at
  // again when a campaign goes out.
  expect(await sentTo(SHARED.email)).toHaveLength(1);
  expect(await pay(await write('email', {}))).toMatchObject([
    { source: { pointer: '/data/attributes/audience' } },
  ]);
  // Leaving by the mail's link ends mails only, so the text still has its one recipient.
  expect(await pay(await write('sms', {}))).toBe(1);
});

test('whoever leaves on the page that a mixed campaign’s text leads to gets neither mails nor texts', async () => {
  const { ask, control, send, write, pay } = await openCampaigns();
  // With texts allowed and mails not, this client is reached only by the text that goes along with
  // the mail.
  const marketingConsent = { email: false, sms: true, whatsapp: false };
  await send('PATCH', `${CLIENTS}/${AGREED}`, { ...SHARED, marketingConsent });
  const campaign = await write('email', {});
  await send('PUT', `${campaign}/sms-boost`, { enabled: true, body: 'See what’s new' });
  expect(await pay(campaign)).toBeGreaterThan(0);
  await control('clock', { advance: 'PT1H' });
  const text = (await control('outbox')).find(({ to }: { to: string }) => to === SHARED.contactNumber);
  const link = new URL(/http\S+/.exec(text.text)![0]);
  const html = await (await ask(link.pathname)).text();
  // The address stands in HTML, where "&" is written as "&amp;". Its query is posted along, so it
  // has to be turned back first.
  const way = new URL(/http[^"]*\/unsubscribe\/[^"]*/.exec(html)![0].replaceAll('&amp;', '&'));
  await ask(way.pathname + way.search, { method: 'POST' });
  const { data } = await (await ask(`${CLIENTS}/${AGREED}`)).json();
  expect(data.attributes['marketing-consent']).toEqual({ email: false, sms: false, whatsapp: false });
});

test.each([TOMORROW, null])('a campaign for %s that is canceled is still for then', async (scheduledAt) => {
  const { send, read, write, pay } = await openCampaigns();
  const campaign = await write('sms', { scheduledAt });
  await pay(campaign);
  const campaignId = campaign.split('/').at(-1);
  await send('POST', '/api/blast-marketing-cancel-campaign-requests', { campaignId });
  expect(await read(campaign)).toMatchObject({ status: 'draft', 'scheduled-at': scheduledAt });
});

test('a text to two clients costs as many messages as it takes with its link and how to unsubscribe', async () => {
  const { send, read, write } = await openCampaigns();
  const campaign = await write('sms', {});
  const prices: string[] = [];
  // The prices fit 54 characters for link and notice: 106 + 54 = 160 fills one message, 107 needs
  // two, and 253 + 54 = 307 exceeds the 306 that two joined parts hold. The scissors force an
  // alphabet with 70 characters to a message, and 17 + 54 = 71.
  for (const smsBody of ['a'.repeat(106), 'a'.repeat(107), 'a'.repeat(253), '✂'.repeat(17)]) {
    await send('PATCH', campaign, { smsBody });
    prices.push((await read(`${campaign}/costs`)).subtotal);
  }
  expect(prices).toEqual(['0.1', '0.2', '0.3', '0.2']);
});
