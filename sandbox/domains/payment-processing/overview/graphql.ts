/*
 * Answers how much was paid by card in each month, switches card payments on and off, and keeps
 * the consents to electronic tax forms. The resolvers ask for the billing permission before they
 * read or write anything. The monthly sums are worked out afresh from the list of transactions,
 * while the switch is kept as two fields on the business that have to be read together. Consents
 * are stored under the id of their legal entity.
 */
import { ownEntity } from '#sandbox/engines/wallets/merchants.ts';
import { transactions } from '#sandbox/engines/sales/salesReports.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock, daysBetween } from '#sandbox/world/wallClock.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { QUORVEL_PAY_MANUALLY_DISABLED } from '#src/payment-processing/wire.ts';

const IN_THE_SALON: OrderPaymentMethodType[] = ['TERMINAL', 'TAP_TO_PAY'];
const ONLINE: OrderPaymentMethodType[] = [
  'QUORVEL_PAY',
  'MANUAL_CARD_ENTRY',
  'PAY_BY_LINK',
  'PAY_BY_QR',
  'IDEAL',
];

function paymentsSummaries(visit: Visit, dateFrom: string, dateTo: string) {
  const { currencyCode } = visit.workspace;
  const dayOf = dayOnClock(visit.workspace);
  // The month is taken from the business's own clock, so a payment shortly before midnight UTC on
  // the last of a month can belong to the next one.
  const byMonth = Map.groupBy(transactions.rows(visit), ({ createdAt }) => dayOf(createdAt).slice(0, 7));
  // The dates only choose the months: 2025-10-19 to 2026-03-19 gives six, and the first is not cut
  // off at the 19th. A month without payments is still listed, with a sum of nothing.
  const months = new Set(daysBetween(dateFrom, dateTo).map((day) => day.slice(0, 7)));
  return [...months].map((month) => {
    // Payment methods that are in neither of the two lists, such as any that are not by card,
    // count towards neither sum.
    const paidBy = (methods: OrderPaymentMethodType[]) =>
      sumOf(
        (byMonth.get(month) ?? [])
          .filter(({ paymentMethodType }) => methods.includes(paymentMethodType))
          .map(({ amount }) => amount),
        placesOf(currencyCode),
      );
    return { month, cardTerminalPayments: paidBy(IN_THE_SALON), onlinePayments: paidBy(ONLINE) };
  });
}

export default {
  Query: {
    Payments_walletPaymentsSummaries: (_, asked: { dateFrom: string; dateTo: string }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      return paymentsSummaries(visit, asked.dateFrom, asked.dateTo);
    },
    AdyenPlatform_taxElectronicDeliveryConsents: (_, _args, { tables, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      return tables.taxConsents.where(({ businessId }) => businessId === workspace.id);
    },
  },

  Mutation: {
    Payments_switchCardPayments: (_, { input }: { input: { isEnabled: boolean } }, visit) => {
      const { tables, world, workspace, demand } = visit;
      demand('EDIT_BILLING_INFO');
      const { isEnabled } = input;
      const { quorvelPayStatus, hasPausedCardPayments } = workspace;
      if (quorvelPayStatus === 'not_set')
        throw new Refusal(409, 'This business doesn’t take card payments yet.');
      // `disabled` alone doesn't say who switched payments off. Only a pause that the business
      // made itself, which sets `hasPausedCardPayments`, can be undone here.
      if (isEnabled && quorvelPayStatus === 'disabled' && !hasPausedCardPayments)
        throw new Refusal(409, 'Support has turned off card payments.', {
          code: QUORVEL_PAY_MANUALLY_DISABLED,
        });
      // Switching off from `enabled` records a pause. Switching off again keeps the flag as it
      // was, so a business that support has disabled can't turn that into a pause of its own and
      // then end it. Switching on clears the flag.
      tables.businesses.change(workspace.id, {
        quorvelPayStatus: isEnabled ? 'enabled' : 'disabled',
        hasPausedCardPayments: !isEnabled && (quorvelPayStatus === 'enabled' || hasPausedCardPayments),
      });
      // The write above is to the business, so a change of legal entities is announced separately
      // for whoever follows that table.
      world.publish({ table: 'legalEntities', businessId: workspace.id, ids: [] });
      return { isEnabled };
    },

    AdyenPlatform_updateTaxElectronicDeliveryConsent: (
      _,
      { input }: { input: { rootLegalEntityId: string; agreedToElectronic: boolean } },
      visit,
    ) => {
      const { tables, workspace, demand } = visit;
      demand('EDIT_BILLING_INFO');
      // The entity is looked up for this visit first, and the id it returns is used from here on,
      // not the one that was sent.
      const { id } = ownEntity(visit, input.rootLegalEntityId);
      const { agreedToElectronic } = input;
      // There is one consent for each legal entity, so a second answer replaces the first.
      const consent = tables.taxConsents.get(id)
        ? tables.taxConsents.change(id, { agreedToElectronic })
        : tables.taxConsents.add({ id, businessId: workspace.id, agreedToElectronic });
      return { taxElectronicDeliveryConsent: consent };
    },
  },
} satisfies Resolvers;
