import { html__, nhtml__ } from '#src/accounts/texts.ts';
import { WorkspaceDeletionSupportLink } from '#src/accounts/user-account/supportLinks.tsx';

/** The number of days from today to the date at the start of the text, at least one. */
export const daysUntilDate = (text: string) =>
  Math.max(1, Temporal.Now.plainDateISO().until(Temporal.PlainDate.from(text.slice(0, 10))).days);

const TAGS = { emailaddress: () => <WorkspaceDeletionSupportLink /> };

/** What happens next with an owner's request. */
export function describeDeletion(deleteCompletion: string | null | undefined) {
  if (!deleteCompletion) {
    return html__(
      'We will review the request and be in touch. You can cancel it at anytime in your profile. If you need further help, please send a message to <emailaddress />',
      {},
      TAGS,
    );
  }
  return nhtml__(
    'Your workspace will be deleted in %{count} day. If you need further help, please send a message to <emailaddress />',
    'Your workspace will be deleted in %{count} days. If you need further help, please send a message to <emailaddress />',
    daysUntilDate(deleteCompletion),
    {},
    TAGS,
  );
}
