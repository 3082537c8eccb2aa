/*
 * Builds the function that turns a report's raw values into text by column type. It combines the
 * business's money format and the provider's time handling with the report's period, which is
 * needed to name weeks that are cut short. Table cells and totals share the function, so equal
 * values read the same in both.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { formatDateLabel, formatDayRange, formatMomentLabel } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import type { ReportColumnType, ReportPeriod, ReportValue } from '#src/reports/wire.ts';

/** Rounded to minutes first: 1.995 hours are 2, not 1 and 60 minutes. */
export const hoursToDuration = (hours: number) =>
  formatDuration({ minutes: Math.round(hours * 60) }, { largestUnit: 'hour' });

/** A week that the period cuts is named after the days that count. */
export function formatWeek(firstDay: string, period: ReportPeriod | null = null) {
  // Six days after the first, as both ends of the range count.
  const lastDay = Temporal.PlainDate.from(firstDay).add({ days: 6 }).toString();
  // Without a period the week's own ends are the limits, so nothing is cut.
  const { dateFrom = firstDay, dateTo = lastDay } = period ?? {};
  // Takes the later start and the earlier end. ISO days can be compared as text, because their
  // order as text is their order in time. For a week from 29 April to 5 May and a period from 1
  // May to 31 May, the label covers 1 May to 5 May.
  return formatDayRange(dateFrom > firstDay ? dateFrom : firstDay, dateTo < lastDay ? dateTo : lastDay);
}

function formatQuarter(value: string) {
  // "2024-Q3" splits into "2024" and "3", which the translation can put in its own order.
  const [year = '', quarter = ''] = value.split('-Q');
  return __('Q%{quarter} %{year}', { quarter, year });
}

type Format = (value: ReportValue, type: ReportColumnType) => string;

/** Formats a value for its column's type. Missing values are empty. */
export function useReportFormats(period: ReportPeriod | null): Format {
  const { money } = useBusinessFormats();
  const moment = useSelector(providerSelectors.providerMoment);
  // The function keeps its identity until a format or the period changes, so the table columns
  // that depend on it aren't rebuilt with every render.
  return useMemo(() => {
    const formats: Partial<Record<ReportColumnType, (value: string) => string>> = {
      DATE: (value) => formatMomentLabel(moment(value)),
      DATE_DAY: (day) => formatDateLabel(day, 'dayMonthYear'),
      DATE_WEEK: (day) => formatWeek(day, period),
      // A month alone isn't a full day, so its first day stands in, and the label shows only month
      // and year.
      DATE_YEAR_MONTH: (month) => formatDateLabel(`${month}-01`, 'monthYear'),
      DATE_QUARTER: formatQuarter,
      INTEGER: formatNumber,
      MONEY: money,
      PERCENTAGE: (value) => formatPercentage({ percentage: Number(value), places: 1 }),
      TIME_HOURS: (value) => hoursToDuration(Number(value)),
      // Goes through hours to share the rounding: 90 minutes are 1.5 hours, which become 90
      // minutes again and show as 1 hour and 30 minutes.
      TIME_MINUTES: (value) => hoursToDuration(Number(value) / 60),
    };
    // Only null is empty; a zero is still formatted. Types without an entry above, such as TEXT,
    // show their value unchanged.
    return (value, type) => (value === null ? '' : (formats[type]?.(String(value)) ?? String(value)));
  }, [money, moment, period]);
}
