/*
 * Shows the services as a searchable checkbox list, with a placeholder for the time of loading.
 * `ServiceList` holds no state: the groups, search text and selection come from its caller, and
 * changes go back through `onChange`. The full groups serve the "All services" row, while the
 * groups filtered by the search feed `GroupedCheckboxList`, which draws a `ServiceRow` beside each
 * option's box. `OneTabStop` surrounds both, so the arrow keys also move between that row and the
 * list.
 */
import { __ } from '#src/shared-ui/texts.ts';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CheckboxRow, GroupedCheckboxList } from './GroupedCheckboxList.tsx';
import { groupedSelectOptions, holdsAll, type OptionGroup, valuesOf } from './groupedSelectOptions.ts';
import type { ServiceOption } from './groupServiceOptions.ts';

/**
 * Receives the `data` of an option. The description may be empty, as it is for merged pricing
 * levels; the second line is then left out, and the name takes its place in the `qaType`.
 */
function ServiceRow({ name, description, price }: ServiceOption['data']) {
  // May be null or undefined, which `Number.isFinite` rejects. A price of 40 that was 50 shows
  // both, with the 50 struck through; two equal prices show once.
  const before = price.nonDiscountedValue;
  return (
    <>
      <Flex direction="vertical" grow={1} css={{ minWidth: '0' }}>
        <Text font="body-m-regular" overflow="ellipsis" qaType={`${kebabCase(description || name)}-spl-name`}>
          {name}
        </Text>
        {description && (
          <Text font="body-s-regular" color="neutralFaded" overflow="ellipsis" qaType="spl-secondary-row">
            {description}
          </Text>
        )}
      </Flex>
      <Flex direction="vertical" alignItems="flex-end" qaType="select-services-label" css={{ flex: 'none' }}>
        <Price font="body-s-semibold" price={price.value} priceType={price.type} enableFromFree />
        {Number.isFinite(before) && before !== price.value && (
          <Price
            font="body-xs-regular"
            color="neutralFaded"
            price={before}
            isStrikethrough
            qaType="original-price"
          />
        )}
      </Flex>
    </>
  );
}

/**
 * The widths are also the React keys, so they must differ from one another.
 */
export const ServiceListSkeleton = () => (
  <Flex direction="vertical" gap="300" aria-busy qaType="services-loading" css={{ paddingBlock: '200' }}>
    {[40, 55, 35, 60, 45, 50, 30].map((width) => (
      <Flex key={width} gap="150">
        <Skeleton width={24} height={24} />
        <Skeleton width={`${width}%`} height={24} />
      </Flex>
    ))}
  </Flex>
);

interface ServiceListProps {
  groups: readonly OptionGroup<ServiceOption>[];
  search: string;
  selected: readonly string[];
  onChange: (selected: string[]) => void;
  /**
   * A limit of any size, even 0, also removes the "All services" row, which could otherwise select
   * more than is allowed.
   */
  maxItemsSelected?: number;
}

export function ServiceList({ groups, search, selected, onChange, maxItemsSelected }: ServiceListProps) {
  // Taken from the unfiltered groups, so the count and the state of "All services" don't depend on
  // the search.
  const all = valuesOf(groups);
  // Decides what a press on "All services" does: if true, it sends an empty selection, otherwise
  // the values of all groups.
  const isAll = holdsAll(selected, all);
  // A group that matches in part comes back marked as unselectable, and its title is then drawn
  // without a checkbox. The "All services" row is absent during a search, as it would also change
  // services that aren't shown.
  const shown = groupedSelectOptions(groups, search);
  return (
    <OneTabStop>
      {!search && maxItemsSelected === undefined && (
        <CheckboxRow
          name="select-all-services"
          label={__('All services')}
          qaType="row-button"
          checkboxQaType="all-services-label"
          isChecked={isAll}
          isDisabled={all.length === 0}
          onChange={() => onChange(isAll ? [] : all)}
        >
          <Text font="body-m-semibold" qaType="all-services-group">
            {__('All services')}
          </Text>
          <Badge emphasis="low" value={all.length} qaType="all-services-count" />
        </CheckboxRow>
      )}
      {shown.length > 0 ? (
        <GroupedCheckboxList
          name="selected-services"
          groups={shown}
          value={selected}
          groupTitleType="typeface-title-20"
          renderOption={({ data }) => <ServiceRow {...data} />}
          onChange={onChange}
          maxItemsSelected={maxItemsSelected}
        />
      ) : (
        <EmptyState
          about="notFound"
          isWhole
          header={__('No services found')}
          description={__('Try adjusting your search criteria')}
        />
      )}
    </OneTabStop>
  );
}
