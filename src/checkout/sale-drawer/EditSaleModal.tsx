/*
 * Lets the user reassign the team members credited with a sale's items, tips and payments, and
 * saves everything in one request. Choices collect in a single `changes` record keyed by row name,
 * so an untouched row has no entry there and falls back to the employee the sale already has. On
 * submit the tips are read afresh, the request body is built from them and the record, and the
 * update is sent. After that the after-change callback runs and the dialog closes.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { __ } from '#src/checkout/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useNf525EditPaymentBlock } from './fiscalBlocks.ts';
import { pointOfSalesApi } from './pointOfSalesApi.ts';
import { PosEmployeeSelectField } from './PosEmployeeSelectField.tsx';
import { ReportsChangeBanner, SaleSection } from './saleFormParts.tsx';
import { drawerSale } from './sale.graphql.ts';
import { type DrawerSale, useAfterSaleChange } from './useSale.ts';

type Id = string | number;

interface Reassignment {
  employees: readonly { itemId: string; id: Id }[];
  tips: readonly { amount: string | number; employee?: Id | null }[];
  payments: readonly { id: string; employee?: Id | null }[];
}

/**
 * The computed key lets the three results be spread side by side into `relationships`. An empty
 * list still gives an entry, such as `{ tips: { data: [] } }`, so the key itself is never left
 * out.
 */
const related = (type: string, list: readonly object[]) => ({
  [type]: { data: list.map((attributes) => ({ type, attributes })) },
});

/**
 * A missing employee is handled differently per group. A payment without one is dropped by
 * `flatMap`, while a tip without one stays in the list. With payments p1 (employee 7) and p2
 * (none), only p1 is sent. With tips of '5.00' (employee 7) and '3.00' (none), both are sent, as
 * the numbers 5 and 3.
 */
export const buildSalesUpdateRequest = ({ employees, tips, payments }: Reassignment) => ({
  data: {
    type: 'sales-update-requests',
    relationships: {
      ...related(
        'sale-items',
        employees.map(({ itemId, id }) => ({ id: itemId, 'employee-id': id })),
      ),
      ...related(
        'tips',
        tips.map(({ amount, employee }) => ({
          amount: Number(amount),
          'employee-id': String(employee ?? ''),
        })),
      ),
      ...related(
        'payments',
        payments.flatMap(({ id, employee }) => (employee ? { id, 'employee-id': employee } : [])),
      ),
    },
  },
});

function EditSale({ sale, closeModal }: { sale: DrawerSale } & RoutedModalProps) {
  const { formatPrice } = usePriceFormatter();
  const afterChange = useAfterSaleChange(sale);
  const arePaymentsFixed = useNf525EditPaymentBlock(sale.locationId, sale.invoiceDate);
  const [changes, setChanges] = useState<Record<string, string>>({});
  // Emptying the list does two jobs when payments are fixed: the section disappears, and `send`
  // has no payment to put into the request.
  const payments = arePaymentsFixed ? [] : sale.payments.filter(({ status }) => status === 'COMPLETED');
  const money = (price: string) => formatPrice({ price });
  // Who holds each tip right now, with a pending choice going before the saved one. With tips held
  // by 7 and 9, changing the first to 8 gives 8 and 9, so 7 can be chosen again.
  const tipped = sale.tips.map(({ id, employeeId }) => changes[`tip-${id}`] ?? employeeId);

  // The name is also the key in `changes`, and `send` looks choices up by the same `item-`, `tip-`
  // and `payment-` prefixes. Change them in both places. The prefixes keep an item and a tip with
  // equal ids apart. The picker hands back a number, which is stored as a string like the ids in
  // the sale.
  const field = (name: string, label: string, employeeId: string | null, taken?: string[]) => (
    <PosEmployeeSelectField
      key={name}
      name={name}
      label={label}
      locationId={sale.locationId}
      selectedEmployeesIds={taken}
      fieldSelectedEmployeeId={changes[name] ?? employeeId}
      onChange={(id) => setChanges({ ...changes, [name]: String(id) })}
    />
  );

  // A rejected read ends this before anything is updated. If the read succeeds but has no sale,
  // the tips the form was opened with are used.
  async function send() {
    // All tips are sent, also those that somebody else may have given to another person in the meantime.
    const { tips } = (await readOrThrow(drawerSale, { id: sale.id })).sale ?? sale;
    // Items go in only if they were changed here, whereas the tips are the full fresh list with
    // this form's choices laid over it by tip id. A tip added since the form opened is thus sent
    // with its own employee.
    const request = buildSalesUpdateRequest({
      employees: sale.items.flatMap(({ id }) =>
        changes[`item-${id}`] ? { itemId: id, id: changes[`item-${id}`]! } : [],
      ),
      tips: tips.map(({ id, amount, employeeId }) => ({
        amount,
        employee: changes[`tip-${id}`] ?? employeeId,
      })),
      payments: payments.map(({ id }) => ({ id, employee: changes[`payment-${id}`] })),
    });
    await pointOfSalesApi.updateSale(sale.id, request);
  }
  async function save() {
    // The two calls below wait for this, so a rejection here would leave the dialog open with the
    // choices still in it.
    await withOutcome(send(), {
      done: __('Sale updated'),
      failed: __('The sale couldn’t be updated. Please try again.'),
    });
    afterChange();
    closeModal();
  }

  return (
    <CheckoutDialog
      title={__('Edit team members')}
      submitLabel={__('Save')}
      onSubmit={save}
      onClose={closeModal}
    >
      <SaleSection title={__('Items')} qaType="edit-items">
        {sale.items.map(({ id, name, employeeId }) => field(`item-${id}`, name, employeeId))}
      </SaleSection>
      {sale.tips.length > 0 && (
        <SaleSection title={__('Tips')} qaType="edit-tips">
          {sale.tips.map(({ id, amount, employeeId }) =>
            field(
              `tip-${id}`,
              __('Tip of %{amount}', { amount: money(amount) }),
              employeeId,
              tipped.filter((one) => one !== null),
            ),
          )}
        </SaleSection>
      )}
      {payments.length > 0 && (
        <SaleSection title={__('Payments')} qaType="edit-payments">
          {payments.map(({ id, amount, description, employeeId }) =>
            field(
              `payment-${id}`,
              __('Payment of %{amount} (%{method})', { method: description, amount: money(amount) }),
              employeeId,
            ),
          )}
        </SaleSection>
      )}
      <ReportsChangeBanner linkTo={HELP_CENTER_LINKS.EDITING_SALES} />
    </CheckoutDialog>
  );
}

export const EditSaleModal = createModalRoute(EditSale, 'edit');
