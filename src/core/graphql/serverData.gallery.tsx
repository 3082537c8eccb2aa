/*
 * Exports a map from titles to small components, each of which shows one way for a view to get its
 * data. The components receive nothing from the map and read through hooks, so they need the Redux
 * store and the urql client around them. Queries and the subscription deliver through urql, while
 * the paged list is read from the store and its buttons merely start requests.
 */
import { useContext } from 'react';
import { useSelector } from 'react-redux';
import { useSubscription } from 'urql';
import { getAlertsList, readAlertsList, readUnreadAlertsCount } from '#src/core/entities/alerts.ts';
import { useCanChargeCustomers } from '#src/core/entities/useCanChargeCustomers.ts';
import { useAllFlags } from '#src/core/flags/useFlag.ts';
import { LiveCalendarSocketContext } from './LiveCalendarSocketContext.tsx';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { ServerDataBusiness, ServerDataBusinessChanged } from './serverData.graphql.ts';
import { useGatewayQuery } from './gatewayHooks.ts';

/**
 * Both uses in the map send the same document with empty variables, so `__pid` is all that tells
 * them apart. Left undefined, it makes `workspaceQueryParamExchange` fall back to the window's
 * current workspace.
 */
function BusinessName({ workspaceId }: { workspaceId?: string }) {
  const [{ data, error }] = useGatewayQuery({
    query: ServerDataBusiness,
    variables: {},
    requestPolicy: 'cache-first',
    context: { __pid: workspaceId },
  });
  // The dots show while there is neither a name nor an error; an empty name stays empty, because
  // `??` skips just null and undefined.
  return <dd>{data?.provider.name ?? error?.message ?? '…'}</dd>;
}

// After each result, the client reads again every query that contains a provider.
const CHANGES_PROVIDER = { additionalTypenames: ['Provider'] };

function LiveBusinessName() {
  const { connectionState } = useContext(LiveCalendarSocketContext);
  const [{ data }] = useGatewayQuery({ query: ServerDataBusiness, variables: {} });
  // The message itself isn't read here: a new name arrives through the query above.
  useSubscription({ query: ServerDataBusinessChanged, variables: {}, context: CHANGES_PROVIDER });
  return (
    <p>
      {data?.provider.name} ({connectionState})
    </p>
  );
}

function NewsInPages() {
  const news = useSelector(getAlertsList);
  // Hands a failure to the app's handler, whereas the background count below drops its own
  // silently.
  const run = (answer: Promise<unknown>) => void answer.catch(appErrorHandler());
  // With 4 entries shown, the next request has offset 4 and limit 2. Two presses before the next
  // render send the same offset.
  const offset = news.length;
  return (
    <>
      <ul>
        {news.map(({ id, title }) => (
          <li key={id}>{title}</li>
        ))}
      </ul>
      <p style={{ display: 'flex', gap: 24 }}>
        <button onClick={() => run(readAlertsList({ offset, limit: 2 }))}>Two more</button>
        <button onClick={() => run(readAlertsList({ offset, limit: 2, updateStore: false, __pid: '7' }))}>
          Two of workspace 7
        </button>
        <button onClick={() => void readUnreadAlertsCount().catch(() => {})}>Count in the background</button>
      </p>
    </>
  );
}

function FlagList() {
  const names = useAllFlags().map(({ name }) => name);
  return <p>{names.join(', ')}</p>;
}

const TakesCards = () => <p>{useCanChargeCustomers() ? 'Yes' : 'No'}</p>;

export default {
  'one query, two workspaces': () => (
    <dl>
      <dt>Where I work now</dt>
      <BusinessName />
      <dt>Workspace 7</dt>
      <BusinessName workspaceId="7" />
    </dl>
  ),
  'two views of one subscription': () => (
    <>
      <LiveBusinessName />
      <LiveBusinessName />
    </>
  ),
  'a list in pages': NewsInPages,
  'feature flags': FlagList,
  'takes cards from clients': TakesCards,
};
