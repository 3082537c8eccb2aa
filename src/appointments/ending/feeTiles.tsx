/*
 * Draws the ways to pay the rest of a fee as tiles. FeeTiles walks through the payment methods in
 * their given order: cash and platform credit give one tile, gift cards and stored cards one for
 * each card, and other kinds none. Selecting a tile passes a choice to the enforcement, and the
 * selection comes back as its paymentMethod, so the tiles keep no state.
 */
import { cardLook, PaymentTile, PaymentTiles } from '#src/appointments/actions/PaymentTile.tsx';
import { __ } from '#src/appointments/texts.ts';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { toNumberOrZero, useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';
import type { Enforcement, PaymentChoice } from './enforcement.ts';

interface TileProps {
  paymentMethodId: string;
  selected: boolean;
  disabled?: boolean;
  onSelect: (choice: PaymentChoice) => void;
}

/**
 * For methods with a balance, which has to cover the whole amount by itself.
 */
type Covering = TileProps & { totalChargeAmount: string };

/**
 * A missing or zero balance is short, an exact match isn't: for 30 to charge, 29.99 is short and
 * 30 is enough. Amounts arrive as text, and comparing them without Number would put "9" above
 * "30".
 */
const isShort = (balance: string | null | undefined, amount: string) =>
  !toNumberOrZero(balance) || Number(balance) < Number(amount);

export const CashPaymentTile = ({ paymentMethodId, onSelect, ...state }: TileProps) => (
  <PaymentTile
    {...state}
    name={__('Cash')}
    icon={<CashIcon color={state.disabled ? undefined : 'linearGradientPositive'} />}
    onSelect={() => onSelect({ paymentMethodId, type: 'CASH' })}
  />
);

export function PlatformCreditPaymentTile({
  paymentMethodId,
  onSelect,
  selected,
  disabled,
  ...credit
}: Covering & { balance?: string | null }) {
  // Being short both locks the tile and explains why.
  const isInsufficient = isShort(credit.balance, credit.totalChargeAmount);
  return (
    <PaymentTile
      name={__('Quorvel gift card')}
      icon={<PaymentBrandAvatar variant="quorvel" size="2xs" />}
      description={isInsufficient ? __('Insufficient balance') : undefined}
      selected={selected}
      disabled={disabled || isInsufficient}
      onSelect={() => onSelect({ paymentMethodId, type: 'QUORVEL_CREDIT' })}
    />
  );
}

export function GiftCardPaymentTile({
  paymentMethodId,
  giftCardId,
  onSelect,
  selected,
  disabled,
  ...card
}: Covering & { giftCardId: string; code: string; remainingValue?: string | null }) {
  // The description has room for one text, so the warning replaces the card's code. A missing
  // value is shown as 0 in the name.
  const isInsufficient = isShort(card.remainingValue, card.totalChargeAmount);
  const format = useFormatAmount();
  return (
    <PaymentTile
      name={__('%{remainingAmount} gift card', { remainingAmount: format(card.remainingValue ?? 0) })}
      icon={<GiftIcon color="accent" />}
      description={isInsufficient ? __('Insufficient balance') : card.code}
      selected={selected}
      disabled={disabled || isInsufficient}
      onSelect={() => onSelect({ paymentMethodId, type: 'GIFT_CARD', giftCardId })}
    />
  );
}

/** A tile for each way in which the rest of a fee can be paid. */
export function FeeTiles({ enforcement, isLocked }: { enforcement: Enforcement; isLocked: boolean }) {
  // Balances are measured against what is left to pay, not the full fee. With a fee of 50 and 20
  // covered by a deposit, a gift card of 30 is enough.
  const {
    paymentMethods,
    paymentMethod: chosen,
    leftToPay: totalChargeAmount,
    choose: onSelect,
  } = enforcement;
  return (
    <PaymentTiles label={__('Payment method')}>
      {paymentMethods.flatMap(({ id: paymentMethodId, type, metadata, disabled }) => {
        // Shared by the tiles of one method. Comparing method ids is enough where a method has a
        // single tile. Gift cards and stored cards share their method's id, so they compare their
        // own ids instead, or all of them would look selected.
        const tile = {
          paymentMethodId,
          onSelect,
          disabled: disabled || isLocked,
          selected: chosen?.paymentMethodId === paymentMethodId,
        };
        if (type === 'CASH') return <CashPaymentTile key={paymentMethodId} {...tile} />;
        if (metadata?.__typename === 'Checkout_QuorvelCreditMetadata')
          return (
            <PlatformCreditPaymentTile
              key={paymentMethodId}
              {...tile}
              balance={metadata.balance}
              totalChargeAmount={totalChargeAmount}
            />
          );
        // The selected prop has to follow the spread of tile, or the value for the whole method
        // would win.
        if (metadata?.__typename === 'Checkout_GiftCardMetadata')
          return metadata.giftCards.map(({ id, ...card }) => (
            <GiftCardPaymentTile
              key={`gift-${id}`}
              {...tile}
              {...card}
              totalChargeAmount={totalChargeAmount}
              giftCardId={id}
              selected={chosen?.giftCardId === id}
            />
          ));
        // Drops the remaining kinds, as flatMap adds nothing for an empty array. It also narrows
        // the type, so cards can be read below.
        if (metadata?.__typename !== 'Checkout_QuorvelPayMetadata') return [];
        // An expired card stays visible but can't be chosen. The choice carries cardId because the
        // method's id alone doesn't tell which card is meant.
        return metadata.cards.map((card) => (
          <PaymentTile
            key={`card-${card.id}`}
            {...cardLook(card)}
            description={card.hasExpired ? __('Expired') : __('Card on file')}
            selected={chosen?.cardId === card.id}
            disabled={tile.disabled || card.hasExpired}
            onSelect={() => onSelect({ paymentMethodId, type, cardId: card.id })}
          />
        ));
      })}
    </PaymentTiles>
  );
}
