/*
 * Prints a balance as money in large type, with the decimal separator and the digits after it
 * smaller, and colours it by the balance status.
 */
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMoneyToParts } from '#src/localisation/money/formatMoney.ts';

/**
 * Undefined leaves the text in its default colour. A status without an entry would not compile.
 */
const COLORS = { OK: undefined, LOW_BALANCE: 'warning', INSUFFICIENT_FUNDS: 'danger' } as const;

/**
 * Taken from the account type, so both fields follow the schema.
 */
interface MessagingBalanceValueProps extends Pick<MessageAccount, 'balance' | 'balanceStatus'> {
  currencyCode: string | undefined;
}

/** The amount with small decimals, in a colour that shows how long it will last. */
export const MessagingBalanceValue = ({
  balance,
  balanceStatus,
  currencyCode,
}: MessagingBalanceValueProps) => (
  <Text font="header-xl-bold" color={COLORS[balanceStatus]} qaType="messaging-balance-value">
    {formatMoneyToParts(balance, { currencyCode }).map(({ type, value }, index) =>
      type === 'decimal' || type === 'fraction' ? (
        <Text key={index} as="span" font="header-s-semibold" color="inherit">
          {value}
        </Text>
      ) : (
        value
      ),
    )}
  </Text>
);
