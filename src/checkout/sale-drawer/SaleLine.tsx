/*
 * Lays out one row of a sale, with the name, facts and any children on the left and the amounts on
 * the right.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { Amount } from '#src/localisation/money/money.ts';

const row = css({ display: 'flex', alignItems: 'flex-start', gap: '200' });
/**
 * `minWidth` lets this column become narrower than its content. Without it, a long unbroken name
 * would push the amounts out of the row.
 */
const words = css({
  flex: '1',
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'flex-start',
  gap: '25',
  minWidth: '0',
});
const amounts = css({ display: 'flex', flexDirection: 'column', alignItems: 'flex-end', gap: '25' });

interface SaleLineProps {
  name: string;
  /**
   * Empty values are dropped before joining, so callers can pass conditions directly. '2 items',
   * false and 'Red' come out as the two texts with a dot between them. If nothing is left, the
   * line isn't rendered at all.
   */
  facts: readonly (string | false | null | undefined)[];
  amount: Amount;
  /** Struck through under the amount. */
  amountBefore?: Amount;
  /**
   * Ends up as the `data-qa` attribute of the row.
   */
  qaType?: string;
  /** Tags and links, under the facts. */
  children?: ReactNode;
}

/** An item, a payment or a linked sale. */
export const SaleLine = ({ name, facts, amount, amountBefore, qaType, children }: SaleLineProps) => (
  <div className={row} data-qa={qaType}>
    <div className={words}>
      <Text font="body-s-semibold" overflow="break">
        {name}
      </Text>
      {facts.some(Boolean) && (
        <Text font="body-xs-regular" color="neutralFaded">
          {facts.filter(Boolean).join(DotCharacter)}
        </Text>
      )}
      {children}
    </div>
    <div className={amounts}>
      <Price font="body-s-semibold" noWrap price={amount} />
      {amountBefore && (
        <Price font="body-xs-regular" color="neutralFaded" isStrikethrough noWrap price={amountBefore} />
      )}
    </div>
  </div>
);
