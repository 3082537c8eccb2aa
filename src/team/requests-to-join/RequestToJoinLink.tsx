import { teamRequestToJoinPath } from '#src/accounts/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';

/** The address in a request's mail. */
export default function RequestToJoinLink() {
  const { id = '' } = useRouteParams();
  return <Redirect to={teamRequestToJoinPath(id)} />;
}
