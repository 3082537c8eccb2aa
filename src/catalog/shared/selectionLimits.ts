/*
 * Words the hint for how many choices are allowed, and derives from the limits whether choosing is
 * optional and from the caller's flag which mode applies.
 */
import { __ } from '#src/catalog/texts.ts';

/** 0 and nothing both mean no limit. */
type Limit = number | null | undefined;

export function formatSelectionLimitHint(minimum: Limit, maximum: Limit): string | undefined {
  const limits = { minimumRequiredSelections: minimum ?? 0, maximumAllowedSelections: maximum ?? 0 };
  // Must come first, or 1 and 1 would end as "Select between 1 and 1".
  if (minimum === 1 && maximum === 1) return __('Select one');
  if (!minimum) return maximum ? __('Select up to %{maximumAllowedSelections}', limits) : undefined;
  if (!maximum) return __('Select %{minimumRequiredSelections}', limits);
  return __('Select between %{minimumRequiredSelections} and %{maximumAllowedSelections}', limits);
}

export const isSelectionOptional = (minimum: Limit, _maximum?: Limit) => !minimum;

type SelectionMode = 'single' | 'multiple';

/**
 * An explicit mode wins over `allowsMany`.
 */
export const resolveSelectionMode = (mode: SelectionMode | undefined, allowsMany: boolean): SelectionMode =>
  mode ?? (allowsMany ? 'multiple' : 'single');
