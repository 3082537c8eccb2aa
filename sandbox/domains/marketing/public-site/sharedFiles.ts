// What the salon shares with the client, such as a plan for their colour. Whoever only has the link to a visit reads that
// there is something, and the client gets a code for it.
import { askForLinkCode } from '#sandbox/engines/access/linkCodes.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { isProven, noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { button, heading, line, rows, section, sitePage } from './sitePage.ts';

/** Nothing where the link opens none. */
function findShared({ tables, params }: RestRequest, visit: Appointment) {
  const token = params.key!;
  const { clientId } = visit;
  const link = linksOfVisit(visit).find(({ key }) => key === token);
  if (!clientId || !link || !openTo(tables, visit, { page: token }).files) return undefined;
  const files = tables.filesOfClient(clientId).filter(({ visible }) => visible);
  return files.length ? { files, link: { token, clientId, sentTo: link.sentTo } } : undefined;
}

export function sharedFiles(request: RestRequest, visit: Appointment, { say }: PageWords): string {
  const shared = findShared(request, visit);
  if (!shared) return '';
  const draw = ({ id }: { id: string }) =>
    `<a href="${escapeHtml(fileAddress(request, id))}" dir="auto">${escapeHtml(request.tables.files.need(id).name)}</a>`;
  return section(
    say('Your files'),
    isProven(request, shared.link)
      ? rows(shared.files.map(draw))
      : line(
          say('The salon has shared files with you. For your privacy, we’ll send you a code to open them.'),
        ) + `<form method="post"><button name="files" value="show">${say('Show files')}</button></form>`,
  );
}

/** After “Show files”: asks for the code, and leads back to the page once it is right. */
export function openFiles(request: RestRequest, visit: Appointment, code: string, words: PageWords) {
  const link = findShared(request, visit)?.link;
  const { say } = words;
  const goBack = (headers = {}) => ({ status: 303, headers: { Location: '?', ...headers } });
  if (!link || isProven(request, link)) return goBack();
  const asked = askForLinkCode(request.world, link, code, words);
  if (!asked) return goBack(noteProof(request, link));
  return sitePage(
    words,
    say('Your files'),
    heading(say('Your files')) +
      `<div role="status">${line(asked)}</div>` +
      `<form method="post"><label>${say('Code')}<input name="code" inputmode="numeric" autocomplete="one-time-code" required></label><button name="files" value="show">${say('Show files')}</button></form>` +
      `<p>${button('?', say('Back to your appointment'))}</p>`,
  );
}
