import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { ADD_ON_ID } from '#src/core/wire.ts';
import { ADD_ONS_PATHS, SETTINGS_PATHS } from '#src/settings/paths.ts';
// Every page loads these addresses, so only the type is imported.
import type { ConnectConversationStatus } from './wire.ts';

const ROOT = '/messages';
const CLIENTS = `${ROOT}/clients`;
const CONVERSATION = `${CLIENTS}/conversation/:conversationId`;
const NEW_CONVERSATION = `${CLIENTS}/new`;
const NEW_CONVERSATION_DRAFT = `${NEW_CONVERSATION}/client/:customerId`;

/** The page for everything that people write to each other. */
export const CONNECT_PATHS = { ROOT, CLIENTS } as const;

/** Opens over any page when there is no balance left to pay for messages. */
export const ZERO_BALANCE_WARNING = 'zero-balance-warning';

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
    queryParams: status === 'CLOSED' ? { [CONVERSATION_TAB_PARAM]: CLOSED_CONVERSATIONS_TAB } : {},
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

/** The receptionist's page among the add-ons. */
export const RECEPTIONIST_ADD_ON_PATH = ADD_ONS_PATHS.addOn(ADD_ON_ID.AI_RECEPTIONIST);

const CONCIERGE = '/concierge';

/** The receptionist's own pages. */
export const RECEPTIONIST_PATHS = {
  ROOT: CONCIERGE,
  CHAT: `${CONCIERGE}/chat`,
  ENABLE_VOICE: `${CONCIERGE}/enable-voice`,
  SETUP_SUCCESS: `${CONCIERGE}/setup/success`,
} as const;
export const RECEPTIONIST_SETUP_PATH = `${CONCIERGE}/setup`;

/** In the set-up's address: "demo" begins with a conversation. */
export const RECEPTIONIST_FLOW_PARAM = 'wz-flow';
/** In the address of "enable-voice": the receptionist that gets a voice. */
export const RECEPTIONIST_AGENT_PARAM = 'agent';

export const enableVoicePath = (agentId: string) =>
  buildAppUrl(RECEPTIONIST_PATHS.ENABLE_VOICE, { queryParams: { [RECEPTIONIST_AGENT_PARAM]: agentId } });
export const receptionistDemoPath = () =>
  buildAppUrl(RECEPTIONIST_SETUP_PATH, { queryParams: { [RECEPTIONIST_FLOW_PARAM]: 'demo' } });

/** Modals that open over any page. */
export const RECEPTIONIST_MODALS = {
  FORWARDING: 'call-forwarding',
  TRANSFER_LOOP: 'transfer-loop',
  BALANCE: 'receptionist-balance',
} as const;

const SETTINGS = `${SETTINGS_PATHS.ROOT}/di-vezavoriz`;

export const RECEPTIONIST_SETTINGS_PATHS = {
  CALLS: `${SETTINGS}/calls`,
  /** Opens the transfers of all locations. */
  CALL_TRANSFERS: `${SETTINGS}/calls/call-transfers/all`,
  KNOWLEDGE_BASE: `${SETTINGS}/knowledge-base`,
} as const;
