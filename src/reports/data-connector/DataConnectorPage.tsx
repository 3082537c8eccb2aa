/*
 * Decides from the route what the data connector page shows: the details of one connection or the
 * list, with the wizard added when the id stands for a new connection. The providers enclose the
 * view and the wizard, so both share the same connections and the same creation progress.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ReportsSidebarLayout } from '#src/reports/area/ReportsSidebarLayout.tsx';
import { DATA_CONNECTION_DETAILS, NEW_DATA_CONNECTION } from '#src/reports/paths.ts';
import { ConnectionDetails } from './ConnectionDetails.tsx';
import { ConnectionList } from './ConnectionList.tsx';
import { ConnectionsFiltersProvider } from './ConnectionsFilters.tsx';
import { CreateConnectionWizard } from './CreateConnectionWizard.tsx';
import { DataConnectorProvider } from './DataConnectorContext.tsx';

function useConnectionIdFromUrl() {
  // The id alone isn't enough, since the same parameter holds NEW_DATA_CONNECTION while the wizard
  // is open.
  const { id, partial } = useRouteParams();
  return partial === DATA_CONNECTION_DETAILS ? id : undefined;
}

function View() {
  const connectionId = useConnectionIdFromUrl();
  // The key remounts the details when the id changes, so state held for one connection isn't
  // carried over to the next.
  return connectionId ? <ConnectionDetails key={connectionId} id={connectionId} /> : <ConnectionList />;
}

/** Lets outside tools read the business's figures. */
export default function DataConnectorPage() {
  const { id } = useRouteParams();
  return (
    <PermissionGate keys="data_connector" withPlaceholder>
      <ConnectionsFiltersProvider>
        <DataConnectorProvider>
          <ReportsSidebarLayout>
            <View />
          </ReportsSidebarLayout>
          {id === NEW_DATA_CONNECTION && <CreateConnectionWizard />}
        </DataConnectorProvider>
      </ConnectionsFiltersProvider>
    </PermissionGate>
  );
}
