/*
 * Checks the loan flow from outside, through queries, mutations and a form upload. The first test
 * takes an offer from its terms to the payout, with refusals on the way; the second reads a loan
 * that is already running in the Sydney salon. The expected sums come from
 * `businessLoans.fill.ts`, so a changed amount or fee there breaks them.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

const PIXEL = '<svg xmlns="http://www.w3.org/2000/svg"/>';

type World = Awaited<ReturnType<typeof openWorld>>;

/**
 * Uploads a tiny SVG with the presigned fields and returns what `takeLoan` stores as the
 * signature; `presignId` ties it to the upload.
 */
async function sign({ ask }: World) {
  const presigned = await (await ask('/services/consultation-forms/signature/presign?__pid=5')).json();
  const { url, key, policy } = presigned.data.attributes;
  const form = new FormData();
  for (const [name, value] of Object.entries({ key, policy })) form.append(name, value);
  form.append('file', new Blob([PIXEL], { type: 'image/svg+xml' }));
  expect((await fetch(url, { method: 'POST', body: form })).ok).toBe(true);
  return { presignId: presigned.data.id, hash: 'abc', signatoryName: 'Priya Nair' };
}

const send = async ({ query }: World, text: string, input: object) =>
  query(text, '/graphql?__pid=5', { input });

test('an offer becomes a loan once it is prepared and signed, and the money is in the wallet once', async () => {
  const world = await openWorld('2026-03-01T10:00:00Z');
  const { data } = await world.query(`{
    offers: AdyenPlatform_grantOffers { id accountHolderId amount { value } repaymentMaxDays }
    entities: LegalEntities_legalEntities { id accountHolderId }
  }`);
  const [offer] = data.offers;
  // An offer doesn't name its entity here; the shared account holder leads to it.
  const entity = data.entities.find((one: typeof offer) => one.accountHolderId === offer.accountHolderId);
  const { data: people } = await world.query(
    `{ all: LegalEntities_signatoryLegalEntities(legalEntityId: "${entity.id}") { id legalName } }`,
  );
  expect(people.all).toEqual([{ id: expect.any(String), legalName: 'Priya Nair' }]);

  const written = await send(
    world,
    `mutation ($input: AdyenPlatform_TermsOfServiceInput!) {
      terms: AdyenPlatform_createTermsOfServiceDocument(input: $input) { id content }
    }`,
    { grantOfferId: offer.id, signatoryLegalEntityId: people.all[0].id },
  );
  // The content is base64 of JSON in UTF-8, so the formatted amount can be found in the decoded
  // text.
  expect(Buffer.from(written.data.terms.content, 'base64').toString()).toContain('£12,000.00');

  const request = {
    termsOfServiceDocumentId: written.data.terms.id,
    destinationWalletId: 'location-5000001',
    purposes: ['equipment'],
    signature: await sign(world),
    idempotencyKey: 'once',
  };
  const take = () =>
    send(
      world,
      `mutation ($input: AdyenPlatform_GrantRequestInput!) {
        taken: AdyenPlatform_requestGrant(input: $input) { grant { id status activatedAt } }
      }`,
      request,
    );
  // No capital feature exists yet, so `takeLoan` refuses. It does so before touching the offer,
  // which is why the same request can succeed later.
  expect((await take()).errors).toHaveLength(1);

  const prepare = async () =>
    send(
      world,
      `mutation ($input: AdyenPlatform_PrepareCapitalInput!) {
        prepared: AdyenPlatform_prepareAdyenCapitalFeature(input: $input) { success }
      }`,
      {
        rootLegalEntityId: entity.id,
        adyenCapitalTermsOfServiceSignatoryLegalEntityId: people.all[0].id,
      },
    );
  // A failure at the provider comes back as data with `success: false`, and no capital feature is
  // stored.
  await world.control('world', { capital: 'fail' });
  expect((await prepare()).data.prepared.success).toBe(false);
  await world.control('world', { capital: 'ready' });
  expect((await prepare()).data.prepared.success).toBe(true);

  const { grant } = (await take()).data.taken;
  expect(grant.status).toBe('ACTIVE');
  // The offer is gone by now and `takeLoan` would refuse, so an equal grant means that the
  // repeated request was answered without taking a second loan.
  expect((await take()).data.taken.grant).toEqual(grant);
  const { data: after } = await world.query(`{
    offers: AdyenPlatform_grantOffers { id }
    grant: AdyenPlatform_grant(id: "${grant.id}") { remaining { value } transactions { type amount { value } } }
  }`);
  // 12000.00 plus the fee of 1080.00 is still owed, and the single payout shows that the money
  // arrived once.
  expect(after).toEqual({
    offers: [],
    grant: {
      remaining: { value: '13080.00' },
      transactions: [{ type: 'PAYOUT', amount: { value: '12000.00' } }],
    },
  });
});

test('a running loan is paid back from what cards bring in', async () => {
  const { query, control } = await openWorld();
  await control('seed', { salon: 'Sydney' });
  const read = async () =>
    (
      await query(`{ grants: AdyenPlatform_grants {
        status repaid { value } remaining { value } transactions { type amount { value } }
      } }`)
    ).data.grants[0];
  const loan = await read();
  const repayments = loan.transactions.filter(({ type }: { type: string }) => type === 'REPAYMENT');
  expect(repayments.length).toBeGreaterThan(0);
  const sum = addAmounts(...repayments.map(({ amount }: { amount: { value: string } }) => amount.value));
  // Repaid and remaining have to add up to 20000.00 plus 1900.00, whatever the cards brought in.
  expect([Number(loan.repaid.value), Number(loan.remaining.value)]).toEqual([
    Number(sum),
    Number((21_900 - Number(sum)).toFixed(2)),
  ]);
  // Reading the grants runs `keepWallets`, so this guards against a second read collecting again.
  expect(await read()).toEqual(loan);
});
