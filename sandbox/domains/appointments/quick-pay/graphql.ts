/*
 * Works out what is left to pay for an appointment and which quick ways of paying can be offered.
 * The appointment becomes a cart, the cart and its deposits give the balance, and the permitted
 * methods are put in the salon's order. The amounts are returned even when no method is.
 */
import { balanceOfCart, depositsFor } from '#sandbox/engines/orders/balance.ts';
import { paymentMethodsOf } from '#sandbox/engines/orders/lineUp.ts';
import { unansweredDepositsOf } from '#sandbox/engines/orders/phoneAnswers.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { visibleAppointment } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { QUICK_PAY_KINDS } from '#src/settings/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

export default {
  Query: {
    quickPayConfigForAppointment: (
      _,
      { appointmentId, tapToPayEnabled }: { appointmentId: string; tapToPayEnabled: boolean },
      visit,
    ) => {
      const { tables, may } = visit;
      const appointment = visibleAppointment(visit, appointmentId);
      const cart = cartOfAppointment(tables, appointment);
      const balance = balanceOfCart(cart, { deposits: depositsFor(tables, [appointmentId]) });
      // Only the checkout says that a phone may have charged a deposit already, and asks a new salon for its tax.
      const isTaxAsked =
        may('POINT_OF_SALE_SETTINGS') && tables.locationSelling.get(cart.locationId)?.isTaxOpen;
      // One unanswered deposit is enough to close quick pay, which leaves the list of methods
      // empty.
      const isOpen =
        may('CAN_CHECKOUT_SALES') && !isTaxAsked && !unansweredDepositsOf(tables, [appointmentId]).length;
      const methods = isOpen ? paymentMethodsOf(authorOf(visit), cart) : [];
      // A Set keeps the first place of each kind, so the salon's priorities lead and the remaining
      // kinds follow. Priorities B, A with the kinds A, B, C give B, A, C.
      const kinds = new Set([
        ...(tables.sellingSettings.get(cart.businessId)?.quickPayPriorities ?? []),
        ...QUICK_PAY_KINDS,
      ]);
      // Methods are gathered kind by kind, which gives them that order. A kind without a method
      // adds nothing, and a method of an unlisted kind is left out.
      return {
        paymentMethods: [...kinds]
          .filter((kind) => kind !== 'TAP_TO_PAY' || (tapToPayEnabled && may('CAN_USE_TAP_TO_PAY')))
          .flatMap((kind) => methods.filter(({ type }) => type === kind))
          .map((method) => ({ ...method, disabled: false })),
        totalAmount: balance.total,
        totalTaxes: balance.totalTaxes,
        totalServiceCharges: sumOf(
          balance.serviceCharges.map(({ gross }) => gross),
          cart.places,
        ),
        leftToPay: balance.leftToPay,
      };
    },
  },
} satisfies Resolvers;
