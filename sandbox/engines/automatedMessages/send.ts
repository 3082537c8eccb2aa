import { sendAbout } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { type Reader, readerAt, readerOf, whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import { clientWords, type ClientWords, type Telling } from '#sandbox/engines/messages/clientWords.ts';
import { hasLinkAt, linkToVisit } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { asReached, typedAddressOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { giveOffer, lastDayOf } from '#sandbox/engines/rewards/giveOffer.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { calledName } from '#sandbox/model/clients.ts';
import { couldBeCovered } from '#sandbox/engines/prices/setAside.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_CHANNEL, NOTIFICATION_TYPE, type ClientNotificationType } from '#src/communication/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { priceOf } from '#sandbox/engines/platform/messageAccount.ts';
import { noteUnpaid, payForMessage } from '#sandbox/engines/platform/payForMessage.ts';
import { mayWriteTo, hasUnprovenNumber } from './fewMessages.ts';
import { isMarketing } from './kinds.ts';
import { dealOf, type Way, waysTo } from './settings.ts';
import { withRequestLink } from './requestLinks.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';
import { mailOf, withSubject, wordingOf } from './wording.ts';
import { aftercareOf, servicesOf, withAddresses, withLinksInText, writeMessages } from './write.ts';

interface Happening {
  /** The text after the greeting with the client's first name. */
  text: Telling;
  /** Instead of the usual one, unless the business has written its own. */
  subject?: string;
  appointmentId?: string;
  /** What it is for, if a new rule could bring it again. */
  occasions?: readonly string[];
  /** Where it is about, if there is no appointment. */
  locationId?: string;
  /** When a message was due, if the clock was moved past that time. */
  at?: string;
  /** What `OWN_LINK` in the text stands for, which is another link for each address. */
  linkFor?: (address: string) => string;
  /** Only for these addresses. */
  isFor?: (address: string) => boolean;
}

/** For whoever may not read what a visit costs: leaves out each sentence with an amount. */
function withoutPrices(words: ClientWords): ClientWords {
  const hidden = 'hidden price';
  return {
    ...words,
    price: () => hidden,
    say: (english, ...values) => (values.includes(hidden) ? '' : words.say(english, ...values)),
  };
}

/** It looks like an address, so that mails make a link of it. */
const OWN_LINK = 'https://own-link.example';

/**
 * Sends over each channel that the business has switched on and the client accepts. Returns whether there was one.
 */
export function sendAutomated(
  world: World,
  reader: Reader | undefined,
  type: ClientNotificationType,
  happening: Happening,
): boolean {
  const { tables } = world;
  const { text, appointmentId, occasions, locationId, at = world.clock.now().toString() } = happening;
  const { linkFor, isFor = () => true } = happening;
  if (!reader) return false;
  const isOfWaitlist = type === 'WAITLIST_JOINED' || type === 'WAITLIST_TIMESLOT_AVAILABLE';
  const isFromOutside = isOfWaitlist || hasUnprovenNumber(tables.appointments.get(appointmentId));
  const client: Reader = appointmentId || isOfWaitlist ? reader : asReached(tables, reader);
  // Nobody comes for nothing because somebody else has filled their mailbox.
  const isWelcome = ({ to }: Way) => !isFromOutside || type === 'CANCELLATION' || mayWriteTo(world, to);
  const { id: clientId, businessId, firstName, lastName } = client;
  const payer = tables.businesses.need(businessId);
  const wanted = waysTo(world, client, type, () => true).filter((way) => isFor(way.to) && isWelcome(way));
  const ways = waysTo(world, client, type).filter(
    (way) =>
      isFor(way.to) &&
      isWelcome(way) &&
      payForMessage(world, businessId, priceOf(payer, way.channel, isMarketing(type))),
  );
  if (ways.length < wanted.length) noteUnpaid(world, businessId);
  if (!ways.length) return false;
  const deal = dealOf(tables, businessId, type);
  const isPromised = ways.some(({ channel }) => channel === MESSAGE_CHANNEL.EMAIL);
  const offerKey = deal && isPromised ? giveOffer(world, businessId, deal, [client]) : undefined;
  const visit = tables.appointments.get(appointmentId);
  const place = visit?.locationId ?? locationId;
  const occasion = {
    aftercare: type.startsWith(NOTIFICATION_TYPE.THANK_YOU) ? aftercareOf(tables, appointmentId) : '',
    offerKey,
    lastDay: lastDayOf(world, businessId),
    locationId: place,
  };
  const usual = wordingOf(tables, businessId, type).subject;
  const { subject: title = usual } = happening;
  const withLink = (line: string) => withLinksInText(world, businessId, line, offerKey);
  function writeTo(reader: Reader, isPriceOpen: boolean) {
    const words = clientWords(tables, businessId, reader);
    const called = {
      ...occasion,
      text: text(isPriceOpen ? words : withoutPrices(words)),
      services: isPriceOpen ? servicesOf(tables, appointmentId, words) : [],
      client: reader,
      firstName: calledName(reader),
    };
    const {
      mail,
      whatsapp,
      text: line,
    } = writeMessages(tables, businessId, type, called, {
      mail: withSubject(mailOf(tables, businessId, type), [usual], title),
    });
    const letter = { ...mail, text: withLink(mail.text), html: withAddresses(world, mail.html) };
    const short = { subject: words.say(title), text: withLink(line) };
    const contents = {
      [MESSAGE_CHANNEL.EMAIL]: mail.html,
      [MESSAGE_CHANNEL.SMS]: short.text,
      [MESSAGE_CHANNEL.WHATSAPP]: whatsapp,
    };
    return { letter, short, contents };
  }
  const written = writeTo(client, true);
  const ids = ways.map(({ channel, to }) => {
    const reader = readerAt(client, to);
    const isPriceOpen = !visit || openTo(tables, visit, { address: to }).price;
    const { letter, short, contents } =
      reader === client && isPriceOpen ? written : writeTo(reader, isPriceOpen);
    const link = linkFor?.(to);
    const withOwnLink = <Content>(content: Content): Content => {
      const text = withRequestLink(world, JSON.stringify(content), to);
      return JSON.parse(link ? text.replaceAll(OWN_LINK, link) : text) as Content;
    };
    const message = withOwnLink(
      channel === MESSAGE_CHANNEL.EMAIL
        ? ({ kind: 'email', ...letter } as const)
        : ({ kind: 'text', ...short } as const),
    );
    sendAbout(world, appointmentId ?? null, reader, () => ({ ...message, to }));
    return tables.clientMessages.add({
      type,
      channel,
      clientId,
      businessId,
      to,
      createdAt: at,
      subject: message.subject,
      content: withOwnLink(contents[channel]),
      id: tables.clientMessages.newId(businessId),
      name: fullNameOf({ firstName, lastName }),
      appointmentId: appointmentId ?? null,
      ...(occasions && { occasions }),
    }).id;
  });
  world.publish({ table: 'clientMessages', businessId, ids });
  return true;
}

/** The text with the client's own link to their appointment. Friends who come along have none. */
export function withOwnPage(
  world: World,
  { id, clientId }: Appointment,
  text: Telling,
  isForSeries = false,
): Pick<Happening, 'text' | 'linkFor'> {
  if (!clientId) return { text };
  return {
    text: (words) => `${text(words)} ${words.say('Need to change something? $1', OWN_LINK)}`,
    linkFor: (address) => linkToVisit(world, id, address, isForSeries),
  };
}

/** To the client of an appointment, or to whoever has booked it for a friend; a walk-in gets nothing. */
export function sendOfAppointment(
  world: World,
  appointment: Appointment,
  type: ClientNotificationType,
  text: Telling,
  { isForSeries, ...more }: Pick<Happening, 'isFor' | 'subject'> & { isForSeries?: boolean } = {},
) {
  const { tables } = world;
  // Nobody has to hear from us that their friend stayed away.
  const reader = type === 'NO_SHOW' ? appointment.clientId : whoHearsOf(tables, appointment);
  const isToCome = type === 'CONFIRMATION' || type === 'RESCHEDULE';
  const send = (words: Telling, isFor = more.isFor) =>
    sendAutomated(world, readerOf(tables, appointment, reader), type, {
      ...more,
      ...(isToCome ? withOwnPage(world, appointment, words, isForSeries) : { text: words }),
      isFor,
      appointmentId: appointment.id,
    });
  if (!appointment.isClaimed || !isToCome) return send(text);
  // The client learns at their own address who has booked. What they hold stays between them and the salon.
  const isOwn = (address: string) => openTo(tables, appointment, { address }).claim;
  const isFor = (address: string) => more.isFor?.(address) ?? true;
  const toClient = send(withClaim(tables, appointment, text), (to) => isFor(to) && isOwn(to));
  // The visits with which the salon repeats it are the client's own.
  const isRepeated = appointment.seriesId !== null;
  if (isRepeated && !visitsToCome(world, appointment).some(({ id }) => id === appointment.id))
    return toClient;
  const alone = isRepeated ? tellOfVisits(tables, type, [appointment]) : text;
  return send(alone, (to) => isFor(to) && !isOwn(to)) || toClient;
}

/** Tells a client that somebody has booked in their name, and what opening the link changes. */
const withClaim =
  (tables: Tables, appointment: Appointment, text: Telling): Telling =>
  (words) => {
    const address = typedAddressOf(tables, appointment);
    return [
      text(words),
      address && words.say('Booked online with the address $1.', address),
      couldBeCovered(tables, appointment) &&
        words.say(
          'Your membership or package counts once you’ve opened the link in this message and confirmed that it’s you.',
        ),
    ]
      .filter(Boolean)
      .join(' ');
  };

/** What the client of a visit has to do for it, and the subject that says so. */
export interface AskedAlong {
  id: string;
  subject: string;
  text: Telling;
}

interface Confirming {
  /** Only where the client has no link to it any more. */
  isAnew?: boolean;
  asked?: AskedAlong;
}

/** Only what is still to come is confirmed. */
export function confirmAppointment(
  world: World,
  appointmentId: string,
  { isAnew = false, asked }: Confirming = {},
) {
  const appointment = world.tables.appointments.need(appointmentId);
  // One of a series may have been given to another client.
  const isTheirs = ({ clientId }: Appointment) => clientId === appointment.clientId;
  const [first, ...repeats] = visitsToCome(world, appointment).filter(isTheirs);
  if (first?.id !== appointmentId) return;
  const { text: more, subject } = asked?.id === appointmentId ? asked : {};
  const text = tellOfVisits(world.tables, 'CONFIRMATION', [first, ...repeats], more);
  const isFor = (address: string) => !isAnew || !hasLinkAt(world.tables, appointment, address);
  const isForSeries = repeats.length > 0;
  sendOfAppointment(world, appointment, 'CONFIRMATION', text, { isFor, subject, isForSeries });
}
