import { fetchSupportedNotificationTypes } from '#src/communication/shared/clientNotificationsApi.ts';
import { IntervalPoller } from '#src/shared-ui/loading/IntervalPoller.ts';

/** Keeps the kinds of automated message fresh for who manages them. */
const NotificationTypesPolling = () => <IntervalPoller callback={fetchSupportedNotificationTypes} />;
export default NotificationTypesPolling;
