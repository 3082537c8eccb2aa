import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/reports/texts.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { MultiSelectPopover } from '#src/shared-ui/option-pickers/MultiSelectPopover.tsx';

interface Option {
  id: string;
  title: string;
}

/** One of them by its name, several by their number. */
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
  return <IconThumbnail size="s" icon={StorefrontIcon} variant="accentBackground" />;
}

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

/** Several of a list, people and places with their pictures. */
export const OptionsPicker = ({ options, selected, entityType, onChange, ...field }: OptionsPickerProps) => (
  <MultiSelectPopover {...field} selectedText={getSelectionText(selected, options)}>
    {options.map(({ id, title }) => (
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
  </MultiSelectPopover>
);
