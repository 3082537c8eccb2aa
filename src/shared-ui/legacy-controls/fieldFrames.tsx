/*
 * Gives older form fields and option pickers their flex layout by adding classes to `LegacyBox`.
 * Callers can change the flex settings, as their props are spread later, while their class is
 * joined to the built-in one.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LegacyBox, type LegacyBoxProps } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';

/**
 * Fields start from 200px and grow to fill their line: three of them need 600px before gaps, so at
 * 500px the third wraps. `stacked` gives each child a full line.
 */
const sections = classTable({
  fields: { columnGap: '200', '& > *': { flex: '1 1 200px', minWidth: '0' } },
  stacked: { '& > *': { flexBasis: 'fullWidth' } },
});

/** Older fields side by side, if there is room. */
export const FieldsSection = ({ type = 'fields', className, ...rest }: LegacyBoxProps) => (
  <LegacyBox flex="row" wrap="wrap" {...rest} className={cx(entryFor(sections, type), className)} />
);

const pickerFrame = classOf({
  padding: '150',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: 'elevated',
});
const pickerContent = classOf({ gap: '100' });

export const OptionPickerColumn = ({ className, ...rest }: LegacyBoxProps) => (
  <LegacyBox flex="column" {...rest} className={cx(pickerFrame, className)} />
);

export const OptionPickerGrid = ({ className, ...rest }: LegacyBoxProps) => (
  <LegacyBox flex="row" wrap="wrap" {...rest} className={cx(pickerContent, className)} />
);

/**
 * Shared by all handlers, so they stay identical between calls although the object is new.
 */
const nothing = () => {};

/** For a field that only shows a value. */
export const createNoopFieldHandlers = () => ({
  onChange: nothing,
  onBlur: nothing,
  onDragStart: nothing,
  onDrop: nothing,
  onFocus: nothing,
});
