/*
 * Renders the menu for a row's actions, or nothing if there are none to offer.
 */
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';

export const RowActionsMenu = ({ actions }: { actions: readonly MenuAction[] }) =>
  actions.length > 0 && <ActionsMenu actions={actions} />;
