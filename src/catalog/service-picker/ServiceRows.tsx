/*
 * Draws the service menu as one windowed list, either with checkboxes or as plain rows. Both
 * public components pass their own row renderers to MenuRows, which applies the search, flattens
 * categories and choices into a single array, and handles failure, loading and an empty result.
 * The checklist keeps no selection of its own: it derives the state of its boxes from the value
 * prop and reports a complete new array through onChange. The plain list reports a picked choice
 * instead.
 */
import { type ReactNode, useMemo } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CatalogItemListSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/catalog/texts.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import {
  choicesOf,
  collectServiceOptionValues,
  durationOf,
  filterServiceOptionGroups,
  type ServiceChoice,
  type ServiceOptionGroup,
} from './groupedServiceOptions.ts';

/**
 * Given to the windowed list as the height of a row, so headings and choices have to fit the same
 * measure. Change it together with the row layout.
 */
const ROW_HEIGHT = 58;

const texts = css({ flex: '1', minWidth: '0' });
const heading = css({ display: 'flex', alignItems: 'center', gap: '150', minHeight: '600' });
const ruled = css({
  marginBlockStart: '100',
  paddingBlockStart: '100',
  borderBlockStart: '[1px solid {colors.border.neutralFaded}]',
});

interface MenuRowsProps {
  menu: ServiceMenu;
  search: string;
  /** Above the first category. */
  first?: ReactNode;
  /**
   * Called for a category's heading alone; its choices follow as rows of their own.
   */
  renderGroup: (group: ServiceOptionGroup) => ReactNode;
  renderChoice: (choice: ServiceChoice) => ReactNode;
}

function MenuRows({ menu, search, first, renderGroup, renderChoice }: MenuRowsProps) {
  // A category with two choices gives three rows: the heading, then the choices. The search is
  // trimmed first, so one made of spaces filters nothing. The hook has to stay above the early
  // returns below, as React needs the same hooks on each render.
  const rows = useMemo(
    () =>
      filterServiceOptionGroups(search.trim(), menu.groups).flatMap(
        (group): (ServiceOptionGroup | ServiceChoice)[] => [group, ...choicesOf(group)],
      ),
    [menu.groups, search],
  );
  // The order of these checks matters. A failed or unfinished load may leave no rows either, so
  // "No services found" has to come last, and a failure is shown even if the menu also counts as
  // loading.
  if (menu.error)
    return (
      <LoadFailure
        isWhole
        error={menu.error}
        headers={{ failed: __('The services couldn’t be loaded') }}
        onRetry={menu.retry}
      />
    );
  if (menu.isLoading) return <CatalogItemListSkeleton />;
  if (!rows.length) return <EmptyState about="notFound" isWhole header={__('No services found')} />;
  // A choice has a "value" and a group has "values", which is how the two kinds of row are told
  // apart. The "of-" prefix keeps a heading's key apart from its first service's: "of-s7" and
  // "s7". A group without services would break the key. The dividing line is left out above the
  // very first heading unless something stands before it.
  return (
    <>
      {first}
      <WindowedRows
        rows={rows}
        rowHeight={ROW_HEIGHT}
        keyOf={(row) => ('value' in row ? row.value : `of-${row.values[0]!.service.value}`)}
      >
        {(row, index) =>
          'value' in row ? (
            renderChoice(row)
          ) : (
            <div className={index > 0 || first ? ruled : undefined}>{renderGroup(row)}</div>
          )
        }
      </WindowedRows>
    </>
  );
}

const Title = ({ label, count }: { label: string; count: number }) => (
  <>
    <Text font="body-m-semibold">{label}</Text>
    <Badge emphasis="low" value={count} maxCount={99_999} />
  </>
);

/**
 * The number counts what can be chosen, so a service with three pricing levels adds 3. During a
 * search it covers the services that were found.
 */
const PlainTitle = ({ group }: { group: ServiceOptionGroup }) => (
  <div className={heading}>
    <Title label={group.label} count={choicesOf(group).length} />
  </div>
);

function ChoicePrice({ choice: { data } }: { choice: ServiceChoice }) {
  const { formatPrice } = usePriceFormatter();
  return (
    <Text noWrap tabularDigits>
      {formatPrice({ price: data.price, priceType: data.priceType })}
    </Text>
  );
}

