import type { Resolvers } from '#sandbox/graphql/schema.ts';

interface Question {
  employeeIds?: string[] | null;
  merchantAgreementIds?: string[] | null;
  onlyEffective?: boolean | null;
}

export default {
  Query: {
    Merchants_merchantAgreements: (_, asked: Question, { tables, workspace, demand }) => {
      demand('CAN_CHECKOUT_SALES', 'INVOICES', 'EMPLOYEES', 'MANAGE_MERCHANT_AGREEMENTS');
      return tables
        .merchantAgreementsOf(workspace.id)
        .map((agreement) => ({ ...agreement, active: agreement.state === 'ACTIVE' }))
        .filter(({ id }) => asked.merchantAgreementIds?.includes(id) ?? true)
        .filter(({ employeeId }) => asked.employeeIds?.includes(employeeId) ?? true)
        .filter(({ active }) => active || !asked.onlyEffective);
    },
  },
} satisfies Resolvers;
