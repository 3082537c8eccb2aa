/*
 * Renders an email document to HTML for a preview, adding what lies outside the document: subject,
 * preview line, language and footer. Variables are filled with their preview values instead of a
 * real client's data. They are looked up by name, so of two variables with the same name the later
 * one counts.
 */
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import { IMAGE_PLACEHOLDER_URL } from '#src/marketing/email-builder/imagePlaceholder.ts';
import { renderEmailHtml } from '#src/marketing/email-builder/renderEmailHtml.ts';
import type { TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import type { EmailDetails } from '#src/marketing/wire.ts';
import type { EmailTemplate } from './emailTemplates.ts';

/** The email as a client may read it. Its links do nothing yet. */
export const previewEmailHtml = (
  document: EmailDocument,
  { language, footer }: Pick<EmailTemplate, 'language' | 'footer'>,
  { emailSubject, emailPreviewLine }: Pick<EmailDetails, 'emailSubject' | 'emailPreviewLine'>,
  variables: TextVariableSet,
) =>
  renderEmailHtml(document, {
    language,
    footer,
    subject: emailSubject,
    previewLine: emailPreviewLine,
    values: new Map(variables.all.map(({ name, preview }) => [name, preview])),
    dealLink: () => '',
    referralLink: () => '',
    placeholderUrl: IMAGE_PLACEHOLDER_URL,
  });
