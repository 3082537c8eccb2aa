/*
 * Draws a form field as a grid of check-mark toggles, adapted to the width of the screen.
 */
import type { ReactNode } from 'react';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * The form's real value type is known only where the field is used, so the binding is loose and
 * the name is checked through the props.
 */
const Fields = FormBinding.of<Record<string, unknown>>();

interface ToggleChoiceFieldProps<Values> {
  label: string;
  name: FieldName<Values>;
  options: readonly { value: string; label: ReactNode; disabled?: boolean }[];
  maxColumns?: number;
}

export function ToggleChoiceField<Values>({ maxColumns = 4, ...field }: ToggleChoiceFieldProps<Values>) {
  // On mobile this is two columns, even if maxColumns is 1. Elsewhere maxColumns is the exact
  // number of columns.
  const [columnCount, gap] = useIsMobile() ? [2, 8] : [maxColumns, 16];
  return (
    <Fields.ToggleGroupField
      {...field}
      itemComponent={Fields.ToggleGroupField.CheckmarkToggle}
      gridProps={{ columnSize: 'default', columnCount, columnGap: gap, rowGap: gap }}
    />
  );
}
