/*
 * Exports a map from example titles to components that show checkout pieces for viewing side by
 * side. The draft sale entry asks the checkout GraphQL client for ten orders, keeps the viewer's
 * choice in state and hands one order ID down to a component that loads the full order. That order
 * then feeds the summary, tip and payment columns, plus a rewards column when it has a customer.
 * The other entries sit outside that GraphQL provider and work from literal values and callbacks
 * that do nothing or just close a sheet.
 */
import { type ReactNode, useState } from 'react';
import { Provider, useQuery } from 'urql';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { useCheckoutOrder } from '#src/checkout/data/useCheckoutOrder.ts';
import { CheckoutPaymentProviders } from '#src/checkout/order-payment/CheckoutPaymentProviders.tsx';
import { PaymentSummaryRow } from '#src/checkout/order-summary/PaymentSummaryRow.tsx';
import { orders } from '#src/checkout/orders-list/orderList.graphql.ts';
import { OrderSummary } from '#src/checkout/shared/OrderSummary.tsx';
import { NoRewardsAvailable, RewardsLoadError, RewardsSkeleton } from '#src/checkout/shared/rewardStates.tsx';
import { TipSelectionSheet } from '#src/checkout/shared/TipSelectionSheet.tsx';
import { ManualCardEntryLimitNotice } from '#src/checkout/upfront-payments/ManualCardEntryLimitNotice.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CardBrandIcon } from '#src/settings/shared/CardBrandIcon.tsx';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';
import { usePaymentInstrumentDisplay } from '#src/settings/shared/usePaymentInstrumentDisplay.tsx';
import { DraftPayments, DraftTip } from './DraftPayments.tsx';
import { DraftRewards } from './DraftRewards.tsx';

/**
 * The inner min() keeps a column from overflowing a narrow container: at 250px wide the minimum is
 * 250px instead of 300px, so a single column still fits.
 */
const columns = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 300px), 1fr))',
  gap: '400',
  alignItems: 'start',
});
/**
 * Browsers don't let a fieldset shrink below the width of its content, so the zero minimum is
 * needed to keep a long line from pushing a column out of its grid track.
 */
const column = css({ display: 'flex', flexDirection: 'column', gap: '200', minWidth: '0' });
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
const footer = css({
  position: 'relative',
  marginBlockStart: '200',
  paddingBlockStart: '400',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});

/**
 * Asks for at most ten orders in ascending order of ID, so an eleventh order can't be chosen in
 * the select.
 */
const OLDEST = { first: 10, sort: { field: 'ORDER_ID', direction: 'ASC' } } as const;

const Column = ({ title, children }: { title: string; children: ReactNode }) => (
  <fieldset aria-label={title} className={column}>
    <Text font="header-xs-semibold">{title}</Text>
    {children}
  </fieldset>
);

/**
 * The arrow function drops whatever the button passes to its action. Otherwise that value would
 * reach urql's refetch function, which takes request options as its argument.
 */
const Failed = ({ onRetry }: { onRetry: () => void }) => (
  <EmptyState
    about="failed"
    isWhole
    header="Could not load the order"
    action={{ text: 'Retry', onAction: () => onRetry() }}
  />
);

/**
 * Takes only an ID and loads the order itself, because the list query serves the select and not
 * the columns. Tip, payments and rewards all receive the same loaded order.
 */
function Draft({ orderId }: { orderId: string }) {
  const { order, orderError, refetchOrder } = useCheckoutOrder({ orderId });
  // Checked before the order, so an error replaces the columns even if an order is already there.
  if (orderError) return <Failed onRetry={refetchOrder} />;
  if (!order) return <Skeleton height={320} />;
  // React treats a key inside spread props as the element's own key and warns about it, so it is
  // taken out before the balance is spread into the action row. The sections below get the balance
  // with its key intact.
  const { key: _, ...balance } = OrderSummary.getBalance(order);

  return (
    <div className={columns}>
      <Column title="Summary">
        {order.items.map(({ id, name, totalPrice }) => (
          <PaymentSummaryRow key={id} label={name} amount={totalPrice} color="neutral" />
        ))}
        <div className={footer}>
          <OrderSummary
            defaultExpanded
            sections={OrderSummary.getSections(order, { action: OrderSummary.getBalance(order) })}
          >
            <OrderSummary.ActionRow {...balance} />
            <OrderSummary.CollapseButton />
          </OrderSummary>
        </div>
        <DraftTip order={order} />
      </Column>
      <Column title="Payments">
        <DraftPayments order={order} />
      </Column>
      {order.customerId && (
        <Column title="Rewards">
          <DraftRewards order={order} customerId={order.customerId} />
        </Column>
      )}
    </div>
  );
}

