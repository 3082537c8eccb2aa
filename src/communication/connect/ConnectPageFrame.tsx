import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';

// Takes the height that the frame's notices leave, and never more: its panels scroll on their own.
const column = css({
  position: 'relative',
  flex: '1 1 0',
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
const row = css({ flexGrow: 1, display: 'flex', minHeight: '0' });

interface ConnectPageFrameProps {
  header: ReactNode;
  sidebar?: ReactNode;
  content: ReactNode;
}

/** The bar over everything; a phone has only room for the content. */
export function ConnectPageFrame({ header, sidebar, content }: ConnectPageFrameProps) {
  const isWide = useIsAboveBreakpoint('tablet');
  return (
    <div className={column}>
      {isWide && header}
      <div className={row}>
        {isWide && sidebar}
        {content}
      </div>
    </div>
  );
}
