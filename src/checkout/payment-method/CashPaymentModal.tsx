/*
 * Asks how much cash was received and who collected it, and leaves the adding of the payment to
 * `CustomAmountPaymentModal`. The collector is state of this component, while the amount belongs
 * to the dialog inside and arrives through the render function. Chips with suggested amounts write
 * to that same amount, and the last row shows what is still owed or has to be given back.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { SumRow } from '#src/checkout/cart/TotalsRow.tsx';
import { useIsSplitPayment } from '#src/checkout/new-sale/checkoutPlace.ts';
import { checkoutTimingEvents } from '#src/checkout/new-sale/checkoutTimingEvents.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useTeamToday } from '#src/checkout/shared/useTeamToday.ts';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { CustomAmountPaymentModal } from './CustomAmountPaymentModal.tsx';
import { getCashSuggestions, getSelectedIntendedTransaction } from './paymentAmounts.ts';

const chips = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

function CashPayment({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { isSplitPayment } = useIsSplitPayment();
  const { format, places } = useOrderMoney();
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const team = useTeamToday(order.locationId);
  const earlier = getSelectedIntendedTransaction(order, 'CASH').selectedPayment;
  // The collector of a cash payment planned earlier comes first, then the current employee. This
  // is only the starting value, and the select changes it afterwards.
  const [employeeId, setEmployeeId] = useState(earlier?.employeeId ?? me?.id);
  useEffect(() => checkoutTimingEvents.cashModalInit(), []);

  // The current employee is put in front if today's team lacks them, so that the preselected
  // person is among the options. A team of A and B with C signed in gives C, A, B.
  const collectors = !me || team.some(({ id }) => id === me.id) ? team : [me, ...team];
  // Undefined if the order offers no cash method. The payment is then still passed on, with its
  // type alone.
  const paymentMethodId = order.paymentMethods.find(({ type }) => type === 'CASH')?.id;
  // `validateMaxAmount` is left out on purpose of the cash case: clients may hand over more than
  // is due, and the row below then shows the change.
  return (
    <CustomAmountPaymentModal
      title={__('Add cash payment')}
      inputLabel={__('Cash received')}
      order={order}
      payment={{ paymentMethodType: 'CASH', paymentMethodId, employeeId }}
      closeModal={closeModal}
      onAdded={() => checkoutTimingEvents.cashPaymentAdded({ isSplitPayment })}
    >
      {({ amount, amountToPay, setAmount }) => {
        // The sign selects the label and is then removed for display. With 50 to pay, 30 received
        // leaves 20 to pay, and 60 received gives minus 10, shown as change of 10. Without an
        // amount, 0 is subtracted and the whole sum is left.
        const left = subtractAmounts(amountToPay, amount ?? 0);
        return (
          <>
            <div className={chips}>
              {getCashSuggestions(amountToPay, places).map((given) => (
                <Chip
                  key={given}
                  isPressed={Number(given) === Number(amount)}
                  onAction={() => setAmount(given)}
                >
                  {format(given)}
                </Chip>
              ))}
            </div>
            <TeamMemberSelect
              label={__('Collected by')}
              people={collectors}
              value={employeeId}
              onChange={setEmployeeId}
            />
            <output>
              <SumRow
                label={Number(left) > 0 ? __('Left to pay') : __('Change')}
                amount={left.replace('-', '')}
              />
            </output>
          </>
        );
      }}
    </CustomAmountPaymentModal>
  );
}

export const CashPaymentModal = createModalRoute(CashPayment, 'cash-payment');
