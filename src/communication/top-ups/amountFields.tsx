/*
 * Offers the choice of a top-up amount and, for automatic ones, the balance that triggers it. The
 * values live in the surrounding form as decimal texts, and AmountFields keeps only which option
 * is selected. A suggested option writes its amount to the form, while the custom field edits the
 * same value directly and checks it against the account's limits. firstValues supplies what the
 * form begins with, and AutomaticTopUpSummary puts both values into words, also for the payment
 * step.
 */
import { type ReactNode, useState } from 'react';
import { __, html__, n__ } from '#src/communication/texts.ts';
import { TopUpTax } from '#src/communication/automated-messages/TopUpTax.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMoneyToParts } from '#src/localisation/money/formatMoney.ts';
import { compareAmounts, divideAmount, roundAmount } from '#src/localisation/money/money.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const CUSTOM = 'custom';
/** Without this flag, the balance has no page in the billing area, and the flow has one step less. */
export const BALANCE_FLAG = 'NOLVARA_COMMUNICATION_BALANCE_ENABLED';

export interface TopUpValues {
  /** Decimal texts. */
  amount: string;
  threshold: string;
}

const Fields = FormBinding.of<TopUpValues>();

/** What the form begins with: what is set, else what is offered. */
export function firstValues(
  { automaticTopUpConfiguration: automatic, topUpDefaults }: MessageAccount,
  isAutomatic: boolean,
) {
  // The account's own amounts count only while automatic top-ups are enabled. Otherwise the second
  // suggestion is taken, or the first if there is just one: 20, 50 and 100 begin with 50, and 20
  // alone with 20.
  const isSet = isAutomatic && automatic.isEnabled;
  const [first = '', second = first] = topUpDefaults.defaultAmounts;
  return {
    amount: roundAmount(isSet ? automatic.topUpAmount : second, 2),
    threshold: roundAmount(isSet ? automatic.topUpThreshold : topUpDefaults.defaultThreshold, 2),
  };
}

interface Range {
  minimum: string;
  maximum: string;
}

/**
 * Formats a zero only to pick the currency part out of the result; undefined if there is none.
 */
const symbolOf = (currencyCode: string | undefined) =>
  formatMoneyToParts(0, { currencyCode }).find(({ type }) => type === 'currency')?.value;

/** Says which amounts the account takes. */
function useRangeCheck(label: string, { minimum, maximum }: Range) {
  const { money } = useBusinessFormats();
  // Returns undefined for a valid value and the error text otherwise. Both limits are allowed:
  // with 10 to 500, '10' passes and '9.99' doesn't. An empty text counts as 0 and fails here,
  // although the field itself permits it. The test for a positive number comes first, so
  // compareAmounts isn't given text that isn't a number.
  return (value: string) =>
    Number(value) > 0 && compareAmounts(value, minimum) >= 0 && compareAmounts(value, maximum) <= 0
      ? undefined
      : __('%{label} must be between %{minimum} and %{maximum}', {
          label,
          minimum: money(minimum),
          maximum: money(maximum),
        });
}

/** Choosing "Custom amount" moves the focus to its field. */
const focus = (input: HTMLInputElement | null) => input?.focus();

const RULES = { onlyPositive: true, allowEmpty: true } as const;

interface FieldProps extends Range {
  currencySymbol: string | undefined;
}

export function CustomAmountField({
  describe,
  currencySymbol,
  ...range
}: FieldProps & { describe: (amount: string) => ReactNode }) {
  // Read live from the form, so the estimate of messages below the field changes with the typing.
  const { value = '' } = Fields.useFormField('amount');
  return (
    <Fields.AmountField
      name="amount"
      label={__('Set custom amount')}
      currencySymbol={currencySymbol}
      {...RULES}
      selfRef={focus}
      validate={useRangeCheck(__('Amount'), range)}
      helperText={describe(value)}
    />
  );
}

export const ThresholdField = ({ currencySymbol, ...range }: FieldProps) => (
  <Fields.AmountField
    name="threshold"
    label={__('Top up when balance drops to')}
    currencySymbol={currencySymbol}
    {...RULES}
    validate={useRangeCheck(__('Top-up trigger amount'), range)}
  />
);

/** An amount that isn't offered is a custom one from the start. */
function useAmountOptions(
  initialValue: string,
  options: readonly number[],
  change: (amount: string) => void,
) {
  // Both sides are compared as numbers, so a value of '50.00' matches an offered 50 and selects
  // '50', the form in which the radio items carry their values. It is decided once: typing an
  // offered amount into the custom field later doesn't close that field.
  const [selected, setSelected] = useState(() =>
    options.includes(Number(initialValue)) ? String(Number(initialValue)) : CUSTOM,
  );
  return {
    selected,
    select(option: string) {
      setSelected(option);
      // Choosing the custom option leaves the form's amount alone, so the field opens with the
      // amount selected last.
      if (option !== CUSTOM) change(roundAmount(option, 2));
    },
  };
}

