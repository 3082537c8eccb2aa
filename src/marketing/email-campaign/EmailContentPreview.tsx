/*
 * Shows a campaign's mail with the HTML from readEmailHtml and a subject whose variables are
 * filled with sample values, or a notice with a retry if the mail can't be read.
 */
import { MessagePreviews } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';
import { readEmailHtml } from './emailTemplates.ts';

/** A campaign's mail as clients get it. */
export function EmailContentPreview({ campaignId, subject }: { campaignId: string; subject?: string }) {
  // An error wins even if an earlier read gave a body. Until the first read is done, the preview
  // is already there but has no body.
  const { data, error, retry } = useNewestRead(campaignId, readEmailHtml);
  const { personalizationVariables } = usePersonalizationVariables();
  return error ? (
    <LoadFailure error={error} onRetry={retry} />
  ) : (
    <MessagePreviews.Email
      htmlBody={data}
      subject={fillVariablePreviews(subject, personalizationVariables)}
    />
  );
}
