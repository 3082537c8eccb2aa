/*
 * Renders the view of a matched route inside its match and container. The key remounts the
 * container when another route matches, but not when only parameters change.
 */
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import type { PageMatch } from './findPage.ts';

export function Page({ page }: { page: PageMatch }) {
  const { path, View } = page.route;
  return (
    <MatchedRoute match={page}>
      <RoutePageContainer key={path} withPlaceholder>
        <View />
      </RoutePageContainer>
    </MatchedRoute>
  );
}
