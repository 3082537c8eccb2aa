/*
 * Draws the choices for a tip: a tile for a percentage with the money it comes to, and a tile for
 * a custom amount. Both are controlled by their parent, which holds the selection and reacts to
 * clicks.
 */
import { CheckoutSelectableTile } from '#src/checkout/new-sale/CheckoutSelectableTile.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { PaymentMethodTile } from '#src/checkout/payment-method/PaymentMethodTile.tsx';
import { __ } from '#src/checkout/texts.ts';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';

interface PercentageProps {
  percentage: number;
  value: number;
  selectedTipAmount: number | null;
  onClick: () => unknown;
}

/**
 * The selection is compared by amount, not by percentage. Two percentages that round to the same
 * value would therefore both be checked, while a null selection checks neither.
 */
export function PercentageTipTile({ percentage, value, selectedTipAmount, onClick }: PercentageProps) {
  const { format } = useOrderMoney();
  return (
    <CheckoutSelectableTile checked={value === selectedTipAmount} onClick={onClick}>
      <Text font="header-s-semibold">{formatPercentage({ percentage })}</Text>
      <Text color="neutralFaded" tabularDigits>
        {format(value)}
      </Text>
    </CheckoutSelectableTile>
  );
}

interface CustomProps {
  checked: boolean;
  /** The tip that was entered. */
  description?: string;
  onCustomAmountClick: () => unknown;
}

/**
 * The click handler is taken out of the props because the tile below expects it as onClick;
 * checked and description pass through unchanged.
 */
export const CustomTipTile = ({ onCustomAmountClick, ...tile }: CustomProps) => (
  <PaymentMethodTile
    {...tile}
    name={__('Custom tip')}
    icon={<CoinIcon size="xl" />}
    onClick={onCustomAmountClick}
  />
);
