import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { DrawerLayout } from '#src/design-system/drawer/DrawerLayoutContext.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  describeLoadFailure,
  type FailureHeaders,
  LoadFailure,
} from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/shared-ui/texts.ts';

const rows = css({ display: 'grid', gap: '300', alignContent: 'start' });

interface DrawerWaitingProps {
  /** What went wrong; without it the content is on its way. */
  error?: unknown;
  onRetry?: () => unknown;
  /** Headers that name the kind of record. */
  headers?: FailureHeaders;
  layout?: DrawerLayout;
}

/** The drawer before it has something to show: `if (!sale.data) return <DrawerWaiting {...sale} />`. */
export function DrawerWaiting({ error, onRetry, headers, layout }: DrawerWaitingProps) {
  const { closeDrawer } = use(DrawerContext);
  return (
    <Drawer
      isOpen
      onClose={closeDrawer}
      layout={layout}
      aria-label={error ? describeLoadFailure(error, headers).header : __('Loading')}
      aria-busy={!error}
    >
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded>
          {error ? <LoadFailure isWhole {...{ error, headers, onRetry }} /> : <Shapes />}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}

const Shapes = () => (
  <div className={rows}>
    <Skeleton width={200} height={28} />
    <Skeleton height={64} />
    <Skeleton height={64} />
    <Skeleton height={64} />
  </div>
);
