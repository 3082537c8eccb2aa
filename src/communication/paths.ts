import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { CONVERSATION_STATUS, type ConnectConversationStatus } from './wire.ts';

const ROOT = '/messages';
const CLIENTS = `${ROOT}/clients`;
const CONVERSATION = `${CLIENTS}/conversation/:conversationId`;
const NEW_CONVERSATION = `${CLIENTS}/new`;
const NEW_CONVERSATION_DRAFT = `${NEW_CONVERSATION}/client/:customerId`;

/** The page for everything that people write to each other. */
export const CONNECT_PATHS = { ROOT, CLIENTS } as const;

/** At the end of a conversation's address: the client's profile is shown where it usually isn't, or hidden. */
export const PROFILE_TOGGLED = '/profile-toggled';

export const CUSTOMER_CONNECT_ROUTES = {
  customers_root: CLIENTS,
  customers_conversation: CONVERSATION,
  customers_conversation_profile_toggled: CONVERSATION + PROFILE_TOGGLED,
  customers_new_conversation: NEW_CONVERSATION,
  customers_new_conversation_draft: NEW_CONVERSATION_DRAFT,
  customers_new_conversation_draft_profile_toggled: NEW_CONVERSATION_DRAFT + PROFILE_TOGGLED,
  customers_no_permission: `${CLIENTS}/no-permission`,
} as const;

/** Which of the two lists stands beside the conversation; without it, the open ones. */
export const CONVERSATION_TAB_PARAM = 'tab';
export const CLOSED_CONVERSATIONS_TAB = 'closed';

const inTab = (path: string, status?: ConnectConversationStatus) =>
  buildAppUrl(path, {
    queryParams:
      status === CONVERSATION_STATUS.CLOSED ? { [CONVERSATION_TAB_PARAM]: CLOSED_CONVERSATIONS_TAB } : {},
  });

export const conversationListPath = (status?: ConnectConversationStatus) => inTab(CLIENTS, status);
export const conversationPath = (conversationId: string, status?: ConnectConversationStatus) =>
  inTab(fillPattern(CONVERSATION, { conversationId }), status);
export const newConversationPath = (customerId: string) =>
  fillPattern(NEW_CONVERSATION_DRAFT, { customerId });

const TEAM = `${ROOT}/team`;

export const TEAM_CONNECT_ROUTES = {
  team_connect_root: TEAM,
  team_connect_channel: `${TEAM}/channel/:channelId`,
  team_connect_compose: `${TEAM}/compose`,
  team_connect_profile: `${TEAM}/profile`,
  team_connect_no_permission: `${TEAM}/no-permission`,
} as const;
