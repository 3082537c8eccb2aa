/*
 * Checks that lists, figures and commands for campaigns agree with one another. The first five
 * tests send requests to an opened world through openCampaigns; the last two build a World and
 * call outcomeOf, figuresOf and react directly. They all start from the filled-in campaigns, so
 * changing the counts, order or dates in campaigns.fill.ts can break them.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { react } from './reactions.ts';
import { figuresOf, outcomeOf } from './results.ts';

/**
 * Related resources arrive in a flat included list, so tests find a campaign's figures by an id
 * built from its own.
 */
interface Answer {
  data: { id: string; attributes: Record<string, unknown> }[];
  included: { type: string; id: string; attributes: Record<string, number> }[];
  meta: Record<string, number>;
}

const LIST = '/api/blast-marketing-campaigns';

/**
 * read parses the body, whereas command hands back the raw answer so that a test can look at its
 * status.
 */
async function openCampaigns() {
  const { ask, control } = await openWorld();
  const read = async (path: string): Promise<Answer> => (await ask(path)).json();
  const command = async (name: string, attributes: object) =>
    ask(`/api/blast-marketing-${name}-requests?__pid=5`, { method: 'POST', body: { data: { attributes } } });
  return { ask, control, read, command };
}

test('there are 45 in every status, and each figure is that of its recipients', async () => {
  const { read } = await openCampaigns();
  const all = await read(`${LIST}?limit=100`);
  expect(all.meta['campaigns-count']).toBe(45);
  // The filler stores three states only. The five statuses arise because submitted campaigns also
  // differ by whether their time is ahead, just reached or past.
  expect(new Set(all.data.map(({ attributes }) => attributes.status)).size).toBe(5);

  // The newest come first, so this slice spans the last two drafts, those waiting or scheduled,
  // the one being sent and several completed ones.
  for (const { id } of all.data.slice(5, 20)) {
    const { meta, data } = await read(`${LIST}/${id}/recipients?limit=100`);
    const figures = all.included.find((one) => one.id === `blast-marketing-campaign-statistics-${id}`)!;
    expect(figures.attributes['sent-to']).toBe(meta['recipients-count']);
    const revenue = all.included.find((one) => one.id === `blast-marketing-campaign-revenue-${id}`);
    // A page holds 100 recipients here, so the sum of bookings is complete only up to that number;
    // the largest campaign may exceed it.
    if (meta['recipients-count']! <= 100 && revenue)
      expect(revenue.attributes.bookings).toBe(
        data.reduce((sum, { attributes }) => sum + Number(attributes['bookings-value']), 0),
      );
  }
});

test('a repeated request makes one draft, and what has gone out is neither changed nor cancelled', async () => {
  const { ask, control, read, command } = await openCampaigns();
  const request = { channel: 'sms', idempotencyKey: 'one' };
  await command('initialize-campaign', request);
  // The same key again must not add a second draft: 45 campaigns become 46, not 47.
  await command('initialize-campaign', request);
  const { data, meta } = await read(`${LIST}?limit=1`);
  expect([meta['campaigns-count'], data[0]!.attributes.status]).toEqual([46, 'draft']);

  const scheduled = (await read(`${LIST}?statuses[]=scheduled`)).data[0]!;
  expect((await ask(`${LIST}/${scheduled.id}?__pid=5`, { method: 'DELETE' })).status).toBe(409);
  // The filler schedules at most 80 hours ahead, so after nine days each scheduled campaign has
  // gone out. That is why cancelling is refused and the list is empty.
  await control('clock', { advance: 'P9D' });
  expect((await command('cancel-campaign', { campaignId: scheduled.id })).status).toBe(409);
  expect((await read(`${LIST}?statuses[]=scheduled`)).data).toEqual([]);
});

test('a copy of a special offer has an offer of its own, whatever became of the first one', async () => {
  const { control, read, command } = await openCampaigns();
  const [sent] = (await read(`${LIST}?statuses[]=completed`)).data;
  // Writes the offer's key and end straight into the source row, so that the copy would show them
  // if duplicating carried them over.
  await control(`rows/campaigns/${sent!.id}`, { offerKey: 'first', offerEndedAt: '2026-03-18T10:00:00Z' });
  const { data } = await (await command('duplicate-campaign', { campaignId: sent!.id })).json();
  const campaigns: Campaign[] = await control('rows/campaigns');
  const copy = campaigns.find(({ id }) => id === data.id);
  expect([copy?.state, copy?.offerKey, copy?.offerEndedAt]).toEqual(['draft', undefined, undefined]);
});

