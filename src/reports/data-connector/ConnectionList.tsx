/*
 * Lists the data connections, with a search by name and a filter by creator. The connections come
 * from the data connector context and the filter values from a context of their own, so this code
 * keeps no state itself. Rows are filtered in their raw form and then turned into display items,
 * which need the team list and the date format. An account without connections and a search
 * without hits get different empty states.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { dataConnectionPath, NEW_DATA_CONNECTION_PATH } from '#src/reports/paths.ts';
import { __, html__ } from '#src/reports/texts.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { ConnectionStatusBadge } from './connectionParts.tsx';
import { toConnectionListItem } from './connectionRules.ts';
import { CONNECTIONS_CREATED_BY, useConnectionsFilters } from './ConnectionsFilters.tsx';
import { useDataConnectorContext } from './DataConnectorContext.tsx';
import { ToolLogo } from './dataTools.tsx';

/**
 * Tells the search field which filters context to use. As a constant it stays the same object
 * between renders.
 */
const binding = { useFiltersContext: useConnectionsFilters };

const addConnection = () => navigateTo(NEW_DATA_CONNECTION_PATH);

const NoConnectionsEmptyState = () => (
  <EmptyState
    about="secrets"
    header={__('No data connections')}
    description={__('Add a connection to your existing analytics tool')}
    action={{ text: __('Add'), qaType: 'add-connection', onAction: addConnection }}
  />
);

/**
 * Five placeholder rows. The count is fixed and says nothing about how many connections will
 * arrive.
 */
const ConnectionListSkeleton = () => (
  <Flex direction="vertical" gap="200" aria-busy>
    {[0, 1, 2, 3, 4].map((row) => (
      <Skeleton key={row} height={64} />
    ))}
  </Flex>
);

/**
 * The list without its missing state: ConnectionList checks for that first, so the components
 * below never have to.
 */
type Connections = NonNullable<ReturnType<typeof useDataConnectorContext>['connections']>;

/**
 * Both filters must pass. With 'ME' chosen and the current employee's id 7, a connection created
 * by 9 is dropped whatever its name; with another choice the creator isn't looked at. The search
 * sees the stored name, not the 'Unnamed connection' text that stands in for a missing one.
 */
function useShownConnections(connections: Connections) {
  const { filterValues } = useConnectionsFilters();
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const matches = matcherOf(filterValues.search);
  return connections.filter(
    ({ displayName, createdByEmployeeId }) =>
      (filterValues.createdBy !== 'ME' || createdByEmployeeId === me?.id) && matches(displayName),
  );
}

function ConnectionRows({ connections }: { connections: Connections }) {
  const { filterValues, setFilterValue } = useConnectionsFilters();
  const { day } = useBusinessFormats();
  const team = useSelector(employeeSelectors.getEmployeeList);
  // Requests the team once, on mount. A failure is swallowed, so the rows still appear with
  // whatever team list the store holds. `void` keeps the promise from being returned, as React
  // would take a returned value for a cleanup function.
  useEffect(() => void readEmployeeList().catch(() => {}), []);
  // The order matters: the filter reads `createdByEmployeeId` from the raw connection, so it runs
  // before the mapping to list items.
  const shown = useShownConnections(connections).map(toConnectionListItem(team, day));
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="search" placeholder={__('Search by connection name')} />
            <FilterSelect
              label={__('Created by')}
              value={filterValues.createdBy}
              onChange={({ target }) => setFilterValue('createdBy', target.value)}
            >
              {CONNECTIONS_CREATED_BY.map(({ id, label, qaType }) => (
                <Select.Option key={id} value={id} qaType={qaType}>
                  {label()}
                </Select.Option>
              ))}
            </FilterSelect>
          </>
        }
      />
      {shown.length ? (
        <SettingsList label={__('Data connections')}>
          {shown.map(({ id, tool, displayName, description, status }) => (
            <SettingsList.Item
              key={id}
              title={displayName || __('Unnamed connection')}
              description={description}
              prefix={<ToolLogo id={tool} />}
              value={<ConnectionStatusBadge status={status} />}
              linkTo={dataConnectionPath(id)}
            />
          ))}
        </SettingsList>
      ) : (
        <EmptyState
          about="notFound"
          header={__('No results found')}
          description={__('Try using different filters')}
        />
      )}
    </>
  );
}

/**
 * The Add button sits in the head only when there is at least one connection, because the empty
 * state brings its own. Without a help link, the description is shown as plain text.
 */
export function ConnectionList() {
  const { connections, error, retry } = useDataConnectorContext();
  const help = HELP_CENTER_LINKS.DATA_CONNECTOR;
  const description = __('Manage your data connections');

  // Called as a function, not rendered as a component: defined anew on each render, a component
  // would be remounted every time and its subtree would lose its state.
  function content() {
    // A missing list means loading or failed; an empty one is a real answer and goes on to the
    // next line.
    if (!connections)
      return error ? <LoadFailure error={error} onRetry={retry} /> : <ConnectionListSkeleton />;
    // Tests the unfiltered list. When filters hide every row, ConnectionRows handles it and keeps
    // the toolbar, so that the user can change them.
    return connections.length ? <ConnectionRows connections={connections} /> : <NoConnectionsEmptyState />;
  }
  return (
    <PageFrame maxWidth={1440} qaType="data-connector">
      <PageHead
        title={__('Data connector')}
        description={
          help
            ? html__(
                '%{description}. <a>Learn more</a>',
                { description },
                {
                  // Receives the translated words between the `a` tags, which lets translators
                  // place the link anywhere in the sentence.
                  a: (text) => (
                    <Link text={text} linkTo={help} isExternal qaType="learn-more-data-connector-link" />
                  ),
                },
              )
            : description
        }
      >
        {connections && connections.length > 0 && (
          <HeadButton onAction={addConnection}>{__('Add')}</HeadButton>
        )}
      </PageHead>
      {content()}
    </PageFrame>
  );
}
