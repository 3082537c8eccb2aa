import { settings } from '#src/core/startup/settings.ts';
import { __ } from '#src/marketing/texts.ts';

/** An address that opens a mail, with those of its parts that are given. */
export function buildMailtoLink({
  to,
  ...parts
}: {
  to: string;
  subject?: string;
  cc?: string;
  body?: string;
}) {
  const query = Object.entries(parts)
    .flatMap(([name, text]) => (text ? `${name}=${encodeURIComponent(text)}` : []))
    .join('&');
  return `mailto:${to}${query && `?${query}`}`;
}

/** Asks for text messages where a business has none. Nothing while the page's settings name no address. */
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
