/*
 * Checks when a campaign is held back because clients would no longer get what it says. Most tests
 * build a world, change a deal, reward, voucher or plan after the message was written, and ask for
 * the reason as of a fixed moment. The last one lets the clock run past the planned time instead
 * and looks at who is told.
 */
import { expect, test } from 'vitest';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import type { EmailTemplate } from '#sandbox/domains/marketing/emails/model.ts';
import { promisesIn } from '#sandbox/domains/marketing/emails/promises.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { World } from '#sandbox/world/World.ts';
import type { DealConfiguration, Selection } from '#src/marketing/wire.ts';
import { brokenPromiseIn } from './brokenPromises.ts';
import { awaitSending } from './submit.ts';

const BUSINESS = '5';
const SENT_ON = Date.parse('2026-04-10T09:00:00Z');
const NOTHING: Selection = { all: false, ids: [] };

/** A mail with a deal for one service and the rewards for bringing friends, of which something changes afterwards. */
function changeAfterWriting(change: (tables: Tables, dealId: string, levelId: string) => void) {
  // Each call gets a world of its own, so a change made for one case can't reach the next.
  const world = new World(crypto.randomUUID());
  const { tables } = world;
  const { id: dealId } = tables.dealsOf(BUSINESS).find(({ name }) => name === 'First visit')!;
  const { id: levelId } = tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!;
  const [location] = tables.locationsOf(BUSINESS);
  // The deal is cut down to one service at one location, so that archiving this service leaves
  // nothing to book. Its visits end on 30 April, well after the mail.
  tables.deals.change(dealId, {
    servicesByLocation: { [location!.id]: { services: { all: false, ids: [levelId] }, packages: NOTHING } },
    appointmentDates: { start: '2026-03-01', end: '2026-04-30' },
  });
  const { id: reward } = tables.rewardTemplates.find(({ name }) => name === 'Brought a friend')!;
  // The referral block names no reward itself. Which one it promises follows from this setting.
  tables.loyaltySettings.change(BUSINESS, { refereeTemplateId: reward });
  const blocks = [
    { id: 'deal', type: 'deal', dealId },
    { id: 'friends', type: 'referral', titleText: 'Bring a friend' },
  ];
  const written = { id: 'mail', businessId: BUSINESS, document: { blocks } } as unknown as EmailTemplate;
  // The promises are recorded from the tables as they are now. This has to come before the change,
  // or there would be nothing older to compare with.
  tables.emailTemplates.add({ ...written, promises: promisesIn(tables, written) });
  change(tables, dealId, levelId);
  // A broken promise comes back as a function that still needs words, an intact one as undefined.
  return brokenPromiseIn(world, { id: 'mail', businessId: BUSINESS } as Campaign, SENT_ON)?.(wordsIn('en'));
}

const dealWith = (changes: Partial<DealConfiguration>) => (tables: Tables, dealId: string) =>
  void tables.deals.change(dealId, changes);
/**
 * The reward is looked up through the settings only when the change runs, because the template is
 * set up inside the world of that case.
 */
const rewardWith = (changes: { name?: string; value?: string }) => (tables: Tables) =>
  void tables.rewardTemplates.change(tables.loyaltySettings.need(BUSINESS).refereeTemplateId!, changes);

// The mail goes out on 2026-04-10. A start on 04-09 has passed by then and breaks nothing, while
// 04-11 counts as a change. Visits that end on 04-09 lie before that day, so the deal has ended.
test.each<[string, Parameters<typeof changeAfterWriting>[0], string | undefined]>([
  ['nothing changes', () => {}, undefined],
  ['the deal has another name', dealWith({ name: 'Spring' }), undefined],
  ['the deal begins later, but before the mail', dealWith({ startDate: '2026-04-09' }), undefined],
  [
    'the deal begins after the mail',
    dealWith({ startDate: '2026-04-11' }),
    '“First visit”, which has changed',
  ],
  [
    'the deal is for visits that are over',
    dealWith({ appointmentDates: { start: '2026-03-01', end: '2026-04-09' } }),
    '“First visit”, which has ended',
  ],
  [
    'its only service has left the menu',
    (tables, _, levelId) =>
      void tables.services.change(tables.pricingLevels.need(levelId).serviceId, { archived: true }),
    '“First visit”, which has ended',
  ],
  ['the reward has another name', rewardWith({ name: 'Thank you' }), undefined],
  ['the reward is worth less', rewardWith({ value: '5' }), '“Bring a friend”, which has changed'],
])('a mail waits when clients wouldn’t get what it says: %s', (_, change, reason) => {
  const broken = changeAfterWriting(change);
  // The sentence about a change goes on after these words, so only a part of it is compared.
  if (reason) expect(broken).toContain(reason);
  else expect(broken).toBeUndefined();
});

