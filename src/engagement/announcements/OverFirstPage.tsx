import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

/** For the address of an announcement without a page: opens it over the person's first one. */
export default function OverFirstPage() {
  const { defaultRoute } = useDefaultRoute();
  const announcement = useLocationValue(({ pathname }) => pathname);
  return <Redirect keepQueryParams to={defaultRoute + announcement} />;
}
