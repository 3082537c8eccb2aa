import { NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { type AutomatedMessageType, ClientNotificationTypesV3 } from './ClientNotificationTypesV3.ts';
import { hasChannel } from './messageTypes.ts';

export const clientNotificationTypesSelectors = wrapSelectors({
  getAllClientNotificationTypes: (session) => session.all(ClientNotificationTypesV3),
  getClientNotificationType: (session, id: string) => session.get(ClientNotificationTypesV3, id) ?? null,
});

/** Switching on a message that no channel could carry would be a promise without a message. */
export const isPossibleToEnable = (type: AutomatedMessageType) =>
  type.status === NOTIFICATION_STATUS.DISABLED && hasChannel(type);
