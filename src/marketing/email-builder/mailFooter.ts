// How a mail ends, whoever has written it. The server reads this file, too: it takes nothing of the page.
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';

/** In the client's language. */
export interface MailFooter {
  /** The salon, as clients know it. */
  name: string;
  /** What to press to get no more news; missing where a mail is none. */
  unsubscribe?: string;
  /** Without it that leads nowhere, as in a preview. */
  unsubscribeUrl?: string;
}

export function mailFooter({ name, unsubscribe, unsubscribeUrl }: MailFooter) {
  if (!unsubscribe) return escapeHtml(name);
  const target = unsubscribeUrl ? ` href="${escapeHtml(unsubscribeUrl)}" target="_blank"` : '';
  return `${escapeHtml(name)}<br><a${target} style="color:inherit;text-decoration:underline">${escapeHtml(unsubscribe)}</a>`;
}
