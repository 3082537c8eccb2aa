import { clientPage } from '#sandbox/http/clientPage.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { plainPageWords } from './pageWords.ts';

/** For a link from the salon that is mistyped, or has ended. */
export function invalidLink(visit: Visit) {
  const words = plainPageWords(visit);
  const { say } = words;
  return {
    ...clientPage(
      say('This link isn’t valid'),
      `<p>${say('Please ask the salon for a new one.')}</p>`,
      words,
    ),
    status: 404,
  };
}
