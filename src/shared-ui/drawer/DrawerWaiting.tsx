import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { DrawerLayout } from '#src/design-system/drawer/DrawerLayoutContext.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { appI18n } from '#src/localisation/texts/appI18n.ts';

const rows = css({ display: 'grid', gap: '300', alignContent: 'start' });
const failure = css({ display: 'grid', placeContent: 'center', flexGrow: 1 });

interface DrawerWaitingProps {
  /** What went wrong; without it the content is on its way. */
  error?: unknown;
  onRetry?: () => unknown;
  layout?: DrawerLayout;
}

/** The drawer before it has something to show: `if (!sale.data) return <DrawerWaiting {...sale} />`. */
export function DrawerWaiting({ error, onRetry, layout }: DrawerWaitingProps) {
  const { closeDrawer } = use(DrawerContext);
  const name = error ? appI18n.__('Something went wrong') : appI18n.__('Loading');
  return (
    <Drawer isOpen onClose={closeDrawer} layout={layout} aria-label={name} aria-busy={!error}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded>{error ? <Failure onRetry={onRetry} /> : <Shapes />}</Drawer.Body>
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

const Failure = ({ onRetry }: Pick<DrawerWaitingProps, 'onRetry'>) => (
  <div className={failure}>
    <EmptyState
      icon={WarningCircleIcon}
      header={appI18n.__('Something went wrong')}
      description={appI18n.__("This couldn't be loaded. Check the connection of this device and try again.")}
      primaryAction={
        <Button variant="secondary" onAction={onRetry}>
          {appI18n.__('Retry')}
        </Button>
      }
    />
  </div>
);
