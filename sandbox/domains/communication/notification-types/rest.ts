import {
  channelsOf,
  isMarketing,
  isReminder,
  settingsId,
  settingsOf,
} from '#sandbox/engines/automatedMessages/settings.ts';
import { emailContentOf, isSent, wordingOf, writeMail } from '#sandbox/engines/automatedMessages/wording.ts';
import { clientNames } from '#sandbox/engines/sight.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import {
  CHANNEL_AVAILABILITY,
  CLIENT_NOTIFICATION_TYPE,
  DAYS_BEFORE_BIRTHDAY,
  EMAIL_PREVIEW_RESOURCE,
  MESSAGE_CHANNEL as CHANNEL,
  NOTIFICATION_STATUS as STATUS,
  NOTIFICATION_TYPES_RESOURCE,
  REMINDER_OFFSET,
  REMINDER_TYPES,
  SENT_MESSAGES_RESOURCE,
  TEXT_MESSAGE_STRATEGY,
  TOO_MANY_TEST_MAILS,
  type ChannelAvailability,
  type ClientNotificationType,
  type EmailContent,
  type MessageChannel,
} from '#src/communication/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';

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
  Record<AvailabilityField, ChannelAvailability> & { emailContent: EmailContent };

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
    emailContent: isSent(type) ? emailContentOf(tables, workspace.id, type) : undefined,
  });
}

const TEST_MAILS_A_DAY = 10;

function writtenOver(stands: EmailContent, sent: Partial<EmailContent>): EmailContent {
  const fields = Object.keys(stands) as (keyof EmailContent)[];
  return fields.reduce(
    (content, field) => ({ ...content, [field]: String(sent[field] ?? stands[field]) }),
    stands,
  );
}

/** What somebody has written so far, as it would reach them, were they a client who comes tomorrow. */
function sampleMail({ body, tables, workspace, employee, world }: RestRequest, type: ClientNotificationType) {
  if (!isSent(type)) throw new Refusal(404, 'There is no such mail.');
  const content = writtenOver(emailContentOf(tables, workspace.id, type), attributesOf<EmailContent>(body));
  const tomorrow = world.clock.now().toZonedDateTimeISO(workspace.timeZone).add({ days: 1 });
  const time = tomorrow
    .withPlainTime('10:00')
    .toLocaleString('en-GB', { dateStyle: 'full', timeStyle: 'short' });
  const greeting = `${employee.firstName}, ${wordingOf(tables, workspace.id, type).tell(time)}`;
  return { content, mail: writeMail(content, greeting) };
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

function checkedContent(stands: EmailContent, sent: Partial<EmailContent>): EmailContent {
  const content = writtenOver(stands, sent);
  for (const field of ['emailSubject', 'senderName', 'headline'] as const)
    if (!content[field].trim()) throw refusedForm([{ code: 'required', field }]);
  if (content.replyTo && !isEmail(content.replyTo))
    throw refusedForm([{ code: 'invalid', field: 'replyTo' }]);
  return content;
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
    if (sent.emailContent && isSent(type)) {
      const stands = emailContentOf(request.tables, request.workspace.id, type);
      return keep(request, type, { emailContent: checkedContent(stands, sent.emailContent) });
    }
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

  /** The mail as it is being written; nothing is kept of it. */
  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/email-preview`]: (request) => {
    request.demand('NOTIFICATIONS');
    const type = typeOf(request);
    const { content, mail } = sampleMail(request, type);
    const { senderName, replyTo, previewLine } = content;
    return jsonApi(
      resource(EMAIL_PREVIEW_RESOURCE, {
        ...{ id: type, senderName, replyTo, previewLine },
        ...{ subject: mail.subject, htmlBody: mail.html },
      }),
    );
  },

  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/test-email`]: (request) => {
    request.demand('NOTIFICATIONS');
    const { tables, workspace, world } = request;
    const { email = '' } = attributesOf<{ email: string }>(request.body);
    if (!isEmail(email)) throw refusedForm([{ code: 'invalid', field: 'email' }]);
    const { mail } = sampleMail(request, typeOf(request));
    const date = String(world.clock.now().toZonedDateTimeISO(workspace.timeZone).toPlainDate());
    const sent = tables.testMails.where((one) => one.businessId === workspace.id && one.date === date);
    if (sent.length >= TEST_MAILS_A_DAY) throw refusedForm([{ code: TOO_MANY_TEST_MAILS }]);
    tables.testMails.add({ id: tables.testMails.newId(workspace.id), businessId: workspace.id, date });
    world.send({ kind: 'email', to: email, ...mail });
    return noContent();
  },

  /** One message, as the client got it. */
  [`GET /${SENT_MESSAGES_RESOURCE}/:id`]: (request) => {
    request.demand('NOTIFICATIONS');
    const { tables, workspace, params } = request;
    const message = tables.clientMessages.get(params.id!);
    if (message?.businessId !== workspace.id) throw new Refusal(404, 'There is no such message.');
    const { id, channel, subject: header, content } = message;
    return jsonApi(resource(SENT_MESSAGES_RESOURCE, { id, channel, header, content }));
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
