/*
 * Answers the REST calls for a business's automated messages: the settings of each notification
 * type, and the messages already sent. Each handler first demands its permissions, then resolves
 * what the path or query names. Changes to settings go through `keep`, which stores them and
 * answers with the type as `typeResource` reads it afresh from the tables. Sent messages are only
 * read here, and the list is paged by moment as well as by offset.
 */
import { isMarketing } from '#sandbox/engines/automatedMessages/kinds.ts';
import {
  changeMessage,
  channelsOf,
  promisesEarlierDeal,
  settingsId,
  settingsOf,
  triggerOf,
} from '#sandbox/engines/automatedMessages/settings.ts';
import { checkedMail, mailOnWire, readDeal } from '#sandbox/domains/communication/mails/written.ts';
import { cardWithAddresses, withAddresses } from '#sandbox/engines/automatedMessages/write.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientMessage, NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import { fold } from '#sandbox/world/List.ts';
import {
  CHANNEL_AVAILABILITY,
  CLIENT_NOTIFICATION_TYPE,
  MESSAGE_CHANNEL as CHANNEL,
  NOTIFICATION_STATUS as STATUS,
  NOTIFICATION_TYPES_RESOURCE,
  SENT_MESSAGES_RESOURCE,
  TEXT_MESSAGE_STRATEGY,
  isMadeHere,
  mayHaveDeal,
  type ChannelAvailability,
  type ClientNotificationType,
  type CommonSettings,
  type EmailContent,
  type MessageChannel,
  type MessageDeal,
  type TriggerSettings,
} from '#src/communication/wire.ts';
import { readTrigger } from './readTrigger.ts';

const ALL_TYPES = Object.values(CLIENT_NOTIFICATION_TYPE);
/** Whoever knows how to reach clients can read what they were sent. */
const READING_SENT = ['NOTIFICATIONS', 'CAN_SEE_CUSTOMER_CONTACT_DETAILS'] as const;
const PAGE_SIZE = 20;
const LARGEST_PAGE = 100;

/**
 * Ties each wire field to its channel. `FIELDS` is walked both to show availabilities and to read
 * them back, so a channel missing here could be neither seen nor changed.
 */
const AVAILABILITIES = {
  emailChannelAvailability: CHANNEL.EMAIL,
  smsChannelAvailability: CHANNEL.SMS,
  whatsappChannelAvailability: CHANNEL.WHATSAPP,
} as const;
type AvailabilityField = keyof typeof AVAILABILITIES;
const FIELDS = Object.entries(AVAILABILITIES) as [AvailabilityField, MessageChannel][];

/**
 * Only describes what the body may hold; nothing is checked by it. Values still have to pass
 * `oneOf`, `checkedMail`, `readTrigger` or `readDeal` before they are stored.
 */
type Sent = Pick<NotificationSettings, 'status' | 'textMessageStrategy'> &
  TriggerSettings &
  Record<AvailabilityField, ChannelAvailability> & {
    emailContent: Partial<EmailContent>;
    commonSettings: Partial<CommonSettings>;
    deal: MessageDeal | null;
  };

/** When it was sent. Messages of the same millisecond differ by their numbers, so a page can begin after any of them. */
const momentOf = ({ id, createdAt }: ClientMessage) =>
  new Date(createdAt).toISOString().replace('Z', `${id.slice(-6)}Z`);

function typeOf({ params }: RestRequest) {
  const type = ALL_TYPES.find((one) => one === params.type);
  if (!type) throw new Refusal(404, 'This type of message doesn’t exist.');
  return type;
}

function typeResource(visit: Visit, type: ClientNotificationType) {
  const { tables, workspace } = visit;
  const offered = channelsOf(tables, workspace.id, type);
  const settings = settingsOf(tables, workspace.id, type);
  // A type that may have a deal shows null when none is set; other types get undefined instead.
  const { channels, status, textMessageStrategy, wasEverConfigured, deal = null } = settings;
  const availabilityOf = (channel: MessageChannel) => {
    // What is offered comes before what is stored: a channel that is switched on but no longer
    // offered shows as unavailable, not as enabled.
    if (!offered.includes(channel)) return CHANNEL_AVAILABILITY.UNAVAILABLE;
    return channels.includes(channel) ? CHANNEL_AVAILABILITY.ENABLED : CHANNEL_AVAILABILITY.DISABLED;
  };
  return resource(NOTIFICATION_TYPES_RESOURCE, {
    id: type,
    status,
    textMessageStrategy,
    wasEverConfigured,
    ...Object.fromEntries(FIELDS.map(([field, channel]) => [field, availabilityOf(channel)])),
    whatsappChannelPricing: isMarketing(type) ? 'MARKETING' : 'TRANSACTIONAL',
    ...triggerOf(tables, workspace.id, type),
    deal: mayHaveDeal(type) ? deal : undefined,
    ...mailOnWire(visit, type),
  });
}

