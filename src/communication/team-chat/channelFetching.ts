import type { TeamChannel, TeamChatClient } from '#src/communication/team-chat-data/TeamChatClient.ts';

const pending = new WeakMap<TeamChatClient, Map<string, Promise<TeamChannel>>>();

async function ask(client: TeamChatClient, cid: string) {
  const [channel] = await client.queryChannels({ cid, hidden: 'any' }, undefined, {
    limit: 1,
    watch: true,
    state: true,
  });
  if (!channel) throw new Error('Channel not found');
  return channel;
}

/** Callers who want the same channel at the same time share one answer. */
export function fetchChannelByCid(cid: string, client: TeamChatClient): Promise<TeamChannel> {
  const ofClient = pending.get(client) ?? new Map<string, Promise<TeamChannel>>();
  pending.set(client, ofClient);
  const known = ofClient.get(cid);
  if (known) return known;
  const fetched = ask(client, cid).finally(() => {
    if (ofClient.get(cid) === fetched) ofClient.delete(cid);
  });
  ofClient.set(cid, fetched);
  return fetched;
}

const refused = new WeakMap<TeamChatClient, Set<string>>();

/** Channels that couldn't be opened. The first in the list may be one of them: nobody is led there again. */
export function refusedChannels(client: TeamChatClient) {
  const cids = refused.get(client) ?? new Set<string>();
  refused.set(client, cids);
  return cids;
}
