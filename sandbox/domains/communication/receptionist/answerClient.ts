import type { AnswerClient } from '#sandbox/engines/conversations/letAnswer.ts';
import { answerMessage, beginLeading } from './chat.ts';

/** DI Vezavoriz, unless the team has taken over. */
export default ((world, conversation, message, about) => {
  beginLeading(world, conversation);
  answerMessage(world, message, about);
}) satisfies AnswerClient;
