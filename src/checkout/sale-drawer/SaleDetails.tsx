/*
 * Lays out the content of a sale's details tab, from notices and buyer through items, totals and
 * payments to what was sold with it and the sales linked to it. `SaleDetails` decides which
 * sections appear, mostly by whether their list has entries, and hands the whole sale to `Totals`
 * and `Payments`. Employee names aren't part of the sale: the parts that show them look them up by
 * id in the store's dictionary. The same layout serves sales and refunds, a refund being a sale
 * with an `originalSaleId`.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { packageDrawerUrl } from '#src/catalog/paths.ts';
import { SumRow, totalsColumn, TotalsRow } from '#src/checkout/cart/TotalsRow.tsx';
import { giftCardDrawerUrl, membershipDetailsPath } from '#src/checkout/paths.ts';
import { GiftCardBalance } from '#src/checkout/redemption/BalanceCard.tsx';
import { FailedRefundNotice } from '#src/checkout/refund/FailedRefundNotice.tsx';
import { REFUND_REASONS } from '#src/checkout/refund/refundForm.ts';
import { matchesRefundableMethod } from '#src/checkout/refund/refundMethods.ts';
import { RefundPaymentModal } from '#src/checkout/refund/RefundModal.tsx';
import { PackageInstanceCard } from '#src/checkout/sold-package/PackageInstanceCard.tsx';
import { nameTax } from '#src/checkout/shared/taxNames.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { PAYMENT_SOURCES, PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  addAmounts,
  compareAmounts,
  multiplyAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';
import { RefundSalesList } from './RefundSalesList.tsx';
import { SaleClient } from './SaleClient.tsx';
import { getSaleGrandTotal, getTipsLabel, useServiceChargeTotals } from './saleFacts.ts';
import { SaleSection } from './saleFormParts.tsx';
import { SaleLine } from './SaleLine.tsx';
import { isPackageOriginItem, markPackageBenefit, packageBenefitItemName } from './saleWords.ts';
import { SoldVoucherCard } from './SoldVoucherCard.tsx';
import { type DrawerSale, useSaleMoment, useSalePayments } from './useSale.ts';

const buyer = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' });

interface OfSale {
  sale: DrawerSale;
}

/**
 * Callers look up with `employeeId ?? ''` and then `?.`, so a row without an employee, or with one
 * who isn't in the dictionary, gets undefined as the name instead of throwing.
 */
const useTeam = () => useSelector(employeeSelectors.getEmployeeDict);

