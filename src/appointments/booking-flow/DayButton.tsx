/*
 * Joins a button and a calendar popover into a day picker. One state value drives both: the month
 * on show, which is undefined while the popover is closed. Pressing the button opens it at the
 * chosen day's month, and clicking a day closes it and hands the day to the caller, who keeps the
 * choice.
 */
import { useRef, useState } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { useClock } from './useClock.ts';

const frame = css({ display: 'grid', justifyContent: 'center', padding: '150' });

/**
 * `onChange` is redefined to take a day. The remaining button props are spread last, so a caller
 * can replace defaults such as the variant.
 */
interface DayButtonProps extends Omit<ButtonProps, 'onChange'> {
  /**
   * Days are compared as text, so they need the zero-padded year-month-day form, in which text
   * order is date order.
   */
  day: string;
  onChange: (day: string) => void;
  /** The first day that can be chosen. */
  from?: string;
}

/** Opens a month to choose a day from. */
export function DayButton({ day, onChange, from = '', ...button }: DayButtonProps) {
  const { today, weekStart } = useClock();
  const triggerRef = useRef<HTMLElement>(null);
  // A month change is ignored while this is undefined, so it can't reopen a closed popover.
  const [month, setMonth] = useState<string>();
  const close = () => setMonth(undefined);
  return (
    <>
      <Button
        ref={triggerRef}
        variant="secondary"
        icon={CalendarIcon}
        iconPosition="left"
        aria-haspopup="dialog"
        aria-expanded={month !== undefined}
        onAction={() => setMonth(day)}
        {...button}
      />
      <Popover
        aria-label={__('Choose a day')}
        shape="sheetResponsive"
        placement="bottom start"
        triggerRef={triggerRef}
        state={{ isOpen: month !== undefined, close }}
      >
        <div className={frame}>
          <Calendar
            fixedWeeks
            currentDate={today}
            month={month ?? day}
            onMonthChange={(next) => setMonth((shown) => shown && next)}
            selectedDays={day}
            disabledDays={(candidate) => candidate < from}
            firstDayOfWeek={weekStart}
            onDayClick={(chosen) => {
              close();
              onChange(chosen);
            }}
          />
        </div>
      </Popover>
    </>
  );
}
