import { useState } from 'react';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/reports/texts.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { LocationPicture } from '#src/shared-ui/location-avatar/LocationPicture.tsx';
import { MultiSelectPopover } from '#src/shared-ui/option-pickers/MultiSelectPopover.tsx';

interface Option {
  id: string;
  title: string;
}

/** A single choice by its name, several as a number. */
export function getSelectionText(selected: readonly string[], options: readonly Option[]) {
  if (selected.length > 1) return __('%{count} options selected', { count: selected.length });
  return options.find(({ id }) => id === selected[0])?.title;
}

interface EntityRuleAvatarProps {
  id: string;
  entityType?: string | null;
}

function EntityRuleAvatar({ id, entityType }: EntityRuleAvatarProps) {
  if (entityType === 'EMPLOYEE') return <EmployeeAvatar employeeId={id} size="s" />;
  return <LocationPicture locationId={id} size="s" />;
}

/** People and places, in the order of the alphabet. */
export const inAlphabet = <Of extends Option>(options: readonly Of[]) =>
  options.toSorted((a, b) => a.title.localeCompare(b.title));

const SEARCHED_FROM = 8;

interface OptionsPickerProps {
  label: string;
  isLabelHidden?: boolean;
  placeholder?: string;
  options: readonly Option[];
  selected: readonly string[];
  entityType?: string | null;
  error?: string;
  onChange: (selected: string[]) => void;
}

/** Chooses several entries of a list. People and places have pictures. */
export function OptionsPicker({ options, selected, entityType, onChange, ...field }: OptionsPickerProps) {
  const [search, setSearch] = useState('');
  const matches = matcherOf(search);
  const shown = (entityType ? inAlphabet(options) : options).filter(({ title }) => matches(title));
  const areAllSelected = options.every(({ id }) => selected.includes(id));
  return (
    <MultiSelectPopover
      {...field}
      selectedText={getSelectionText(selected, options)}
      search={
        entityType && options.length >= SEARCHED_FROM ? { value: search, onChange: setSearch } : undefined
      }
    >
      {entityType && !search && options.length > 1 && (
        <MultiSelectPopover.Item
          value=""
          title={__('Select all')}
          isChecked={areAllSelected}
          isIndeterminate={selected.length > 0 && !areAllSelected}
          onAction={() => onChange(areAllSelected ? [] : options.map(({ id }) => id))}
        />
      )}
      {shown.map(({ id, title }) => (
        <MultiSelectPopover.Item
          key={id}
          value={id}
          title={title}
          prefix={entityType && <EntityRuleAvatar id={id} entityType={entityType} />}
          isChecked={selected.includes(id)}
          onAction={() =>
            onChange(selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id])
          }
        />
      ))}
      {search && !shown.length && (
        <Text as="li" color="neutralFaded" css={{ padding: '150' }}>
          {__('Nothing found')}
        </Text>
      )}
    </MultiSelectPopover>
  );
}
