import { buildMailtoLink } from '#src/core/paths/contactLinks.ts';
import { settings } from '#src/core/startup/settings.ts';
import { __ } from '#src/marketing/texts.ts';

/** An email that asks to activate text messages. Undefined if the page's settings name no address. */
export const smsMarketingActivationMailto = () =>
  settings.MARKETING_SUPPORT_EMAIL &&
  buildMailtoLink({
    to: settings.MARKETING_SUPPORT_EMAIL,
    subject: __('Text Message Marketing Activation Request'),
    body: __(
      'Hi there,%{newline}%{newline}I would like to request activation of text message marketing features on my account.',
      { newline: '\n' },
    ),
  });
