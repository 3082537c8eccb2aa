/*
 * Picks one piece of advice for whoever writes a text message; the first rule that matches wins,
 * so the US advice hides the opt-out advice.
 */
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { learnMore } from '#src/marketing/campaign-wizard/learnMore.tsx';
import { __, html__ } from '#src/marketing/texts.ts';

interface Rules {
  countryCode?: string;
  /** Whether the server adds instructions to unsubscribe to each message. */
  smsOptOutMessageForced?: boolean;
  isOptOutEnabled: boolean;
}

/** What makes a text message arrive and be trusted. */
export function getSmsGuidance({ countryCode, smsOptOutMessageForced, isOptOutEnabled }: Rules) {
  // Without a help link, the US gets the same advice as other countries.
  if (countryCode === 'US' && HELP_CENTER_LINKS.TEXT_MESSAGES)
    return html__(
      'To ensure clients receive your message, follow our <a>best practices</a>.',
      null,
      learnMore(HELP_CENTER_LINKS.TEXT_MESSAGES),
    );
  // Compares with `false` strictly: while the flag is undefined, the text doesn't mention opt-out
  // instructions.
  if (smsOptOutMessageForced === false && isOptOutEnabled)
    return __(
      'Include your business name so clients know it’s from you and keep opt-out instructions “Text %{keyword} to opt-out” so they can unsubscribe.',
      { keyword: 'STOP' },
    );
  return __('Include your business name so clients know it’s from you.');
}
