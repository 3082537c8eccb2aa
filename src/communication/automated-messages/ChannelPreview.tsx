/*
 * Picks the preview that matches the channel, and holds its place with a skeleton until there is
 * text to show.
 */
import { MessagePreviews } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { replaceLinkPlaceholders } from '#src/communication/shared/message-previews/replaceLinkPlaceholders.ts';
import type { MessageChannel } from '#src/communication/wire.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import type { ChannelPreviewData } from './previewRequests.ts';

interface ChannelPreviewProps {
  channel: MessageChannel;
  /** Undefined while the preview is loading. */
  previews: ChannelPreviewData | undefined;
}

/** One channel's message in the device on which it is read. */
export function ChannelPreview({ channel, previews }: ChannelPreviewProps) {
  // Email is drawn even before its data arrives: spreading undefined adds no props, so the email
  // preview itself has to cope with having none.
  if (channel === 'EMAIL') return <MessagePreviews.Email {...previews?.email} />;
  if (channel === 'SMS' && previews?.sms)
    return <MessagePreviews.Sms text={replaceLinkPlaceholders(previews.sms.text)} />;
  if (previews?.whatsapp) return <MessagePreviews.Whatsapp {...previews.whatsapp} />;
  // Reached when there are neither previews for the channel nor WhatsApp data.
  return <Skeleton width={350} height={670} css={{ borderRadius: '[44px]' }} />;
}
