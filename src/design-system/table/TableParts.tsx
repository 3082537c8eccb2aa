/*
 * Small presentational parts for use in and around a table: a dotted link, an overlay with its
 * loading variant, a title and a toolbar. They hold no state and don't read the table context, so
 * they also work outside a `Table`.
 */
import './table.css';
import type { ComponentProps, ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';
import { Link, type LinkProps } from '#src/design-system/links/Link.tsx';
import { __ } from '#src/design-system/texts.ts';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { Toolbar, type ToolbarProps } from '#src/design-system/toolbar/Toolbar.tsx';

/** A value that links to its details. */
export const LinkDotted = ({ children, ...rest }: Omit<LinkProps, 'text'> & { children: ReactNode }) => (
  <Link
    variant="quiet"
    {...rest}
    text={children}
    font="body-s-regular"
    unsafeClassName="l-tab__link-dotted-text"
  />
);
LinkDotted.displayName = 'Quorvel.DesignSystem.Table.LinkDotted';

/**
 * `justifyContent` follows the spread and is therefore fixed, while `size` and `alignItems` are
 * defaults that a caller can change. The background is a separate element before the content, so
 * it can be styled without affecting the children.
 */
export const TableOverlay = ({
  size = 'm',
  alignItems = 'start',
  className,
  children,
  ...rest
}: Omit<FlexProps, 'size'> & { size?: 's' | 'm' | 'l' }) => (
  <Flex {...rest} justifyContent="center" alignItems={alignItems} className={cx('l-tab__overlay', className)}>
    <div className="l-tab__overlay-bg" />
    <Flex direction="vertical" alignItems="center" className={`l-tab__overlay-content --size-${size}`}>
      {children}
    </Flex>
  </Flex>
);
TableOverlay.displayName = 'Quorvel.DesignSystem.Table.Overlay';

/**
 * The spinner has no visible text, so its label is what tells screen readers about the loading.
 */
export const TableLoadingOverlay = () => (
  <TableOverlay size="s" alignItems="center">
    <Spinner size="3xl" aria-label={__('Loading')} />
  </TableOverlay>
);

export const TableTitle = (props: ComponentProps<typeof TitleBlock>) => (
  <Flex direction="vertical" padding={['200', '200', '150']}>
    <TitleBlock {...props} />
  </Flex>
);
TableTitle.displayName = 'Quorvel.DesignSystem.TableTitle';

/**
 * `variant` comes after the spread, so one passed by the caller has no effect.
 */
export const TableToolbar = (props: ToolbarProps) => <Toolbar {...props} variant="pageFaded" />;
TableToolbar.displayName = 'Quorvel.DesignSystem.TableToolbar';
