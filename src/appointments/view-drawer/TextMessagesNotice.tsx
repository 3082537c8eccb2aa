/*
 * Warns that a client who has only a phone number gets no reminders while automated messages go
 * out by email. It doesn't check this itself, so the parent decides when to show it.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/appointments/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { automatedMessageConfigurePath } from '#src/marketing/paths.ts';

/** Text messages cost money, so a new business only sends emails until somebody decides otherwise. */
export function TextMessagesNotice() {
  // Without this permission the warning still appears, but without the link to the reminder's
  // settings.
  const { notifications } = usePermissions();
  return (
    <Callout
      qaType="needs-text-messages"
      title={__('This client gets no reminders')}
      description={__('There’s only a phone number, and your automated messages go out by email.')}
    >
      {notifications && (
        <Link text={__('Switch on text messages')} linkTo={automatedMessageConfigurePath('reminder-1')} />
      )}
    </Callout>
  );
}
