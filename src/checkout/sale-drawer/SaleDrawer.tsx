/*
 * Loads a sale by its id and shows it in a drawer with a details tab, an activity tab and a footer
 * for paying, sending or printing. `SaleDrawer` does the reading, feeds the after-checkout hooks
 * and remembers the last sale it got, which `OpenSale` then renders. Which tab and which modal are
 * open depends on the path and not on local state. The edit and refund modals are mounted only for
 * users with the matching permission.
 */
import { use, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { SumRow } from '#src/checkout/cart/TotalsRow.tsx';
import {
  useLockScreenAfterCheckout,
  useOpenPrintModalAfterCheckout,
  useTellPaidAfterCheckout,
} from '#src/checkout/new-sale/afterCheckoutState.ts';
import { RefundModal, RefundPaymentModal, RefundTipModal } from '#src/checkout/refund/RefundModal.tsx';
import { SaleActivity } from '#src/checkout/sale-activity/SaleActivity.tsx';
import { __ } from '#src/checkout/texts.ts';
import { PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { EditSaleModal } from './EditSaleModal.tsx';
import { EmailReceiptModal } from './EmailReceiptModal.tsx';
import { printReceipt } from './receipts.ts';
import { SaleDetails } from './SaleDetails.tsx';
import { getPayNowRedirectUrl, getSaleTitle } from './saleFacts.ts';
import { SaleOptions } from './SaleOptions.tsx';
import { SaleStatusTag } from './SaleStatusTag.tsx';
import { type DrawerSale, useSale, useSaleMoment, useSalePayments } from './useSale.ts';

// Without room for all, the last one gets a line of its own.
const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100', '& > *': { flex: '1 0 auto' } });

/**
 * `activity` is also the path part of the second tab, so changing it changes the path at which
 * that tab opens.
 */
export const SALE_DRAWER_TABS = { DETAILS: 'details', ACTIVITY: 'activity' } as const;
const { DETAILS, ACTIVITY } = SALE_DRAWER_TABS;

// The second tab is part of the path, as modals are, so that the sale's modals can open over either tab.
const ActivityTab = createModalRoute<{ sale: DrawerSale }>(SaleActivity, ACTIVITY);

/**
 * The after-checkout hooks run on each render, also while there is no sale yet, because they can't
 * come after the returns below. That is why they are given optional values.
 */
export default function SaleDrawer({ saleId }: { saleId: string }) {
  const { sale, isPrintReceipts, error, retry } = useSale(saleId);
  // False while the sale is loading, and for a voided one.
  const canPrintInvoice = Boolean(sale && !sale.voided);
  useOpenPrintModalAfterCheckout({ saleId: sale?.id, print: printReceipt, isPrintReceipts, canPrintInvoice });
  // Holds back the step to the next sale further down and is passed to the screen lock, so both go
  // by the same answer.
  const willPrint = isPrintReceipts && canPrintInvoice;
  useLockScreenAfterCheckout(Boolean(sale), willPrint);
  // Undefined until the sale is there, so `startsNext` below can't be true before that.
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, sale?.locationId));
  // If there is change to give back, the sale stays open until that is done.
  const hasChange = sale?.payments?.some((one) => Number(one?.change) > 0);
  // The next sale starts only if there is no change to return, nothing is going to print, and the
  // location is set to `NEW_SALE`. One payment with a change of '5.00' is enough to keep this sale
  // open.
  useTellPaidAfterCheckout({
    isPaid: sale && sale.paymentStatus === 'PAID',
    startsNext: !hasChange && !willPrint && location?.fullyPaidAction === 'NEW_SALE',
    locationId: location?.id,
  });

  // If a refresh fails, everything stays on the screen, including an open form.
  const [lastRead, setLastRead] = useState(sale);
  // Setting state during render makes React run this component again at once, before its children.
  // The comparison ends the loop: on the second pass both are the same object. A read without a
  // sale leaves the last one in place.
  if (sale && sale !== lastRead) setLastRead(sale);
  // The remembered sale may belong to the id shown before. Comparing ids keeps it from appearing
  // under the new one, and the waiting state shows instead.
  if (lastRead?.id === saleId) return <OpenSale sale={lastRead} />;
  const headers = {
    gone: __('This sale couldn’t be found'),
    forbidden: __('You don’t have permission to view this sale'),
  };
  return <DrawerWaiting error={error} onRetry={retry} headers={headers} />;
}

