/*
 * Shows what is left of the month's minutes and messages, and a bar chart of their use by day. The
 * chosen period is the key of the read, so another choice in the select fetches the usage anew for
 * that number of days. One answer feeds both the balance and the chart. If it carries an account
 * balance, a further part tells what that balance covers and offers a top-up and, where it
 * applies, the end of automatic top-ups.
 */
import { useState } from 'react';
import { navigateToTopUp } from '#src/communication/automated-messages/topUpNavigation.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { receptionist_usageQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { RichWidget } from '#src/reports/shared/RichWidget.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { receptionist_usage, receptionistShared_disableReceptionistAutoTopUp } from './standing.graphql.ts';

/**
 * The chart reaches these through the names in COLOURS: the minutes series asks for COLOR1 and so
 * gets '#6950f3', the messages series asks for COLOR2.
 */
export const USAGE_SERIES_COLORS = { minutes: '#6950f3', messages: '#FF7849' } as const;

/**
 * The values are strings because they pass through the select; readUsage turns them into numbers.
 * The labels are functions, so they are translated at each render and not once on import.
 */
export const USAGE_PERIOD_OPTIONS = [
  { value: '7', label: () => __('Last 7 days') },
  { value: '30', label: () => __('Last 30 days') },
  { value: '90', label: () => __('Last 90 days') },
] as const;

/** The chart has two series: it never draws the other colours. */
const COLOURS = {
  COLOR1: USAGE_SERIES_COLORS.minutes,
  COLOR2: USAGE_SERIES_COLORS.messages,
} as Parameters<typeof RichWidget>[0]['colorsConfig'];

const sayDay = (date: string) => formatDate(date, { format: 'day-numeric-month-short', showYear: false });

/**
 * Takes the period as the select holds it: '30' becomes days: 30 in the query.
 */
const readUsage = async (days: string) =>
  (await readOrThrow(receptionist_usage, { days: Number(days) })).usage;

const afterThat = css({ display: 'grid', justifyItems: 'start', gap: '150' });

type Balance = receptionist_usageQuery['usage']['balance'];

/**
 * Success and failure each have their text in withOutcome, so the final catch only keeps the
 * button's action from rejecting.
 */
const turnOffTopUps = () =>
  withOutcome(orFail(mainGraphqlClient.mutation(receptionistShared_disableReceptionistAutoTopUp, {})), {
    done: __('Your balance will no longer be topped up automatically'),
    failed: __('Automatic top-ups couldn’t be disabled. Try again.'),
  }).catch(() => {});

/** Once the month is used up, the messaging balance pays. */
function AfterThat({ balance, accountBalance }: { balance: Balance; accountBalance: string }) {
  const { money } = useBusinessFormats();
  // Both counts arrive ready-made; nothing here converts money into minutes. The sentence joins
  // them with "or", as two ways to spend the same balance and not a sum.
  const { paidMinutes, paidMessages, isToppedUpAutomatically } = balance;
  return (
    <div className={afterThat}>
      <Text color="neutralFaded">
        {__(
          'After that, your communication balance of %{amount} covers %{minutes} minutes or %{messages} messages.',
          {
            amount: money(accountBalance),
            minutes: formatNumber(paidMinutes),
            messages: formatNumber(paidMessages),
          },
        )}
      </Text>
      <Flex gap="100" wrap="wrap">
        <Button variant="secondary" shape="pill" onAction={() => navigateToTopUp(undefined, 'receptionist')}>
          {__('Top up')}
        </Button>
        {isToppedUpAutomatically && (
          <Button variant="tertiary" shape="pill" onAction={turnOffTopUps}>
            {__('Disable automatic top-ups')}
          </Button>
        )}
      </Flex>
    </div>
  );
}

/** How much of the month's minutes and messages has been used, and when. */
export function UsageCard() {
  // Starts with the first option, '7', so reordering the options changes the default period.
  const [period, setPeriod] = useState<string>(USAGE_PERIOD_OPTIONS[0].value);
  const { lastData: usage, error, retry } = useNewestRead(period, readUsage);

  const select = (
    <Select
      label={__('Period')}
      isLabelHidden
      size="small"
      value={period}
      onChange={({ target }) => setPeriod(target.value)}
    >
      {USAGE_PERIOD_OPTIONS.map(({ value, label }) => (
        <Select.Option key={value} value={value}>
          {label()}
        </Select.Option>
      ))}
    </Select>
  );
  function content() {
    // The failure is shown only when there is no usage at all. If a later read fails while earlier
    // usage is still held, the figures stay.
    if (!usage)
      return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton width="100%" height={280} />;
    const { balance, days } = usage;
    // The series and each day's values take their names from this one object, so the two can't
    // drift apart in any language.
    const names = { minutes: __('Minutes'), messages: __('Messages') };
    // Expects what remains, then what is included: left(40, 100) reads "40 of 100". Nothing is
    // subtracted here.
    const left = (count: number, included: number) =>
      __('%{count} of %{included}', { count: String(count), included: String(included) });
    // The chart's title counts the days received, not the period selected: 30 entries give "Last
    // 30 days". It therefore fits the bars even if the select already shows another choice.
    return (
      <>
        <DescriptionList>
          <DescriptionList.Item
            colspan={{ default: 6, tablet: 4 }}
            title={__('Minutes left')}
            description={left(balance.minutesLeft, balance.includedMinutes)}
          />
          <DescriptionList.Item
            colspan={{ default: 6, tablet: 4 }}
            title={__('Messages left')}
            description={left(balance.messagesLeft, balance.includedMessages)}
          />
          <DescriptionList.Item
            colspan={{ default: 6, tablet: 4 }}
            title={__('Renews on')}
            description={sayDay(balance.renewsOn)}
          />
        </DescriptionList>
        {/* Shown only to people who pay for it. */}
        {balance.accountBalance && <AfterThat balance={balance} accountBalance={balance.accountBalance} />}
        <RichWidget
          id="receptionist-usage"
          title={n__('Last %{count} day', 'Last %{count} days', days.length)}
          colorsConfig={COLOURS}
          showLegend
          chart={{
            type: 'bar',
            series: [
              { name: names.minutes, color: 'COLOR1' },
              { name: names.messages, color: 'COLOR2' },
            ],
            columns: days.map(({ date, minutes, messages }) => ({
              name: sayDay(date),
              values: [
                { name: names.minutes, value: { value: minutes, format: 'NUMBER' } },
                { name: names.messages, value: { value: messages, format: 'NUMBER' } },
              ],
            })),
          }}
        />
      </>
    );
  }
  // The select sits outside the content, so the period can still be changed while the usage is
  // loading or after it has failed to load.
  return (
    <SettingsCard title={__('Use')} titleSuffix={select}>
      {content()}
    </SettingsCard>
  );
}
