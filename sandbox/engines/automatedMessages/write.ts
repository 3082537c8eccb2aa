// The same code writes real messages, test messages and previews.
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { clientWords, type ClientWords, withoutLinks } from '#sandbox/engines/messages/clientWords.ts';
import { chargesForClient } from '#sandbox/engines/prices/visitPrices.ts';
import { pictureIn } from '#sandbox/engines/messages/mailPictures.ts';
import { escapeHtml, withLinks } from '#sandbox/http/clientPage.ts';
import type { WrittenMail } from '#sandbox/model/automatedMessages.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  BOOKING_LINK,
  LINK_PLACEHOLDER,
  type MessageDeal,
  WHATSAPP_CARD,
  type WhatsappContent,
  type ClientNotificationType,
} from '#src/communication/wire.ts';
import { mailFooter, type MailFooter } from '#src/marketing/email-builder/mailFooter.ts';
import { isMarketing } from './kinds.ts';
import { dealOf } from './settings.ts';
import { inLanguage, mailOf } from './wording.ts';
import { firstReplyTo, signText } from '#sandbox/engines/messages/sender.ts';
import { bookingPath } from '#sandbox/engines/messages/salonsPage.ts';

export interface Occasion {
  firstName: string;
  /** The text after the greeting with the client's first name. */
  text: string;
  /** The visit, with what it costs. */
  services?: readonly (readonly [name: string, price: string])[];
  /** How to look after it, for which a text message is too short. */
  aftercare?: string;
  /** Who gets it; nobody while it is tried out. */
  client?: Pick<Client, 'id' | 'languageCode'>;
  /** Replies go there, unless the business has chosen another address. */
  locationId?: string;
  /** Of the attached deal. */
  lastDay?: string;
  /** The key of the attached deal, which applies to bookings through the message's links. */
  offerKey?: string;
}

/** Unsaved changes, used instead of the stored version. */
export interface Draft {
  mail?: WrittenMail;
  deal?: MessageDeal | null;
}

/** The link contains a secret that only the client's own mails have, and speaks for the address to which they go. */
export function unsubscribePath(
  { clients, unsubscribeLinks, unsubscribeLinksOf }: Tables,
  clientId: string,
  sentTo = clients.need(clientId).email ?? '',
): string {
  const known = unsubscribeLinksOf(clientId).find((link) => isSameAddress(link.sentTo ?? '', sentTo));
  const { id } = known ?? unsubscribeLinks.add({ id: crypto.randomUUID(), clientId, sentTo });
  return `/unsubscribe/${id}`;
}

const describeDeal = ({ discountType, discountValue }: MessageDeal, { say, price, percent }: ClientWords) =>
  say('$1 off', discountType === 'percentage' ? percent(discountValue) : price(discountValue));

const paragraph = (content: string) =>
  `<p style="margin:0 0 16px;white-space:pre-line;overflow-wrap:anywhere">${content}</p>`;

function headerOf({ headerImage }: WrittenMail) {
  if (!headerImage) return '';
  const { path, width, height } = pictureIn(headerImage);
  const size = width ? `width="${width}" height="${height}"` : '';
  const look = width ? 'margin:0 auto 24px' : 'width:100%;margin:0 0 24px;border-radius:12px';
  return `<img src="${path}" alt="" ${size} style="display:block;${look}">`;
}

const priceRow = ([name, price]: readonly [string, string]) =>
  `<tr><td style="padding:8px 0;border-top:1px solid #e5e5e5">${escapeHtml(name)}</td><td align="right" style="padding:8px 0;border-top:1px solid #e5e5e5">${escapeHtml(price)}</td></tr>`;

/** A mail's own addresses begin at the sandbox's root, until it goes out. */
function writeMail(
  mail: WrittenMail,
  { firstName, text, services = [], aftercare = '', lastDay }: Occasion,
  path: string,
  words: ClientWords,
  deal = '',
  leaving?: Pick<MailFooter, 'unsubscribe' | 'unsubscribeUrl'>,
) {
  const { emailSubject, senderName, replyTo, previewLine, headline, body, buttonText } = mail;
  const { dealTitle, dealSubtitle, importantInfo } = mail;
  const greeting = words.greet(firstName, text);
  const lines = [greeting, aftercare, importantInfo, body].filter(Boolean);
  const way = `<a href="${path}">${escapeHtml(buttonText || words.say('Book now'))}</a>`;
  const withWays = (line: string) => line.split(LINK_PLACEHOLDER).map(withLinks).join(way);
  const prices = mail.displayPrices ? services : [];
  const offer = deal && [
    dealTitle || deal,
    [
      dealSubtitle || (dealTitle ? deal : words.say('On your next visit')),
      lastDay && words.say('Valid until $1.', words.wholeDay(lastDay)),
    ]
      .filter(Boolean)
      .join(' · '),
  ];
  const parts = [
    headerOf(mail),
    `<h1 style="margin:0 0 16px;font-size:26px;line-height:1.2;overflow-wrap:anywhere">${escapeHtml(headline)}</h1>`,
    ...lines.map((line) => paragraph(withWays(line))),
    prices.length &&
      `<table width="100%" cellspacing="0" style="margin:0 0 16px;border-bottom:1px solid #e5e5e5">${prices.map(priceRow).join('')}</table>`,
    offer &&
      `<div style="margin:24px 0;padding:24px;border-radius:12px;background:#f1efff;text-align:center;overflow-wrap:anywhere"><strong style="display:block;font-size:22px">${escapeHtml(offer[0]!)}</strong>${escapeHtml(offer[1]!)}</div>`,
    buttonText &&
      `<p style="margin:24px 0"><a href="${path}" style="display:inline-block;padding:12px 24px;border-radius:999px;background:#0d0d0d;color:#fff;font-weight:600;text-decoration:none">${escapeHtml(buttonText)}</a></p>`,
  ];
  const said = [...lines, ...(offer || []), buttonText && BOOKING_LINK].filter(Boolean).join(' ');
  const leave = leaving?.unsubscribeUrl && `${leaving.unsubscribe} <${leaving.unsubscribeUrl}>`;
  return {
    subject: emailSubject,
    senderName,
    replyTo,
    text: [signText(said, senderName), leave].filter(Boolean).join(' '),
    html: `<!doctype html>
<html lang="${words.language}" dir="${words.language === 'ar' ? 'rtl' : 'ltr'}">
<head><meta charset="utf-8"><title>${escapeHtml(emailSubject)}</title></head>
<body style="margin:0;background:#fff">
<div style="box-sizing:border-box;max-width:600px;margin:0 auto;padding:32px 24px;font:16px/1.5 system-ui,sans-serif;color:#1a1a1a">
<span style="display:none">${escapeHtml(previewLine)}</span>
${parts.filter(Boolean).join('\n')}
<p style="margin:32px 0 0;padding-top:16px;border-top:1px solid #e5e5e5;font-size:14px;color:#6b6b6b">${mailFooter({ name: senderName, ...leaving })}</p>
</div>
</body>
</html>`,
  };
}