/**
 * Returns a new array and leaves the given one unchanged, as it belongs to the parent.
 */
const without = (values: readonly string[], removed: ReadonlySet<string>) =>
  values.filter((one) => !removed.has(one));

interface ServiceChecklistProps extends Pick<MenuRowsProps, 'menu' | 'search'> {
  /** May include values that the search hides; they stay selected. */
  value: readonly string[];
  onChange: (value: string[]) => void;
  includeSelectAll?: boolean;
}

/** The menu with checkboxes for single services, whole categories, or everything. */
export function ServiceChecklist({
  menu,
  search,
  value,
  onChange,
  includeSelectAll = true,
}: ServiceChecklistProps) {
  const everything = useMemo(() => collectServiceOptionValues(menu.groups), [menu.groups]);
  // A set for quick lookups, since each box checks its values against the selection.
  const ticked = new Set(value);

  // Gives one checkbox its state and its action, for one value or many. With a and b under the box
  // and a and x selected, b is missing: the box is indeterminate, and a click reports a, x, b. The
  // next click finds nothing missing and reports x alone. Values outside the box are kept in both
  // cases, and adding just the missing ones avoids duplicates.
  function boxFor(values: readonly string[]) {
    const missing = values.filter((one) => !ticked.has(one));
    return {
      isChecked: missing.length === 0,
      isIndeterminate: missing.length > 0 && missing.length < values.length,
      onChange: () => onChange(missing.length ? [...value, ...missing] : without(value, new Set(values))),
    };
  }

  function renderGroup(group: ServiceOptionGroup) {
    // The group holds just the services that were found, so a box here would look like the whole
    // category while it ticked a part of it.
    if (group.unselectableGroup) return <PlainTitle group={group} />;
    const values = collectServiceOptionValues([group]);
    return (
      <CheckboxRow label={group.label} {...boxFor(values)}>
        <Title label={group.label} count={values.length} />
      </CheckboxRow>
    );
  }

  // A single value can't be partly selected, so this box is either checked or not.
  const renderChoice = (choice: ServiceChoice) => (
    <CheckboxRow label={choice.data.name} qaType="service-row" {...boxFor([choice.value])}>
      <div className={texts}>
        <Text>{choice.data.name}</Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {durationOf(choice)}
        </Text>
      </div>
      <ChoicePrice choice={choice} />
    </CheckboxRow>
  );

  // Left out during a search, because the box acts on the whole menu, including rows that the
  // search hides. Its value is then false, which also tells MenuRows that nothing stands above the
  // first category.
  const first = includeSelectAll && !search && (
    <CheckboxRow label={__('All services')} {...boxFor(everything)}>
      <Title label={__('All services')} count={everything.length} />
    </CheckboxRow>
  );
  return (
    <OneTabStop>
      <MenuRows
        menu={menu}
        search={search}
        first={first}
        renderGroup={renderGroup}
        renderChoice={renderChoice}
      />
    </OneTabStop>
  );
}

interface ServiceListProps extends Pick<MenuRowsProps, 'menu'> {
  search?: string;
  /**
   * Without it the rows get no action and the list is for reading.
   */
  onPick?: (choice: ServiceChoice) => void;
  /** Adds a row that chooses the whole menu. */
  onPickAll?: () => void;
}

/** The menu without checkboxes, for reading or for choosing one service. */
export const ServiceList = ({ menu, search = '', onPick, onPickAll }: ServiceListProps) => (
  <MenuRows
    menu={menu}
    search={search}
    first={
      onPickAll &&
      !search && (
        <ListItem onAction={onPickAll}>
          <ListItem.Content>
            <ListItem.Content.Label label={__('All services')} />
          </ListItem.Content>
        </ListItem>
      )
    }
    renderGroup={(group) => <PlainTitle group={group} />}
    renderChoice={(choice) => (
      <ListItem qaType="service-row" onAction={onPick && (() => onPick(choice))}>
        <ListItem.Content>
          <ListItem.Content.Label label={choice.data.name} />
          <ListItem.Content.Description description={durationOf(choice)} />
        </ListItem.Content>
        <ListItem.Suffix rightSection={<ChoicePrice choice={choice} />} />
      </ListItem>
    )}
  />
);
