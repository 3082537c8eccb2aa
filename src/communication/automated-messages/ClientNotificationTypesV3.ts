import {
  type ChannelAvailability,
  type ClientNotificationType,
  type CommonSettings,
  type EmailContent,
  type MessageDeal,
  type NotificationStatus,
  NOTIFICATION_TYPES_RESOURCE,
  type TextMessageStrategy,
  type TriggerSettings,
  type WhatsappChannelPricing,
} from '#src/communication/wire.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';

/** One kind of automated message, as the business has set it. */
export interface AutomatedMessageType extends TriggerSettings {
  id: ClientNotificationType;
  status: NotificationStatus;
  emailChannelAvailability: ChannelAvailability;
  smsChannelAvailability: ChannelAvailability;
  whatsappChannelAvailability: ChannelAvailability;
  textMessageStrategy: TextMessageStrategy;
  wasEverConfigured: boolean;
  whatsappChannelPricing: WhatsappChannelPricing;
  emailContent: EmailContent;
  /** Only where the mail is short. */
  commonSettings?: CommonSettings;
  /** Only where the mail may have one. */
  deal?: MessageDeal | null;
}

export const ClientNotificationTypesV3 = new ApiModel<AutomatedMessageType>({
  modelName: 'ClientNotificationTypesV3',
  jsonApiType: NOTIFICATION_TYPES_RESOURCE,
});
orm.register(ClientNotificationTypesV3);
