/*
 * Answers requests for previews of automated messages and sends test mails. Every route goes
 * through sampleOf, which checks the permission, lays the sent wording over the stored one,
 * invents an occasion for tomorrow and has the messages written for all channels. The preview
 * routes then pick the part for their channel. The test mail also checks the recipient and a daily
 * limit, and is the one route that stores something and sends it.
 */
import { lastDayOf } from '#sandbox/engines/rewards/giveOffer.ts';
import { triggerOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { isOfVisit } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { inTime, tellSample } from '#sandbox/engines/automatedMessages/wording.ts';
import { KINDS } from '#sandbox/engines/automatedMessages/kinds.ts';
import {
  cardWithAddresses,
  servicesOf,
  withAddresses,
  withLinksInText,
  writeMessages,
} from '#sandbox/engines/automatedMessages/write.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { describeVisit } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import {
  type ClientNotificationType,
  EMAIL_PREVIEW_RESOURCE,
  type MessageDeal,
  NOTIFICATION_TYPES_RESOURCE,
  PREVIEW_RESOURCE,
  SMS_PREVIEW_RESOURCE,
  TOO_MANY_TEST_MAILS,
  type TriggerSettings,
  WHATSAPP_PREVIEW_RESOURCE,
} from '#src/communication/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { readDeal, type SentMail, writtenOver } from './written.ts';

/**
 * Counted per business and per calendar day in the workspace's time zone.
 */
const TEST_MAILS_A_DAY = 10;

/** As it would reach who writes it, were they a client who comes tomorrow. Nothing is kept of it. */
function sampleOf(request: RestRequest) {
  request.demand('NOTIFICATIONS');
  const { body, params, tables, workspace, employee, world } = request;
  const { id: businessId } = workspace;
  const type = params.type as ClientNotificationType;
  // The type comes straight from the address and the cast above checks nothing. Object.hasOwn also
  // turns away names that every object inherits, such as "constructor".
  if (!Object.hasOwn(KINDS, type)) throw new Refusal(404, 'This message doesn’t exist.');
  const sent = attributesOf<SentMail & TriggerSettings & { deal: MessageDeal | null }>(body);
  const tomorrow = world.clock.now().toZonedDateTimeISO(workspace.timeZone).add({ days: 1 });
  // Any confirmed appointment of the business lends its services and location to the sample. There
  // may be none, so everything below copes with an undefined visit.
  const visit = tables.appointments.find(
    (one) => one.businessId === businessId && one.status === 'CONFIRMED',
  );
  // Sent trigger settings win over the stored ones, so the sample follows a form that hasn't been
  // saved yet.
  const { daysBeforeBirthday, numberOfAppointments } = { ...triggerOf(tables, businessId, type), ...sent };
  const trigger = { daysBeforeBirthday, numberOfAppointments };
  // Uses writtenOver and not checkedMail: a half-written mail, for example one with an empty
  // headline, can still be previewed.
  const written = inTime(writtenOver(request, type, sent), type, trigger);
  const words = clientWords(tables, businessId);
  const services = servicesOf(tables, visit?.id, words);
  const time = tomorrow.toPlainDate().toPlainDateTime('10:00');
  // Some parts are undefined or false, depending on the type and on whether there is a visit. The
  // filter below removes them before the rest is joined with spaces.
  const parts = [
    tellSample(type, trigger, time, services[0]?.[0] ?? '')(words),
    visit && isOfVisit(type) && describeVisit(tables, visit, words),
    // The real message has the address of the client's own tip.
    type === 'THANK_YOU_TIPPING' && world.addressOf('/tip/example'),
  ];
  const occasion = {
    firstName: employee.firstName,
    text: parts.filter(Boolean).join(' '),
    services,
    lastDay: lastDayOf(world, businessId),
    locationId: visit?.locationId,
  };
  // A missing deal and a deal of null differ. Undefined is passed on as nothing sent, while null
  // says that the message has no deal; a deal that was sent is checked by readDeal, which may
  // refuse it.
  const deal = sent.deal === undefined ? undefined : readDeal(request, sent.deal);
  const messages = writeMessages(tables, businessId, type, occasion, { mail: written, deal });
  const { subject, text: plain, html } = messages.mail;
  const { senderName, replyTo, previewLine } = written;
  const email = { subject, senderName, replyTo, previewLine, htmlBody: withAddresses(request, html) };
  const whatsapp = cardWithAddresses(request, messages.whatsapp);
  // The later keys replace those of messages, so whatsapp is the version with addresses. The
  // mail's plain text is called plain because text is already the text message.
  return { ...messages, whatsapp, id: type, email, plain: withLinksInText(world, businessId, plain) };
}

export default restDomain({
  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/email-preview`]: (request) => {
    const { id, email } = sampleOf(request);
    return jsonApi(resource(EMAIL_PREVIEW_RESOURCE, { id, ...email }));
  },

  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/sms-preview`]: (request) => {
    const { id, text } = sampleOf(request);
    return jsonApi(resource(SMS_PREVIEW_RESOURCE, { id, text }));
  },

  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/whatsapp-preview`]: (request) => {
    const { id, whatsapp } = sampleOf(request);
    return jsonApi(resource(WHATSAPP_PREVIEW_RESOURCE, { id, ...whatsapp }));
  },

  /** A preview of the saved message for every channel. */
  'GET /client-notifications/:type/preview': (request) => {
    const { id, email, text, whatsapp } = sampleOf(request);
    return jsonApi(resource(PREVIEW_RESOURCE, { id, email, sms: { text }, whatsapp }));
  },

  [`POST /${NOTIFICATION_TYPES_RESOURCE}/:type/test-email`]: (request) => {
    // The sample's mail is renamed here because email, two lines on, is the address to which the
    // test goes.
    const { email: letter, plain: text } = sampleOf(request);
    const { tables, workspace, world } = request;
    const { email = '' } = attributesOf<{ email: string }>(request.body);
    if (!isEmail(email)) throw refusedForm([{ code: 'invalid', field: 'email' }]);
    const date = String(todayIn(world, workspace.timeZone));
    // Each test mail leaves one row with its date. With nine rows for today another mail passes,
    // with ten it is refused.
    const sent = tables.testMails.where((one) => one.businessId === workspace.id && one.date === date);
    if (sent.length >= TEST_MAILS_A_DAY) throw refusedForm([{ code: TOO_MANY_TEST_MAILS }]);
    // Recorded before sending. A refused address or a reached limit has thrown by now and doesn't
    // count.
    tables.testMails.add({ id: tables.testMails.newId(workspace.id), businessId: workspace.id, date });
    const { subject, senderName, replyTo, htmlBody: html } = letter;
    // The message is sent on behalf of the employee who asks, but goes to the address from the
    // form.
    world.send(request.employee, () => ({
      kind: 'email',
      to: email,
      subject,
      senderName,
      replyTo,
      text,
      html,
    }));
    return noContent();
  },
});
