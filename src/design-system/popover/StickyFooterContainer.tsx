import type { ReactNode } from 'react';
import { recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({
  base: {
    position: 'sticky',
    insetBlockEnd: '0',
    insetInlineStart: '0',
    display: 'flex',
    flexDirection: 'column',
    width: 'fullWidth',
    height: 'fullHeight',
    padding: '200',
    background: 'background.elevated',
    borderTopStyle: 'solid',
    borderTopWidth: '100',
    borderTopColor: 'transparent',
  },
  variants: {
    isBottomVisible: { false: { borderTopColor: 'border.neutralFaded', boxShadow: 'drawer' } },
  },
});

interface StickyFooterProps {
  /** Whether the end of the content above is in view. */
  isBottomVisible?: boolean;
  children: ReactNode;
}

/** Stays at the bottom while the content above scrolls, and then covers its end. */
export function StickyFooterContainer({ isBottomVisible = true, children }: StickyFooterProps) {
  return <div className={look({ isBottomVisible })}>{children}</div>;
}
StickyFooterContainer.displayName = 'Quorvel.DesignSystem.StickyFooterContainer';