/**
 * Stores first and reads afterwards, so the answer shows the settings as they are after the
 * change.
 */
function keep(request: RestRequest, type: ClientNotificationType, changes: Partial<NotificationSettings>) {
  changeMessage(request.world, request.workspace.id, type, changes);
  return jsonApi(typeResource(request, type));
}

/** Its words are the business's own, so only the business can correct them. */
function tellOfHolding({ world, tables, workspace, employee }: RestRequest, type: ClientNotificationType) {
  // Read after the change was kept, so this is the current subject. Only the employee who made the
  // change is told, and nobody if they have no email address.
  const subject = settingsOf(tables, workspace.id, type).emailContent?.emailSubject;
  if (employee.email)
    world.send(employee, ({ say }) => ({
      kind: 'email',
      to: employee.email,
      subject: say('An automated email needs your attention'),
      text: say(
        '“$1” still mentions its previous deal. It won’t be sent until you’ve corrected the text.',
        subject ?? '',
      ),
    }));
}

/**
 * Compares with the values, not the keys, and strictly, so a missing or non-text value is refused
 * too. The refusal names the field.
 */
function oneOf<Value extends string>(values: Record<string, Value>, sent: unknown, field: string): Value {
  const found = Object.values(values).find((value) => value === sent);
  if (!found) throw refusedForm([{ code: 'invalid', field }]);
  return found;
}

/** The stored channels with the sent changes. Channels that the business doesn't have are left out. */
function channelsAfter(
  visit: Visit,
  type: ClientNotificationType,
  before: readonly MessageChannel[],
  sent: Partial<Sent>,
) {
  const offered = channelsOf(visit.tables, visit.workspace.id, type);
  return FIELDS.filter(([field, channel]) => {
    // A field that wasn't sent keeps its channel as stored. With email stored and only SMS sent as
    // enabled, the result is email and SMS, provided SMS is offered.
    if (sent[field] === undefined) return before.includes(channel);
    // `oneOf` runs before the check of what is offered, so an unknown value is refused even for a
    // channel the business doesn't have.
    return oneOf(CHANNEL_AVAILABILITY, sent[field], field) === STATUS.ENABLED && offered.includes(channel);
  }).map(([, channel]) => channel);
}

