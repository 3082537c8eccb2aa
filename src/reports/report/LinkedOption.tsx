import { Select } from '#src/design-system/select/Select.tsx';
import { getSelectionText } from '#src/reports/advanced-filters/OptionsPicker.tsx';
import { readRecordFilter } from './recordFilters.ts';

interface LinkedOptionProps {
  value: string;
  options: readonly { id: string; title: string }[];
}

/** A link's choice that a single select can't show otherwise: several options, or all but some. */
export function LinkedOption({ value, options }: LinkedOptionProps) {
  const ids = options.map(({ id }) => id);
  if (!value || ids.includes(value)) return null;
  return (
    <Select.Option value={value}>
      {getSelectionText(readRecordFilter(value, ids), options) ?? value}
    </Select.Option>
  );
}
