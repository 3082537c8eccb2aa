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
  /** Lower ones stand first. */
  order: number;
  /** Without it, everybody has it. */
  isVisible?: (account: UserAccount) => boolean;
}

interface AccountPage {
  /** The whole address, or its pattern. */
  path: string;
  /** Behind an `import()`. */
  view: ComponentType;
  /** Its tile in the hub "Account settings". */
  card?: Omit<AccountLink, 'path'>;
}

export interface WorkspaceCardProps {
  workspace: Workspace;
  /** Requests about another workspace than the current one need `__pid`. */
  isOtherWorkspace: boolean;
}

interface WorkspaceSettingsCard {
  id: string;
  /** Behind an `import()`. It draws an `AccountTitledCard`, or nothing where it doesn't apply. */
  view: ComponentType<WorkspaceCardProps>;
  /** Lower ones stand first: notifications have 20, and the owner's cards come after all. */
  order: number;
}

const pages: AccountPage[] = [];
const workspaceCards: WorkspaceSettingsCard[] = [];

/** For an area's module.ts: a page below "/user-account". */
export const registerAccountPage = (page: AccountPage) => void pages.push(page);
export const getAccountPages = (): readonly AccountPage[] => pages;

/** For an area's module.ts: a card among a person's own settings for one workspace. */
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
