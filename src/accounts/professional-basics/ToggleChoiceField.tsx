import type { ReactNode } from 'react';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface ToggleChoiceFieldProps {
  label: string;
  name: string;
  options: readonly { value: string; label: ReactNode; disabled?: boolean }[];
  maxColumns?: number;
}

export function ToggleChoiceField({ maxColumns = 4, ...field }: ToggleChoiceFieldProps) {
  const [columnCount, gap] = useIsMobile() ? [2, 8] : [maxColumns, 16];
  return (
    <FormBinding.ToggleGroupField
      {...field}
      itemComponent={FormBinding.ToggleGroupField.CheckmarkToggle}
      gridProps={{ columnSize: 'default', columnCount, columnGap: gap, rowGap: gap }}
    />
  );
}
