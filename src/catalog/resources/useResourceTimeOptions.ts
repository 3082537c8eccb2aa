/*
 * Builds the time choices for a resource's start and end, rebuilt when the provider's time format
 * changes. The start list gains "Start of day" in front, the end list "End of day" at the back.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { buildTimeOfDayOptions } from '#src/core/dates/timeOfDayOptions.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { END_OF_DAY, START_OF_DAY } from './resourceTimes.ts';

export function useResourceTimeOptions() {
  const is24Hours = useSelector(providerSelectors.isProviderTimeFormat24h);
  return useMemo(() => {
    const timeOptions = buildTimeOfDayOptions(is24Hours, '24hformat');
    const start = { value: START_OF_DAY, text: __('Start of day') };
    const end = { value: END_OF_DAY, text: __('End of day') };
    // For equal values the later entry wins, so "End of day" beats a time option. `textOf` returns
    // unknown values unchanged.
    const texts = new Map([start, ...timeOptions, end].map(({ value, text }) => [value, text]));
    return {
      timeOptions,
      startTimeOptions: [start, ...timeOptions],
      endTimeOptions: [...timeOptions, end],
      textOf: (value: string) => texts.get(value) ?? value,
    };
  }, [is24Hours]);
}