test('a message about a voucher waits once the page behind its link no longer has it', () => {
  const world = new World(crypto.randomUUID());
  const { tables } = world;
  const voucher = tables.voucherTemplates.find((one) => one.businessId === BUSINESS && one.availableOnline)!;
  // An existing campaign supplies the remaining fields. Type, link and voucher are set here
  // because the check for online vouchers depends on them.
  const campaign: Campaign = {
    ...tables.campaignsOf(BUSINESS)[0]!,
    campaignType: 'voucher',
    smsLinkType: 'book-now-link',
    voucher: { voucherTemplateIds: [voucher.id] },
  };
  expect(brokenPromiseIn(world, campaign, SENT_ON)).toBeUndefined();
  tables.voucherTemplates.change(voucher.id, { availableOnline: false });
  expect(brokenPromiseIn(world, campaign, SENT_ON)?.(wordsIn('en'))).toBe(
    `“${voucher.name}”, which is no longer available online`,
  );
  // Nor does it matter to a salon that links to a shop of its own, or writes about something else by now.
  expect(brokenPromiseIn(world, { ...campaign, smsLinkType: 'custom-link' }, SENT_ON)).toBeUndefined();
  expect(brokenPromiseIn(world, { ...campaign, campaignType: 'quick-update' }, SENT_ON)).toBeUndefined();
});

test.each(['vouchers', 'paid-plans'])('a mail with a button to %s waits once these are offline', (target) => {
  const world = new World(crypto.randomUUID());
  const { tables } = world;
  world.flags.set('KRENDAL_VOUCHERS_ENABLED', true);
  const table = target === 'vouchers' ? tables.voucherTemplates : tables.membershipTemplates;
  // Two that are on sale: the button leads to the first, and the second shows that taking an
  // unrelated one offline doesn't matter.
  const [sold, other] = table.where((one) => one.businessId === BUSINESS && one.availableOnline);
  // For plans the key in the query is spelled differently from the path: /paid-plans?paidPlans=…
  const key = target === 'vouchers' ? 'vouchers' : 'paidPlans';
  const slug = encodeURIComponent(tables.businesses.need(BUSINESS).slug);
  const link = `https://book.example/book-now/${slug}/${target}?${key}=${sold!.id}`;
  const document = { blocks: [{ id: 'buy', type: 'button', link }] };
  tables.emailTemplates.add({ id: 'mail', businessId: BUSINESS, document } as unknown as EmailTemplate);
  const reason = () =>
    brokenPromiseIn(world, { id: 'mail', businessId: BUSINESS } as Campaign, SENT_ON)?.(wordsIn('en'));
  table.change(other!.id, { availableOnline: false });
  expect(reason()).toBeUndefined();
  table.change(sold!.id, { availableOnline: false });
  expect(reason()).toBe(`“${sold!.name}”, which is no longer available online`);
  // Back on sale, so that only the flag can be the reason now. Turning it off breaks the link to
  // vouchers but not the one to plans.
  table.change(sold!.id, { availableOnline: true });
  world.flags.set('KRENDAL_VOUCHERS_ENABLED', false);
  expect(reason() === undefined).toBe(target !== 'vouchers');
});

test('a campaign that is held back is no business of a writer who has left the team: the owner hears of it', () => {
  const world = new World(crypto.randomUUID());
  const { tables, clock } = world;
  // Without an address nobody could be found among the recipients in the outbox.
  const team = tables.employeesOf(BUSINESS).filter(({ email }) => email);
  const owner = team.find(({ roleId }) => roleId === 'owner')!;
  const writer = team.find(({ roleId }) => roleId !== 'owner')!;
  const [voucher] = tables.voucherTemplates.where(({ businessId }) => businessId === BUSINESS);
  const scheduledAt = clock.now().add({ hours: 1 }).toString();
  const campaign = tables.campaigns.add({
    ...tables.campaignsOf(BUSINESS)[0]!,
    id: 'waiting',
    state: 'submitted',
    scheduledAt,
    approvedAt: scheduledAt,
    createdById: writer.id,
    campaignType: 'voucher',
    voucher: { voucherTemplateIds: [voucher!.id] },
  });
  // The campaign starts waiting while voucher and writer are still there. Both go before it is due
  // in an hour, and advancing the clock by two hours passes that time.
  awaitSending(world, campaign);
  tables.voucherTemplates.change(voucher!.id, { deletedAt: scheduledAt });
  tables.employees.change(writer.id, { deletedAt: scheduledAt });
  clock.advance(Temporal.Duration.from({ hours: 2 }));
  const told = world.outbox.filter(({ subject }) => subject === 'Your campaign wasn’t sent');
  // Comparing the whole list also proves that nobody else was told and that the owner heard of it
  // once.
  expect(told.map(({ to }) => to)).toEqual([owner.email]);
});
