import {
  channelsOf,
  isMarketing,
  isReminder,
  settingsId,
  settingsOf,
} from '#sandbox/engines/automatedMessages/settings.ts';
import { clientNames } from '#sandbox/engines/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import {
  CHANNEL_AVAILABILITY,
  CLIENT_NOTIFICATION_TYPE,
  DAYS_BEFORE_BIRTHDAY,
  MESSAGE_CHANNEL as CHANNEL,
  NOTIFICATION_STATUS as STATUS,
  NOTIFICATION_TYPES_RESOURCE,
  REMINDER_OFFSET,
  REMINDER_TYPES,
  SENT_MESSAGES_RESOURCE,
  TEXT_MESSAGE_STRATEGY,
  type ChannelAvailability,
  type ClientNotificationType,
  type MessageChannel,
} from '#src/communication/wire.ts';

const ALL_TYPES = Object.values(CLIENT_NOTIFICATION_TYPE);
const PAGE_SIZE = 20;
const LARGEST_PAGE = 100;

const AVAILABILITIES = {
  emailChannelAvailability: CHANNEL.EMAIL,
  smsChannelAvailability: CHANNEL.SMS,
  whatsappChannelAvailability: CHANNEL.WHATSAPP,
} as const;
type AvailabilityField = keyof typeof AVAILABILITIES;
const FIELDS = Object.entries(AVAILABILITIES) as [AvailabilityField, MessageChannel][];

type Sent = Pick<
  NotificationSettings,
  'status' | 'textMessageStrategy' | 'reminderOffsetInSeconds' | 'daysBeforeBirthday'
> &
  Record<AvailabilityField, ChannelAvailability>;

function typeOf({ params }: RestRequest) {
  const type = ALL_TYPES.find((one) => one === params.type);
  if (!type) throw new Refusal(404, 'There is no such kind of message.');
  return type;
}

function typeResource({ tables, workspace }: Visit, type: ClientNotificationType) {
  const offered = channelsOf(tables, workspace.id);
  const { channels, status, textMessageStrategy, wasEverConfigured, ...trigger } = settingsOf(
    tables,
    workspace.id,
    type,
  );
  const availabilityOf = (channel: MessageChannel) => {
    if (!offered.includes(channel)) return CHANNEL_AVAILABILITY.UNAVAILABLE;
    return channels.includes(channel) ? CHANNEL_AVAILABILITY.ENABLED : CHANNEL_AVAILABILITY.DISABLED;
  };
  return resource(NOTIFICATION_TYPES_RESOURCE, {
    ...{ id: type, status, textMessageStrategy, wasEverConfigured },
    ...Object.fromEntries(FIELDS.map(([field, channel]) => [field, availabilityOf(channel)])),
    whatsappChannelPricing: isMarketing(type) ? 'MARKETING' : 'TRANSACTIONAL',
    reminderOffsetInSeconds: trigger.reminderOffsetInSeconds,
    daysBeforeBirthday: trigger.daysBeforeBirthday,
  });
}

/** A reminder that nobody has made yet, or that was removed, stands in no one's way. */
function refuseSameReminder({ tables, workspace }: Visit, type: ClientNotificationType, offset: string) {
  const isTaken = Object.values(REMINDER_TYPES).some((other) => {
    const { wasEverConfigured, reminderOffsetInSeconds } = settingsOf(tables, workspace.id, other);
    return other !== type && wasEverConfigured && reminderOffsetInSeconds === offset;
  });
  if (isTaken) throw refusedForm([{ code: 'reminder-offset-conflict', field: 'reminderOffsetInSeconds' }]);
}

function keep(request: RestRequest, type: ClientNotificationType, changes: Partial<NotificationSettings>) {
  const { tables, workspace, world } = request;
  tables.notificationSettings.add({ ...settingsOf(tables, workspace.id, type), ...changes });
  world.publish({ table: 'notificationSettings', businessId: workspace.id, ids: [type] });
  return jsonApi(typeResource(request, type));
}

