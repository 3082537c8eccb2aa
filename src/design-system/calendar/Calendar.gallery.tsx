/*
 * Two working calendars with a fixed "today": one for a single day, with some days disabled, and
 * one for a range.
 */
import { useState } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { Calendar } from './Calendar.tsx';
import type { DayRange } from './getRangeModifiers.ts';

const TODAY = '2026-03-19';

function OneDay() {
  const [day, setDay] = useState('2026-03-24');
  return (
    <>
      <Calendar
        currentDate={TODAY}
        month={day}
        selectedDays={day}
        disabledDays={(candidate) => candidate === '2026-03-25' || candidate < '2026-03-02'}
        onDayClick={setDay}
        firstDayOfWeek={1}
        fixedWeeks
      />
      <Text as="output">{day}</Text>
    </>
  );
}

function Range() {
  const [range, setRange] = useState<DayRange>({ from: '2026-03-04', to: '2026-03-12' });
  // A click on or after an open start closes the range, and any other click starts a new one. With
  // only 2026-03-10 chosen, the 12th ends the range and the 4th replaces its start.
  const choose = (day: string) =>
    setRange(({ from, to }) => (from && !to && from <= day ? { from, to: day } : { from: day }));
  return <Calendar currentDate={TODAY} selectedDays={range} onDayClick={choose} />;
}

export default { 'One day': OneDay, Range };
