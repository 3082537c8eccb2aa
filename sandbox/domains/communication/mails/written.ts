// A mail's own wording by the business, as it is sent and as it is stored.
import { inLanguage, mailOf } from '#sandbox/engines/automatedMessages/wording.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { isMailIcon, pictureIn } from '#sandbox/engines/messages/mailPictures.ts';
import { readAmount, readPercentage } from '#sandbox/engines/prices/amounts.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StoredPicture, WrittenMail } from '#sandbox/model/automatedMessages.ts';
import {
  type CommonSettings,
  type EmailContent,
  hasShortMail,
  type HeaderImage,
  type MessageDeal,
  type ClientNotificationType,
} from '#src/communication/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

export type SentMail = Partial<EmailContent & CommonSettings>;

/**
 * Adds to a stored picture what a browser needs to show it. A size of 120 becomes "120px", while
 * null or 0 becomes null.
 */
function describePicture({ addressOf }: Visit, picture: StoredPicture): HeaderImage {
  const { path, width, height } = pictureIn(picture);
  const inPixels = (size: number | null) => (size ? `${size}px` : null);
  return { ...picture, src: addressOf(path), width: inPixels(width), height: inPixels(height) };
}

/**
 * Splits the stored mail into the content of its own and the settings it shares with the short
 * mail. Types without a short mail get no commonSettings at all.
 */
export function mailOnWire(visit: Visit, type: ClientNotificationType) {
  const { tables, workspace } = visit;
  const { headerImage, displayPrices, importantInfo, ...words } = inLanguage(
    mailOf(tables, workspace.id, type),
    clientWords(tables, workspace.id),
  );
  return {
    emailContent: { ...words, headerImage: headerImage && describePicture(visit, headerImage) },
    commonSettings: hasShortMail(type) ? { displayPrices, importantInfo } : undefined,
  };
}

/**
 * The text fields that writtenOver takes from a request. A text field missing here would keep its
 * stored value whatever is sent.
 */
const WORDS = [
  ...(['emailSubject', 'senderName', 'replyTo', 'previewLine', 'headline', 'body'] as const),
  ...(['buttonText', 'dealTitle', 'dealSubtitle', 'importantInfo'] as const),
];

/** Accepts only pictures from the gallery: otherwise every mail could load one from a foreign address. */
function pictureFrom(
  { tables, workspace }: Visit,
  sent: Partial<StoredPicture> | null,
): StoredPicture | null {
  // An icon wins if both ids are sent. Only the id is kept, so a sent src or size never reaches
  // the stored mail.
  if (isMailIcon(sent?.iconId)) return { iconId: sent.iconId, imageId: null };
  const crop = tables.imageCrops.get(sent?.imageId);
  // An unknown crop and one of another business both end as null, that is, as no picture.
  return crop?.businessId === workspace.id ? { imageId: crop.id, iconId: null } : null;
}

/**
 * Lays the sent fields over the stored mail without judging them, which previews rely on. Missing
 * or null texts keep the stored value, but an empty string replaces it. For the picture only
 * undefined keeps the stored one, and null removes it.
 */
export function writtenOver(visit: Visit, type: ClientNotificationType, sent: SentMail): WrittenMail {
  const stands = mailOf(visit.tables, visit.workspace.id, type);
  const words = WORDS.map((field) => [field, String(sent[field] ?? stands[field])]);
  return {
    ...stands,
    ...Object.fromEntries(words),
    displayPrices: Boolean(sent.displayPrices ?? stands.displayPrices),
    headerImage: sent.headerImage === undefined ? stands.headerImage : pictureFrom(visit, sent.headerImage),
  };
}

/**
 * Turns a sent deal into one that can be stored, or refuses it. Null, or nothing sent, means no
 * deal.
 */
export function readDeal({ workspace }: Visit, sent: Partial<MessageDeal> | null): MessageDeal | null {
  if (!sent) return null;
  const { discountType, discountValue, allServices, includedServicePricingLevelIds = [] } = sent;
  const isShare = discountType === 'percentage';
  // Every type other than 'percentage' is read as a fixed amount, with as many decimal places as
  // the workspace's currency has.
  const value = isShare
    ? readPercentage(discountValue)
    : readAmount(discountValue, placesOf(workspace.currencyCode));
  if (Number(value) <= 0) throw refusedForm([{ code: 'invalid', field: 'deal' }]);
  // A deal that isn't for all services has to name at least one, or nobody could use it.
  if (!allServices && !includedServicePricingLevelIds.length)
    throw refusedForm([{ code: 'required', field: 'deal' }]);
  // With allServices the list is emptied, so the two can't contradict each other. Ids are stored
  // as strings.
  return {
    discountType: isShare ? 'percentage' : 'fixed',
    discountValue: value,
    allServices: Boolean(allServices),
    includedServicePricingLevelIds: allServices ? [] : includedServicePricingLevelIds.map(String),
    includedPackageIds: [],
  };
}

/** The checked mail, ready to be stored. An unchanged sender is left out, so that it follows the business. */
export function checkedMail(visit: Visit, type: ClientNotificationType, sent: SentMail): WrittenMail {
  const mail = writtenOver(visit, type, sent);
  // Texts of nothing but spaces count as missing. This has to run on the merged mail, since a
  // field that wasn't sent may be filled by the stored one.
  for (const field of ['emailSubject', 'senderName', 'headline'] as const)
    if (!mail[field].trim()) throw refusedForm([{ code: 'required', field }]);
  if (!mail.headerImage && !hasShortMail(type))
    throw refusedForm([{ code: 'required', field: 'headerImage' }]);
  // An empty reply address passes, as it stands for the business's own.
  if (mail.replyTo && !isEmail(mail.replyTo)) throw refusedForm([{ code: 'invalid', field: 'replyTo' }]);
  // The sender as the business has it now. If that is "Fern" and the mail says "Fern" too, an
  // empty string is stored, and a later new name shows in the mail; any other name is kept as
  // written.
  const first = senderOf(visit.tables, visit.workspace.id);
  return {
    ...mail,
    senderName: mail.senderName === first.senderName ? '' : mail.senderName,
    replyTo: mail.replyTo === first.replyTo ? '' : mail.replyTo,
  };
}
