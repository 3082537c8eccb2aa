/*
 * Renders the actions menu, or nothing when the list is empty.
 */
import type { MenuAction } from './ActionListDropdown.tsx';
import { ActionsMenu } from './ActionsMenu.tsx';

export const RowActionsMenu = ({ actions }: { actions: readonly MenuAction[] }) =>
  actions.length > 0 && <ActionsMenu actions={actions} />;
