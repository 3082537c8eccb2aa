/*
 * Lets a person choose several entries and hands each change up as ids, while the selection itself
 * stays with the caller. An entity type leads to the picker for team members or for locations,
 * sorted by title. Without one, a popover lists the options in their given order and sums up the
 * choice as text.
 */
import { __ } from '#src/reports/texts.ts';
import { MultiSelectPopover } from '#src/shared-ui/option-pickers/MultiSelectPopover.tsx';
import { TeamMembersSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { LocationsSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';

interface Option {
  id: string;
  title: string;
}

/** A single choice by its name, several as a number. */
export function getSelectionText(selected: readonly string[], options: readonly Option[]) {
  if (selected.length > 1) return __('%{count} options selected', { count: selected.length });
  // Undefined for an empty selection, and for an id that isn't among the options.
  return options.find(({ id }) => id === selected[0])?.title;
}

/** People and places, in the order of the alphabet. */
export const inAlphabet = <Of extends Option>(options: readonly Of[]) =>
  options.toSorted((a, b) => a.title.localeCompare(b.title));

interface OptionsPickerProps {
  label: string;
  isLabelHidden?: boolean;
  placeholder?: string;
  options: readonly Option[];
  selected: readonly string[];
  /**
   * `EMPLOYEE` leads to the team members, any other text that isn't empty to the locations.
   */
  entityType?: string | null;
  error?: string;
  /**
   * Gets the whole new selection. In the popover, checking c after a and b gives a, b, c, and
   * unchecking a then leaves b, c.
   */
  onChange: (selected: string[]) => void;
}

/** Chooses several entries of a list. People and locations have their own pickers. */
export function OptionsPicker({ options, selected, entityType, onChange, ...field }: OptionsPickerProps) {
  if (entityType) {
    const entries = inAlphabet(options).map(({ id, title }) => ({ id, name: title }));
    return entityType === 'EMPLOYEE' ? (
      <TeamMembersSelect {...field} people={entries} value={selected} onChange={onChange} />
    ) : (
      <LocationsSelect {...field} locations={entries} value={selected} onChange={onChange} />
    );
  }
  return (
    <MultiSelectPopover {...field} selectedText={getSelectionText(selected, options)}>
      {options.map(({ id, title }) => (
        <MultiSelectPopover.Item
          key={id}
          value={id}
          title={title}
          isChecked={selected.includes(id)}
          onAction={() =>
            onChange(selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id])
          }
        />
      ))}
    </MultiSelectPopover>
  );
}
