import type { ReactNode } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

const place = css({ display: 'grid', placeItems: 'center', flexGrow: 1, minHeight: '[50dvh]' });

interface PageMessageProps {
  icon: DesignIconComponent;
  title: string;
  description: ReactNode;
  /** What to do next. */
  children?: ReactNode;
}

/** What stands in place of a page that has nothing else to show. */
export const PageMessage = ({ icon, title, description, children }: PageMessageProps) => (
  <div className={place}>
    <EmptyState icon={icon} header={title} description={description} actionSlot={children} />
  </div>
);
