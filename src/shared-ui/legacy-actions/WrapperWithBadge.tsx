/*
 * Places a tag over the upper edge of whatever it wraps.
 */
import type { ReactNode } from 'react';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';

/**
 * The tag is positioned against this box; without it, an ancestor further out would be used.
 */
const box = css({ position: 'relative' });
/**
 * Moves up by half its own height: a tag 20 pixels high has 10 above the edge.
 */
const onTheEdge = css({
  position: 'absolute',
  top: '0',
  insetInlineEnd: '200',
  zIndex: 1,
  translate: '0 -50%',
});

interface WrapperWithBadgeProps {
  badgeText: ReactNode;
  badgeColor?: TagProps['variant'];
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

export const WrapperWithBadge = ({
  badgeText,
  badgeColor = 'neutral',
  className,
  qaType,
  children,
}: WrapperWithBadgeProps) => (
  <div className={cx(box, className)} {...getQaProps(qaType)}>
    <Tag variant={badgeColor} className={onTheEdge}>
      {badgeText}
    </Tag>
    {children}
  </div>
);
WrapperWithBadge.displayName = 'Quorvel.WrapperWithBadge';
