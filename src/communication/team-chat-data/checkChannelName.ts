import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { PartnerConnect_validateChannelName } from './teamChatRequests.graphql.ts';

/** Whether a channel can have this name; when not, why. */
export const checkChannelName = async (name: string) =>
  (await readOrThrow(PartnerConnect_validateChannelName, { name })).PartnerConnect_validateChannelName;
