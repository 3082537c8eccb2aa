// What a client gets on the phone: the text, a link, and how to unsubscribe.
import { languageFor, wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { reserveVariableLength } from '#src/shared-ui/rich-text/textVariables.ts';
import { textSizeOf } from '#sandbox/engines/messages/textSize.ts';
import { variablesOf } from './variables.ts';

/** As long as every link of the platform's own. */
const LINK = 'https://quorvel.example/xxxxxxxx';

/** In the clients' language, not the writer's. */
export const optOutOf = ({ workspace }: Pick<Visit, 'workspace'>) =>
  wordsIn(languageFor(undefined, workspace)).say('Text STOP to opt out');

export const messageWith = (visit: Pick<Visit, 'workspace'>, body: string, link: string) =>
  `${body} ${link}\n${optOutOf(visit)}`;

/** How a message counts before it is known who gets it. */
export function measure(visit: Visit, body: string) {
  const { size: offsetSize } = textSizeOf(messageWith(visit, '', LINK));
  const text = messageWith(visit, reserveVariableLength(body, variablesOf(visit)), LINK);
  const sizes = textSizeOf(text);
  return { text, offsetSize, ...sizes, valid: sizes.size <= sizes.totalLimit };
}
