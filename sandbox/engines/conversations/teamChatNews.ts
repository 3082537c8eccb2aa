// Events that the chat service sends at once to the people concerned. Changes of the tables only update the badge.
import { createNanoEvents } from 'nanoevents';
import type { World } from '#sandbox/world/World.ts';
import type { TeamChatEventType } from '#src/communication/team-chat-data/TeamChatClient.ts';

export interface News {
  type: TeamChatEventType;
  businessId: string;
  channelId?: string;
  messageId?: string;
  /** The person whom it is about. */
  userId?: string;
  /** Only they are told; if it is missing, everybody who sees the channel is. */
  to?: readonly string[];
}

const makeNews = () => ({
  events: createNanoEvents<{ news: (news: News) => void }>(),
  /** How many connections each person has open. */
  lines: new Map<string, number>(),
});
const worlds = new WeakMap<World, ReturnType<typeof makeNews>>();

function newsIn(world: World) {
  const news = worlds.get(world) ?? makeNews();
  worlds.set(world, news);
  return news;
}

export const tell = (world: World, news: News) => newsIn(world).events.emit('news', news);
export const onNews = (world: World, listener: (news: News) => void) =>
  newsIn(world).events.on('news', listener);

export const isOnline = (world: World, employeeId: string) => Boolean(newsIn(world).lines.get(employeeId));

/**
 * Call it when somebody opens or closes a connection. With the first and the last one, the others see them come and
 * go.
 */
export function countLine(world: World, { id, businessId }: { id: string; businessId: string }, by: 1 | -1) {
  const { lines } = newsIn(world);
  const before = lines.get(id) ?? 0;
  lines.set(id, before + by);
  if (!before || !(before + by)) tell(world, { type: 'user.presence.changed', businessId, userId: id });
}
