import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { CLIENT_NOTIFICATION_TYPE, NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';

const { CONFIRMATION, RESCHEDULE, CANCELLATION, NO_SHOW, WAITLIST_TIMESLOT_AVAILABLE } =
  CLIENT_NOTIFICATION_TYPE;

export default restDomain({
  /** Those that the application knows. One is on when the business does send such messages. */
  [`GET /${NOTIFICATION_TYPES_RESOURCE}`]: ({ tables, workspace, demand, query }) => {
    demand('NOTIFICATIONS');
    const isAutomatic = tables.waitlistSettingsOf(workspace.id).waitlistType === 'AUTOMATIC';
    const sent = [
      CONFIRMATION,
      RESCHEDULE,
      CANCELLATION,
      NO_SHOW,
      isAutomatic && WAITLIST_TIMESLOT_AVAILABLE,
    ];
    const known = query.getAll('supported_notification_types[]');
    return jsonApi(
      Object.values(CLIENT_NOTIFICATION_TYPE)
        .filter((id) => known.includes(id))
        .map((id) =>
          resource(NOTIFICATION_TYPES_RESOURCE, {
            id,
            status: sent.some((type) => type === id) ? 'ENABLED' : 'DISABLED',
          }),
        ),
    );
  },
});
