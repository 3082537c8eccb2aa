import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { World } from '#sandbox/world/World.ts';

/** What an area does about a client's message: the default export of an `answerClient.ts`. */
export type AnswerClient = (world: World, conversation: Conversation, message: Message) => void;

const FILES = await importAll<{ default: AnswerClient }>('domains/**/answerClient.ts');

/** Tells whoever can answer for the team of a client's message. `conversation` is its state before that. */
export function letAnswer(...told: Parameters<AnswerClient>) {
  for (const { default: answer } of FILES) answer(...told);
}
