import { expect, test } from 'vitest';
import { addCompany } from '#sandbox/engines/verification.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { SIGNATURE } from './agreements.ts';
import resolvers from './graphql.ts';

test('a new agreement of a merchant who has been verified before comes into force at once', () => {
  const visit = new Visit('/?sandbox-world=merchants', { host: '127.0.0.1' });
  const { tables, workspace, employee } = visit;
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
  tables.legalEntities.change(addCompany(tables, workspace).id, { merchantId: employee.id });
  offer();
  expect(sign()).toBe('full_setup');
  // The request is repeated after a lost answer.
  expect(sign()).toBe('full_setup');
});
