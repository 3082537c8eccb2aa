/*
 * Turns the edges of the catalogue query into grouped options for choosing services. Entries are
 * filtered first, then grouped, sorted and turned into options, so `toOption` can rely on at least
 * one pricing level.
 */
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import type { staff_teamMembersForm_getCatalogItemsQuery } from '#src/core/graphql/types.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import type { OptionGroup } from '#src/shared-ui/select-services/groupedSelectOptions.ts';
import type { ServiceOption } from '#src/shared-ui/select-services/groupServiceOptions.ts';

type Entry = staff_teamMembersForm_getCatalogItemsQuery['catalogItems']['edges'][number]['node'];
type Service = NonNullable<Entry['service']>;

/** The lowest price and the shortest time of its variants. */
function toOption({ id, name, servicePricingLevels: levels }: Service): ServiceOption {
  // Prices are compared as numbers. With 30, 25 and 25, the lowest is 25, `cheapest` is the second
  // level and the type is "starts_at", because 30 is higher. If all are equal, the first level's
  // own type counts.
  const prices = levels.map(({ retailPrice }) => Number(retailPrice));
  const lowest = Math.min(...prices);
  const cheapest = levels[prices.indexOf(lowest)];
  const seconds = Math.min(...levels.map(({ totalMinDurationInSeconds }) => totalMinDurationInSeconds));
  return {
    value: id,
    name,
    data: {
      name,
      description: formatDuration({ seconds }, { smallestUnit: 'minute' }),
      price: {
        value: lowest,
        type: prices.some((price) => price > lowest) ? 'starts_at' : toPriceType(cheapest?.retailPriceType),
      },
    },
  };
}

/** The services that a person can provide, in the order of the menu. Services that need only a room are left out. */
export function toServiceGroups(entries: readonly Entry[]): OptionGroup<ServiceOption>[] {
  // Also drops entries without a service. An empty list of levels would make `Math.min` give
  // Infinity.
  const rows = entries.flatMap(({ serviceGroup, service }) =>
    service?.employeeRequired && service.servicePricingLevels.length ? { serviceGroup, service } : [],
  );
  // Grouped by id, so groups that share a name stay apart. A group exists only if it has a row,
  // which is why its first element can be read without a check.
  return [...Map.groupBy(rows, ({ serviceGroup }) => serviceGroup.id).values()]
    .toSorted(([a], [b]) => ORDER_BY_SORTING_ID(a!.serviceGroup, b!.serviceGroup))
    .map((group) => ({
      label: group[0]!.serviceGroup.name,
      values: group
        .map(({ service }) => service)
        .toSorted(ORDER_BY_SORTING_ID)
        .map(toOption),
    }));
}
