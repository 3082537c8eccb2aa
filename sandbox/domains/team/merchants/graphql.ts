import { ownAgreements } from '#sandbox/engines/merchants.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';

interface Question {
  employeeIds?: string[] | null;
  merchantAgreementIds?: string[] | null;
  onlyEffective?: boolean | null;
}

const asAnswered = (agreement: MerchantAgreement) => ({
  ...agreement,
  providerId: agreement.businessId,
  active: agreement.state === 'ACTIVE',
});

export default {
  Query: {
    Merchants_merchantAgreements: (_, asked: Question, { tables, workspace, demand }) => {
      demand('CAN_CHECKOUT_SALES', 'INVOICES', 'EMPLOYEES', 'MANAGE_MERCHANT_AGREEMENTS');
      return tables
        .merchantAgreementsOf(workspace.id)
        .map(asAnswered)
        .filter(({ id }) => asked.merchantAgreementIds?.includes(id) ?? true)
        .filter(({ employeeId }) => asked.employeeIds?.includes(employeeId) ?? true)
        .filter(({ active }) => active || !asked.onlyEffective);
    },
    Merchants_signedMerchantAgreements: (_, _args, visit) =>
      ownAgreements(visit)
        .filter(({ state }) => state !== 'PENDING')
        .map(asAnswered),
  },
  Mutation: {
    Merchants_terminateMerchantAgreement(_, { input }: { input: { merchantAgreementId: string } }, visit) {
      const agreement = ownAgreements(visit).find(({ id }) => id === input.merchantAgreementId);
      if (!agreement) throw new Refusal(404, 'There is no such agreement.');
      const ended = visit.tables.merchantAgreements.change(agreement.id, { state: 'TERMINATED' });
      visit.world.publish({ table: 'merchantAgreements', businessId: ended.businessId, ids: [ended.id] });
      return { merchantAgreement: asAnswered(ended) };
    },
  },
} satisfies Resolvers;
