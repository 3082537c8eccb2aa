import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DrawerOutlineContext } from '#src/design-system/drawer/DrawerOutlineContext.ts';
import {
  describeLoadFailure,
  type FailureHeaders,
  LoadFailure,
} from '#src/shared-ui/loading/LoadFailure.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface DrawerWaitingProps {
  /** The failure; without one, the content is still loading. */
  error?: unknown;
  onRetry?: () => unknown;
  /** Headings for the failure that name the kind of record. */
  headers?: FailureHeaders;
}

/** A drawer whose content is loading or has failed: `if (!sale.data) return <DrawerWaiting {...sale} />`. */
export function DrawerWaiting({ error, onRetry, headers }: DrawerWaitingProps) {
  const { closeDrawer } = use(DrawerContext);
  const { layout, views } = use(DrawerOutlineContext);
  if (!error)
    return (
      <Drawer isOpen onClose={closeDrawer} layout={layout} aria-label={__('Loading')} aria-busy>
        {views}
      </Drawer>
    );
  return (
    <Drawer
      isOpen
      onClose={closeDrawer}
      layout={layout}
      aria-label={describeLoadFailure(error, headers).header}
    >
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded>
          <LoadFailure isWhole error={error} headers={headers} onRetry={onRetry} />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
