/*
 * Puts a payment policy into sentences for a summary list. The component first decides whether the
 * policy protects appointments at all. If so, the lines are gathered in a fixed order: deposit or
 * cancellation fee, no-show fee, minimum value, new clients and automatic cancellation. Helpers
 * return an empty value for what doesn't apply, and these are filtered out at the end. An
 * unprotected policy gets two lines about what is missing and one about the cancellation window.
 */
import type { ReactNode } from 'react';
import type { AutoCancellation, FeeValue } from '#src/appointments/wire.ts';
import type { PaymentPolicyFragment } from '#src/core/graphql/types.ts';
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import { formatPercentNumber } from '#src/localisation/numbers/formatNumber.ts';
import { __, html__, n__ } from '#src/payment-processing/texts.ts';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import { toNumberOrZero, useFeeValueFormatter } from './feeValues.ts';
import { describeHours, describeWindow } from './policyOptions.ts';

export type AppointmentProtectionSetting = PaymentPolicyFragment;
type StrategySetting = NonNullable<AppointmentProtectionSetting['strategySetting']>;
type FormatFee = (fee: FeeValue) => string;

const TAGS = { bold: SETTINGS_RICH_TEXT_TAGS.strong! };
const countServices = (count: number) => n__('%{count} service', '%{count} services', count);

/**
 * Has four outcomes. At 50 percent without custom services it speaks of all services, and with 3
 * custom services it names those 3 as exceptions. At 0 percent it mentions only the custom
 * services, or returns an empty string if there are none.
 */
export function getNoShowFeeSummaryLine(
  noShowFeePercentage: string | null | undefined,
  customServiceSettingsCount: number,
): ReactNode {
  const words = {
    noShowFeePercentage: formatPercentNumber(toNumberOrZero(noShowFeePercentage)),
    servicesCount: countServices(customServiceSettingsCount),
  };
  // Tests the number and not the text, because a text such as "0" would count as true.
  if (!toNumberOrZero(noShowFeePercentage))
    return customServiceSettingsCount
      ? html__('Custom no-show fee settings apply to <bold>%{servicesCount}</bold>', words, TAGS)
      : '';
  return customServiceSettingsCount
    ? html__(
        'If clients do not show up they will be charged <bold>%{noShowFeePercentage}%</bold> of the appointment value. Custom no-show fee settings apply to <bold>%{servicesCount}</bold>',
        words,
        TAGS,
      )
    : html__(
        'If clients do not show up they will be charged <bold>%{noShowFeePercentage}%</bold> of the appointment value for <bold>all services</bold>',
        words,
        TAGS,
      );
}

export const getAutoCancellationSummaryLine = (
  deadlineWindowInHours: number,
  variant: AutoCancellation['variant'],
) =>
  html__(
    'Appointments will be automatically cancelled if not confirmed within <bold>%{time} %{variantText}</bold>',
    {
      time: describeHours(deadlineWindowInHours),
      variantText:
        variant === 'AFTER_APPOINTMENT_CREATED_DATETIME'
          ? __('after booking')
          : __('before the appointment starts'),
    },
    TAGS,
  );

/**
 * The window is in minutes and its sign has a meaning: below zero clients can't change the
 * appointment online, zero sets no limit, and a positive value is the notice they must give.
 */
function windowLine(window: number): ReactNode {
  if (window < 0) return __('Clients cannot reschedule online');
  if (window === 0) return __('Clients can cancel or reschedule at any time');
  return html__(
    'Clients can cancel or reschedule for free up to <bold>%{time}</bold> before the appointment',
    { time: describeWindow(window) },
    TAGS,
  );
}

function feeLines(setting: StrategySetting, window: number, formatFee: FormatFee): ReactNode[] {
  // Either false or the words for the sentence, so that it serves as the condition and as the
  // values in both strategies below.
  const own = setting.customFeeServicesCount > 0 && {
    servicesCount: countServices(setting.customFeeServicesCount),
  };
  // A window of 0 reads differently once money is involved. Instead of "at any time", the line
  // says that deposits are non-refundable, or for card policies that every cancellation counts as
  // late. Other windows use the common line.
  if (setting.__typename === 'AppointmentProtection_DepositStrategySetting')
    return [
      html__(
        'Clients pay a deposit of <bold>%{fee}</bold> for each service to confirm their appointment',
        { fee: formatFee(setting.depositFee) },
        TAGS,
      ),
      own && html__('Custom deposit settings apply to <bold>%{servicesCount}</bold>', own, TAGS),
      window === 0 ? html__('Deposits are <bold>non-refundable</bold>', null, TAGS) : windowLine(window),
    ];
  // May be missing, in which case the sentence about the cost of a late cancellation is left out.
  const fee = setting.cancellationFee;
  return [
    html__('Clients add a <bold>card</bold> to confirm their appointment', null, TAGS),
    window === 0 ? __('Every cancellation counts as late') : windowLine(window),
    fee &&
      html__('A late cancellation costs <bold>%{fee}</bold> for each service', { fee: formatFee(fee) }, TAGS),
    own && html__('Custom cancellation fee settings apply to <bold>%{servicesCount}</bold>', own, TAGS),
  ];
}

function summaryLines(setting: StrategySetting, window: number, formatFee: FormatFee): ReactNode[] {
  const { autoCancellation: auto, minimumAppointmentValue: value } = setting;
  // The filter at the end removes the false, null and empty entries that the conditions leave
  // behind; without it they would become empty items in the list.
  return [
    ...feeLines(setting, window, formatFee),
    getNoShowFeeSummaryLine(setting.noShowFeePercentage, setting.customNoShowServicesCount),
    value &&
      html__(
        'Applies to appointments of <bold>%{amount} or more</bold>',
        { amount: formatFee({ type: 'FIXED', value }) },
        TAGS,
      ),
    setting.newClientsOnly && html__('Applies to <bold>new clients</bold> only', null, TAGS),
    auto && getAutoCancellationSummaryLine(auto.deadlineWindowInHours, auto.variant),
  ].filter(Boolean);
}

export function PaymentPolicySummaryList({
  strategy,
  strategySetting,
  lateCancellationAndRescheduleWindowInMinutes: window,
}: AppointmentProtectionSetting) {
  const formatFee = useFeeValueFormatter();
  // Needs both a strategy and its settings. A policy that names a strategy but has no settings is
  // shown as unprotected.
  const isProtected = strategy !== 'NO_PROTECTION' && strategySetting;
  const missing = isProtected
    ? []
    : [__('Clients book without a deposit or a card'), __('No cancellation or no-show fees are charged')];
  // The cancellation window still applies without protection, so its line remains. In the
  // protected case feeLines takes care of the window.
  const lines = isProtected ? summaryLines(strategySetting, window, formatFee) : [windowLine(window)];
  return (
    <SummaryList qaType="summary-list">
      {missing.map((line) => (
        <SummaryList.Item key={line} icon={MinusCircleIcon} iconColor="neutralFaded">
          {line}
        </SummaryList.Item>
      ))}
      {lines.map((line, place) => (
        <SummaryList.Item key={place} iconColor="positive">
          {line}
        </SummaryList.Item>
      ))}
    </SummaryList>
  );
}
