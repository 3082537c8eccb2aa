import { SearchField } from '#src/design-system/fields/SearchField.tsx';

interface ListSearchProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  qaType?: string;
}

/** The field over a picker's list. */
export const ListSearch = ({ label, value, onChange, qaType }: ListSearchProps) => (
  <SearchField
    label={label}
    value={value}
    qaType={qaType}
    isLabelHidden
    placeholder={label}
    // The list follows while typing, and Enter must not submit the form around it.
    onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
    onChange={({ target }) => onChange(target.value)}
    onClear={() => onChange('')}
  />
);