function oneOf<Value extends string>(values: Record<string, Value>, sent: unknown, field: string): Value {
  const found = Object.values(values).find((value) => value === sent);
  if (!found) throw refusedForm([{ code: 'invalid', field }]);
  return found;
}

/** What was sent of the channels, over what stands. One that a business doesn't have stays away. */
function channelsAfter(visit: Visit, before: readonly MessageChannel[], sent: Partial<Sent>) {
  const offered = channelsOf(visit.tables, visit.workspace.id);
  return FIELDS.filter(([field, channel]) => {
    if (sent[field] === undefined) return before.includes(channel);
    return oneOf(CHANNEL_AVAILABILITY, sent[field], field) === STATUS.ENABLED && offered.includes(channel);
  }).map(([, channel]) => channel);
}

export default restDomain({
  /** Those that the application knows. */
  [`GET /${NOTIFICATION_TYPES_RESOURCE}`]: (visit) => {
    visit.demand('NOTIFICATIONS');
    const known = visit.query.getAll('supported_notification_types[]');
    return jsonApi(ALL_TYPES.filter((id) => known.includes(id)).map((id) => typeResource(visit, id)));
  },

  [`GET /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    return jsonApi(typeResource(request, typeOf(request)));
  },

  /** The status alone, or what a configuration holds. */
  [`PUT /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    const type = typeOf(request);
    const sent = attributesOf<Sent>(request.body);
    const before = settingsOf(request.tables, request.workspace.id, type);
    if (sent.status) return keep(request, type, { status: oneOf(STATUS, sent.status, 'status') });
    const changes: Partial<NotificationSettings> = {
      channels: channelsAfter(request, before.channels, sent),
      wasEverConfigured: true,
    };
    if (sent.textMessageStrategy)
      changes.textMessageStrategy = oneOf(
        TEXT_MESSAGE_STRATEGY,
        sent.textMessageStrategy,
        'textMessageStrategy',
      );
    if (isReminder(type)) {
      const offset = oneOf(
        REMINDER_OFFSET,
        sent.reminderOffsetInSeconds ?? before.reminderOffsetInSeconds,
        'reminderOffsetInSeconds',
      );
      refuseSameReminder(request, type, offset);
      changes.reminderOffsetInSeconds = offset;
      // Who makes a reminder wants it sent.
      if (!before.wasEverConfigured) changes.status = STATUS.ENABLED;
    }
    if (type === 'BIRTHDAY' && sent.daysBeforeBirthday)
      changes.daysBeforeBirthday = oneOf(DAYS_BEFORE_BIRTHDAY, sent.daysBeforeBirthday, 'daysBeforeBirthday');
    return keep(request, type, changes);
  },

  /** Takes a reminder off the list; it can be made anew. */
  [`DELETE /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    const type = typeOf(request);
    if (!isReminder(type)) throw new Refusal(422, 'That kind of message can only be switched off.');
    request.tables.notificationSettings.remove(settingsId(request.workspace.id, type));
    return keep(request, type, { status: STATUS.DISABLED, wasEverConfigured: false });
  },

  /** What has gone out by itself, newest first. */
  [`GET /${SENT_MESSAGES_RESOURCE}`]: (visit) => {
    visit.demand('NOTIFICATIONS');
    const { tables, workspace, query } = visit;
    const type = query.get('notification_type');
    const nameOf = clientNames(visit);
    const { rows, total } = tables.clientMessageList(workspace.id, {
      search: query.get('query'),
      where: type ? (message) => message.type === type : undefined,
      descending: true,
      offset: Math.max(Number(query.get('offset')) || 0, 0),
      limit: Math.min(Number(query.get('limit')) || PAGE_SIZE, LARGEST_PAGE),
    });
    return jsonApi(
      rows.map(({ id, clientId, type: notificationType, channel, subject, createdAt, name }) => {
        const client = tables.clients.get(clientId);
        const customerName = client ? nameOf(client) : name.split(' ')[0];
        return resource(SENT_MESSAGES_RESOURCE, {
          ...{ id, channel, notificationType, subject, createdAt, customerName },
          customerId: client ? clientId : null,
        });
      }),
      { meta: { total } },
    );
  },
});
