/*
 * Supplies what the settings show in place of a page: a failed load, an unknown address or a lack
 * of permission. The gate at the end decides between a spinner, the page itself and the refusal.
 * The way back comes from `useSettingsHome`, and both messages that use it also cope with getting
 * none.
 */
import { type ReactNode, use } from 'react';
import { NoPermissionPage } from '#src/accounts/access/NoPermissionPage.tsx';
import { hasPermissions, NO_PERMISSIONS, type PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useSubpageContext } from '#src/settings/hub/SubpageContext.ts';
import { useSettingsHome } from '#src/settings/hub/useSettingsHome.ts';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { SettingsSubpage } from './SettingsSubpage.tsx';

interface SettingsErrorPlaceholderProps {
  /** Says what couldn't be read. */
  description?: string;
  error?: unknown;
  onRetry: () => unknown;
}

/** Stands for a page whose data failed to load. The page's name stays. */
export const SettingsErrorPlaceholder = (failure: SettingsErrorPlaceholderProps) => (
  <SettingsSubpage title={useSubpageContext().title}>
    <LoadFailure {...failure} />
  </SettingsSubpage>
);

/**
 * Without a settings home the message appears without its button, since there is nowhere to lead
 * to.
 */
export function SettingsPageNotFound() {
  const home = useSettingsHome();
  return (
    <PageMessage
      about="notFound"
      header={__('Page not found')}
      description={__('The page is missing or you assembled the link incorrectly.')}
      action={home && { text: __('Go to settings'), linkTo: home }}
    />
  );
}

export function SettingsNoPermissionPlaceholder() {
  const home = useSettingsHome();
  // The message below needs an address for its button. Without one, the general refusal page is
  // shown instead.
  if (!home) return <NoPermissionPage />;
  return (
    <PageMessage
      qaType="no-permission-placeholder"
      about="forbidden"
      header={__('You don’t have permissions to view this page')}
      description={__('If you’d like access, ask the owner to update the permission settings')}
      action={{ text: __('Go to settings'), onAction: () => redirectTo(home) }}
    />
  );
}

interface GateProps {
  /** One of them is enough. */
  permissions: readonly PermissionKey[];
  children: ReactNode;
}

/**
 * The children are rendered only once the check has passed, so effects and reads inside the page
 * don't start while the spinner or the refusal is shown.
 */
export function SettingsSubpagePermissionGate({ permissions, children }: GateProps) {
  const held = use(PermissionsContext);
  // Compares with the very constant, not with how many permissions are held, and shows a spinner
  // instead of a verdict. It has to stand before the check below, which would otherwise decide on
  // that constant and could show the refusal. Permissions that are held but don't match do go on
  // to that check.
  if (held === NO_PERMISSIONS) return <PageSpinner />;
  return hasPermissions(held, { keys: permissions, any: true }) ? (
    children
  ) : (
    <SettingsNoPermissionPlaceholder />
  );
}
