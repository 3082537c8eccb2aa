// What follows from a channel's records, without a screen.
import type {
  ChannelMember,
  ChannelSnapshot,
  ChannelState,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';

const { MESSAGING_PUBLIC, MESSAGING_PRIVATE, MESSAGING_DM } = TEAM_CHANNEL_TYPE;
const ORDER: readonly string[] = [MESSAGING_PUBLIC, MESSAGING_PRIVATE, MESSAGING_DM];

interface Typed {
  type: string;
}
interface WithMembers {
  state: Pick<ChannelState, 'members'>;
}

export const isDirectMessage = ({ type }: Typed) => type === MESSAGING_DM;

const rankOf = ({ type }: Typed) => (ORDER.includes(type) ? ORDER.indexOf(type) : ORDER.length);

/** Public channels first, then private ones, then direct messages. */
export const compareChannelsByType = (a: Typed, b: Typed) => rankOf(a) - rankOf(b);

export const getOtherMembers = ({ state }: WithMembers, userId: string): ChannelMember[] =>
  Object.values(state.members).filter((member) => member.user_id !== userId);

/** The other person in a direct message. */
export function getDMPartner(channel: WithMembers, userId: string) {
  const [partner] = getOtherMembers(channel, userId);
  return {
    name: partner?.user?.name || partner?.user_id || '',
    image: partner?.user?.image,
    isOnline: partner?.user?.online ?? false,
    userId: partner?.user_id,
  };
}

export const isChannelMember = ({ state }: Pick<ChannelSnapshot, 'state'>, userId: string) =>
  state.membership.user?.id === userId;

/** Whether nobody is left who would read it. */
export function isPartnerDeactivated(channel: Typed & WithMembers, userId: string) {
  const others = getOtherMembers(channel, userId);
  return (
    isDirectMessage(channel) && others.length > 0 && others.every(({ user }) => Boolean(user?.deactivated_at))
  );
}

/** Whether the channel is in the list only while it is open. */
export const isUnlisted = (channel: Pick<ChannelSnapshot, 'data' | 'state'>, userId: string) =>
  Boolean(channel.data.frozen) || !isChannelMember(channel, userId);
