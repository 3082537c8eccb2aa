import type { ComponentType } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { CalendarStateContext } from '#src/calendar/state/useCalendar.ts';
import { centralStoreState } from './centralStoreState.ts';
import { useFeatureFlagSnapshotSync } from './featureFlagSnapshotStore.ts';

/**
 * Provides a part of the calendar with its state. A flag decides whether that lives in small hook stores or in the
 * central store; the view looks the same either way.
 */
export function withCalendarState<Props extends object>(View: ComponentType<Props>) {
  function CalendarLayer(props: Props) {
    useFeatureFlagSnapshotSync();
    const isCurrent = useFlag('DOLWEN_CALENDAR_ZUSTAND_PRIMARY');
    return (
      <CalendarStateContext value={isCurrent ? hookStoreState : centralStoreState}>
        <View {...props} />
      </CalendarStateContext>
    );
  }
  CalendarLayer.displayName = View.displayName ?? View.name;
  return CalendarLayer;
}
