/*
 * Shows a load failure whose button goes through reloadApp to the segments path, so recovery
 * restarts there instead of repeating a single query.
 */
import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

export const SegmentsErrorPlaceholder = ({ qaType }: { qaType?: string }) => (
  <LoadFailure
    qaType={qaType}
    headers={{ failed: __('Unable to load data') }}
    action={{
      text: __('Refresh page'),
      qaType: 'error-placeholder-retry',
      onAction: () => reloadApp({ pathname: CLIENT_SEGMENTS_PATH, resetNativeApp: false }),
    }}
  />
);
