import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { type ClientNotificationType, NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { type AutomatedMessageType, ClientNotificationTypesV3 } from './ClientNotificationTypesV3.ts';
import { hasChannel } from './messageTypes.ts';

export const clientNotificationTypesSelectors = wrapSelectors({
  getAllClientNotificationTypes: (session) => session.all(ClientNotificationTypesV3),
  getClientNotificationType: (session, id: string) => session.get(ClientNotificationTypesV3, id) ?? null,
});

/** A type of message as it is stored now, in the form's values. */
export const storedMessage = <Values>(
  id: ClientNotificationType,
  toValues: (type: AutomatedMessageType) => Values,
): StoredValues<Values> => ({
  async read() {
    await clientNotificationsApi.readNotificationTypesV3ByType(id);
    const type = clientNotificationTypesSelectors.getClientNotificationType(store.getState(), id);
    if (!type) throw GONE;
    return toValues(type);
  },
  tables: ['notificationSettings'],
});

/** Switching on a message that no channel could carry would be a promise without a message. */
export const isPossibleToEnable = (type: AutomatedMessageType) =>
  type.status === NOTIFICATION_STATUS.DISABLED && hasChannel(type);
