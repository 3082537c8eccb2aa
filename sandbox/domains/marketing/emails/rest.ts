/*
 * Answers the editor's requests about campaign mails, from the choice of a preset to previews,
 * test mails and the text message that goes along. A mail has the id of its campaign, so one id in
 * the address leads to both. Choosing a preset has to come first: until then there is no mail, and
 * reading, changing or testing it is refused with 404. Documents are stored without the sandbox's
 * address and get it back on their way out, together with the version that the editor returns with
 * its next change.
 */
import { campaignDocuments } from '#sandbox/domains/marketing/campaigns/documents.ts';
import { ownDraft, tell } from '#sandbox/domains/marketing/campaigns/drafts.ts';
import { canSendTexts } from '#sandbox/domains/marketing/campaigns/sending.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, link, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_LINK_TYPE,
  CAMPAIGN_RESOURCE as TYPE,
  type CampaignTemplateId,
  type EmailTemplateParams,
} from '#src/marketing/wire.ts';
import type { EmailTemplate } from './model.ts';
import { isPresetId, PRESETS, themePresets } from './presets.ts';
import { footerWords, withAddresses, writeCampaignMail } from './rendering.ts';
import { beginMail, changeMail, type SentMail, templateOf } from './templates.ts';

/** The mail itself is sent as text, so that the rule for field names isn't applied to what it contains. */
const templateDocument = (visit: Visit, { businessId, document, ...template }: EmailTemplate) =>
  jsonApi(
    resource(TYPE.EMAIL_TEMPLATE, {
      ...template,
      version: template.version ?? 0,
      document: JSON.stringify(withAddresses(document, visit.world)),
      ...footerWords(visit.world, businessId),
    }),
    { included: campaignDocuments(visit, visit.tables.campaigns.need(template.id)) },
  );

/** A request for a picture doesn't name the reader's language, so the address does. */
const coverOf = ({ addressOf, headers }: Visit, id: string) =>
  addressOf(`/mail-covers/${id}?language=${encodeURIComponent(headers['accept-language'] ?? 'en')}`);

/**
 * The mail is looked up by the id of the campaign that `visit.own` returns, not by the one in the
 * address. It suits requests that leave the mail as it is; those that change something go through
 * `ownDraft`.
 */
function ownMail(visit: RestRequest) {
  visit.demand('MARKETING');
  return templateOf(visit, visit.own(visit.tables.campaigns, visit.params.id).id);
}

export default restDomain({
  [`GET /${TYPE.TEMPLATE_PRESET}`]: (visit) => {
    visit.demand('MARKETING');
    // Hidden presets are left out here but can still be requested one by one.
    const offered = Object.entries(PRESETS).filter(([, { isHidden }]) => !isHidden);
    return jsonApi(
      offered.map(([id, { name }]) =>
        resource(TYPE.TEMPLATE_PRESET, {
          id,
          name: visit.words.say(name),
          coverImageUrl: coverOf(visit, id),
        }),
      ),
    );
  },

  [`GET /${TYPE.TEMPLATE_PRESET}/:id`]: (visit) => {
    visit.demand('MARKETING');
    const { id } = visit.params;
    if (!isPresetId(id)) throw new Refusal(404, 'This template doesn’t exist.');
    // The translated name is also the default name of the campaign, the same one that `beginMail`
    // suggests for most presets.
    const name = visit.words.say(PRESETS[id].name);
    return jsonApi(
      resource(
        TYPE.TEMPLATE_PRESET,
        { id, name, coverImageUrl: coverOf(visit, id) },
        { contents: link(TYPE.PRESET_CONTENTS, id) },
      ),
      {
        included: [
          resource(TYPE.PRESET_CONTENTS, {
            id,
            themePresets: themePresets(visit.words),
            defaultCampaignName: name,
          }),
        ],
      },
    );
  },

  [`GET /${TYPE.EMAIL_TEMPLATE}/:id`]: (visit) => templateDocument(visit, ownMail(visit)),

  /** A template is chosen: a new mail. */
  [`PUT /${TYPE.EMAIL_TEMPLATE}/:id`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    // The type describes what is expected and checks nothing at runtime, so `presetId` is tested
    // below before anything is looked up with it.
    const { presetId, params } = attributesOf<{ presetId: CampaignTemplateId; params: EmailTemplateParams }>(
      request.body,
    );
    if (campaign.channel !== CHANNEL.EMAIL || !isPresetId(presetId))
      throw refusedForm([{ field: 'presetId', code: 'invalid' }]);
    // `beginMail` returns the campaign, whose title may have changed, and that is what `tell`
    // gets. The mail is therefore read again for the answer, which then carries the new version.
    tell(request, beginMail(request, campaign, presetId, params));
    return templateDocument(request, templateOf(request, campaign.id));
  },

  [`PATCH /${TYPE.EMAIL_TEMPLATE}/:id`]: (request) => {
    // `changeMail` looks up the draft and compares the versions itself. The answer contains the
    // new version, without which the editor's next document would count as outdated.
    const changed = changeMail(request, attributesOf<SentMail>(request.body));
    return templateDocument(request, changed);
  },

  /** As a client gets it. */
  [`GET /${TYPE.CAMPAIGN}/:id/email-content`]: (visit) => {
    const template = ownMail(visit);
    // Without a client, variables show their preview values, and no friend link is created.
    const { html } = writeCampaignMail(visit.world, template);
    return jsonApi(resource(TYPE.EMAIL_HTML, { id: template.id, emailHtml: html }));
  },

  [`POST /${TYPE.CAMPAIGN}/:id/test-email`]: (request) => {
    const template = ownMail(request);
    const { email = '' } = attributesOf<{ email: string }>(request.body);
    // The address is checked before the mail is written, so a refused request sends nothing.
    if (!isEmail(email)) throw refusedForm([{ field: 'email', code: 'invalid' }]);
    const mail = writeCampaignMail(request.world, template);
    // The test goes to the address in the request, with the same contents as the preview. The
    // campaign stays as it is.
    request.world.send(request.employee, () => ({ kind: 'email', to: email, ...mail }));
    return noContent();
  },

  /** A text message for those whom no mail reaches. */
  [`PUT /${TYPE.CAMPAIGN}/:id/sms-boost`]: (request) => {
    const campaign = ownDraft(request, request.params.id);
    const { enabled = false, body = '' } = attributesOf<{ enabled: boolean; body: string }>(request.body);
    // Only switching on requires that the business can send texts, so the message can still be
    // switched off when it no longer can.
    if (campaign.channel !== CHANNEL.EMAIL || (enabled && !canSendTexts(request.workspace)))
      throw refusedForm([{ field: 'enabled', code: 'not-activated' }]);
    // Switching off changes just the flag: the text and the link stay stored. Switching on writes
    // them anew, and `smsLink` then holds the campaign's id, not an address.
    const changed = request.tables.campaigns.change(campaign.id, {
      smsBoostEnabled: enabled,
      ...(enabled && {
        multichannelSupport: true,
        smsBody: body,
        smsLinkType: CAMPAIGN_LINK_TYPE.SMS_BOOST_LINK,
        smsLink: campaign.id,
      }),
    });
    tell(request, changed);
    // `campaignDocuments` puts the campaign first; what follows goes along as included resources.
    const [data, ...included] = campaignDocuments(request, changed);
    return jsonApi(data, { included });
  },
});
