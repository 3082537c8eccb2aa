/*
 * Shows a read-only text field and, in a popover, a calendar whose code is loaded separately.
 * Clicks, keys and the chevron all go through one toggle, which measures the field and stores its
 * width; that width is the only state and also tells whether the month is open. A picked day goes
 * to onChange and the popover closes. The day itself isn't kept here, so the caller has to pass it
 * back as the value for the field to show it.
 */
import { type KeyboardEvent, useId, useRef, useState } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import type { DayLimits } from './DaySelectCalendar.tsx';

// As high as six weeks, so that nothing jumps when they load.
const place = css({
  display: 'flex',
  justifyContent: 'center',
  minHeight: '[352px]',
  minWidth: '[308px]',
  padding: '100',
});

/**
 * Only a type is imported from that module directly, so its code, with the calendar and the year
 * list, isn't loaded along with the field.
 */
const DaySelectCalendar = loadableWithRetry(() => import('./DaySelectCalendar.tsx'));

/** Days are passed in and out as "YYYY-MM-DD". */
interface DateSelectProps extends DayLimits, Omit<TextFieldProps, 'value' | 'onChange' | 'onReset' | 'ref'> {
  onChange: (day: string) => void;
  /** Shows a button that clears the field. */
  onReset?: () => void;
  formatValue?: (day: string) => string;
}

/** A field that opens a month to pick a day from. */
export function DateSelect({
  value,
  initialMonth,
  currentDate,
  firstDayOfWeek,
  disableBeforeDate,
  disableAfterDates,
  hasYears,
  onChange,
  onReset,
  formatValue = formatDate,
  ...field
}: DateSelectProps) {
  const input = useRef<HTMLInputElement>(null);
  const box = useRef<HTMLElement>(null);
  // Null means closed. Any number means open, even 0 for a box that couldn't be measured, so test
  // against null and not for truthiness.
  const [width, setWidth] = useState<number | null>(null);
  const monthId = useId();
  const isOpen = width !== null;
  const close = () => setWidth(null);
  const qaOf = (end: string) => getQaId(`datepicker-${field.qaType}${end}`, field.qaType);

  function toggle() {
    if (field.disabled) return;
    // Returns the focus to where it was.
    input.current?.focus();
    // The popover is placed against the element around the input, which has no ref of its own, so
    // it is looked up at each opening. If it is 320 pixels wide, the popover gets a minimum width
    // of 320.
    box.current = input.current?.parentElement ?? null;
    setWidth(isOpen ? null : (box.current?.offsetWidth ?? 0));
  }

  // Nothing can be typed into a read-only input, so these keys are free to open the month. Without
  // preventDefault, Enter could submit the form around the field, and Space or the arrow could
  // scroll the page.
  function openByKey(event: KeyboardEvent) {
    if (!['Enter', ' ', 'ArrowDown'].includes(event.key)) return;
    event.preventDefault();
    toggle();
  }

  const combobox = {
    role: 'combobox',
    'aria-haspopup': 'dialog',
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? monthId : undefined,
  } as const;
  // The clear button takes the chevron's place once there is a value to clear; the month can still
  // be opened by the field itself.
  const suffix =
    value && onReset ? (
      <TextField.ActionSuffix icon={CloseIcon} actionLabel={__('Clear field')} onAction={onReset} />
    ) : (
      <TextField.IconSuffix icon={ChevronDownIcon} onClick={toggle} />
    );

  return (
    <>
      <TextField
        {...field}
        ref={input}
        readOnly
        {...combobox}
        value={value ? formatValue(value) : ''}
        error={field.error && <span data-qa={qaOf('-error')}>{field.error}</span>}
        inputCss={{ cursor: 'pointer' }}
        suffix={suffix}
        onClick={toggle}
        onKeyDown={openByKey}
        // Whoever looks at the month hasn't left the field yet.
        onBlur={isOpen ? undefined : field.onBlur}
      />
      <Popover
        shape="sheetResponsive"
        placement="bottom start"
        offset={8}
        minWidth={width ?? undefined}
        aria-label={__('Choose a day')}
        state={{ isOpen, close }}
        triggerRef={box}
      >
        <div id={monthId} className={place}>
          <AsideBoundary onFailure={close}>
            <DaySelectCalendar
              value={value}
              initialMonth={initialMonth}
              currentDate={currentDate}
              firstDayOfWeek={firstDayOfWeek}
              disableBeforeDate={disableBeforeDate}
              disableAfterDates={disableAfterDates}
              hasYears={hasYears}
              qaType={qaOf('')}
              onPick={(day) => {
                // The only call of onChange: closing the popover in another way leaves the value
                // as it was.
                onChange(day);
                close();
              }}
            />
          </AsideBoundary>
        </div>
      </Popover>
    </>
  );
}
DateSelect.displayName = 'SharedUI.DateSelect';
