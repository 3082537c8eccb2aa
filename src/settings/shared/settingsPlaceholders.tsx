import { type ReactNode, use } from 'react';
import { NoPermissionPage } from '#src/accounts/access/NoPermissionPage.tsx';
import { hasPermissions, NO_PERMISSIONS, type PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useSettingsHome } from '#src/settings/hub/useSettingsHome.ts';
import { __ } from '#src/settings/texts.ts';
import { ErrorPlaceholder } from '#src/shared-ui/loading/ErrorPlaceholder.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { SettingsEmptyStateCard } from './SettingsCard.tsx';

/** Stands for a page whose data failed to load. */
export const SettingsErrorPlaceholder = ({ onRetry }: { onRetry: () => unknown }) => (
  <ErrorPlaceholder
    headerAs="h1"
    css={{ minHeight: '[50dvh]', height: 'auto' }}
    primaryAction={
      <Button variant="secondary" onAction={() => onRetry()}>
        {__('Retry')}
      </Button>
    }
  />
);

export function SettingsPageNotFound() {
  const home = useSettingsHome();
  return (
    <SettingsEmptyStateCard
      css={{ minHeight: '[50dvh]' }}
      topSlot={<SearchIcon size="5xl" color="linearGradientAccent" />}
      header={__('Page not found')}
      headerAs="h1"
      description={__('The page is missing or you assembled the link incorrectly.')}
      primaryAction={home && <Button linkTo={home}>{__('Go to settings')}</Button>}
    />
  );
}

export function SettingsNoPermissionPlaceholder() {
  const home = useSettingsHome();
  if (!home) return <NoPermissionPage />;
  return (
    <PageMessage
      qaType="no-permission-placeholder"
      icon={LockIcon}
      title={__("You don't have permissions to view this page")}
      description={__("If you'd like access, ask the owner to update the permission settings")}
    >
      <Button size="m" onAction={() => redirectTo(home)}>
        {__('Go to settings')}
      </Button>
    </PageMessage>
  );
}

interface GateProps {
  /** One of them is enough. */
  permissions: readonly PermissionKey[];
  children: ReactNode;
}

export function SettingsSubpagePermissionGate({ permissions, children }: GateProps) {
  const held = use(PermissionsContext);
  if (held === NO_PERMISSIONS) return <PageSpinner />;
  return hasPermissions(held, { keys: permissions, any: true }) ? (
    children
  ) : (
    <SettingsNoPermissionPlaceholder />
  );
}
