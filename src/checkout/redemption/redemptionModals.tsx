/*
 * Provides the dialogs for redeeming a gift card, a voucher or the client's credit against an
 * order. Gift cards and vouchers take two steps held in local state: a lookup by code or a pick
 * from the client's own items, then the amount. Credit has nothing to look up and starts at the
 * amount. The client's own items come from the metadata of the order's payment methods, and
 * RedeemAmountDialog adds the payment.
 */
import { useState } from 'react';
import { FormSection } from '#src/checkout/new-sale/FormSection.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BalanceCard, GiftCardBalance } from './BalanceCard.tsx';
import { CodeLookupDialog } from './CodeLookupDialog.tsx';
import { RedeemAmountDialog } from './RedeemAmountDialog.tsx';
import { giftCardByCode, voucherByCode } from './redemption.graphql.ts';
import {
  type ClientGiftCard,
  type ClientVoucher,
  creditOf,
  formatExpiryDate,
  GIFT_CARD_MESSAGES,
  giftCardsOf,
  paysSomething,
  VOUCHER_MESSAGES,
  vouchersOf,
} from './redemptionRules.ts';

/**
 * The lookup dialog passes an empty code down unless the code still in the field was refused as
 * NOT_FOUND, so other errors leave the neutral placeholder in place.
 */
const VoucherSearchEmptyState = ({ voucherCode }: { voucherCode: string }) =>
  voucherCode.trim() ? (
    <EmptyState isWhole about="notFound" description={__('No voucher found')} />
  ) : (
    <EmptyState isWhole about="prepaid" description={__('No voucher selected')} />
  );

type Props = { order: CheckoutOrder } & RoutedModalProps;

function RedeemGiftCard({ order, closeModal }: Props) {
  // Undefined means the lookup step, a card means the amount step. A card found by code and one
  // picked from the list both end up here, and going back clears it.
  const [card, setCard] = useState<ClientGiftCard>();
  const own = order.paymentMethods.flatMap(giftCardsOf);
  const title = __('Redeem gift card');

  if (card)
    return (
      <RedeemAmountDialog
        title={title}
        order={order}
        closeModal={closeModal}
        payment={{
          paymentMethodType: 'GIFT_CARD',
          paymentDetails: { giftCard: { giftCardId: card.id, giftCardCode: card.code } },
        }}
        keys={{ giftCardId: card.id }}
        balance={card.remainingValue}
        onBack={() => setCard(undefined)}
      >
        <GiftCardBalance card={card} />
      </RedeemAmountDialog>
    );
  return (
    <CodeLookupDialog
      title={title}
      label={__('Gift card code')}
      name="giftCardCode"
      messages={GIFT_CARD_MESSAGES}
      find={(code) => queryAnew(giftCardByCode, { orderId: order.id, code })}
      onFound={setCard}
      onClose={closeModal}
    >
      {() =>
        own.length > 0 && (
          <FormSection title={__('Client’s gift cards')}>
            {own.map((one) => (
              <GiftCardBalance key={one.id} card={one} onAction={() => setCard(one)} />
            ))}
          </FormSection>
        )
      }
    </CodeLookupDialog>
  );
}

/**
 * Shows the whole remaining value, even when less of it can be used in this sale. A voucher that
 * pays nothing here gets an extra line and loses its action, so it can't be picked from the list.
 */
function VoucherBalance({ voucher, onAction }: { voucher: ClientVoucher; onAction?: () => void }) {
  const { name, code, expirationDate, remainingValue, redemptionDescription: services } = voucher;
  return (
    <BalanceCard
      icon={TicketIcon}
      name={name}
      details={[
        code + DotCharacter + formatExpiryDate(expirationDate),
        services ? __('Only for %{services}', { services }) : __('All services'),
        !paysSomething(voucher) && __('This voucher can’t be used for any item in this sale.'),
      ]}
      balance={remainingValue}
      onAction={paysSomething(voucher) ? onAction : undefined}
    />
  );
}

function RedeemVoucher({ order, closeModal }: Props) {
  // A voucher can be set while the lookup step stays: one that pays nothing in this sale is shown
  // there with the reason.
  const [voucher, setVoucher] = useState<ClientVoucher>();
  // The found voucher has its own place above the list, so it is left out here and doesn't appear
  // twice.
  const own = order.paymentMethods.flatMap(vouchersOf).filter(({ id }) => id !== voucher?.id);
  const title = __('Redeem voucher');

  // Only a positive redeemable value goes on, which keeps the rule that RedeemAmountDialog gets a
  // balance above 0. A voucher with 50.00 remaining and 30.00 redeemable passes on 30.00.
  if (voucher && paysSomething(voucher))
    return (
      <RedeemAmountDialog
        title={title}
        order={order}
        closeModal={closeModal}
        payment={{
          paymentMethodType: 'VOUCHER',
          paymentDetails: { voucher: { codeId: voucher.id, voucherCode: voucher.code } },
        }}
        keys={{ voucherId: voucher.id }}
        balance={voucher.redeemableValue}
        onBack={() => setVoucher(undefined)}
      >
        <VoucherBalance voucher={voucher} />
      </RedeemAmountDialog>
    );
  // The placeholder appears only when there is neither a found voucher nor one of the client's own
  // to show.
  return (
    <CodeLookupDialog
      title={title}
      label={__('Voucher code')}
      name="voucherCode"
      messages={VOUCHER_MESSAGES}
      find={(code) => {
        // Takes the previous result away before asking, or a voucher that pays nothing would stay
        // on show next to the error for another code.
        setVoucher(undefined);
        return queryAnew(voucherByCode, { orderId: order.id, code });
      }}
      onFound={setVoucher}
      onClose={closeModal}
    >
      {(unknownCode) => (
        <>
          {voucher && (
            <output>
              <VoucherBalance voucher={voucher} />
            </output>
          )}
          {own.length > 0 && (
            <FormSection title={__('Client’s vouchers')}>
              {own.map((one) => (
                <VoucherBalance key={one.id} voucher={one} onAction={() => setVoucher(one)} />
              ))}
            </FormSection>
          )}
          {!voucher && !own.length && <VoucherSearchEmptyState voucherCode={unknownCode} />}
        </>
      )}
    </CodeLookupDialog>
  );
}

function RedeemCredit({ order, closeModal }: Props) {
  // Takes the first balance among the payment methods; without one the dialog renders nothing.
  const [balance] = order.paymentMethods.flatMap(creditOf);
  // There is no step before the amount, so no onBack is passed, and no keys are needed to tell one
  // credit from another.
  return (
    balance && (
      <RedeemAmountDialog
        order={order}
        balance={balance}
        closeModal={closeModal}
        title={__('Redeem Quorvel gift card')}
        payment={{ paymentMethodType: 'QUORVEL_CREDIT' }}
      >
        <BalanceCard icon={WalletIcon} name={__('Quorvel gift card')} details={[]} balance={balance} />
      </RedeemAmountDialog>
    )
  );
}

export const RedeemGiftCardModal = createModalRoute(RedeemGiftCard, 'redeem-gift-card');
export const RedeemVoucherModal = createModalRoute(RedeemVoucher, 'redeem-voucher');
export const RedeemCreditModal = createModalRoute(RedeemCredit, 'redeem-credit');
