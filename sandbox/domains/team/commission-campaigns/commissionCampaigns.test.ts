/*
 * Runs the commission mutations against a sandbox world and checks which days each campaign covers
 * afterwards. The clock stands at 19 March 2026, so 18 March is the last day that is over and an
 * end set today falls on it. The tests share the helpers from open, which start a new world each
 * time.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import {
  copyCommissionCampaigns,
  deactivateCommissionCampaign,
  deleteCommissionCampaign,
  employeeCommissionCampaigns,
  saveCommissionCampaign,
} from '#src/team/commissions/commissionCampaigns.graphql.ts';

const [TOMASZ, AMARA] = ['5000002', '5000003'];

async function open() {
  const { query, control } = await openWorld();
  await control('clock', { at: '2026-03-19T12:00:00Z' });
  // Gives the data, or just the code of the first error, so that a refusal can be compared with
  // 'INVALID'.
  const send = async (document: unknown, variables: object) => {
    const { data, errors } = await query(document as string, '/services/commissions/graphql', variables);
    return errors ? errors[0].extensions.code : data;
  };
  const campaigns = async (employeeId: string) =>
    (await send(employeeCommissionCampaigns, { employeeId })).employeeCommissionCampaigns as {
      id: string;
      validFrom: string;
      validTo: string | null;
    }[];
  return {
    control,
    send,
    campaigns,
    // Writes each campaign as its first and last day. One without an end is the first day alone,
    // such as '2026-04-01'.
    daysOf: async (employeeId: string) =>
      (await campaigns(employeeId)).map(({ validFrom, validTo }) => `${validFrom} ${validTo ?? ''}`.trim()),
    // A valid commission of 15 percent for AMARA; a test passes only what should differ.
    save: (input: object) =>
      send(saveCommissionCampaign, {
        input: {
          employeeIds: [AMARA],
          commissionType: 'FIXED',
          fixedCommission: { rateType: 'percentage', value: '15' },
          items: [],
          ...input,
        },
      }),
  };
}

test('each commission holds until the next, and goes on when that one is deleted', async () => {
  const { send, campaigns, daysOf, save } = await open();
  const campaignId = (await campaigns(AMARA!))[0]!.id;
  await save({ validFrom: '2026-04-01' });
  // No start is sent, so it begins today. It ends the first campaign on 18 March and itself stops
  // on 31 March, before the one planned for April.
  await save({ campaignId });
  expect(await daysOf(AMARA!)).toEqual(['2025-01-01 2026-03-18', '2026-03-19 2026-03-31', '2026-04-01']);

  const [, today, planned] = await campaigns(AMARA!);
  // It started today, so an end of yesterday would come before its start.
  expect(await send(deactivateCommissionCampaign, { id: today!.id })).toBe('INVALID');
  // Without the April campaign today's one has no end, and once that is deleted too the first goes
  // on as if never interrupted.
  await send(deleteCommissionCampaign, { id: planned!.id });
  await send(deleteCommissionCampaign, { id: today!.id });
  expect(await daysOf(AMARA!)).toEqual(['2025-01-01']);
  // It began before today and still holds, so it has to be ended before it can be deleted.
  expect(await send(deleteCommissionCampaign, { id: campaignId })).toBe('INVALID');
  await send(deactivateCommissionCampaign, { id: campaignId });
  expect(await daysOf(AMARA!)).toEqual(['2025-01-01 2026-03-18']);
});

test('a copied commission goes on when the one planned after it is deleted', async () => {
  const { send, campaigns, daysOf, save } = await open();
  const ids = async () => (await campaigns(TOMASZ!)).map(({ id }) => id);
  await save({ validFrom: '2026-04-01' });
  await send(copyCommissionCampaigns, { input: { fromEmployeeId: AMARA, employeeId: TOMASZ } });
  // Only the last two are compared, since TOMASZ also keeps campaigns of his own that ended.
  expect((await daysOf(TOMASZ!)).slice(-2)).toEqual(['2026-03-19 2026-03-31', '2026-04-01']);
  // The end of 31 March came only from the April campaign, so it must not have been copied as a
  // chosen one.
  await send(deleteCommissionCampaign, { id: (await ids()).at(-1) });
  expect((await daysOf(TOMASZ!)).at(-1)).toBe('2026-03-19');
});

test('a copy takes the place of all that held, bonuses included', async () => {
  const { send, daysOf } = await open();
  await send(copyCommissionCampaigns, { input: { fromEmployeeId: AMARA, employeeId: TOMASZ } });
  // Both campaigns that he had end yesterday, and the single copy starts today, not on the day it
  // began for AMARA.
  expect(await daysOf(TOMASZ!)).toEqual(['2025-01-01 2026-03-18', '2025-01-01 2026-03-18', '2026-03-19']);
});

test.each([
  ['a day that is over', { validFrom: '2026-03-18' }],
  ['an end before the start', { validTo: '2026-03-18' }],
  ['more than all', { fixedCommission: { rateType: 'percentage', value: '100.5' } }],
  [
    'tiers without an order',
    {
      commissionType: 'TIERED',
      tieredCommission: {
        tierType: 'PROGRESSIVE',
        rateType: 'percentage',
        tieredCommissionRates: [
          { salesFrom: '0', value: '10' },
          { salesFrom: '0', value: '20' },
        ],
      },
    },
  ],
])('%s is refused', async (_, input) => {
  const { save } = await open();
  expect(await save(input)).toBe('INVALID');
});
