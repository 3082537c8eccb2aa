/*
 * Renders the bar of buttons at the bottom of a phone screen, with optional content above them.
 * `SideEdgePadding` supplies the class that insets the bar at the sides, and the two recipes style
 * the bar and the row of buttons.
 */
import type { ReactNode } from 'react';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { SideEdgePadding } from '#src/shared-ui/legacy-layout/SideEdgePadding.tsx';

/**
 * In a flex column the auto margin pushes the bar to the bottom when the content is short. The
 * safe area is added to the lower padding: an inset of 34px gives 46px.
 */
const footer = recipe({
  base: {
    display: 'grid',
    flex: 'none',
    gap: '150',
    marginBlockStart: 'auto',
    paddingBlock: '[12px calc(12px + var(--env-safe-area-inset-bottom))]',
    borderBlockStart: DIVIDING_LINE,
    background: 'background.page',
  },
  variants: { sticky: { true: { position: 'sticky', bottom: '0', zIndex: 1 } } },
});

/**
 * Buttons share the row evenly from a basis of 0. A narrow first button drops out of that, unless
 * it is the only one, which still fills the row.
 */
const row = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '100', '& > *': { flex: '1 1 0', minWidth: '0' } },
  variants: { isFirstNarrow: { true: { '& > :first-child:not(:only-child)': { flex: 'none' } } } },
});

export interface MobileFooterProps {
  buttons?: ReactNode;
  noSideEdge?: boolean;
  /** With either of these, the first button keeps its own width. */
  withMoreOptions?: boolean;
  withLink?: boolean;
  sticky?: boolean;
  className?: string;
  children?: ReactNode;
}

export const MobileFooter = ({
  buttons,
  noSideEdge,
  withMoreOptions,
  withLink,
  sticky = true,
  className,
  children,
}: MobileFooterProps) => (
  <SideEdgePadding>
    {({ sideEdgePaddingClassName }) => (
      <div className={cx(footer({ sticky }), !noSideEdge && sideEdgePaddingClassName, className)}>
        {children}
        <div className={row({ isFirstNarrow: withMoreOptions || withLink })}>{buttons}</div>
      </div>
    )}
  </SideEdgePadding>
);
MobileFooter.displayName = 'Quorvel.MobileFooter';
