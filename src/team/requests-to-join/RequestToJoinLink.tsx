import { teamRequestToJoinPath } from '#src/accounts/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';

/** The link in the email about a request. */
export default function RequestToJoinLink() {
  const { id = '' } = useRouteParams();
  return <Redirect to={teamRequestToJoinPath(id)} />;
}
