import { PickerBox, type PickerBoxLook } from './PickerBox.tsx';
import { PickerOptions } from './PickerOptions.tsx';
import type { PickerEntry } from './usePickerSearch.ts';

interface PickerSelectProps extends PickerBoxLook {
  entries: readonly PickerEntry[];
  /** Empty for none. */
  value: string;
  /** The name of a value that can no longer be chosen. */
  formerName?: string;
  /** The first entry, which stands for no value. */
  allLabel?: string;
  searchLabel?: string;
  onChange: (id: string) => void;
}

/** A field for one entry of a list that may be long. For people and locations, use their own pickers. */
export function PickerSelect({
  entries,
  value,
  formerName,
  allLabel,
  searchLabel,
  onChange,
  ...look
}: PickerSelectProps) {
  const name = entries.find(({ id }) => id === value)?.name ?? formerName;
  return (
    <PickerBox {...look} shown={value ? name : allLabel}>
      {(close) => (
        <PickerOptions
          label={look.label}
          entries={entries}
          allLabel={allLabel}
          searchLabel={searchLabel}
          value={value}
          onChoose={(id) => {
            close();
            if (id !== value) onChange(id);
          }}
        />
      )}
    </PickerBox>
  );
}
