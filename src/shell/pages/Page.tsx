import type { ComponentType } from 'react';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import type { RouteMatch } from '#src/core/routing/matchRoute.ts';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { NotFoundPage } from './NotFoundPage.tsx';

type PageView = ComponentType & Partial<Pick<LoadableView<object>, 'preload'>>;
export type PageMatch = RouteMatch<{ path: string; View: PageView }> | null;

export function Page({ page }: { page: PageMatch }) {
  if (!page) return <NotFoundPage />;
  const { path, View } = page.route;
  return (
    <MatchedRoute match={page}>
      <RoutePageContainer key={path} withPlaceholder>
        <View />
      </RoutePageContainer>
    </MatchedRoute>
  );
}
