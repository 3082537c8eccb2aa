import type { ComponentProps, ReactNode } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

interface PageMessageProps extends ComponentProps<typeof EmptyState> {
  icon: DesignIconComponent;
  title: string;
  description: ReactNode;
  /** What to do next. */
  children?: ReactNode;
}

/** What stands in place of a page that has nothing else to show. */
export const PageMessage = ({ title, children, css, ...rest }: PageMessageProps) => (
  <EmptyState
    header={title}
    headerAs="h1"
    actionSlot={children}
    css={{ flexGrow: 1, minHeight: '[50dvh]', ...css }}
    {...rest}
  />
);
