import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import {
  CHANNEL_AVAILABILITY,
  type ChannelAvailability,
  type ClientNotificationType,
  type CommonSettings,
  type EmailContent,
  hasShortMail,
  NOTIFICATION_STATUS,
  type NotificationStatus,
  NOTIFICATION_TYPES_RESOURCE,
  type TextMessageStrategy,
} from '#src/communication/wire.ts';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';

export interface ChannelValues {
  emailEnabled: boolean;
  smsEnabled: boolean;
  whatsappEnabled: boolean;
  textMessageStrategy: TextMessageStrategy;
}

const toRequest = (id: ClientNotificationType, attributes: object) => ({
  data: { id, type: NOTIFICATION_TYPES_RESOURCE, attributes },
});

export const changeStatus = (type: ClientNotificationType, status: NotificationStatus) =>
  clientNotificationsApi.updateNotificationTypesV3(type, toRequest(type, { status }));

/** An email's content as its form holds it. A short email has the common settings, too. */
export type MailDraft = EmailContent & Partial<CommonSettings>;

/** Sends only the picture's id: the server knows its address. */
export const toSentMail = ({ headerImage, ...words }: MailDraft) => {
  const { iconId, imageId } = headerImage ?? {};
  return { ...words, headerImage: iconId ? { iconId } : imageId ? { imageId } : null };
};

/** The mail's content alone. */
export function changeEmailContent(type: ClientNotificationType, draft: MailDraft) {
  const { displayPrices, importantInfo, ...emailContent } = toSentMail(draft);
  const commonSettings = hasShortMail(type) ? { displayPrices, importantInfo } : undefined;
  return clientNotificationsApi.updateNotificationTypesV3(
    type,
    toRequest(type, { emailContent, commonSettings }),
  );
}

/** An unavailable channel stays unavailable, whatever the form says. */
export function toChannelAvailabilities(type: AutomatedMessageType, values: ChannelValues) {
  const availability = (before: ChannelAvailability, isEnabled: boolean) => {
    if (before === CHANNEL_AVAILABILITY.UNAVAILABLE) return before;
    return isEnabled ? CHANNEL_AVAILABILITY.ENABLED : CHANNEL_AVAILABILITY.DISABLED;
  };
  return {
    smsChannelAvailability: availability(type.smsChannelAvailability, values.smsEnabled),
    emailChannelAvailability: availability(type.emailChannelAvailability, values.emailEnabled),
    whatsappChannelAvailability: availability(type.whatsappChannelAvailability, values.whatsappEnabled),
  };
}

/** Never changes the status. `attributes` are what the type has besides its channels. */
export const saveNotificationTypeChannels = (
  type: AutomatedMessageType,
  values: ChannelValues,
  attributes: object = {},
) =>
  clientNotificationsApi.updateNotificationTypesV3(
    type.id,
    toRequest(type.id, {
      notificationType: type.id,
      ...toChannelAvailabilities(type, values),
      textMessageStrategy: values.textMessageStrategy,
      ...attributes,
    }),
  );

/** Clients would miss a message that is switched on and loses its last channel, so we ask first. */
export const needsDisableConfirmation = (
  { wasEverConfigured, status }: AutomatedMessageType,
  { emailEnabled, smsEnabled, whatsappEnabled }: ChannelValues,
) =>
  wasEverConfigured &&
  status === NOTIFICATION_STATUS.ENABLED &&
  !emailEnabled &&
  !smsEnabled &&
  !whatsappEnabled;
