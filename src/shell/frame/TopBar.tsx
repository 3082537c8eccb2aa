/*
 * Lays out the top bar in three parts: the business on the left, the search in the middle, and
 * notices, counters and the person's menu on the right. The business is a menu if there are
 * workspaces on offer and plain text otherwise. Both menus are handed to `MenuOnDemand` together
 * with the button that stands for them.
 */
import { useSelector } from 'react-redux';
import { useOfferedWorkspaces } from '#src/accounts/access/useOfferedWorkspaces.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { InboxButton } from '#src/shared-ui/navigation/InboxButton.tsx';
import { NavigationHeaderNotifications } from '#src/shell/placements/PlacementNotifications.tsx';
import { HeaderAvatar } from './HeaderAvatar.tsx';
import { InboxButtons } from './InboxButtons.tsx';
import { MenuOnDemand } from './MenuOnDemand.tsx';
import { SearchPlace } from './SearchPlace.tsx';
import { useInsightsEntry } from './useInsightsEntry.ts';
import { WorkspaceButton } from './WorkspaceButton.tsx';

/**
 * The dynamic imports keep the code of the menus out of this module. They stand at module level
 * because a component created during render would be a new type each time, and React would mount
 * it afresh.
 */
const WorkspaceMenu = loadableWithRetry(() => import('./WorkspaceMenu.tsx'));
const LazyUserMenu = loadableWithRetry(() => import('#src/shell/user-menu/UserMenu.tsx'));

// If there is a notice beside it, the search shrinks first.
const workspace = css({ flex: '1 1 0', minWidth: '[120px]', display: 'flex', marginInlineStart: '[-8px]' });
const only = css({
  textStyle: 'body.s.semibold',
  paddingInline: '100',
  ...CUT_LINE,
});
/**
 * Grows by the same share as the workspace part, which keeps the search near the middle while both
 * sides have room.
 */
const own = css({
  flex: '1 1 0',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'flex-end',
  gap: '100',
});

export function TopBar() {
  const hasWorkspaces = useOfferedWorkspaces().length > 0;
  const name = useSelector(providerSelectors.getProviderName);
  // Undefined when the person may not see the figures or their route isn't registered; the button
  // is then left out.
  const insights = useInsightsEntry();
  return (
    <>
      <div className={workspace}>
        {hasWorkspaces ? (
          <MenuOnDemand menu={WorkspaceMenu} button={WorkspaceButton} />
        ) : (
          <span className={only}>{name}</span>
        )}
      </div>
      <SearchPlace />
      <div className={own}>
        <NavigationHeaderNotifications />
        {insights && <InboxButton {...insights} />}
        <InboxButtons variant="desktop" />
        <MenuOnDemand menu={LazyUserMenu} button={HeaderAvatar} />
      </div>
    </>
  );
}
