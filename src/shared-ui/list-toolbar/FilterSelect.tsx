import { Select } from '#src/design-system/select/Select.tsx';
import type { SelectNativeProps } from '#src/design-system/select/SelectNative.tsx';
import { FILTER_LOOK } from './filterLook.ts';

interface FilterSelectProps extends SelectNativeProps {
  /** On a phone, it gets a line of its own, because half a line would cut off what it shows. */
  isLong?: boolean;
}

/** A select for a list's toolbar. For people and locations, use their pickers with `FILTER_LOOK`. */
export const FilterSelect = ({ isLong, ...props }: FilterSelectProps) => (
  <Select
    {...FILTER_LOOK}
    css={isLong ? { ...FILTER_LOOK.css, flex: '[1 1 100%]' } : FILTER_LOOK.css}
    {...props}
  />
);
