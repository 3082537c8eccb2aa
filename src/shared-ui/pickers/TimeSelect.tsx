/*
 * Renders a select for a time of day in the business's 12- or 24-hour format. The options are
 * built once per locale and format, kept in a map for the whole module and reused by each
 * TimeSelect, which adds an empty option or an unusual current time where needed.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { buildTimeOfDayOptions } from '#src/core/dates/timeOfDayOptions.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';

export const useTimeFormat = () => (useSelector(providerSelectors.isProviderTimeFormat24h) ? '24h' : '12h');

// Shared, because a schedule of four weeks has dozens of these lists.
const timeOptions = new Map<string, ReactNode>();

function getTimeOptions(timeFormat: string) {
  // Both parts shape the texts, so switching the language or the format builds a new list instead
  // of showing the old one.
  const key = `${getCurrentLocale().locale} ${timeFormat}`;
  if (!timeOptions.has(key)) {
    const times = buildTimeOfDayOptions(timeFormat === '24h', 'timeString');
    timeOptions.set(
      key,
      times.map(({ value, text }) => (
        <Select.Option key={value} value={value}>
          {text}
        </Select.Option>
      )),
    );
  }
  return timeOptions.get(key);
}

interface TimeSelectProps {
  label: string;
  isLabelHidden?: boolean;
  value: string;
  error?: ReactNode;
  isError?: boolean;
  /** Lets people leave the time open: the value is then empty. */
  noneLabel?: string;
  onChange: (time: string) => void;
}

/** Every five minutes, plus the current value if it lies in between. */
export function TimeSelect({ value, noneLabel, onChange, ...field }: TimeSelectProps) {
  const timeFormat = useTimeFormat();
  // An empty value gets an empty option even without a noneLabel; otherwise the browser would
  // display the first time. A value of 09:05:00 is in the shared list, while 09:07:00 fails the
  // pattern and is appended.
  return (
    <Select {...field} value={value} onChange={({ target }) => onChange(target.value)}>
      {(noneLabel || !value) && <Select.Option value="">{noneLabel ?? ''}</Select.Option>}
      {getTimeOptions(timeFormat)}
      {value && !/[05]:00$/.test(value) && (
        <Select.Option value={value}>{formatTime(value, { timeFormat })}</Select.Option>
      )}
    </Select>
  );
}