export default restDomain({
  /** Those that the application knows. */
  [`GET /${NOTIFICATION_TYPES_RESOURCE}`]: (visit) => {
    visit.demand('NOTIFICATIONS');
    const known = visit.query.getAll('supported_notification_types[]');
    // The order is that of `ALL_TYPES`, not of the query. Unknown names are ignored, repeated ones
    // count once, and naming none gives an empty list.
    return jsonApi(ALL_TYPES.filter((id) => known.includes(id)).map((id) => typeResource(visit, id)));
  },

  [`GET /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    return jsonApi(typeResource(request, typeOf(request)));
  },

  /** Changes only the status, or the fields of a configuration. */
  [`PUT /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    const type = typeOf(request);
    const sent = attributesOf<Sent>(request.body);
    // Has to be read before anything is kept: the channels, the first configuration and the
    // comparison at the end all depend on the earlier state.
    const before = settingsOf(request.tables, request.workspace.id, type);
    // One request makes one kind of change. With email content, a status, channels or a deal sent
    // along are ignored; with a status, the rest of the configuration is. Common settings win over
    // email content of the same name.
    if (sent.emailContent) {
      const written = { ...sent.emailContent, ...sent.commonSettings };
      return keep(request, type, {
        emailContent: checkedMail(request, type, written),
        writtenFor: before.deal,
      });
    }
    if (sent.status) return keep(request, type, { status: oneOf(STATUS, sent.status, 'status') });
    const changes: Partial<NotificationSettings> = {
      channels: channelsAfter(request, type, before.channels, sent),
      wasEverConfigured: true,
    };
    if (sent.textMessageStrategy)
      changes.textMessageStrategy = oneOf(
        TEXT_MESSAGE_STRATEGY,
        sent.textMessageStrategy,
        'textMessageStrategy',
      );
    Object.assign(changes, readTrigger(request, type, sent));
    // Leaving the deal out keeps the stored one, while null is passed on to `readDeal`.
    if (mayHaveDeal(type) && sent.deal !== undefined) changes.deal = readDeal(request, sent.deal);
    // People who create a reminder want it sent.
    if (!before.wasEverConfigured && isMadeHere(type)) changes.status = STATUS.ENABLED;
    const answer = keep(request, type, changes);
    const isHeldBack = (settings: NotificationSettings) => promisesEarlierDeal(request.tables, settings);
    // Compares before and after, so the email goes out only when this change causes the hold.
    // Saving again while the message is still held sends nothing.
    if (isHeldBack(settingsOf(request.tables, request.workspace.id, type)) && !isHeldBack(before))
      tellOfHolding(request, type);
    return answer;
  },

  /** Takes a reminder or a milestone off the list; it can be created again. */
  [`DELETE /${NOTIFICATION_TYPES_RESOURCE}/:type`]: (request) => {
    request.demand('NOTIFICATIONS');
    const type = typeOf(request);
    if (!isMadeHere(type))
      throw new Refusal(422, 'You can’t delete this type of message, but you can turn it off.');
    // The stored row goes first, so its old settings don't linger beneath the two values written
    // next. With `wasEverConfigured` false, the next configuration counts as the first and turns
    // the message on again.
    request.tables.notificationSettings.remove(settingsId(request.workspace.id, type));
    return keep(request, type, { status: STATUS.DISABLED, wasEverConfigured: false });
  },

  /** One message, as the client got it. */
  [`GET /${SENT_MESSAGES_RESOURCE}/:id`]: (request) => {
    request.demand(...READING_SENT);
    const { tables, workspace, params } = request;
    const message = tables.clientMessages.get(params.id!);
    // A missing message gives undefined here, so it gets the same 404 as one of another business.
    if (message?.businessId !== workspace.id) throw new Refusal(404, 'This message doesn’t exist.');
    const { id, channel, subject: header, content: kept } = message;
    const content =
      typeof kept === 'string' ? withAddresses(request, kept) : cardWithAddresses(request, kept);
    return jsonApi(resource(SENT_MESSAGES_RESOURCE, { id, channel, header, content }));
  },

  /**
   * Messages that were sent automatically, newest first. A page that names the last message before it begins there,
   * however many have been sent since.
   */
  [`GET /${SENT_MESSAGES_RESOURCE}`]: (visit) => {
    visit.demand(...READING_SENT);
    const { tables, workspace, query } = visit;
    const type = query.get('notification_type');
    const nameOf = clientNames(visit);
    // For a client who no longer exists, only the first word of the name kept with the message is
    // shown: “Anna Berg” becomes “Anna”.
    const nameIn = ({ clientId, name }: ClientMessage) => {
      const client = tables.clients.get(clientId);
      return client ? nameOf(client) : name.split(' ')[0]!;
    };
    const search = query.get('query');
    const seesAll = !search || visit.may('CAN_SEE_CUSTOMER_FULL_NAME');
    const words = fold(search ?? '').split(/\s+/);
    // Nobody finds out a hidden last name letter by letter.
    const isSeen = (message: ClientMessage) => {
      // Searches the name as this visitor sees it, together with the subject. Every word has to
      // occur, in any order.
      const seen = fold(`${nameIn(message)} ${message.subject}`);
      return words.every((word) => seen.includes(word));
    };
    const { rows } = tables.clientMessageList(workspace.id, {
      search,
      where: (message) => (!type || message.type === type) && (seesAll || isSeen(message)),
      descending: true,
    });
    const offset = Math.max(Number(query.get('offset')) || 0, 0);
    // A missing, zero or unreadable limit becomes 20, and 500 becomes 100.
    const limit = Math.min(Number(query.get('limit')) || PAGE_SIZE, LARGEST_PAGE);
    const last = query.get('lastMessageCreatedAt');
    // Rows run from newest to oldest, so the first smaller moment is the row after the named one.
    // Moments compare as text: with `last` ending in `.005000123Z`, a row ending in `.005000122Z`
    // begins the page.
    const after = last ? rows.findIndex((message) => momentOf(message) < last) : offset;
    // No older row gives -1, which becomes the end of the list and so an empty page. For the total
    // below: with offset 20, 47 rows and two newer messages, `first` is 22 and the total 20 + 47 -
    // 22 = 45.
    const first = after < 0 ? rows.length : after;
    // The previous page begins after this row. With `first` 40 and limit 20 it is row 19, so that
    // page begins at row 20. With `first` 20 there is no such row, and the empty text leads back
    // to the top.
    const beforePrevious = rows[first - limit - 1];
    return jsonApi(
      rows.slice(first, first + limit).map((message) => {
        const { id, clientId, type: notificationType, channel, subject } = message;
        return resource(SENT_MESSAGES_RESOURCE, {
          id,
          channel,
          notificationType,
          subject,
          createdAt: momentOf(message),
          customerName: nameIn(message),
          customerId: tables.clients.get(clientId) ? clientId : null,
        });
      }),
      {
        meta: {
          // Newer messages aren't counted: they would add a page without rows at the end.
          total: offset + rows.length - first,
          previousPage: beforePrevious ? momentOf(beforePrevious) : '',
        },
      },
    );
  },
});
