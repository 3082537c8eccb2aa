/*
 * Previews a message on one channel, using the form's current draft. The channel travels in the
 * route: openPreview writes it in lower case, and PreviewChannel finds the matching key of
 * CHANNELS again before it asks for the preview.
 */
import { __ } from '#src/communication/texts.ts';
import type { ClientNotificationType, MessageChannel } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ChannelPreview } from './ChannelPreview.tsx';
import { fetchChannelPreviews } from './previewRequests.ts';
import { CHANNELS } from './messageTypes.ts';

const centre = css({ display: 'flex', justifyContent: 'center' });

interface PreviewChannelProps {
  type: ClientNotificationType;
  /** The form's values that change the message. */
  draft: object;
}

function PreviewChannel({ type, draft, match, closeModal }: PreviewChannelProps & RoutedModalProps) {
  // The route holds 'whatsapp' for WHATSAPP, hence the comparison in lower case. A word that
  // matches no channel gives undefined: there are no request values then, the title falls back to
  // "Preview", and the body shows the load failure.
  const channel = (Object.keys(CHANNELS) as MessageChannel[]).find(
    (one) => one.toLowerCase() === match.params.channel,
  );
  const { data, error, retry } = useNewestRead(
    channel && { notificationType: type, previewPayload: draft, requiredChannels: [channel] },
    fetchChannelPreviews,
  );
  return (
    <Modal
      isOpen
      compactHeader
      title={channel ? CHANNELS[channel].label() : __('Preview')}
      size="wide"
      qaType="channel-preview-modal"
      onClose={closeModal}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section tight className={centre}>
          {error || !channel ? (
            <LoadFailure error={error} onRetry={retry} />
          ) : (
            <ChannelPreview channel={channel} previews={data} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The last argument names the route parameter that PreviewChannel reads from match.params.
 * openPreview fills it with its one-item list.
 */
export const PreviewChannelModal = createModalRoute(PreviewChannel, 'preview', 'channel');
export const openPreview = (channel: MessageChannel) =>
  PreviewChannelModal.navigateTo([channel.toLowerCase()]);
