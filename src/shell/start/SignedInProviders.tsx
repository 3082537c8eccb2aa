import type { ReactNode } from 'react';
import { Provider as GraphqlProvider } from 'urql';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { HeaderPortalRefsProvider } from '#src/shared-ui/navigation-header/HeaderPortalRefs.tsx';

/** The contexts for signed-in people, in addition to those of `Providers`. */
export const SignedInProviders = ({ children }: { children: ReactNode }) => (
  <GraphqlProvider value={mainGraphqlClient}>
    <HeaderPortalRefsProvider>
      {moduleRegistry
        .getFeatures()
        .flatMap(({ providers = [] }) => providers)
        .reduceRight(
          (inside, Provider) => (
            <Provider>{inside}</Provider>
          ),
          children,
        )}
    </HeaderPortalRefsProvider>
  </GraphqlProvider>
);
