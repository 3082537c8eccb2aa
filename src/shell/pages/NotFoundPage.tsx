/*
 * Tells that the address leads nowhere and links to the person's default route. Unlike its
 * neighbours that use WholeWindow, it renders only the message.
 */
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';

export function NotFoundPage() {
  const { defaultRoute } = useDefaultRoute();
  return (
    <PageMessage
      about="notFound"
      header={__('This page doesn’t exist')}
      description={__('The link may be old, or there may be a typo in the address.')}
      action={{ text: __('Go to your home page'), linkTo: defaultRoute }}
    />
  );
}
