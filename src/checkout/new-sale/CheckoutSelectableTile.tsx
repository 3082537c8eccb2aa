/*
 * Draws a pressable card with centred content that can be marked as chosen. The caller owns the
 * choice: a press only calls `onClick`, and the tile looks chosen once `checked` comes back true.
 */
import type { ReactNode } from 'react';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';

const content = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '25',
  width: 'fullWidth',
  minHeight: '1500',
  padding: '150',
  textAlign: 'center',
});
const chosen = css({ ...tintedGround, borderRadius: 'l', background: 'background.accentFaded' });

interface TileProps {
  /**
   * Left out, it counts as false, so the card is neither selected nor tinted.
   */
  checked?: boolean;
  isDisabled?: boolean;
  onClick: () => unknown;
  children: ReactNode;
}

/** One of the choices of a step. */
export const CheckoutSelectableTile = ({ checked = false, isDisabled, onClick, children }: TileProps) => (
  <SelectableCard hasPressAnimation isSelected={checked} isDisabled={isDisabled} onAction={onClick}>
    <div className={cx(content, checked && chosen)}>{children}</div>
  </SelectableCard>
);
