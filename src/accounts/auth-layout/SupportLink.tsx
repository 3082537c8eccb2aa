/*
 * Renders a small link button with a question icon, which leads to the help centre address in the
 * startup settings and is marked as external.
 */
import { __ } from '#src/accounts/texts.ts';
import { settings } from '#src/core/startup/settings.ts';
import { HelpQuestionIcon } from '#src/design-icons/HelpQuestionIcon.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';

export const SupportLink = () => (
  <LinkButton
    size="s"
    icon={HelpQuestionIcon}
    iconPosition="left"
    linkTo={settings.HELP_CENTRE_URL}
    isExternal
    qaType="support-link"
  >
    {__('Support')}
  </LinkButton>
);
