import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import { isStop, takeStop } from './takeStop.ts';
import type { World } from '#sandbox/world/World.ts';

/**
 * What an area does about a client's message: the default export of an `answerClient.ts`. `about` is the visit on whose
 * page it was written. Somebody else may have booked it in the client's name, so the message speaks for that visit only.
 */
export type AnswerClient = (
  world: World,
  conversation: Conversation,
  message: Message,
  about?: string,
) => void;

const FILES = await importAll<{ default: AnswerClient }>('domains/**/answerClient.ts');

/** Tells whoever can answer for the team of a client's message. `conversation` is its state before that. */
export function letAnswer(...told: Parameters<AnswerClient>) {
  const [world, { id, businessId }, { body }, about] = told;
  const { sentTo } = world.tables.conversations.need(id);
  if (isStop(body.text) && sentTo && !about) {
    takeStop(world, businessId, sentTo);
    return;
  }
  for (const { default: answer } of FILES) answer(...told);
}
