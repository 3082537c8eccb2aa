import { useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import { CHANNEL_AVAILABILITY, type MessageChannel } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ChannelPreview } from './ChannelPreview.tsx';
import { fetchChannelPreviews, fetchPreviewData } from './previewRequests.ts';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { CHANNELS } from './messageTypes.ts';

const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  justifyItems: 'center',
  gap: '300',
});
const preview = css({ display: 'flex', justifyContent: 'center', width: 'fullWidth', maxWidth: '[812px]' });

interface ChannelPreviewsProps {
  type: AutomatedMessageType;
  /** Values of a form that change the message. Without them, the saved message is shown. */
  draft?: object;
}

interface PreviewQuestion extends ChannelPreviewsProps {
  channel?: MessageChannel;
}

const read = ({ type: { id }, draft = {}, channel }: PreviewQuestion) =>
  channel
    ? fetchChannelPreviews({ notificationType: id, previewPayload: draft, requiredChannels: [channel] })
    : fetchPreviewData(id);

/** What a client gets, channel by channel. */
export function ChannelPreviews({ type, draft }: ChannelPreviewsProps) {
  // Beside the form, the names would be cut on a tablet.
  const isNarrow = !useIsAboveBreakpoint('laptop');
  const [channel, setChannel] = useState<MessageChannel>('EMAIL');
  // The type is part of the question, so that the preview follows what is saved for it, here or in another window.
  const question = { type, draft, channel: draft && channel };
  const { data, lastData, error, retry } = useNewestRead(question, read);
  const channels = (Object.keys(CHANNELS) as MessageChannel[]).filter(
    (one) => CHANNELS[one].availability(type) !== CHANNEL_AVAILABILITY.UNAVAILABLE,
  );
  return (
    <div className={column}>
      <SegmentedControl aria-label={__('Channel')}>
        {channels.map((one) => (
          <SegmentedControl.Item
            key={one}
            icon={CHANNELS[one].icon}
            label={CHANNELS[one].label()}
            isLabelHidden={isNarrow}
            isSelected={one === channel}
            onAction={() => setChannel(one)}
          />
        ))}
      </SegmentedControl>
      {error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <div className={preview}>
          <ChannelPreview channel={channel} previews={data ?? lastData} />
        </div>
      )}
    </div>
  );
}
