/*
 * Loads the account and the connections with two separate queries and shares them, along with the
 * state of creating a connection, through one context. The creation gets the reload functions of
 * both queries, so that a success refreshes what the consumers see.
 */
import { createContext, type ReactNode, use } from 'react';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { dataConnectorAccount, dataConnectorConnections } from './dataConnector.graphql.ts';
import { useCreateConnection } from './useCreateConnection.ts';

function useDataConnector() {
  const account = useReportingQuery(dataConnectorAccount, {});
  const list = useReportingQuery(dataConnectorConnections, {});
  // The error, retry and loading state that consumers get are those of the list alone; of the
  // account query they see just the data.
  const { data, error, isLoading, reload, retry } = list;
  return {
    /** The account to which all connections belong. Undefined until there is one. */
    account: account.data?.dataConnectorAccount,
    connections: data?.dataConnectorConnections,
    error,
    retry,
    fetching: isLoading,
    createConnection: useCreateConnection({ refetchConnections: reload, refetchAccount: account.reload }),
  };
}

/**
 * The null default lets the hook tell a missing provider from a loaded value.
 */
const DataConnectorContext = createContext<ReturnType<typeof useDataConnector> | null>(null);

/** The business's connections, and the one that is being made. */
export function useDataConnectorContext() {
  const value = use(DataConnectorContext);
  if (!value) throw new Error('useDataConnectorContext must be used within a DataConnectorProvider');
  return value;
}

export const DataConnectorProvider = ({ children }: { children: ReactNode }) => (
  <DataConnectorContext value={useDataConnector()}>{children}</DataConnectorContext>
);
