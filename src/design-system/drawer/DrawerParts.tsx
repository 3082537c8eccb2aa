/*
 * Provides the building blocks that are stacked inside a drawer view: header, body, footer, padded
 * sections and a section that sticks. They take background and overlap settings from the view's
 * context, and the sticky section reports back to it whether the view has scrolled. The bars and
 * the body also cooperate through CSS variables: the footer measures itself, and the body uses the
 * result to keep focused fields from ending up underneath it.
 */
import { use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { focusBetweenBars, publishFooterHeight, scrollsAlongWhenLow } from './barHeights.ts';
import { drawerGround, DrawerViewContext } from './DrawerViewContext.ts';

type PaddedProps<Root extends 'div'> = HtmlProps<Root, { isPadded?: boolean }>;

/**
 * An overlapping body is pulled up by a negative margin, and `position: relative` makes it paint
 * above the title's background. Padding at its top would push the content back down, so the
 * compound variant removes it.
 */
const bodyLook = recipe({
  base: {
    display: 'flex',
    flex: '1 0 auto',
    flexDirection: 'column',
    minWidth: '0',
    '&:last-child': { marginBlockEnd: '[var(--drawer-end, 0px)]' },
    ...focusBetweenBars,
  },
  variants: {
    isPadded: { true: { gap: '300', padding: '250', tablet: { padding: '300' } }, false: {} },
    overlapsTitle: { true: { position: 'relative', marginBlockStart: '-300' } },
  },
  compoundVariants: [{ isPadded: true, overlapsTitle: true, css: { paddingBlockStart: '0' } }],
});

export function DrawerBody({ isPadded = false, ...rest }: PaddedProps<'div'>) {
  const { titleBodyOverlap } = use(DrawerViewContext);
  return <div {...getHtmlProps(rest, bodyLook({ isPadded, overlapsTitle: titleBodyOverlap }))} />;
}
DrawerBody.displayName = 'Quorvel.DesignSystem.Drawer.DrawerBody';

/**
 * The bars have `zIndex` 2 and a sticky section has 1, so the section passes beneath them where
 * they meet.
 */
const headerLook = recipe({
  base: { position: 'sticky', zIndex: 2, insetBlockStart: '0', flex: 'none', ...scrollsAlongWhenLow },
  variants: { isPadded: { true: { padding: '[16px 20px]', tablet: { padding: '[16px 24px]' } } } },
});

export function DrawerHeader({ isPadded = false, ...rest }: PaddedProps<'div'>) {
  // The content scrolls behind the header, so it needs an opaque ground that matches the view:
  // without a colour this gives `background.page`, and "faded" gives `background.pageFaded`.
  const ground = css({ background: drawerGround(use(DrawerViewContext).backgroundColor) });
  return <div {...getHtmlProps(rest, headerLook({ isPadded }), ground)} />;
}
DrawerHeader.displayName = 'Quorvel.DesignSystem.Drawer.DrawerHeader';

/**
 * The automatic margin pushes the footer to the lower end of a view whose content is too short to
 * fill it.
 */
const footerLook = recipe({
  base: {
    position: 'sticky',
    zIndex: 2,
    insetBlockEnd: '0',
    flex: 'none',
    marginBlockStart: 'auto',
    background: 'background.page',
    ...scrollsAlongWhenLow,
  },
});
/**
 * On a phone the sheet reaches the lower edge of the screen, so the padding there grows by the
 * safe area: an inset of 34px gives 54px.
 */
const footerContent = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '200',
  width: 'fullWidth',
  padding: '[16px 20px calc(20px + var(--env-safe-area-inset-bottom))]',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  tablet: { padding: '[16px 24px 24px]' },
});

/** The record's actions, always within reach. */
export function DrawerFooter({ children, ...rest }: HtmlProps<'div'>) {
  // `publishFooterHeight` writes the height to the parent element, so the footer must be a sibling
  // of the body for the body to inherit it.
  return (
    <div ref={publishFooterHeight} data-tips-above {...getHtmlProps(rest, footerLook())}>
      <div ref={keepToastsAbove} className={footerContent}>
        {children}
      </div>
    </div>
  );
}
DrawerFooter.displayName = 'Quorvel.DesignSystem.Drawer.DrawerFooter';

const sectionLook = recipe({
  variants: {
    horizontalPaddings: {
      default: { paddingInline: '250', tablet: { paddingInline: '300' } },
      none: {},
    },
    verticalPaddings: {
      body: { paddingBlock: '250', tablet: { paddingBlock: '300' } },
      compact: { paddingBlock: '150' },
      none: {},
    },
  },
  defaultVariants: { verticalPaddings: 'none' },
});

type SectionProps = HtmlProps<
  'div',
  { horizontalPaddings?: 'default' | 'none'; verticalPaddings?: 'body' | 'compact' | 'none' }
>;

/**
 * `verticalPaddings` may stay undefined here; the recipe then falls back to "none".
 */
export function DrawerSection({ horizontalPaddings = 'default', verticalPaddings, ...rest }: SectionProps) {
  return <div {...getHtmlProps(rest, sectionLook({ horizontalPaddings, verticalPaddings }))} />;
}
DrawerSection.displayName = 'Quorvel.DesignSystem.Drawer.DrawerSection';

/**
 * The border is there from the start, but transparent. Adding it on scroll would shift the content
 * by a pixel.
 */
const stickyLook = recipe({
  base: {
    position: 'sticky',
    zIndex: 1,
    insetBlockStart: '0',
    borderBlockEnd: '1px solid transparent',
    transitionProperty: 'border-color',
    transitionDuration: 'short.s',
    ...scrollsAlongWhenLow,
  },
  variants: { isScrolled: { true: { borderColor: 'border.neutralFaded' } } },
});

/** Stays at the top of its view while the rest scrolls. */
export function StickySection(props: SectionProps) {
  const { backgroundColor, isScrolled, setIsScrolled, setHasSticky } = use(DrawerViewContext);
  // The cleanup also resets `isScrolled`, because the mark goes away together with the section and
  // could no longer report that the view is back at its top.
  useClientLayoutEffect(() => {
    setHasSticky(true);
    return () => {
      setHasSticky(false);
      setIsScrolled(false);
    };
  }, [setHasSticky, setIsScrolled]);

  // The mark stands before the section and doesn't stick, so it leaves the view as soon as
  // scrolling starts. `className` is joined by hand because it replaces the one in `props`.
  const ground = css({ background: drawerGround(backgroundColor) });
  return (
    <>
      <ScrollMark onChange={(isInView) => setIsScrolled(!isInView)} />
      <DrawerSection {...props} className={[stickyLook({ isScrolled }), ground, props.className].join(' ')} />
    </>
  );
}
StickySection.displayName = 'Quorvel.DesignSystem.Drawer.DrawerSection';
