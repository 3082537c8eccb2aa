import './bottomBar.css';
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

interface BottomBarOptions {
  /** "narrow" makes the actions share the width on every screen. */
  size?: 'wideAndNarrow' | 'narrow';
  variant?: 'default' | 'pageFaded' | 'transparent';
  hasBorder?: boolean;
  /** Fades when `isVisible` changes. */
  isAnimated?: boolean;
  isVisible?: boolean;
  /** Shown above the actions, such as a total. */
  topSlot?: ReactNode;
}

export type BottomBarProps = HtmlProps<'div', BottomBarOptions>;

/** Actions that stay at the bottom of the scrolling area around them. */
export function BottomBar({
  size = 'wideAndNarrow',
  variant = 'default',
  hasBorder = true,
  isAnimated = false,
  isVisible = true,
  topSlot,
  children,
  ...rest
}: BottomBarProps) {
  const attributes = getHtmlProps(
    rest,
    'mi-bot__wrapper',
    `--size-${size}`,
    `--variant-${variant}`,
    hasBorder && '--has-border',
    isAnimated && '--is-animated',
    isVisible && '--is-visible',
  );
  return (
    <div {...attributes}>
      {topSlot && <div className="mi-bot__top-slot-container">{topSlot}</div>}
      <div className="mi-bot__container">{children}</div>
    </div>
  );
}
BottomBar.displayName = 'Quorvel.DesignSystem.BottomBar';
