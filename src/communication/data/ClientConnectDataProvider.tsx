/*
 * Gives the views below it the urql client of the inbox and keeps its data current while they are
 * mounted. One subscription runs for that whole time, and a message found in an event goes on to
 * the message store. Both list hooks are held here rather than in the views, so switching between
 * open and closed conversations leaves neither list without a user.
 */
import { useEffect, type ReactNode } from 'react';
import { Provider } from 'urql';
import { pipe, subscribe } from 'wonka';
import { CONVERSATION_STATUS } from '#src/communication/wire.ts';
import type { ConnectEventsSubscription } from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { ConnectEvents } from './conversations.graphql.ts';
import { takeMessage } from './messageStore.ts';
import { reportConnectError } from './reportConnectError.ts';
import { useConversationList } from './useConversationList.ts';

/**
 * The kinds of event are told apart by the field they have. Either field may be absent, and
 * `message` may be null, so the caller has to test the result.
 */
function messageIn({ CustomerConnect_providerSubscription: event }: ConnectEventsSubscription) {
  if ('message' in event) return event.message;
  return 'changedMessage' in event ? event.changedMessage : null;
}

function followEvents() {
  const { unsubscribe } = pipe(
    connectGraphqlClient.subscription(ConnectEvents, {}),
    subscribe(({ data, error }) => {
      // A result can hold an error and data together, so reporting the error doesn't skip the
      // message.
      if (error) reportConnectError(error);
      const message = data && messageIn(data);
      if (message) takeMessage(message);
    }),
  );
  return unsubscribe;
}

/** Hears all that happens, and keeps both lists current, whichever is shown. */
function KeepCurrent({ children }: { children: ReactNode }) {
  // The effect's cleanup is the returned `unsubscribe`, and the empty list keeps renders from
  // subscribing again.
  useEffect(followEvents, []);
  const open = useConversationList(CONVERSATION_STATUS.OPEN);
  const closed = useConversationList(CONVERSATION_STATUS.CLOSED);
  // A setting switches read marks on and off.
  useTableChanges(['chatSettings'], () => {
    open.retry();
    closed.retry();
  });
  return children;
}

export const ClientConnectDataProvider = ({ children }: { children: ReactNode }) => (
  <Provider value={connectGraphqlClient}>
    <KeepCurrent>{children}</KeepCurrent>
  </Provider>
);
