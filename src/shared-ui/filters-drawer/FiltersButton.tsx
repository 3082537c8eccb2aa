/*
 * A button that opens the filters drawer of the list whose context it is bound to, with a badge
 * for the active filters. The id from that context picks the drawer, and the filters from the same
 * context give the count, unless the caller brings its own.
 */
import { RoundButton } from '#src/shared-ui/list-toolbar/RoundButton.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { type FiltersBinding, useBoundFilters } from '#src/shared-ui/filters/createFiltersContext.ts';
import { countFilters } from '#src/shared-ui/filters/filterValues.ts';
import { openFiltersDrawer } from './filtersDrawerAddress.ts';

interface FiltersButtonProps extends FiltersBinding, Pick<ButtonProps, 'qaType'> {
  /** The filters to count: those in the drawer. */
  keys?: readonly string[];
  /** For a list that counts its filters differently. */
  count?: number;
}

/** Opens the list's filters drawer and shows the number of active filters. */
export function FiltersButton({
  keys,
  count: ownCount,
  useFiltersContext,
  qaType = 'filters-button',
  ...rest
}: FiltersButtonProps) {
  const { filterId, getEffectiveFilters } = useBoundFilters(useFiltersContext);
  // An own count of 0 is respected and hides the badge; only a missing one leads to counting.
  // `keys` should match those of the drawer, or the badge would count filters that can't be edited
  // there.
  const count = ownCount ?? countFilters(getEffectiveFilters(keys));
  const isMobile = useIsMobile();
  // Both components get the same props below. On mobile with nothing to count, `shape` stays
  // undefined and the round button uses its own; a badge needs the wider pill.
  const Look = isMobile ? RoundButton : Button;
  return (
    <Look
      variant="secondary"
      shape={isMobile && !count ? undefined : 'pill'}
      icon={FiltersIcon}
      iconPosition="left"
      aria-haspopup="dialog"
      qaType={qaType}
      suffix={
        count > 0 ? (
          <Badge color="accent" border="none" value={count} qaType={`${qaType}-count`} />
        ) : undefined
      }
      onAction={() => openFiltersDrawer(filterId)}
      {...rest}
    >
      {__('Filters')}
    </Look>
  );
}