test('a text message can follow on a mail, for those who opened it', async () => {
  const { ask, read } = await openCampaigns();
  const [mail] = (await read(`${LIST}?channel=email&statuses[]=completed`)).data;
  const { data } = await read(`${LIST}/${mail!.id}/recipients?limit=100&status=opened`);
  const attributes = { channel: 'sms', status: 'opened', shouldDuplicate: true };
  await ask(`${LIST}/${mail!.id}/follow-ups?__pid=5`, { method: 'POST', body: { data: { attributes } } });
  const [draft] = (await read(`${LIST}?limit=1`)).data;
  expect(draft!.attributes).toMatchObject({ channel: 'sms', 'upselled-from-campaign-id': mail!.id });
  const audience = await ask(`${LIST}/${draft!.id}/audience?__pid=5`);
  const { 'included-customer-ids': ids } = (await audience.json()).data.attributes;
  // Sets make the comparison independent of order and of repeats.
  expect(new Set(ids)).toEqual(new Set(data.map((one) => one.attributes['customer-id'])));
});

test('a draft loses a voucher that can’t be bought online any more, as soon as another one is chosen', async () => {
  const { ask, read, command } = await openCampaigns();
  await command('initialize-campaign', { channel: 'sms' });
  const [draft] = (await read(`${LIST}?limit=1`)).data;
  const [gone, kept] = (await read('/api/voucher-templates')).data;
  // Sends the whole selection each time and returns the ids in the answer, which may be fewer than
  // were sent.
  const choose = async (...voucherTemplateIds: string[]) => {
    const body = { data: { attributes: { voucherTemplateIds } } };
    const path = `${LIST}/${draft!.id}/voucher-configuration?__pid=5`;
    const { included }: Answer = await (await ask(path, { method: 'PUT', body })).json();
    return included.find(({ type }) => type.includes('voucher'))!.attributes['voucher-template-ids'];
  };
  expect(await choose(gone!.id)).toEqual([gone!.id]);
  // The voucher goes offline after it was chosen, so the next request still names it but only the
  // other one may remain.
  const attributes = { ...gone!.attributes, availableOnline: false };
  await ask(`/api/voucher-templates/${gone!.id}?__pid=5`, {
    method: 'PATCH',
    body: { data: { attributes } },
  });
  expect(await choose(gone!.id, kept!.id)).toEqual([kept!.id]);
});

test('what somebody buys in the 30 days after a click counts for the campaign, less what they get back', () => {
  const world = new World('campaigns');
  // A fixed time, because the outcome of a message depends on the moment it is asked for.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables, clock } = world;
  const now = clock.milliseconds;
  // Needs someone who clicked and hasn't bought yet, so that the sales added below are what turns
  // the status into purchased.
  const [campaign, recipient] = tables.campaignRecipients
    .all()
    .map((one) => [tables.campaigns.need(one.campaignId), one] as const)
    .findLast(([sent, one]) => outcomeOf(tables, sent, one, now).status === 'clicked')!;
  // Other recipients may have bought already, so the test compares the difference and not the
  // total.
  const before = Number(figuresOf(tables, campaign, now).salesValue);
  const item = { gross: '22.00' } as SaleItem;
  const sell = (id: string, createdAt: string, sale: Partial<Sale> = {}) =>
    tables.sales.add({
      id,
      createdAt,
      businessId: '5',
      clientId: recipient.clientId,
      items: [item],
      appointmentIds: [],
      serviceCharges: [],
      tips: [],
      originalSaleId: null,
      voidance: null,
      ...sale,
    } as unknown as Sale);

  // The click has already happened, so 31 days from now is outside its 30 days; if this sale
  // counted, the value would be 44. The span is given in hours because a Temporal.Instant can't
  // add days.
  sell(
    'too late',
    clock
      .now()
      .add({ hours: 31 * 24 })
      .toString(),
  );
  sell('bought', clock.now().toString());
  expect(outcomeOf(tables, campaign, recipient, now)).toMatchObject({
    status: 'purchased',
    salesValue: '22',
  });
  expect(Number(figuresOf(tables, campaign, now).salesValue) - before).toBe(22);

  // A refund is a sale of its own that points to the first one and has a negative amount: 22 - 5 =
  // 17.
  sell('given back', clock.now().toString(), {
    originalSaleId: 'bought',
    items: [{ gross: '-5.00' } as SaleItem],
  });
  expect(outcomeOf(tables, campaign, recipient, now).salesValue).toBe('17');
});

// A reaction only moves forward, from delivered to opened to clicked. The last two cases report a
// weaker one late, and it must not undo the stronger.
test.each([
  ['delivered', 'opened', 'opened'],
  ['opened', 'delivered', 'opened'],
  ['clicked', 'opened', 'clicked'],
] as const)('a message that was %s, and is %s then, counts as %s', (reaction, next, counted) => {
  const world = new World('reactions');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { campaignRecipients } = world.tables;
  // Any recipient will do, since its reaction is overwritten before react is called.
  const { id } = campaignRecipients.all()[0]!;
  campaignRecipients.change(id, { reaction });
  react(world, id, next);
  expect(campaignRecipients.need(id).reaction).toBe(counted);
});
