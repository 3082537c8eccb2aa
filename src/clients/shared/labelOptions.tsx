import { Select } from '#src/design-system/select/Select.tsx';

/** The options of a select, from a table of values and their texts. */
export const labelOptions = (labels: Readonly<Partial<Record<string, () => string>>>) =>
  Object.entries(labels).map(([value, label]) => (
    <Select.Option key={value} value={value}>
      {label?.()}
    </Select.Option>
  ));
