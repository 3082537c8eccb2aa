import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const panes = css({ display: 'flex', alignItems: 'flex-start', gap: '300' });
const side = css({
  position: 'sticky',
  insetBlockStart: '200',
  flex: 'none',
  maxHeight: '[calc(100dvh - 120px)]',
  overflowY: 'auto',
  scrollbarWidth: 'thin',
  // Room for a field's focus ring.
  padding: '50',
});
const main = css({ flex: '1 1 0', minWidth: '0' });

/** The mail, and beside it what can be done with it. On a phone the mail alone. */
export function EmailBuilderLayout({
  sidebar,
  sidebarWidth = 320,
  children,
}: {
  sidebar?: ReactNode;
  sidebarWidth?: number;
  children: ReactNode;
}) {
  const isPhone = useIsMobile();
  return (
    <div className={isPhone ? undefined : panes}>
      {!isPhone && sidebar && (
        <div className={side} style={{ width: sidebarWidth }}>
          {sidebar}
        </div>
      )}
      <div className={isPhone ? undefined : main}>{children}</div>
    </div>
  );
}
EmailBuilderLayout.displayName = 'EmailBuilder.Layout';
