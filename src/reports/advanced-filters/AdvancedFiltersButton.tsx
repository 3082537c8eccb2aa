/*
 * Draws the entry to a report's advanced filters from the state that the context shares: nothing,
 * a plain button, or a chip with the number of rules. Button and chip open the panel, while
 * dismissing the chip clears the filters without opening it.
 */
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { __, n__ } from '#src/reports/texts.ts';
import { useAdvancedInsightsFiltersContext } from './AdvancedInsightsFiltersContext.tsx';

// On a phone its words begin where the fields above do.
const IN_LINE = { marginInlineStart: '-200', tablet: { marginInlineStart: '0' } } as const;

/** Opens the rules, and shows how many are in effect. */
export function AdvancedFiltersButton() {
  const { options, hasAdvancedFiltersApplied, numberOfRulesApplied, openAdvancedFilters, clearFilters } =
    useAdvancedInsightsFiltersContext();
  // Drops whatever the controls pass to their action, which would otherwise be taken for a
  // column's id.
  const open = () => openAdvancedFilters();
  // With filters in effect the chip stays even if there are no options, so that they can still be
  // cleared.
  if (!options.length && !hasAdvancedFiltersApplied) return null;
  if (!hasAdvancedFiltersApplied)
    return (
      <Button variant="tertiary" icon={ListBulletIcon} iconPosition="left" css={IN_LINE} onAction={open}>
        {__('Advanced filters')}
      </Button>
    );
  return (
    <Chip.Dismiss size="m" aria-label={__('Clear advanced filters')} onDismiss={clearFilters}>
      <Chip isSelected onAction={open}>
        {n__('Advanced filters: %{count} rule', 'Advanced filters: %{count} rules', numberOfRulesApplied)}
      </Chip>
    </Chip.Dismiss>
  );
}
