import { __ } from '#src/accounts/texts.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { useDefaultRoute } from './PermissionsContext.tsx';

/** Stands where a page would stand that this person may not see. */
export function NoPermissionPage() {
  const { defaultRoute } = useDefaultRoute();
  return (
    <PageMessage
      icon={LockIcon}
      title={__("You can't see this page")}
      description={__('Ask the owner to change your permissions.')}
    >
      <Button variant="secondary" linkTo={defaultRoute}>
        {__('Go to your start page')}
      </Button>
    </PageMessage>
  );
}
