/*
 * Wraps its children in the account page frame and hands them the shared main GraphQL client
 * through urql's provider.
 */
import type { ReactNode } from 'react';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { AccountPageFrame } from './pageFrames.tsx';
import { Provider as GraphqlProvider } from 'urql';

export const GraphqlPageShell = ({ children }: { children: ReactNode }) => (
  <AccountPageFrame>
    <GraphqlProvider value={mainGraphqlClient}>{children}</GraphqlProvider>
  </AccountPageFrame>
);
