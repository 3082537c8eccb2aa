/*
 * Tells people that they may not view a folder or a report, and leads them to the list of all
 * reports. The kind comes from the router's state and not from the address.
 */
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { __, p__ } from '#src/reports/texts.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';

/** The page that leads here says what is closed: `redirectTo(path, { userState: { type: 'folder' } })`. */
export function ReportAccessDeniedPage() {
  // Without any state, the empty object keeps the destructuring from throwing. Every type other
  // than 'folder', a missing one included, is worded as a report.
  const { type } = (useRouterLocation().state ?? {}) as { type?: string };
  const resource = type === 'folder' ? __('folder') : __('report');
  return (
    <PageMessage
      about="forbidden"
      header={p__('Resource can be folder or report', 'You don’t have permissions to view this %{resource}', {
        resource,
      })}
      description={p__(
        'Resource can be folder or report',
        'If you’d like access, ask the %{resource} owner to update the permission settings',
        { resource },
      )}
      action={{ text: __('Go to all reports'), onAction: () => redirectTo(ANALYTICS_PATHS.LIST) }}
    />
  );
}
