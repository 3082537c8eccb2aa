/*
 * Draws a pill button that puts the bound list's filters back to their defaults by handing `keys`
 * and `actionOptions` to that list's `resetFilters`.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import {
  type FilterNavigationOptions,
  type FiltersBinding,
  useBoundFilters,
} from './createFiltersContext.ts';

export interface FilterClearAllButtonProps extends FiltersBinding {
  /** By default, all filters of the list. */
  keys?: readonly string[];
  label?: string;
  qaType?: string;
  actionOptions?: FilterNavigationOptions;
}

export function FilterClearAllButton({
  keys,
  useFiltersContext,
  label,
  qaType,
  actionOptions,
}: FilterClearAllButtonProps) {
  // With no provider of that list above it, the context's fallback gives a `resetFilters` that
  // does nothing, so the button renders without effect.
  const { resetFilters } = useBoundFilters(useFiltersContext);
  return (
    <Button
      variant="tertiary"
      shape="pill"
      qaType={qaType}
      css={{ color: 'foreground.accent' }}
      onAction={() => resetFilters(keys, actionOptions)}
    >
      {label ?? __('Clear all')}
    </Button>
  );
}
