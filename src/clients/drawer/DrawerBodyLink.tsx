/*
 * Shows a list item in which an icon sits beside a title, and lets the title's link or button take
 * presses for the whole item. DrawerBodyLink gives the li with its hover and overlay styles, and
 * DrawerBodyLinkItem gives the row meant to go inside it. The two depend on each other through CSS
 * alone, so an item outside the card still works, but just its title can be pressed.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The link's ::after fills its nearest positioned ancestor, which has to be this card. Hence the
 * link is made static; giving a position to an element between the two would shrink the area that
 * can be pressed.
 */
const card = css({
  position: 'relative',
  marginInline: '[-8px]',
  padding: '100',
  borderRadius: 'm',
  '&:has(a:hover, button:hover)': { background: 'background.transparentHover' },
  // Makes the whole card part of the link.
  '& :is(a, button)': { position: 'static', textDecoration: 'none', textAlign: 'start' },
  '& :is(a, button)::after': { content: '""', position: 'absolute', inset: '0' },
});
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  // With the card's padding, 40 px to press.
  minHeight: '300',
  '& > svg': { flexShrink: 0 },
});

export const DrawerBodyLink = ({ children }: { children: ReactNode }) => <li className={card}>{children}</li>;

interface DrawerBodyLinkItemProps {
  id: string;
  title: ReactNode;
  icon: DesignIconComponent;
  /** Without a value the title invites to add one. */
  hasValue?: boolean;
  linkTo?: string;
  onAction?: () => unknown;
}

export function DrawerBodyLinkItem({
  id,
  title,
  icon: Icon,
  hasValue,
  linkTo,
  onAction,
}: DrawerBodyLinkItemProps) {
  // An address that doesn't start with a slash is marked external yet opens in the same tab:
  // '/sales' adds no props, while 'tel:123' adds isExternal and '_self'. Without linkTo nothing is
  // added either.
  const leavesApp = linkTo && !linkTo.startsWith('/') ? ({ isExternal: true, target: '_self' } as const) : {};
  return (
    <div className={row} data-qa={`drawer-body-link-item-${id}`}>
      <Icon color="neutralFaded" />
      <Text as="div" color={hasValue ? 'neutral' : 'neutralFaded'} overflow="break" css={{ minWidth: '0' }}>
        {linkTo || onAction ? (
          <Link
            variant="quiet"
            font="body-s-regular"
            text={title}
            linkTo={linkTo}
            onAction={onAction}
            {...leavesApp}
          />
        ) : (
          title
        )}
      </Text>
    </div>
  );
}
