import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { RepeatClockIcon } from '#src/design-icons/RepeatClockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export const SegmentsErrorPlaceholder = ({ qaType }: { qaType?: string }) => (
  <EmptyState
    withBorder
    qaType={qaType}
    topSlot={<RepeatClockIcon size="3xl" color="linearGradientAccent" />}
    header={__('Unable to load data')}
    description={__(
      "Your request couldn't be processed at this point. Please try again later or contact our support.",
    )}
    primaryAction={
      <Button
        size="m"
        qaType="error-placeholder-retry"
        onAction={() => reloadApp({ pathname: CLIENT_SEGMENTS_PATH, resetNativeApp: false })}
      >
        {__('Refresh page')}
      </Button>
    }
  />
);