function Drafts() {
  const [{ data, error }, readAgain] = useQuery({ query: orders, variables: OLDEST });
  const [chosenId, choose] = useState<string>();
  if (error) return <Failed onRetry={readAgain} />;
  if (!data) return <Skeleton height={400} />;
  const drafts = data.orders.edges.map(({ node }) => node);
  // Until something is chosen, the first order of the list is used. With the IDs 11, 12 and 13
  // this gives 11, and after choosing 12 it stays 12 even when the list is read again. An empty
  // list gives undefined, which leads to the empty state.
  const orderId = chosenId ?? drafts[0]?.id;
  if (!orderId)
    return (
      <EmptyState
        about="sales"
        isWhole
        header="No draft sales"
        description="Save a sale as unpaid to see it here."
      />
    );

  // The key on the draft remounts it when another order is chosen, so that state from the previous
  // order isn't carried over into the new one.
  return (
    <div className={column}>
      <div className={columns}>
        <Select label="Draft sale" value={orderId} onChange={(event) => choose(event.target.value)}>
          {drafts.map(({ id, customer }) => (
            <Select.Option key={id} value={id}>{`${customer?.fullName ?? 'Walk-In'}, ${id}`}</Select.Option>
          ))}
        </Select>
      </div>
      <Draft key={orderId} orderId={orderId} />
    </div>
  );
}

/**
 * Choosing a tip and dismissing the sheet run the same function, so the chosen tip is dropped and
 * the sheet can be opened again from the same starting point. The base amount equals the amount
 * left to pay, as if nothing had been paid yet.
 */
function SmallTips() {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Tip on 2.30
      </Button>
      <TipSelectionSheet
        isOpen={isOpen}
        tipsValues={[10, 15]}
        tipBaseAmount={2.3}
        leftToPay={2.3}
        selectTip={close}
        onClose={close}
      />
    </>
  );
}

/**
 * The instrument name also serves as the React key in the list below, so each name may appear only
 * once.
 */
const INSTRUMENTS = [
  { instrument: 'cash' },
  { instrument: 'gift_card', hint: 'KX4P' },
  { instrument: 'voucher' },
  { instrument: 'partner_defined', hint: 'Card machine' },
  { instrument: 'quorvel_credit' },
  { instrument: 'apple_pay', hint: '4242', displayBrand: 'visa' },
  { instrument: 'bank_transfer' },
];

/**
 * A component of its own, because React doesn't allow a hook to be called inside the map callback
 * that goes through the instruments.
 */
function Instrument(payment: (typeof INSTRUMENTS)[number]) {
  const { displayIcon, displayHint } = usePaymentInstrumentDisplay(payment);
  return (
    <Text className={row}>
      {displayIcon}
      {displayHint}
    </Text>
  );
}

/**
 * Only the draft sale is wrapped in the provider, since its queries take their client from
 * context. Among the ways to pay, 'unionpay' is passed on purpose of the filter in
 * CheckoutPaymentProviders: it isn't in the accepted set, so just 'visa' and 'apple-pay' remain in
 * the strip.
 */
export default {
  'A draft sale': () => (
    <Provider value={checkoutGraphqlClient}>
      <Drafts />
    </Provider>
  ),
  'Tips on a small amount': SmallTips,
  'Rewards: loading, none, failed': () => (
    <div className={columns}>
      <RewardsSkeleton />
      <NoRewardsAvailable refetch={() => {}} />
      <RewardsLoadError onRetry={() => {}} />
    </div>
  ),
  'Too much for manual card entry': () => <ManualCardEntryLimitNotice maxAmount={1000} />,
  'Ways to pay': () => (
    <div className={column}>
      <div className={columns}>
        {INSTRUMENTS.map((payment) => (
          <Instrument key={payment.instrument} {...payment} />
        ))}
      </div>
      <div className={row}>
        {['quorvel', 'cash', 'wallet', 'gift', 'add-payment-method', 'multiple', 'cup'].map((variant) => (
          <PaymentBrandAvatar key={variant} variant={variant} />
        ))}
        <CardBrandIcon brand="American Express" />
      </div>
      <CheckoutPaymentProviders providers={['visa', 'unionpay', 'apple-pay']} />
    </div>
  ),
};
