// How every email ends. The server reads this file, too, so it imports nothing that needs a browser.
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';

/** In the client's language. */
export interface MailFooter {
  /** The salon, as clients know it. */
  name: string;
  /** The text of the link to unsubscribe; missing if the email isn't marketing. */
  unsubscribe?: string;
  /** Without an address, that link does nothing, as in a preview. */
  unsubscribeUrl?: string;
}

export function mailFooter({ name, unsubscribe, unsubscribeUrl }: MailFooter) {
  if (!unsubscribe) return escapeHtml(name);
  const target = unsubscribeUrl ? ` href="${escapeHtml(unsubscribeUrl)}" target="_blank"` : '';
  return `${escapeHtml(name)}<br><a${target} style="color:inherit;text-decoration:underline">${escapeHtml(unsubscribe)}</a>`;
}