/** The number stays in one piece where the title wraps. */
function SaleTitle({ sale }: { sale: DrawerSale }) {
  // The brackets in the pattern make `split` keep the number as a part of its own. "Refund #1042
  // today" becomes "Refund ", "#1042" and " today", and only the middle part is kept from
  // wrapping.
  return getSaleTitle(sale)
    .split(/(#\S+)/)
    .map((part) =>
      part.startsWith('#') ? (
        <Text key={part} as="span" font="inherit" noWrap>
          {part}
        </Text>
      ) : (
        part
      ),
    );
}

function OpenSale({ sale }: { sale: DrawerSale }) {
  const { closeDrawer } = use(DrawerContext);
  const { canRefundSales, canEditSale } = usePermissions();
  // Derived from the path, so choosing a tab navigates and the selection follows. Choosing the
  // current tab does nothing.
  const tab = useModalMatch(`/${ACTIVITY}`) ? ACTIVITY : DETAILS;
  const madeAt = useSaleMoment()(sale.invoiceDate);
  // The modals sit beside the primary view and not inside a tab, so they are available over both.
  // A new modal needs its route mounted here, otherwise navigating to it shows nothing.
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={
            <Drawer.Title.Content
              title={<Drawer.Title.Title label={<SaleTitle sale={sale} />} />}
              description={madeAt}
            />
          }
          suffix={
            <>
              <SaleStatusTag sale={sale} size="l" />
              <SaleOptions sale={sale} />
              <Drawer.HeaderFlow.Close />
            </>
          }
        />
        <Drawer.Body isPadded>
          <TabRail
            aria-label={__('Sale')}
            renderPanel="none"
            css={{ marginBlockStart: '[-16px]' }}
            selectedKey={tab}
            onSelectionChange={(key) =>
              key !== tab &&
              (key === ACTIVITY ? ActivityTab.redirectTo() : ActivityTab.navigateBack({ redirect: true }))
            }
          >
            <TabRail.Tab key={DETAILS} title={__('Details')} />
            <TabRail.Tab key={ACTIVITY} title={__('Activity')} />
          </TabRail>
          {tab === DETAILS && <SaleDetails sale={sale} />}
          <ActivityTab.Route sale={sale} />
        </Drawer.Body>
        {tab === DETAILS && <SaleFooter sale={sale} />}
      </Drawer.View.Primary>
      <EmailReceiptModal.Route sale={sale} />
      {canEditSale && <EditSaleModal.Route sale={sale} />}
      {canRefundSales && (
        <>
          <RefundModal.Route sale={sale} />
          <RefundPaymentModal.Route sale={sale} />
          <RefundTipModal.Route sale={sale} />
        </>
      )}
    </Drawer>
  );
}

function SaleFooter({ sale }: { sale: DrawerSale }) {
  const { closeDrawer } = use(DrawerContext);
  const { canCheckoutSales } = usePermissions();
  const payments = useSalePayments(sale);
  // Only completed payments count towards the paid and change rows. With completed payments of 30
  // and 12 and a failed one of 20, the row says 42.
  const taken = payments.filter(({ status }) => status === PAYMENT_STATUSES.COMPLETED);
  // Kept apart from the paid amount, which leaves change out. The payment rows in the details add
  // it in, so a single payment can read 50 there and 42 here, with 8 as change.
  const change = addAmounts(...taken.map((payment) => payment.change));
  // A refund never asks for payment, whatever its payment status.
  const isPayNow = canCheckoutSales && !sale.voided && !sale.originalSaleId && sale.paymentStatus !== 'PAID';
  // Gets all payments, not only the completed ones. If it yields a URL, "Pay now" replaces the
  // other buttons; otherwise they appear, with email left out for a voided sale.
  const payNowUrl = getPayNowRedirectUrl(payments, { isPayNow, orderId: sale.orderId, saleId: sale.id });
  return (
    <Drawer.Footer>
      {!sale.voided && (
        <SumRow
          qaType="paid"
          label={sale.originalSaleId ? __('Refunded') : __('Paid')}
          amount={addAmounts(...taken.map(({ amount }) => amount))}
        />
      )}
      {!sale.voided && Number(change) > 0 && (
        <SumRow qaType="change" isLoud label={__('Change')} amount={change} />
      )}
      {payNowUrl ? (
        <Button size="l" onAction={() => navigateTo(payNowUrl)}>
          {__('Pay now')}
        </Button>
      ) : (
        <div className={buttons}>
          {!sale.voided && (
            <Button variant="secondary" size="l" onAction={() => EmailReceiptModal.navigateTo()}>
              {__('Email receipt')}
            </Button>
          )}
          <Button variant="secondary" size="l" onAction={() => printReceipt(sale.id)}>
            {__('Print')}
          </Button>
          <Button size="l" onAction={closeDrawer}>
            {__('Done')}
          </Button>
        </div>
      )}
    </Drawer.Footer>
  );
}
