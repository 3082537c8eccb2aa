import { createNanoEvents } from 'nanoevents';
import type { World } from '#sandbox/world/World.ts';
import { TYPING_MS } from '#src/communication/wire.ts';

export type Side = 'client' | 'team';
type Listener = (conversationId: string, side: Side) => void;

const makeTyping = () => ({
  events: createNanoEvents<{ typing: Listener }>(),
  typedAt: new Map<string, number>(),
  /** When each client's page last asked for news, by the world's clock. */
  askedAt: new Map<string, number>(),
});
const worlds = new WeakMap<World, ReturnType<typeof makeTyping>>();

function typingIn(world: World) {
  const typing = worlds.get(world) ?? makeTyping();
  worlds.set(world, typing);
  return typing;
}

/** Typing isn't stored in a table, so it needs events of its own. */
export function noteTyping(world: World, conversationId: string, side: Side) {
  const { events, typedAt } = typingIn(world);
  typedAt.set(`${conversationId} ${side}`, Date.now());
  events.emit('typing', conversationId, side);
}

export const endTyping = (world: World, conversationId: string, side: Side) =>
  void typingIn(world).typedAt.delete(`${conversationId} ${side}`);

export const isTyping = (world: World, conversationId: string, side: Side) =>
  (typingIn(world).typedAt.get(`${conversationId} ${side}`) ?? 0) + TYPING_MS > Date.now();

/** How long an open page waits for an answer before it asks again, and a little more. */
const IN_CHAT_MS = 30_000;

export const noteInChat = (world: World, conversationId: string) =>
  void typingIn(world).askedAt.set(conversationId, world.clock.milliseconds);

/** Whether the client has the chat open. */
export function isInChat(world: World, conversationId: string) {
  const askedAt = typingIn(world).askedAt.get(conversationId);
  return askedAt !== undefined && Math.abs(world.clock.milliseconds - askedAt) < IN_CHAT_MS;
}

export const onTyping = (world: World, listener: Listener) => typingIn(world).events.on('typing', listener);
