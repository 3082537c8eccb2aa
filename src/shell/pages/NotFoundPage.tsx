import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';

export function NotFoundPage() {
  const { defaultRoute } = useDefaultRoute();
  return (
    <PageMessage
      icon={SearchIcon}
      title={__("This page doesn't exist")}
      description={__('The link may be old, or a letter is missing in the address.')}
    >
      <Button variant="secondary" linkTo={defaultRoute}>
        {__('Go to your start page')}
      </Button>
    </PageMessage>
  );
}
