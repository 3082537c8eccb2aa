import { type ClientNotificationType, NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** One kind of automated message, as the business has set it. */
export interface AutomatedMessageType {
  id: ClientNotificationType;
  status: 'ENABLED' | 'DISABLED';
}

export const ClientNotificationTypesV3 = new ApiModel<AutomatedMessageType>({
  modelName: 'ClientNotificationTypesV3',
  jsonApiType: NOTIFICATION_TYPES_RESOURCE,
});
