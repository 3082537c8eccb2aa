import { Select } from '#src/design-system/select/Select.tsx';
import type { SelectNativeProps } from '#src/design-system/select/SelectNative.tsx';

// On a phone, two of them share a line.
const PLACE = {
  flex: '[1 1 calc(50% - 4px)]',
  minWidth: '0',
  tablet: { flex: 'none', width: 'auto', minWidth: '[180px]', maxWidth: '[280px]' },
} as const;

interface FilterSelectProps extends SelectNativeProps {
  /** On a phone, it gets a line of its own, because half a line would cut off what it shows. */
  isLong?: boolean;
}

/** A select for a list's toolbar, as round as the controls beside it. */
export const FilterSelect = ({ isLong, ...props }: FilterSelectProps) => (
  <Select
    isLabelHidden
    isRounded
    size="small"
    css={isLong ? { ...PLACE, flex: '[1 1 100%]' } : PLACE}
    {...props}
  />
);
