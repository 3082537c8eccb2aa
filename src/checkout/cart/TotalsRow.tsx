/*
 * Draws the amount lines of a cart, with the label at the start and the price at the end of one
 * shared row layout. TotalsRow is the quiet line whose label can carry an action, SumRow is the
 * emphasized one, and totalsColumn stacks such lines.
 */
import type { ReactNode } from 'react';
import { CartRowLabel } from '#src/design-system/cart/CartRowLabel.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { type Amount, multiplyAmount } from '#src/localisation/money/money.ts';

const row = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' });

export const totalsColumn = css({ display: 'flex', flexDirection: 'column', gap: '75' });

interface TotalsRowProps {
  label: ReactNode;
  amount: Amount;
  /** A discount or a payment, shown with a minus sign. */
  isTakenOff?: boolean;
  /**
   * Goes to the label only, so pressing the price does nothing.
   */
  onAction?: () => unknown;
}

/**
 * Callers pass the plain amount and let isTakenOff turn the sign: a discount of 5 shows as -5. An
 * amount that is already negative would come out positive.
 */
export const TotalsRow = ({ label, amount, isTakenOff = false, onAction }: TotalsRowProps) => (
  <div className={row}>
    <CartRowLabel label={label} onAction={onAction} />
    <Price color="neutralFaded" noWrap price={isTakenOff ? multiplyAmount(amount, -1) : amount} />
  </div>
);

interface SumRowProps {
  label: string;
  amount: Amount;
  /** For the most important amount at the counter. */
  isLoud?: boolean;
  qaType?: string;
}

export const SumRow = ({ label, amount, isLoud = false, qaType }: SumRowProps) => (
  <div className={row} data-qa={qaType}>
    <Text font="header-xs-semibold">{label}</Text>
    <Price font={isLoud ? 'header-l-semibold' : 'header-xs-semibold'} noWrap price={amount} />
  </div>
);
