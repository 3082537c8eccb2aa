import { unescapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';

/** A mail for programs that show no HTML. The address of each link follows its words. */
export function readableText(html: string): string {
  const [, body = ''] = html.split(/<body[^>]*>\s*(?:<div style="display:none">[^<]*<\/div>)?/);
  const text = body
    .replaceAll(/<img[^>]* alt="([^"]*)"[^>]*>/g, '$1')
    .replaceAll(/<a [^>]*?href="([^"]*)"[^>]*>([^]*?)<\/a>/g, '$2 &lt;$1&gt;')
    .replaceAll(/<(?:br|\/(?:p|li|div|tr))>/g, '\n')
    .replaceAll(/<[^>]*>/g, '');
  return unescapeHtml(text)
    .split(/\s*\n\s*/)
    .filter(Boolean)
    .join('\n');
}
