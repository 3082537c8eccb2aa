/*
 * Renders the additions that other modules offer for the user menu. The list is filtered anew on
 * every render, and each remaining view gets its own boundary and a box with its declared minimum
 * height, which keeps room while the skeleton shows.
 */
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { userMenuExtras } from '#src/core/registry/userMenuExtras.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const room = css({ display: 'grid', tablet: { padding: '50' } });

/** If one of them fails, it is left out and the menu stays usable. */
export const UserMenuExtras = ({ onDrawerOpen }: { onDrawerOpen?: () => void }) =>
  userMenuExtras
    .filter(({ isOffered }) => isOffered())
    .map(({ View, height }, index) => (
      <AsideBoundary key={index}>
        <div className={room} style={{ minHeight: height }}>
          <View onDrawerOpen={onDrawerOpen} fallback={<Skeleton width="100%" height="100%" />} />
        </div>
      </AsideBoundary>
    ));
