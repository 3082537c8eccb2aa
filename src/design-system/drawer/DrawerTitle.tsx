/*
 * Renders the large title area of a view and gives the drawer its accessible name. Background and
 * theme are derived from the view's context, and a mark at the lower end tells the view when the
 * title has scrolled out of sight. The inner parts arrange the heading, a description and an
 * action; the heading registers its id with the nearest drawer or subdrawer.
 */
import { type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { useDrawerTitleId } from './DrawerNameContext.ts';
import { DrawerViewContext } from './DrawerViewContext.ts';
import { drawerTitleGround } from './drawerTitleGround.ts';
import { belowHeader } from './barHeights.ts';

const look = recipe({
  base: { flex: 'none', padding: '[4px 20px 16px]', tablet: { padding: '[4px 24px 16px]' } },
  // Space for content that overlaps its lower edge.
  variants: { isOverlapped: { true: { paddingBlockEnd: '500', tablet: { paddingBlockEnd: '500' } } } },
});

/** The large title at the top of a view; it scrolls away below the header. */
export function DrawerTitle({ children, ...rest }: HtmlProps<'div'>) {
  // The mark is shifted up by the header's height. With a header of 56px it leaves the view when
  // the title's lower edge reaches the header, not 56px later.
  const view = use(DrawerViewContext);
  const ground = drawerTitleGround(view);
  // `style` is taken out so that it can be merged after the ground, where the caller's values win.
  const { style, ...attributes } = getHtmlProps(rest, look({ isOverlapped: view.titleBodyOverlap }));
  return (
    <div {...attributes} data-theme={ground.theme} style={{ ...ground.style, ...style }}>
      {children}
      <ScrollMark className={belowHeader} onChange={(isInView) => view.setIsScrolled(!isInView)} />
    </div>
  );
}
DrawerTitle.displayName = 'Quorvel.DesignSystem.Drawer.Title';

interface ContentOptions {
  /** A text, or a `Title.Title` of your own. */
  title: ReactNode;
  description?: ReactNode;
  action?: ReactNode;
}

function Content({
  title,
  description,
  action,
  ...rest
}: Omit<HtmlProps<'div', ContentOptions>, 'children'>) {
  // The faded text colour is meant for the plain background, so a title with its own background
  // colour doesn't use it.
  const { titleBackgroundColor } = use(DrawerViewContext);
  return (
    <div {...getHtmlProps(rest, 'drawer-title__content')}>
      <div className="drawer-title__texts">
        {typeof title === 'string' ? <Title label={title} /> : title}
        {description && <Text color={titleBackgroundColor ? undefined : 'neutralFaded'}>{description}</Text>}
      </div>
      {action}
    </div>
  );
}
Content.displayName = 'Quorvel.DesignSystem.Drawer.Title.Content';

/** Names the drawer for screen readers. */
function Title({ label, ...rest }: Omit<TextProps, 'label'> & { label: ReactNode }) {
  // The `h2` matters beyond its looks: `DrawerView` searches for one when it moves the focus.
  // Don't pass an `id`, because it would replace the registered one and the drawer would lose its
  // name.
  return (
    <Text as="h2" font="header-m-semibold" overflow="break" id={useDrawerTitleId()} {...rest}>
      {label}
    </Text>
  );
}
Title.displayName = 'Quorvel.DesignSystem.Drawer.Title.Title';

DrawerTitle.Content = Content;
DrawerTitle.Title = Title;