interface AmountFieldsProps {
  account: MessageAccount;
  currencyCode: string | undefined;
  isAutomatic: boolean;
}

/** The amount, suggested or custom. For an automatic top-up, also when it happens. */
export function AmountFields({ account, currencyCode, isAutomatic }: AmountFieldsProps) {
  const { money } = useBusinessFormats();
  const { values, setFieldValue } = Fields.useFormContext();
  const { defaultAmounts } = account.topUpDefaults;
  const { selected, select } = useAmountOptions(
    values.amount,
    defaultAmounts.map(Number),
    (amount) => void setFieldValue('amount', amount),
  );
  // Manual and automatic top-ups have separate limits, but they apply only to the custom amount.
  // The suggested ones aren't checked here.
  const limits = isAutomatic ? account.autoTopUpLimits : account.manualTopUpLimits;
  const textPrice = account.messageTypes.find(({ variant }) => variant === 'SMS')?.unitPrice;
  const currencySymbol = symbolOf(currencyCode);

  function describe(amount: string) {
    // Without a text price or a positive amount there is no estimate. A message that is only
    // partly paid for doesn't count: 10 at 0.07 each gives 142.86, shown as 142.
    if (!textPrice || !(Number(amount) > 0)) return undefined;
    const count = Math.floor(Number(divideAmount(amount, textPrice)));
    return n__('About %{count} text message', 'About %{count} text messages', count);
  }
  // The custom field is mounted only while its option is selected. Its focus comes from being
  // mounted, so keeping it rendered but hidden would lose that.
  return (
    <>
      <ChoiceListRadio label={__('Top-up amount')} value={selected} onChange={select}>
        {defaultAmounts.map((amount) => (
          <ChoiceListRadio.Item
            key={amount}
            value={String(Number(amount))}
            label={money(amount)}
            description={describe(amount)}
          />
        ))}
        <ChoiceListRadio.Nested
          triggerItem={<ChoiceListRadio.Item value={CUSTOM} label={__('Custom amount')} />}
          isExpanded={selected === CUSTOM}
        >
          {selected === CUSTOM && (
            <CustomAmountField
              minimum={limits.minAmount}
              maximum={limits.maxAmount}
              describe={describe}
              currencySymbol={currencySymbol}
            />
          )}
        </ChoiceListRadio.Nested>
      </ChoiceListRadio>
      {isAutomatic && (
        <>
          <ThresholdField
            currencySymbol={currencySymbol}
            minimum={account.autoTopUpLimits.minThreshold}
            maximum={account.autoTopUpLimits.maxThreshold}
          />
          <AutomaticTopUpSummary {...values} balance={account.balance} />
        </>
      )}
    </>
  );
}

const strong = { strong: (text: ReactNode) => <strong>{text}</strong> };

/** What will happen, once both amounts are there. */
export function AutomaticTopUpSummary({ amount, threshold, balance }: TopUpValues & { balance?: string }) {
  const { money } = useBusinessFormats();
  const hasBalancePage = useFlag(BALANCE_FLAG);
  // Zero, empty and unreadable texts all fail this test, so no half-finished sentence appears
  // while somebody is typing.
  if (!(Number(amount) > 0) || !(Number(threshold) > 0)) return null;
  const topUpPrice = money(roundAmount(amount, 2));
  const amounts = { topUpPrice, topUpThreshold: money(roundAmount(threshold, 2)) };
  // The last sentence needs a known balance at or below the threshold: with a threshold of 10, a
  // balance of 8 or of exactly 10 shows it, and 10.01 doesn't.
  return (
    <Text color="neutralFaded">
      {hasBalancePage
        ? html__(
            '<strong>%{topUpPrice}</strong> will be added automatically each time your balance drops to <strong>%{topUpThreshold}</strong>',
            amounts,
            strong,
          )
        : html__(
            '<strong>%{topUpPrice}</strong> will be added to your balance each time your messaging balance drops to <strong>%{topUpThreshold}</strong>',
            amounts,
            strong,
          )}
      <br />
      <TopUpTax amount={amount} />
      {balance !== undefined && compareAmounts(balance, threshold) <= 0 && (
        <>
          <br />
          {__(
            'Your balance is already at or below %{topUpThreshold}, so the first %{topUpPrice} will be added right away.',
            amounts,
          )}
        </>
      )}
    </Text>
  );
}
