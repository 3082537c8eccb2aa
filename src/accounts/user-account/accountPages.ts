import type { ComponentType } from 'react';
import type { UserAccount } from '#src/accounts/access/UserAccountContext.tsx';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { Workspace } from '#src/core/entities/Workspace.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/** A tile that leads to a page. Its texts are functions, so that they follow the language. */
export interface AccountLink {
  path: string;
  title: () => string;
  description: () => string;
  icon: DesignIconComponent;
  /** Tiles with a lower number come first. */
  order: number;
  /** By default, everybody has it. */
  isVisible?: (account: UserAccount) => boolean;
}

interface AccountPage {
  /** The full address, or its pattern. */
  path: string;
  /** Loaded with `import()`. */
  view: ComponentType;
  /** Its tile in the hub "Account settings". */
  card?: Omit<AccountLink, 'path'>;
}

export interface WorkspaceCardProps {
  workspace: Workspace;
  /** Requests about a workspace other than the current one need `__pid`. */
  isOtherWorkspace: boolean;
}

interface WorkspaceSettingsCard {
  id: string;
  /** Loaded with `import()`. It renders an `AccountTitledCard`, or nothing if it doesn't apply. */
  view: ComponentType<WorkspaceCardProps>;
  /** Lower numbers come first: notifications have 20, and the owner's cards come last. */
  order: number;
}

const pages: AccountPage[] = [];
const workspaceCards: WorkspaceSettingsCard[] = [];

/** Call it in an area's module.ts to register a page below "/user-account". */
export const registerAccountPage = (page: AccountPage) => void pages.push(page);
export const getAccountPages = (): readonly AccountPage[] => pages;

/** Call it in an area's module.ts to register a card in a person's own settings for one workspace. */
export const registerWorkspaceSettingsCard = (card: WorkspaceSettingsCard) => void workspaceCards.push(card);
export const getWorkspaceSettingsCards = (): readonly WorkspaceSettingsCard[] => workspaceCards;

const { ROOT, PERSONAL_SETTINGS, APPEARANCE, PERSONAL_DETAILS, SECURITY, DELETE_ACCOUNT, WORKSPACES } =
  ACCOUNT_ROUTES;
const OWN_PAGES = [PERSONAL_SETTINGS, APPEARANCE, PERSONAL_DETAILS, SECURITY, DELETE_ACCOUNT, WORKSPACES].map(
  (path) => ({ path }),
);

export function hasAccountPage(address: string) {
  const path = address.replace(/\/?([?#].*)?$/, '');
  return path === ROOT || matchPage([...OWN_PAGES, ...pages], path) !== null;
}
