/*
 * Draws a header row that can stick to the top of its scrolling area and changes its look once
 * scrolled. It keeps no state: the caller passes `isScrolled`, as `SnappingHeader` does, and gets
 * the element through `headerRef`.
 */
import type { ReactNode, Ref } from 'react';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

/**
 * The line is a shadow and not a border, so it takes no space in the layout.
 */
const look = recipe({
  base: { minHeight: '850', background: 'background.page', transition: 'box-shadow 200ms' },
  variants: {
    sticky: { true: { position: 'sticky', top: '0', zIndex: 2 } },
    isScrolled: { true: { boxShadow: '[0 1px 0 {colors.border.neutralFaded}]' } },
  },
});

export type StickyHeaderProps = CoreProps<{
  title?: ReactNode;
  sticky?: boolean;
  /**
   * Switches the line, the title's font and the `data-scrolled` attribute, which is absent when
   * this is false.
   */
  isScrolled?: boolean;
  headerRef?: Ref<HTMLElement>;
}>;

/** When scrolled, it has a smaller title and a line. Its height stays the same, so that nothing below it jumps. */
export const StickyHeader = ({
  title,
  sticky,
  isScrolled,
  headerRef,
  className,
  children,
  ...rest
}: StickyHeaderProps) => (
  <Core
    flex="row"
    alignItems="center"
    space="8"
    padding="0-se-0-se"
    ref={headerRef}
    data-scrolled={isScrolled || undefined}
    {...rest}
    className={cx(look({ sticky, isScrolled }), className)}
  >
    {title && (
      <Text
        as="h1"
        font={isScrolled ? 'header-s-semibold' : 'header-l-semibold'}
        overflow="ellipsis"
        css={{ flexGrow: 1, transition: 'font-size 200ms' }}
      >
        {title}
      </Text>
    )}
    {children}
  </Core>
);
