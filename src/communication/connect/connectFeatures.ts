/*
 * Describes both products in one table and answers which of them a person can see and use. The
 * statuses come in from outside as one object; the helpers hold no state and build on each other,
 * from what is available, through the status of one product, to what is enabled.
 */
import type { ClientChatStatus } from '#src/communication/data/access.ts';
import { CUSTOMER_CONNECT_ROUTES, TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { ChatBubbleIcon } from '#src/design-icons/ChatBubbleIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { CONNECT_GRADIENTS } from './connectGradients.ts';

/** A product of Connect: messages with clients, or among the team. */
export type ConnectFeature = 'customer' | 'team';

/** What the signed-in person may do with a product. Only the team's chat can be "unavailable" to a whole workspace. */
export type ChatStatus = 'enabled' | 'no_permission' | 'unavailable';

export interface ChatStatuses {
  customerChatStatus: ClientChatStatus;
  teamChatStatus: ChatStatus;
}

interface FeatureLook {
  backgroundGradient: string;
  icon: DesignIconComponent;
  rootPath: string;
}

export const CONNECT_FEATURES: Readonly<Record<ConnectFeature, FeatureLook>> = {
  customer: {
    backgroundGradient: CONNECT_GRADIENTS.customer,
    icon: ChatBubbleIcon,
    rootPath: CUSTOMER_CONNECT_ROUTES.customers_root,
  },
  team: {
    backgroundGradient: CONNECT_GRADIENTS.team,
    icon: UsersIcon,
    rootPath: TEAM_CONNECT_ROUTES.team_connect_root,
  },
};

/**
 * A product without permission still counts as available. The clients' product is listed whatever
 * its status.
 */
export const getAvailableConnectFeatures = ({ teamChatStatus }: ChatStatuses): ConnectFeature[] =>
  teamChatStatus === 'unavailable' ? ['customer'] : ['customer', 'team'];

export const statusOf = (feature: ConnectFeature, statuses: ChatStatuses) =>
  feature === 'customer' ? statuses.customerChatStatus : statuses.teamChatStatus;

/**
 * With 'no_permission' for clients and 'enabled' for the team, this gives ['team']. It is empty
 * when neither is enabled.
 */
export const getEnabledConnectFeatures = (statuses: ChatStatuses) =>
  getAvailableConnectFeatures(statuses).filter((feature) => statusOf(feature, statuses) === 'enabled');

/**
 * Compares whole paths, so a deeper path or one with a query gives false.
 */
export const isConnectRootPath = (path: string) =>
  Object.values(CONNECT_FEATURES).some(({ rootPath }) => rootPath === path);
