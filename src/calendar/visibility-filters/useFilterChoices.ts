/*
 * Gathers the choices offered in the visibility filters drawer. Status labels and team members
 * come from stores, service categories and the client tags and segments from two gateway queries.
 * Each kind is tied to the key of VisibilityFilters under which its ids are kept. A kind without
 * choices is left out, so those that are queried appear once their answers arrive.
 */
import { useCalendarEmployees } from '#src/calendar/state/calendarEmployeesStore.ts';
import type { VisibilityFilters } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';
import { catalog_serviceGroups } from '#src/catalog/shared/catalogItems.graphql.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import {
  statusLabelName,
  useAppointmentStatusLabelListStore,
  useAppointmentStatusLabels,
} from '#src/settings/shared/statusLabels.ts';
import { CalendarFilterTagAndSegmentDefinitions } from './visibilityFilters.graphql.ts';

interface Choice {
  id: string;
  name: string;
  description?: string;
}

const ALL_CATEGORIES = { first: 500 };
/**
 * Cached choices are shown at once, and the network is still asked so that they catch up.
 */
const requestPolicy = 'cache-and-network';

/** The kinds of filter, without those that the business has nothing for. */
export function useFilterChoices() {
  // Called for its effect alone; the labels themselves are read from the store on the next line.
  useAppointmentStatusLabels();
  const labels = useAppointmentStatusLabelListStore(({ appointmentStatusLabels }) => appointmentStatusLabels);
  const team = useCalendarEmployees();
  const [menu, readMenu] = useGatewayQuery({
    query: catalog_serviceGroups,
    variables: ALL_CATEGORIES,
    requestPolicy,
  });
  const [clients] = useGatewayQuery({
    query: CalendarFilterTagAndSegmentDefinitions,
    variables: {},
    requestPolicy,
  });

  // The order here is the order of the lists in the drawer.
  const kinds: [key: keyof VisibilityFilters, label: string, choices: readonly Choice[]][] = [
    // Canceled appointments never appear on the calendar.
    [
      'statusLabelIds',
      __('Status'),
      labels
        .filter(({ systemStatus }) => systemStatus !== BOOKING_STATUS.CANCELLED)
        .map((label) => ({ id: label.id, name: statusLabelName(label) })),
    ],
    ['employeeIds', __('Team member'), team],
    ['serviceGroupIds', __('Service category'), nodesOf(menu.data?.serviceGroups)],
    ['customerTagIds', __('Client tag'), nodesOf(clients.data?.tagDefinitions)],
    ['customerSegmentIds', __('Client segment'), nodesOf(clients.data?.segmentDefinitions)],
  ];
  // A query counts as loading only while it has no data, so refreshing cached choices in the
  // background shows no placeholder. `retry` is a function only after the categories failed, and
  // it goes past the cache.
  return {
    kinds: kinds.flatMap(([key, label, choices]) => (choices.length ? [{ key, label, choices }] : [])),
    isLoading: (menu.fetching && !menu.data) || (clients.fetching && !clients.data),
    retry: menu.error && (() => readMenu({ requestPolicy: 'network-only' })),
  };
}
