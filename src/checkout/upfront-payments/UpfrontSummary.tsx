/*
 * Renders the summary of an upfront payment: the client, the order's items with their prices, and
 * the sums with the deposits taken off. The order arrives through props, and `amountsOf` derives
 * what is left from its deposits on each render, so a new deposit changes the sums without any
 * state here. The order holds only the client's id, so `UpfrontCustomer` requests the record and
 * shows what the store has for it.
 */
import { type ReactNode, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { SumRow, totalsColumn, TotalsRow } from '#src/checkout/cart/TotalsRow.tsx';
import { __ } from '#src/checkout/texts.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { amountsOf, type UpfrontOrder } from './upfrontOrder.ts';
import { UpfrontCustomerCardText } from './upfrontTexts.tsx';

const column = css({ ...tintedGround, display: 'flex', flex: '1 0 auto', flexDirection: 'column' });
/**
 * The zero minimum lets the text column become narrower than its content, so a long email is cut
 * with an ellipsis instead of widening the card.
 */
const person = css({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  alignItems: 'center',
  gap: '150',
});
const items = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const item = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/**
 * Without an id there is nothing to request or wait for, and the card shows the walk-in text. With
 * an id, the skeleton stands in until the store has the client.
 */
function UpfrontCustomer({ id }: { id: string | null }) {
  const customer = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, id));
  // A deposit can be taken before the client's name has loaded.
  useEffect(() => {
    // The promise's result isn't used: the name appears once the selector above finds the client.
    // A failure is reported but not thrown, so the deposits stay usable.
    if (id) readCustomerV2(id).catch((error: unknown) => reportError(error));
  }, [id]);
  if (id && !customer) return <ClientLineSkeleton />;
  const { avatarUrl, firstName, lastName } = customer ?? {};
  return (
    <div className={person}>
      <ClientAvatar
        customerId={id ?? undefined}
        size="m"
        avatarUrl={avatarUrl}
        firstName={firstName}
        lastName={lastName}
      />
      <UpfrontCustomerCardText customer={customer} isAction={false} />
    </div>
  );
}

interface SummaryProps {
  order: UpfrontOrder;
  /**
   * Stands above the drawer's body, while `children` go inside it, below the sums.
   */
  header: ReactNode;
  children: ReactNode;
}

/** The client, their services, and what they have paid so far. */
export function UpfrontSummary({ order, header, children }: SummaryProps) {
  // Decides which sum closes the list. With a total of 100, a requested deposit of 30 and 20 paid,
  // 10 is left of the request, so "Deposit due" shows 10. Once 30 is paid, the request has nothing
  // left, and "Left to pay" shows 70. Neither goes below zero.
  const { leftOfRequest, leftOfTotal } = amountsOf(order);
  return (
    <section aria-label={__('Summary')} className={column}>
      {header}
      <Drawer.Body isPadded css={{ gap: '200' }}>
        <Card css={{ padding: '200' }}>
          <UpfrontCustomer id={order.customerId} />
        </Card>
        <Card css={{ padding: '200' }}>
          <ul className={items}>
            {order.items.map(({ id, name, description, totalPrice }) => (
              <li key={id} className={item}>
                <div>
                  <Text font="body-s-semibold" overflow="break">
                    {name}
                  </Text>
                  <Text font="body-xs-regular" color="neutralFaded">
                    {description}
                  </Text>
                </div>
                <Price font="body-s-semibold" noWrap price={totalPrice} />
              </li>
            ))}
          </ul>
        </Card>
        <div
          className={totalsColumn}
          style={{ marginBlockStart: 'auto' }}
          data-qa="deposits"
          aria-live="polite"
        >
          <TotalsRow label={__('Total')} amount={order.totalAmount} />
          {order.deposits.map(({ id, description, amount }) => (
            <TotalsRow key={id} isTakenOff label={description} amount={amount} />
          ))}
          <Divider css={{ marginBlock: '75' }} />
          {Number(leftOfRequest) > 0 ? (
            <SumRow label={__('Deposit due')} amount={leftOfRequest} />
          ) : (
            <SumRow label={__('Left to pay')} amount={leftOfTotal} />
          )}
        </div>
        {children}
      </Drawer.Body>
    </section>
  );
}
