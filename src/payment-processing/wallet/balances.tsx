/*
 * Lays out amounts of money for the wallet drawer: cards for single balances, and rows with a
 * closing total for a breakdown. Amounts arrive as strings and are turned into numbers only to
 * compare them with zero. The currency is not a prop but comes from the drawer's context, so
 * whatever is passed in must already be in that currency. Nothing is added up here: rows and total
 * are shown as given, and the caller has to make sure they agree.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';

const card = css({
  display: 'grid',
  gap: '25',
  minWidth: '0',
  padding: '150',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  background: 'background.base',
});

interface BalanceCardProps {
  title: string;
  /** A missing total and zero are shown as a dash. */
  total?: string;
  /** Smaller, beside or below the balance itself. */
  secondary?: boolean;
  qaType?: string;
}

/**
 * `Number` turns a missing total into NaN and "0.00" into 0, and both lead to the dash. A negative
 * balance such as "-5.00" is truthy and is shown as a price.
 */
export function BalanceCard({ title, total, secondary, qaType }: BalanceCardProps) {
  const { currencyCode } = useWalletDrawerContext();
  const font = secondary ? 'body-m-semibold' : 'header-l-semibold';
  return (
    <div className={card} data-qa={qaType}>
      <Text font="body-xs-regular" color="neutralFaded">
        {title}
      </Text>
      {Number(total) ? (
        <Price as="div" font={font} price={total} currencyCode={currencyCode} />
      ) : (
        <Text font={font}>-</Text>
      )}
    </div>
  );
}

interface SummaryRowProps {
  title: string;
  value: string;
  /** Written with a minus, because it is deducted from the total. */
  isDeduction?: boolean;
  semibold?: boolean;
  qaType?: string;
}

/**
 * A deduction of "2.50" is shown as -2.50. Zero and amounts that are already negative pass
 * unchanged, so there is no minus before a zero and a minus never turns into a plus.
 */
export function SummaryRow({ title, value, isDeduction, semibold, qaType }: SummaryRowProps) {
  const { currencyCode } = useWalletDrawerContext();
  // Title and value get the same look. `as const` keeps the literal font and colour names that the
  // props expect.
  const look = semibold
    ? ({ font: 'body-s-semibold', color: 'neutral' } as const)
    : ({ font: 'body-s-regular', color: 'neutralFaded' } as const);
  return (
    <DescriptionList.Item direction="row" qaType={qaType}>
      <DescriptionList.Item.Title {...look}>{title}</DescriptionList.Item.Title>
      <DescriptionList.Item.Description {...look} qaType="row-value">
        <Price
          inheritFont
          price={isDeduction && Number(value) > 0 ? multiplyAmount(value, -1) : value}
          currencyCode={currencyCode}
        />
      </DescriptionList.Item.Description>
    </DescriptionList.Item>
  );
}

/**
 * A list of its own, so it can follow any group of rows.
 */
export function SummaryTotal({ summary }: { summary: string }) {
  const { currencyCode } = useWalletDrawerContext();
  return (
    <DescriptionList>
      <DescriptionList.Item direction="row" qaType="row-summary">
        <DescriptionList.Item.Title font="header-xs-semibold">{__('Total')}</DescriptionList.Item.Title>
        <DescriptionList.Item.Description font="header-xs-semibold" color="neutral">
          <Price inheritFont price={summary} currencyCode={currencyCode} />
        </DescriptionList.Item.Description>
      </DescriptionList.Item>
    </DescriptionList>
  );
}
