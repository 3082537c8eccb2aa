/*
 * Fetches what a client would get, either from values that are still in a form or from the message
 * as it is saved. For form values there is one request per required channel, and the answers are
 * merged into one object with a key per channel. The saved message needs a single request, whose
 * answer is typed with the same shape, so both can be displayed alike.
 */
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import type { EmailPreview } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import {
  type ClientNotificationType,
  EMAIL_PREVIEW_RESOURCE,
  type MessageChannel,
  type WhatsappContent,
} from '#src/communication/wire.ts';

/** What a client gets over each channel. */
export interface ChannelPreviewData {
  /**
   * The keys are optional because fetchChannelPreviews fills in only the channels it was asked
   * for.
   */
  email?: EmailPreview;
  sms?: { text: string };
  whatsapp?: WhatsappContent;
}

/**
 * The envelope around the answers; both functions unwrap it and return the attributes alone.
 */
interface Answer<Attributes> {
  data: { attributes: Attributes };
}

export const toEmailPreviewRequest = (attributes: object) => ({
  data: { type: EMAIL_PREVIEW_RESOURCE, attributes },
});

interface PreviewQuestion {
  notificationType: ClientNotificationType;
  /** The form's values. */
  previewPayload: object;
  requiredChannels: readonly MessageChannel[];
}

/** Asks for each channel side by side. */
export async function fetchChannelPreviews({
  notificationType: type,
  previewPayload,
  requiredChannels,
}: PreviewQuestion): Promise<ChannelPreviewData> {
  // One body serves all the channels, so the SMS and WhatsApp requests carry
  // EMAIL_PREVIEW_RESOURCE as their type, too.
  const request = toEmailPreviewRequest(previewPayload);
  const { fetchNotificationEmailPreview, fetchNotificationSmsPreview, fetchNotificationWhatsappPreview } =
    clientNotificationsApi;
  // These are functions so that nothing is sent for a channel that isn't required. Each answer is
  // put under its own key, which keeps the merge below from overwriting another channel.
  const ask = {
    EMAIL: async () => ({
      email: (await fetchNotificationEmailPreview<Answer<EmailPreview>>(request, { type })).body.data
        .attributes,
    }),
    SMS: async () => ({
      sms: (await fetchNotificationSmsPreview<Answer<{ text: string }>>(request, { type })).body.data
        .attributes,
    }),
    WHATSAPP: async () => ({
      whatsapp: (await fetchNotificationWhatsappPreview<Answer<WhatsappContent>>(request, { type })).body.data
        .attributes,
    }),
  };
  // If one request fails, the whole call rejects, and no partial preview is returned.
  const answers = await Promise.all(requiredChannels.map((channel) => ask[channel]()));
  // An empty list of channels sends nothing and gives an empty object.
  return Object.assign({}, ...answers) as ChannelPreviewData;
}

/** The message as it is saved. */
export async function fetchPreviewData(type: ClientNotificationType) {
  const { body } =
    await clientNotificationsApi.readClientNotificationsPreview<Answer<ChannelPreviewData>>(type);
  return body.data.attributes;
}
