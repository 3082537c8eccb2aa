/*
 * Shows a refusal and leads on to the default route from the context; PermissionGate puts it in
 * place of a page once permissions are there but don't suffice.
 */
import { __ } from '#src/accounts/texts.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { useDefaultRoute } from './PermissionsContext.tsx';

/** Replaces a page that this person may not see. */
export function NoPermissionPage() {
  const { defaultRoute } = useDefaultRoute();
  return (
    <PageMessage
      about="forbidden"
      header={__('You can’t see this page')}
      description={__('Ask the owner to change your permissions.')}
      action={{ text: __('Go to your home page'), linkTo: defaultRoute }}
    />
  );
}
