import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { changesOf } from '#sandbox/socket/changesOf.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { refusalOfName } from './channels.ts';
import type { TeamChannel } from '#sandbox/model/teamChat.ts';
import { cidOf, presentMembers, unreadTotal } from './onWire.ts';
import { giveToken } from './people.ts';

const MOST = 100;
const isListed = ({ type, isArchived, deletedAt }: TeamChannel) =>
  type === TEAM_CHANNEL_TYPE.MESSAGING_PUBLIC && !isArchived && !deletedAt;

export default {
  Query: {
    PartnerConnect_partnerConnectFeature(_, _args, visit) {
      visit.admit();
      return { isEnabled: visit.world.outside.teamChat !== false };
    },
    PartnerConnect_unreadMessagesCount(_, _args, { tables, employee, demand }) {
      demand('CAN_ACCESS_PARTNER_CONNECT');
      return unreadTotal(tables, employee);
    },
    PartnerConnect_generateAuthenticationToken(_, _args, visit) {
      visit.demand('CAN_ACCESS_PARTNER_CONNECT');
      return { authenticationToken: giveToken(visit) };
    },
    PartnerConnect_validateChannelName(_, { name }: { name: string }, { tables, employee, demand, words }) {
      demand('CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS', 'CAN_MANAGE_PARTNER_CONNECT_PRIVATE_CHANNELS');
      const reason = refusalOfName(tables, employee, name);
      return { isAvailable: !reason, reason: reason && words.say(reason) };
    },
    PartnerConnect_publicChannels(
      _,
      { first, after, search }: { first: number; after?: string; search?: string },
      { tables, workspace, demand },
    ) {
      demand('CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS');
      const offset = after ? Number(after) + 1 : 0;
      const limit = Math.min(first, MOST);
      const { rows, total } = tables.teamChannelList(workspace.id, {
        search,
        offset,
        limit,
        where: isListed,
      });
      const edges = rows.map((node, index) => ({ node, cursor: String(offset + index) }));
      return {
        edges,
        pageInfo: { hasNextPage: offset + limit < total, endCursor: edges.at(-1)?.cursor ?? null },
      };
    },
  },

  PartnerConnect_PublicChannel: {
    cid: cidOf,
    memberCount: (channel: TeamChannel, _args, { tables }) => presentMembers(tables, channel).length,
  },

  Mutation: {
    PartnerConnect_updateDefaultChannels(
      _,
      { input }: { input: { channelIds: readonly string[] } },
      { tables, workspace, own, demand },
    ) {
      demand('CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS');
      const wanted = new Set(
        input.channelIds
          .map((id) => own(tables.teamChannels, id))
          .filter(isListed)
          .map(({ id }) => id),
      );
      const channels = tables
        .teamChannelList(workspace.id, {
          where: (one) => isListed(one) && one.isDefault !== wanted.has(one.id),
        })
        .rows.map(({ id }) => tables.teamChannels.change(id, { isDefault: wanted.has(id) }));
      return { channels };
    },
  },

  Subscription: {
    PartnerConnect_unreadMessagesCount(_, _args, visit) {
      visit.demand('CAN_ACCESS_PARTNER_CONNECT');
      const count = () => unreadTotal(visit.tables, visit.employee);
      return (async function* () {
        // The first count includes changes that happened while the subscription was being set up.
        yield count();
        yield* changesOf(visit, 'teamMessages', count);
      })();
    },
  },
} satisfies Resolvers;
