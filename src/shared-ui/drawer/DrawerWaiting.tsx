import { use } from 'react';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DrawerOutlineContext } from '#src/design-system/drawer/DrawerOutlineContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';

const centred = css({ display: 'grid', placeContent: 'center', flexGrow: 1 });

const FAILURES = {
  failed: () => ({
    icon: WarningCircleIcon,
    header: __('Something went wrong'),
    description: __("This couldn't be loaded. Check the connection of this device and try again."),
  }),
  gone: () => ({
    icon: SearchIcon,
    header: __("This couldn't be found"),
    description: __('It may have been deleted, or the link is wrong.'),
  }),
  forbidden: () => ({
    icon: LockIcon,
    header: __("You can't see this"),
    description: __('Ask the owner to change your permissions.'),
  }),
};

interface DrawerWaitingProps {
  /** What went wrong; without it the content is on its way. */
  error?: unknown;
  onRetry?: () => unknown;
  /** Headers that name the kind of record. */
  headers?: { [failure in keyof typeof FAILURES]?: string };
}

/** The drawer before it has something to show: `if (!sale.data) return <DrawerWaiting {...sale} />`. */
export function DrawerWaiting({ error, onRetry, headers }: DrawerWaitingProps) {
  const { closeDrawer } = use(DrawerContext);
  const { layout, views } = use(DrawerOutlineContext);
  if (!error)
    return (
      <Drawer isOpen onClose={closeDrawer} layout={layout} aria-label={__('Loading')} aria-busy>
        {views}
      </Drawer>
    );

  const kind = refusalOf(error) ?? 'failed';
  const failure = FAILURES[kind]();
  const header = headers?.[kind] ?? failure.header;
  const retry = kind === 'failed' && (
    <Button variant="secondary" onAction={onRetry}>
      {__('Retry')}
    </Button>
  );
  return (
    <Drawer isOpen onClose={closeDrawer} layout={layout} aria-label={header}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded>
          <div className={centred}>
            <EmptyState {...failure} header={header} primaryAction={retry} />
          </div>
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
