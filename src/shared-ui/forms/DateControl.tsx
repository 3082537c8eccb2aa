import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { type Bound, toTextProps } from './toFieldProps.ts';

/** A day that may be years away. It can be cleared where it isn't required. */
export default function DateControl({ min, max, ...props }: Bound<TextFieldProps> & DayRange) {
  const { ref: _ref, ...field } = toTextProps(props);
  return (
    <DateSelect
      {...field}
      hasYears
      disableBeforeDate={min}
      disableAfterDates={max}
      onReset={props.required ? undefined : () => props.onChange('')}
    />
  );
}

interface DayRange {
  min?: string;
  max?: string;
}