/** With the mail's picture and its way to a booking. */
function whatsappCard(
  { firstName: name, text }: Occasion,
  business: string,
  { headerImage, buttonText: press }: WrittenMail,
  link: string,
  { language, greet }: ClientWords,
): WhatsappContent {
  const card = {
    type: WHATSAPP_CARD,
    body: greet(name && '*{{name}}*', '{{text}}'),
    footer: '{{business}}',
    ...(headerImage && { picture: '{{picture}}' }),
    ...(press && { buttons: [{ type: 'URL', text: '{{press}}', url: '{{link}}' } as const] }),
  };
  const picture = headerImage ? pictureIn(headerImage).path : '';
  return {
    language,
    templateTypes: { card },
    variables: { name: withoutLinks(name), text, business, picture, press, link },
  };
}

/** A kept card names its picture and its link as a mail does: from the sandbox's root. */
export const cardWithAddresses = (
  { addressOf }: Pick<World, 'addressOf'>,
  { variables, ...card }: WhatsappContent,
): WhatsappContent => {
  const { picture, link } = variables;
  const whole = { ...(picture && { picture: addressOf(picture) }), ...(link && { link: addressOf(link) }) };
  return { ...card, variables: { ...variables, ...whole } };
};

/** A business that hasn't chosen an address of its own hears from its clients where they go. */
function repliesTo(
  tables: Tables,
  businessId: string,
  locationId: string | undefined,
  mail: WrittenMail,
): WrittenMail {
  const email = tables.locations.get(locationId)?.email;
  return email && mail.replyTo === firstReplyTo(tables, businessId) ? { ...mail, replyTo: email } : mail;
}

/** What one client gets over each channel. */
export function writeMessages(
  tables: Tables,
  businessId: string,
  type: ClientNotificationType,
  occasion: Occasion,
  { mail: written = mailOf(tables, businessId, type), deal = dealOf(tables, businessId, type) }: Draft = {},
) {
  const { name } = tables.businesses.need(businessId);
  const { client, offerKey, locationId } = occasion;
  const words = clientWords(tables, businessId, client);
  const mail = inLanguage(repliesTo(tables, businessId, locationId, written), words);
  const offer = deal ? describeDeal(deal, words) : undefined;
  const greeting = words.greet(occasion.firstName, occasion.text);
  const lines = [signText(greeting, name), isMarketing(type) && BOOKING_LINK];
  const path = bookingPath(businessId, offerKey);
  const leaving = isMarketing(type)
    ? {
        unsubscribe: words.say('Unsubscribe'),
        unsubscribeUrl: client && unsubscribePath(tables, client.id),
      }
    : undefined;
  return {
    mail: writeMail(mail, occasion, path, words, offer, leaving),
    // As previews and mails show it.
    text: lines.filter(Boolean).join(' ').replace(/ {2,}/g, ' '),
    whatsapp: whatsappCard(occasion, name, mail, path, words),
  };
}

/** Completes a mail's addresses for the person who reads it now. */
export const withAddresses = ({ addressOf }: Pick<World, 'addressOf'>, html: string) =>
  html.replace(/(?<= (?:src|href)=")\/[^"/][^"]*/g, (path) => escapeHtml(addressOf(path)));

/** The same for text, whose last words may be the way to unsubscribe. */
export const withLinksInText = (
  { addressOf }: Pick<World, 'addressOf'>,
  businessId: string,
  text: string,
  offerKey?: string,
) =>
  text
    .replace(LINK_PLACEHOLDER, () => addressOf(bookingPath(businessId, offerKey)))
    .replace(/(?<=<)\/unsubscribe\/[\w-]+(?=>$)/, (path) => addressOf(path));

/** What the services of a visit ask of the client afterwards. */
export const aftercareOf = (tables: Tables, appointmentId: string | undefined) =>
  [
    ...new Set(
      (appointmentId ? tables.bookingsOf(appointmentId) : []).map(({ pricingLevelId }) => {
        const { name, aftercare } = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId);
        return aftercare && `${name}: ${aftercare}`;
      }),
    ),
  ]
    .filter(Boolean)
    .join('\n\n');

/** What a visit consists of, with what its client pays for each. */
export function servicesOf(tables: Tables, appointmentId: string | undefined, { price }: ClientWords) {
  const appointment = tables.appointments.get(appointmentId);
  if (!appointment) return [];
  return chargesForClient(tables, appointment).map(({ name, amount }) => [name, price(amount)] as const);
}