export function SaleDetails({ sale }: OfSale) {
  const { vouchers, giftCards, packageInstances, memberships, linkedSales, note } = sale;
  // Stays undefined if the sale has no reason or one that isn't in the list. The section near the
  // end then shows the note under its own title. A known reason takes the place of the note.
  const reason = REFUND_REASONS.find(({ value }) => value === sale.refundReason)?.label;
  // A linked sale that has no original is taken as the original itself, and the others as refunds.
  // When the open sale is a refund, the second list holds its siblings, hence the title "Other
  // refunds".
  const originals = linkedSales.filter(({ originalSaleId }) => !originalSaleId);
  const refunds = linkedSales.filter(({ originalSaleId }) => originalSaleId);
  // The failed refund notice needs all three: the sale is a refund, it isn't voided, and at least
  // one of its payments has failed. A failed payment on an ordinary sale shows only as a tag in
  // the payments section.
  return (
    <>
      {sale.voidedAt && <VoidedNotice at={sale.voidedAt} employeeId={sale.voidedById} />}
      {sale.originalSaleId && !sale.voided && sale.payments.some(({ status }) => status === 'FAILED') && (
        <FailedRefundNotice sale={sale} />
      )}
      <div className={buyer}>
        <SaleClient customerId={sale.customer?.id} />
        <Text color="neutralFaded" overflow="ellipsis">
          {sale.locationInternalName || sale.locationName}
        </Text>
      </div>
      <SaleSection title={__('Items')} qaType="sale-items">
        {sale.items.map((item) => (
          <Item key={item.id} item={item} />
        ))}
        {sale.items.length > 0 && <Divider />}
        <Totals sale={sale} />
      </SaleSection>
      {sale.payments.length + sale.returnedDeposits.length > 0 && <Payments sale={sale} />}
      {packageInstances.length > 0 && (
        <SaleSection title={__('Packages')}>
          {packageInstances.map((sold) => (
            <PackageInstanceCard
              key={sold.id}
              {...sold}
              onAction={() => navigateTo(packageDrawerUrl(sold.id))}
            />
          ))}
        </SaleSection>
      )}
      {memberships.length > 0 && (
        <SaleSection title={__('Memberships')}>
          {memberships.map(({ id, name }) => (
            <Card key={id} aria-label={name} onAction={() => navigateTo(membershipDetailsPath(id))}>
              <Text font="body-s-semibold" css={{ padding: '200' }}>
                {name}
              </Text>
            </Card>
          ))}
        </SaleSection>
      )}
      {giftCards.length > 0 && (
        <SaleSection title={__('Gift cards')}>
          {giftCards.map((card) => (
            <GiftCardBalance
              key={card.id}
              card={card}
              onAction={() => navigateTo(giftCardDrawerUrl(card.id))}
            />
          ))}
        </SaleSection>
      )}
      {vouchers.length > 0 && (
        <SaleSection title={__('Vouchers')}>
          {vouchers.map((voucher) => (
            <SoldVoucherCard key={voucher.id} sale={sale} voucher={voucher} />
          ))}
        </SaleSection>
      )}
      {(note || reason) && (
        <SaleSection title={reason ? __('Reason for refund') : __('Sale note')}>
          <Text preWrap overflow="break" dir="auto">
            {reason ?? note}
          </Text>
        </SaleSection>
      )}
      {originals.length > 0 && (
        <SaleSection title={__('Original sale')}>
          <RefundSalesList sales={originals} />
        </SaleSection>
      )}
      {refunds.length > 0 && (
        <SaleSection title={sale.originalSaleId ? __('Other refunds') : __('Refunds')}>
          <RefundSalesList sales={refunds} />
        </SaleSection>
      )}
    </>
  );
}

function VoidedNotice({ at, employeeId }: { at: string; employeeId: string | null }) {
  // Without a name, the description below is reduced to the moment alone.
  const name = useTeam()[employeeId ?? '']?.name;
  const moment = useSaleMoment()(at);
  return (
    <Callout
      title={__('This sale has been voided')}
      description={name ? __('%{moment}, by %{name}', { moment, name }) : moment}
    />
  );
}

function Item({ item }: { item: DrawerSale['items'][number] }) {
  const { name, type, description, quantity, basePrice, totalPrice, discountName, employeeId } = item;
  // Quantities can be negative, and only the number of pieces drops the sign. A product shows its
  // count even for 1, while other types show it only from 2 on.
  const count = Math.abs(quantity);
  // Keeps the sign of the quantity. With a base price of 10 and a quantity of 2 it is 20, so a
  // total of 15 gets 20 struck through beneath it, and a total of 20 gets nothing. Negative
  // quantities are left out of that comparison: -20 is less than -15, so it would come out the
  // wrong way round.
  const before = multiplyAmount(basePrice, quantity);
  // If only a part of the money was refunded, no piece has come back.
  const pieces =
    (type === 'PRODUCT' || count > 1) && count > 0 && n__('%{count} item', '%{count} items', count);
  // `useTeam` is called in the facts below. Being a hook, it must not end up behind a condition
  // there.
  return (
    <SaleLine
      qaType="sale-item"
      name={name}
      facts={[item.customerName, pieces, description, useTeam()[employeeId ?? '']?.name]}
      amount={totalPrice}
      amountBefore={quantity > 0 && compareAmounts(before, totalPrice) > 0 ? before : undefined}
    >
      {discountName && <Tag variant="accent">{packageBenefitItemName(discountName, item)}</Tag>}
    </SaleLine>
  );
}

/**
 * Goes from the discounts through the net subtotal, service charges, taxes and tips to the grand
 * total. `useServiceChargeTotals` is called within the last row, so that row has to be rendered
 * unconditionally.
 */
