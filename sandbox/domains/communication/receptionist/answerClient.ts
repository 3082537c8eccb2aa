import type { AnswerClient } from '#sandbox/engines/conversations/letAnswer.ts';
import { answerMessage, beginLeading } from './chat.ts';

/** DI Vezavoriz, unless the team has taken over. */
export default ((world, conversation, message) => {
  beginLeading(world, conversation);
  answerMessage(world, message);
}) satisfies AnswerClient;
