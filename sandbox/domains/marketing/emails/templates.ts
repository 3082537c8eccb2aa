// The mail that belongs to a campaign.
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { ownDraft } from '#sandbox/domains/marketing/campaigns/drafts.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { isFlagOn } from '#sandbox/flags/flagStates.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LINK_GENERATOR_TYPES as LINK } from '#src/catalog/paths.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import {
  type CampaignTemplateId,
  type EmailDetails,
  EMAIL_FIELD_LIMITS,
  type EmailTemplateParams,
  MAIL_OUTDATED,
} from '#src/marketing/wire.ts';
import type { EmailTemplate } from './model.ts';
import { documentOf, PRESETS } from './presets.ts';
import { promisesIn } from './promises.ts';
import { withoutAddresses } from './rendering.ts';

/**
 * For callers that can't go on without a mail. Those for whom a missing one is normal, such as
 * `beginMail` and `copyMail`, ask the table directly.
 */
export function templateOf({ tables }: Pick<Visit, 'tables'>, campaignId: string): EmailTemplate {
  const template = tables.emailTemplates.get(campaignId);
  if (!template) throw new Refusal(404, 'No template has been chosen for this campaign.');
  return template;
}

/**
 * Replaces the mail with a new one. The sender and the like stay, and so do a subject and a campaign name that somebody
 * has written.
 */
export function beginMail(
  { tables, workspace, world, words }: Visit,
  campaign: Campaign,
  presetId: CampaignTemplateId,
  params?: EmailTemplateParams,
) {
  // Has to be read before the row is removed below, as the sender, the written subject and the
  // version come from it.
  const earlier = tables.emailTemplates.get(campaign.id);
  const { name, title, target } = PRESETS[presetId];
  // A business sells either of them.
  const hasVouchers = isFlagOn(world, workspace, 'KRENDAL_VOUCHERS_ENABLED');
  const sold = target === LINK.GIFT_CARDS && hasVouchers ? LINK.VOUCHERS : target;
  // Both are paths without an origin. The link is only a default: one in `params` replaces it
  // further down.
  const link =
    sold === 'store' ? `/store/${encodeURIComponent(workspace.slug)}` : bookingPath(workspace, {}, sold);
  // Where the title is made of a name, the name itself is the subject, and without one the subject
  // stays empty.
  const subject = title.includes('$1') ? (params?.name ?? '') : words.say(title);
  // Stored with the mail, so that the next change of preset can tell a suggestion from something
  // written. The subject is cut to the length that `readDetails` accepts.
  const suggested = {
    emailSubject: subject.slice(0, EMAIL_FIELD_LIMITS.emailSubject),
    title: presetId === 'blank' ? '' : words.say(name),
  };
  // A campaign still called “Quiet hours”, as suggested, becomes “Flash sale” with that preset,
  // but one renamed to “Spring” keeps its name. An older mail has no suggestions, so any text in
  // it counts as written.
  const writtenOrSuggested = (field: keyof typeof suggested, text?: string) =>
    text && text !== earlier?.suggested?.[field] ? text : suggested[field];
  // The order matters: sender and preview line above `...earlier` are for a first mail, while
  // everything below it replaces what was there. The version goes on counting, so an editor that
  // still shows the previous mail is refused in `changeMail`.
  const template = {
    emailSenderName: workspace.name,
    emailReplyTo: senderOf(tables, workspace.id).replyTo,
    emailPreviewLine: '',
    ...earlier,
    emailSubject: writtenOrSuggested('emailSubject', earlier?.emailSubject),
    suggested,
    id: campaign.id,
    businessId: campaign.businessId,
    presetId,
    document: withoutAddresses(documentOf(presetId, words, { link, ...params }), world),
    version: (earlier?.version ?? 0) + 1,
    updatedAt: world.clock.now().toString(),
  };
  // The new mail has the same id, so the old one leaves first. Promises are made without the
  // earlier mail: block ids such as `deal-4` repeat, and an old promise mustn't pass to a new
  // block.
  if (earlier) tables.emailTemplates.remove(earlier.id);
  tables.emailTemplates.add({ ...template, promises: promisesIn(tables, template) });
  return tables.campaigns.change(campaign.id, {
    title: writtenOrSuggested('title', campaign.title),
  });
}

/** Another campaign begins with the same mail. */
export function copyMail(tables: Tables, fromId: string, toId: string) {
  // The promises come along, so a copy whose deal has changed since has to be corrected like its
  // model. A campaign without a mail gives none.
  const template = tables.emailTemplates.get(fromId);
  if (template) tables.emailTemplates.add({ ...template, id: toId });
}

function readDocument(text: string): EmailDocument {
  try {
    // Only the outer shape is checked. `more` keeps fields unknown here, and the text `null` fails
    // in this line and is refused too.
    const { theme, blocks, ...more } = JSON.parse(text) as EmailDocument;
    if (Object(theme) === theme && Array.isArray(blocks)) return { ...more, theme, blocks };
  } catch {
    // An unreadable document is refused below.
  }
  throw refusedForm([{ field: 'document', code: 'invalid' }]);
}

function readDetails(sent: Partial<EmailDetails>) {
  const details: Partial<EmailDetails> = {};
  // Just these four fields are taken over, so an id or a business in the request doesn't reach the
  // table. A missing field stays as it was, while an empty one is stored.
  for (const field of ['emailSubject', 'emailSenderName', 'emailReplyTo', 'emailPreviewLine'] as const) {
    const value = sent[field];
    if (value === undefined) continue;
    const limit = field === 'emailReplyTo' ? Infinity : EMAIL_FIELD_LIMITS[field];
    if (String(value).length > limit) throw refusedForm([{ field, code: 'too-long' }]);
    details[field] = String(value);
  }
  return details;
}

export interface SentMail extends Partial<EmailDetails> {
  document?: string;
  /** The version that the person has changed. */
  version?: number;
}

/**
 * Changes what is sent: the mail's blocks, its subject, its sender. Nobody can replace a version that they haven't
 * seen.
 */
export function changeMail(request: RestRequest, sent: SentMail) {
  const earlier = templateOf(request, ownDraft(request, request.params.id).id);
  // A mail without a number counts as version 0, which is also what the editor was told.
  const { id, businessId, version = 0 } = earlier;
  // An editor that began with version 3 is refused once 4 is stored. A new subject alone leaves
  // the blocks as they are and isn't compared.
  if (sent.document !== undefined && sent.version !== undefined && sent.version !== version)
    throw refusedForm([{ field: 'version', code: MAIL_OUTDATED }], 409);
  const document =
    sent.document === undefined ? undefined : withoutAddresses(readDocument(sent.document), request.world);
  // Everything is read before the row changes, so a subject that is too long keeps the document
  // from being stored as well. The earlier mail is passed on so that untouched blocks keep their
  // promises.
  const changed = request.tables.emailTemplates.change(id, {
    ...readDetails(sent),
    ...(document && {
      document,
      version: version + 1,
      promises: promisesIn(request.tables, { businessId, document }, earlier),
    }),
    updatedAt: request.world.clock.now().toString(),
  });
  return changed;
}
