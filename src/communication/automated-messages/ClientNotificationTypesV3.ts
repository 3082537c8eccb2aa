import {
  type ChannelAvailability,
  type ClientNotificationType,
  type EmailContent,
  type NotificationStatus,
  NOTIFICATION_TYPES_RESOURCE,
  type TextMessageStrategy,
  type WhatsappChannelPricing,
} from '#src/communication/wire.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** One kind of automated message, as the business has set it. */
export interface AutomatedMessageType {
  id: ClientNotificationType;
  status: NotificationStatus;
  emailChannelAvailability: ChannelAvailability;
  smsChannelAvailability: ChannelAvailability;
  whatsappChannelAvailability: ChannelAvailability;
  textMessageStrategy: TextMessageStrategy;
  wasEverConfigured: boolean;
  whatsappChannelPricing: WhatsappChannelPricing;
  /** Of a reminder. */
  reminderOffsetInSeconds?: string;
  /** Of a birthday greeting. */
  daysBeforeBirthday?: string;
  emailContent: EmailContent;
}

export const ClientNotificationTypesV3 = new ApiModel<AutomatedMessageType>({
  modelName: 'ClientNotificationTypesV3',
  jsonApiType: NOTIFICATION_TYPES_RESOURCE,
});
