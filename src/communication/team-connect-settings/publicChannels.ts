import { dataOf, nodesOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { PublicChannelFragment } from '#src/core/graphql/types.ts';
import { settings_publicChannels, settings_updateDefaultChannels } from './publicChannels.graphql.ts';

export type PublicChannel = PublicChannelFragment;

const PAGE_SIZE = 100;

/** All public channels, page after page. With a text, only those whose name contains it. */
export async function readPublicChannels(search?: string): Promise<PublicChannel[]> {
  const channels: PublicChannel[] = [];
  let after: string | null | undefined;
  do {
    const variables = { first: PAGE_SIZE, after, search };
    const { PartnerConnect_publicChannels: page } = await readOrThrow(settings_publicChannels, variables);
    channels.push(...nodesOf(page));
    after = page.pageInfo.hasNextPage ? page.pageInfo.endCursor : null;
  } while (after);
  return channels;
}

/** `ticked` says which were changed by hand; the others stay as they are now. */
export async function saveDefaultChannels(ticked: Readonly<Record<string, boolean>>) {
  const channels = await readPublicChannels();
  const channelIds = channels.filter(({ id, isDefault }) => ticked[id] ?? isDefault).map(({ id }) => id);
  return dataOf(await mainGraphqlClient.mutation(settings_updateDefaultChannels, { input: { channelIds } }));
}
