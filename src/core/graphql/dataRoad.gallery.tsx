/*
 * Shows the main GraphQL client at work in two gallery examples: one query read for two
 * workspaces, and a name that follows live changes. Client provides mainGraphqlClient to the hooks
 * inside it.
 */
import { useContext, type ReactNode } from 'react';
import { Provider, useSubscription } from 'urql';
import { LiveCalendarSocketContext } from '#src/core/socket/LiveCalendarSocketContext.tsx';
import { useAfterReconnect } from '#src/core/socket/useAfterReconnect.ts';
import { DataRoadBusiness, DataRoadBusinessChanged } from './dataRoad.graphql.ts';
import { useGatewayQuery } from './gatewayHooks.ts';
import { mainGraphqlClient } from './mainGraphqlClient.ts';

const Client = ({ children }: { children: ReactNode }) => (
  <Provider value={mainGraphqlClient}>{children}</Provider>
);

function BusinessName({ workspaceId }: { workspaceId?: string }) {
  // Document and variables are the same for both names. Only __pid in the context differs, and it
  // is undefined for the current workspace.
  const [{ data, error }] = useGatewayQuery({
    query: DataRoadBusiness,
    variables: {},
    requestPolicy: 'cache-first',
    context: { __pid: workspaceId },
  });
  // A name that has arrived wins over an error, and the ellipsis stands until there is either.
  return <dd>{data?.provider.name ?? error?.message ?? '…'}</dd>;
}

// Each result makes the client read again what holds a provider.
const CHANGES_PROVIDER = { additionalTypenames: ['Provider'] };

function LiveBusinessName() {
  const { connectionState } = useContext(LiveCalendarSocketContext);
  // The name shown comes from this query alone. The subscription's own data goes unused: its
  // results only cause another read.
  const [{ data }, readAgain] = useGatewayQuery({ query: DataRoadBusiness, variables: {} });
  useSubscription({ query: DataRoadBusinessChanged, variables: {}, context: CHANGES_PROVIDER });
  useAfterReconnect(readAgain);
  return (
    <p>
      {data?.provider.name} ({connectionState})
    </p>
  );
}

export default {
  'one query, two workspaces': () => (
    <Client>
      <dl>
        <dt>Where I work now</dt>
        <BusinessName />
        <dt>Workspace 7</dt>
        <BusinessName workspaceId="7" />
      </dl>
    </Client>
  ),
  'live updates': () => (
    <Client>
      <LiveBusinessName />
    </Client>
  ),
};
