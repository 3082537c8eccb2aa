import type { ReactNode } from 'react';
import { SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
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
  /** For lists whose entries have pictures. */
  allPicture?: ReactNode;
  searchLabel?: string;
  onChange: (id: string) => void;
}

/** A field for one entry of a list that may be long. For people and locations, use their own pickers. */
export function PickerSelect({
  entries,
  value,
  formerName,
  allLabel,
  allPicture,
  searchLabel,
  onChange,
  ...look
}: PickerSelectProps) {
  const chosen = entries.find(({ id }) => id === value);
  const picture = value ? chosen?.picture : allPicture;
  return (
    <PickerBox
      prefix={picture && <SelectStructure.Prefix aria-hidden>{picture}</SelectStructure.Prefix>}
      {...look}
      shown={value ? (chosen?.name ?? formerName) : allLabel}
    >
      {(close) => (
        <PickerOptions
          label={look.label}
          entries={entries}
          allLabel={allLabel}
          allPicture={allPicture}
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
