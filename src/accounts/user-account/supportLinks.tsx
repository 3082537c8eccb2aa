/*
 * Builds mail links to the support address from the settings; each exported link supplies its own
 * subject.
 */
import { __ } from '#src/accounts/texts.ts';
import { buildMailtoLink } from '#src/core/paths/contactLinks.ts';
import { settings } from '#src/core/startup/settings.ts';
import { Link } from '#src/design-system/links/Link.tsx';

export const { SUPPORT_EMAIL_ADDRESS = '' } = settings;

/**
 * The address is also the visible text, with a full stop added, so the link fits at the end of a
 * sentence.
 */
const SupportEmailLink = ({ subject }: { subject: string }) => (
  <Link
    isExternal
    linkTo={buildMailtoLink({ to: SUPPORT_EMAIL_ADDRESS, subject })}
    text={`${SUPPORT_EMAIL_ADDRESS}.`}
  />
);

export const WorkspaceDeletionSupportLink = () => (
  <SupportEmailLink subject={__('Reaching out regarding deleting workspace on Quorvel')} />
);

export const AccountClosingSupportLink = () => (
  <SupportEmailLink subject="Reaching out regarding closing account on Quorvel" />
);
