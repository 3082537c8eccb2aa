/*
 * Renders the entries behind one person's pay as a list, each with a description, its date and a
 * coloured amount. The component asks describe for the wording, which picks a text by the line's
 * kind and leaves durations and fee names to small helpers. An empty list gives a message that
 * depends on the kind of compensation.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import { type CompensationType, PAY_RUN_FEE_SETTINGS } from '#src/team/wire.ts';
import { amountTone } from './adjustments.ts';
import type { PayRunAmount } from './payRuns.ts';

type Line = PayRunAmount['lines'][number];

const list = css({ display: 'grid', gap: '150' });
const row = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });
const words = css({ display: 'grid', minWidth: '0' });

/**
 * Titles are functions so that __ runs when a line is rendered, not when the module loads.
 */
const FEES: Partial<Record<string, () => string>> = {
  [PAY_RUN_FEE_SETTINGS.BookingFees]: () => __('Booking fee'),
  [PAY_RUN_FEE_SETTINGS.NewClientFees]: () => __('New client fee'),
  [PAY_RUN_FEE_SETTINGS.PaymentProcessingFees]: () => __('Payment processing fee'),
};

/**
 * Lines carry seconds but the formatter is given milliseconds, so 5400 is passed on as 5400000.
 */
const duration = (seconds: number) => formatTimesheetDuration(seconds * 1000);

function describe({ kind, name, seconds, overtimeSeconds }: Line) {
  switch (kind) {
    case 'HOURS':
      // Overtime of 0 counts as none, so the shorter wording is used.
      return overtimeSeconds
        ? __('%{hours}, including %{overtime} overtime', {
            hours: duration(seconds ?? 0),
            overtime: duration(overtimeSeconds),
          })
        : duration(seconds ?? 0);
    case 'TIP':
      return __('Tip from sale %{number}', { number: name });
    case 'REFUND':
      return __('Refund: %{name}', { name });
    case 'PLATFORM_FEE':
      // A fee line carries its code in name. A code without an entry in FEES is shown as it
      // stands.
      return FEES[name]?.() ?? name;
    default:
      return name;
  }
}

const nothing = (kind: CompensationType) =>
  ({
    WAGES: __('No hours in this period'),
    COMMISSIONS: __('No commissions in this period'),
    TIPS: __('No tips in this period'),
  })[kind];

/** The lines that make up somebody's pay. */
export function PayRunLines({ lines, kind }: { lines: readonly Line[]; kind: CompensationType }) {
  const { money } = useBusinessFormats();
  if (!lines.length) return <Text color="neutralFaded">{nothing(kind)}</Text>;
  return (
    <ul className={list}>
      {lines.map((line) => (
        <li key={line.id} className={row}>
          <div className={words}>
            <Text overflow="break">{describe(line)}</Text>
            <Text font="body-xs-regular" color="neutralFaded">
              {formatDate(line.date)}
            </Text>
          </div>
          <Text color={amountTone(line.amount)} tabularDigits>
            {money(line.amount)}
          </Text>
        </li>
      ))}
    </ul>
  );
}
