import { useEffect } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { dropAfterReset, onDataReset } from '#src/core/store/dataEpoch.ts';
import { store } from '#src/core/store/store.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import type { EmailDocument, ThemePreset } from '#src/marketing/email-builder/emailDocument.ts';
import type { MailFooter } from '#src/marketing/email-builder/mailFooter.ts';
import { CAMPAIGN_RESOURCE as TYPE, type EmailDetails } from '#src/marketing/wire.ts';

/** The mail of a campaign. Its id is the campaign's. */
export interface EmailTemplate extends EmailDetails {
  id: string;
  /** The template with which it was begun. */
  presetId: string;
  document: EmailDocument;
  /** Increases with every document that is saved. */
  version: number;
  updatedAt: string;
  /** The clients' language. */
  language: string;
  footer: MailFooter;
}

export interface TemplatePreset {
  id: string;
  name: string;
  coverImageUrl: string;
}

const PLACE = ['countryCode', 'languageCode', 'languageLocaleCode'] as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          emailTemplate: { url: TYPE.EMAIL_TEMPLATE, operations: ['read', 'patch', 'update'] },
          templatePreset: {
            url: TYPE.TEMPLATE_PRESET,
            operations: [
              ['read', { queryParams: PLACE }],
              ['list', { queryParams: PLACE }],
            ],
          },
          emailContent: { url: `${TYPE.CAMPAIGN}/:id/email-content`, operations: ['read'] },
          testEmail: { url: `${TYPE.CAMPAIGN}/:campaignId/test-email`, operations: ['create'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'email-composer-api',
  ),
);

const QUIET = { updateStore: false };
const change = (attributes: object) => ({ data: { type: TYPE.EMAIL_TEMPLATE, attributes } });

interface TemplateAnswer {
  data: { id: string; attributes: Omit<EmailTemplate, 'id' | 'document'> & { document: string } };
}

let lastTurn: Promise<unknown> = Promise.resolve();
// Requests from before the reset may never settle, so nothing may wait for them.
onDataReset(() => {
  lastTurn = Promise.resolve();
});

/**
 * Runs one request after the other, so that the newest save is the last one and a read returns what was saved before
 * it. Requests still waiting when another person signs in are dropped.
 */
function inTurn<Result>(run: () => Promise<Result>): Promise<Result> {
  const turn = dropAfterReset(lastTurn).then(run, run);
  lastTurn = turn;
  return turn;
}

export const readEmailTemplate = (campaignId: string): Promise<EmailTemplate> =>
  inTurn(async () => {
    const { body } = await api.readEmailTemplate<TemplateAnswer>(campaignId, QUIET);
    const { id, attributes } = body.data;
    return { id, ...attributes, document: JSON.parse(attributes.document) as EmailDocument };
  });

/** Replaces the present email with a template's. */
export const chooseTemplate = (campaignId: string, presetId: string) =>
  inTurn(() => api.updateEmailTemplate(campaignId, change({ presetId })));

/**
 * Sends the document as text, because only the email itself knows its fields. `version` is the one that was edited: the
 * server doesn't replace a newer one. Returns the new version.
 */
export const saveEmailDocument = (campaignId: string, document: EmailDocument, version?: number) =>
  inTurn(async () => {
    const changes = change({ document: JSON.stringify(document), version });
    const { body } = await api.patchEmailTemplate<TemplateAnswer>(campaignId, changes, QUIET);
    return body.data.attributes.version;
  });

export const patchEmailTemplate = (
  campaignId: string,
  { emailPreviewLine, emailReplyTo, emailSenderName, emailSubject }: EmailDetails,
) =>
  inTurn(() =>
    api.patchEmailTemplate(
      campaignId,
      change({ emailPreviewLine, emailReplyTo, emailSenderName, emailSubject }),
    ),
  );

export const sendTestEmail = (campaignId: string, email: string, idempotencyKey: string) =>
  api.createTestEmail(
    { data: { type: TYPE.TEST_EMAIL, attributes: { email, idempotencyKey } } },
    { campaignId },
  );

/** As a client gets it. */
export async function readEmailHtml(campaignId: string) {
  const { body } = await api.readEmailContent<{ data: { attributes: { emailHtml: string } } }>(
    campaignId,
    QUIET,
  );
  return body.data.attributes.emailHtml;
}

export const placeOf = (countryCode = '') => ({
  countryCode,
  languageCode: getLanguageCode(getCurrentLanguage()),
  languageLocaleCode: getCurrentLanguage(),
});
type Place = ReturnType<typeof placeOf>;

export async function readTemplatePresets(place: Place): Promise<TemplatePreset[]> {
  const { body } = await api.readTemplatePresetList<{
    data: { id: string; attributes: Omit<TemplatePreset, 'id'> }[];
  }>({ ...place, ...QUIET });
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}

interface PresetAnswer {
  data: { attributes: { name: string } };
  included?: { id: string; attributes: { themePresets?: ThemePreset[] } }[];
}

async function readPreset({ fromPresetId, ...place }: Place & { fromPresetId: string }) {
  const { body } = await api.readTemplatePreset<PresetAnswer>(fromPresetId, { ...place, ...QUIET });
  const contents = body.included?.find(({ id }) => id === fromPresetId);
  return { themePresets: contents?.attributes.themePresets, templateName: body.data.attributes.name };
}

const NO_PRESETS: readonly ThemePreset[] = [];

/** What a template offers besides its email. */
export function useTemplatePreset(question: Place & { fromPresetId: string }) {
  const { fromPresetId } = question;
  const { data, error } = useNewestRead(question, readPreset);
  useEffect(() => {
    if (error) reportError(error, { fromPresetId }, { area: 'blast-marketing' });
  }, [error, fromPresetId]);
  return { themePresets: data?.themePresets ?? NO_PRESETS, templateName: data?.templateName };
}
