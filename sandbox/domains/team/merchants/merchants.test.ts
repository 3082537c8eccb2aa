/*
 * Tests signing an agreement before and after the merchant is verified, and which wallet an
 * account reaches when it belongs to two businesses. Both tests build their cases by writing to
 * the tables of a sandbox world and then go through the real resolver or resource.
 */
import { expect, test } from 'vitest';
import { userAccountResource } from '#sandbox/domains/accounts/resources.ts';
import { agreementsOfAccount } from '#sandbox/engines/wallets/merchants.ts';
import { addCompany } from '#sandbox/engines/wallets/verification.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { SIGNATURE } from '#sandbox/engines/wallets/agreements.ts';
import resolvers from './graphql.ts';

test('a new agreement of a merchant who has been verified before comes into force at once', () => {
  const visit = new Visit('/?sandbox-world=merchants', { host: '127.0.0.1' });
  const { tables, workspace, employee } = visit;
  // Does what a client would: asks for an upload, fills it and signs. The bytes are written
  // straight into the table, since nothing is uploaded here.
  const sign = () => {
    const { id: signatureId } = presign(visit, 100, SIGNATURE);
    tables.files.change(signatureId, { bytes: Buffer.from('A') });
    const input = { merchantAgreementId: 'a', signatureId, signatoryName: 'A' };
    return resolvers.Mutation.Merchants_signMerchantAgreement(null as never, { input }, visit)
      .merchantAgreement.state;
  };
  const offer = () =>
    tables.merchantAgreements.add({
      id: 'a',
      businessId: workspace.id,
      employeeId: employee.id,
      merchantProviderId: employee.id,
      alias: 'A',
      state: 'initialized',
      terms: {
        merchantIssuesInvoices: true,
        merchantPaysPaymentFees: true,
        merchantPaysNewClientFees: true,
        newClientFeePercentage: 50,
      },
    });

  offer();
  expect(sign()).toBe('signed');
  // A company that carries this merchant's id is what sets the second round apart from the first.
  tables.legalEntities.change(addCompany(tables, workspace).id, { merchantId: employee.id });
  // Uses the same id again, so that sign() meets an initialized agreement.
  offer();
  expect(sign()).toBe('full_setup');
  // The request is repeated after a lost answer.
  expect(sign()).toBe('full_setup');
});

test('who works for themselves at two businesses reaches the wallet of the one that is open', () => {
  // Each call makes a new visit to the same world, differing only in the business that is open.
  const visitTo = (businessId: string) =>
    new Visit(`/?sandbox-world=two-chairs&__pid=${businessId}`, { host: '127.0.0.1' });
  const { world, tables } = visitTo('5');
  const jun = tables.accounts.find(({ key }) => key === 'self-employed')!;
  // Signs every visit in as this account, without a real session.
  world.sessionIn = () => ({ accountId: jun.id, businessId: '5' });
  const [agreement] = agreementsOfAccount(tables, jun.id);
  const place = tables.employees.need(agreement!.employeeId);
  // The same person gets a second employee row at business 7, with an id of its own that also
  // serves as the merchant provider id below.
  const there = tables.employees.add({ ...place, id: tables.employees.newId('7'), businessId: '7' });
  tables.merchantAgreements.add({
    ...agreement!,
    id: tables.merchantAgreements.newId('7'),
    businessId: '7',
    employeeId: there.id,
    merchantProviderId: there.id,
  });
  const merchantAt = (businessId: string) =>
    userAccountResource(visitTo(businessId), jun).attributes?.merchantProviderId;
  // Business 5 must still give the original wallet, and 7 the added one.
  expect(['5', '7'].map(merchantAt)).toEqual([agreement!.merchantProviderId, there.id]);
});