function Totals({ sale }: OfSale) {
  const team = useTeam();
  const postTip = useSalePayments(sale).find(({ source }) => source === PAYMENT_SOURCES.POST_TIP);
  // A set, so that somebody with several tips is named once. Tips on which nobody is found share a
  // single undefined entry.
  const tipped = new Set(sale.tips.map(({ employeeId }) => team[employeeId ?? '']?.firstName));
  // The discount names on items that came from a package. `markPackageBenefit` gets them to
  // compare with the sale's own discounts, which carry only a name here. `flatMap` with the empty
  // array drops items without a discount name.
  const benefits = new Set(
    sale.items.filter(isPackageOriginItem).flatMap(({ discountName }) => discountName ?? []),
  );
  return (
    <div className={totalsColumn}>
      {sale.discounts.map(({ id, name, discountedAmount }) => (
        <TotalsRow key={id} isTakenOff label={markPackageBenefit(name, benefits)} amount={discountedAmount} />
      ))}
      <TotalsRow label={__('Subtotal')} amount={sale.totalNet} />
      {sale.appliedServiceCharges.map(({ id, name, valueNet }) => (
        <TotalsRow key={id} label={name} amount={valueNet} />
      ))}
      {sale.groupedTaxes.map((tax) => (
        <TotalsRow key={tax.id} label={nameTax(tax)} amount={tax.amount} />
      ))}
      {sale.tips.length > 0 && (
        <TotalsRow label={getTipsLabel(postTip, [...tipped])} amount={sale.totalTips} />
      )}
      <SumRow
        qaType="sale-total"
        label={__('Total')}
        amount={getSaleGrandTotal(sale, useServiceChargeTotals(sale))}
      />
    </div>
  );
}

function Payments({ sale }: OfSale) {
  const { canRefundSales } = usePermissions();
  const team = useTeam();
  const describeMoment = useSaleMoment();
  // Cancelled payments are gone from here on, so they neither get a row nor count among the
  // methods below.
  const payments = useSalePayments(sale).filter(({ status }) => status !== 'cancelled');
  // Produces a check that is called for each payment further down. It is given the methods keyed
  // by id, so two payments by the same method make one entry.
  const goesBackAlone = matchesRefundableMethod(
    Object.fromEntries(payments.map(({ paymentMethod }) => [paymentMethod?.id, paymentMethod])),
  );
  return (
    <SaleSection title={__('Payments')} qaType="sale-payments">
      {payments.map((payment) => {
        const { id, status, description, amount, change, createdAt, employeeId } = payment;
        // Decides between a status tag and the refund button. A payment that isn't completed is
        // tagged as failed or processing. A completed one gets the button only if the user may
        // refund, the payment is refundable, and its method passes the check above.
        const isDone = status === PAYMENT_STATUSES.COMPLETED;
        // Added back to the payment so that the row shows what was first handed over. An amount of
        // 30 with 20 returned shows as 50, followed by a separate row of -20. Change works the
        // same way: 42 with 8 in change shows as 50.
        const returned = sale.returnedDeposits.find(({ paymentId }) => paymentId === id)?.amount ?? 0;
        return (
          <SaleLine
            key={id}
            qaType="sale-payment"
            name={description}
            facts={[createdAt && describeMoment(createdAt), team[employeeId ?? '']?.name]}
            // All that was given. What went back of a deposit follows below.
            amount={addAmounts(amount, change, returned)}
          >
            {!isDone &&
              (status === PAYMENT_STATUSES.FAILED ? (
                <Tag variant="danger">{__('Failed')}</Tag>
              ) : (
                <Tag>{__('Processing')}</Tag>
              ))}
            {isDone && canRefundSales && payment.isRefundable && goesBackAlone(payment) && (
              <Button
                variant="secondary"
                size="s"
                css={{ marginBlockStart: '75' }}
                onAction={() => RefundPaymentModal.navigateTo([id])}
              >
                {__('Refund payment')}
              </Button>
            )}
          </SaleLine>
        );
      })}
      {sale.returnedDeposits.map(({ id, method, amount, refundedAt }) => (
        <SaleLine
          key={id}
          qaType="returned-deposit"
          name={__('Deposit refunded to %{method}', { method })}
          facts={[describeMoment(refundedAt)]}
          amount={subtractAmounts(0, amount)}
        />
      ))}
    </SaleSection>
  );
}
