/*
 * Rebuilds the older full-screen page from the design system's modal. The wrapper opens the modal
 * for as long as it is mounted, and the header, content and footer are placed inside it. The
 * header reads from the modal's context whether the content has scrolled, and uses that to hide a
 * collapsible subheader. Actions in the header are cloned twice, first for their growth and then
 * for their padding.
 */
import {
  type ComponentProps,
  type ElementType,
  type ReactNode,
  type Ref,
  use,
  useImperativeHandle,
  useRef,
} from 'react';
import { DSAnimationProvider, useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { cx, keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { FullScreenContext } from '#src/design-system/modal/FullScreenContext.ts';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { HeaderCloseButton, HeaderElement, PaddedItemsRow, withItemProps } from './HeaderButtons.tsx';

/**
 * There is no end keyframe, so the animation runs towards the element's own opacity.
 */
const fadeIn = keyframes({ from: { opacity: 'transparent' } });

/**
 * The phone rule ends just below 48rem, and its doubled `&&` raises the specificity so that
 * `display: none` beats the `display` the element gets from other classes. The footer's fade is
 * switched off for people who prefer reduced motion.
 */
const styles = {
  notOnPhones: classOf({ '@media (max-width: 47.99rem)': { '&&': { display: 'none' } } }),
  content: classOf({ paddingBlock: '[16px 40px]' }),
  arriving: classOf({ animation: `${fadeIn} 300ms ease-out`, _reducedMotion: { animation: 'none' } }),
};

/**
 * With `fullScreen` the block is centred and at most 960px wide; otherwise it spans the page.
 */
const contentHeader = recipe({
  base: { flex: 'none', width: 'fullWidth', paddingInline: '250', tablet: { paddingInline: '400' } },
  variants: {
    fullScreen: { true: { maxWidth: '[960px]', marginInline: 'auto' } },
    isPadded: { true: { paddingBlockEnd: '200' } },
  },
});

interface HeaderProps {
  /** The title. */
  children?: ReactNode;
  primaryAction?: ReactNode;
  secondaryAction?: ReactNode;
  /** Where closing it leads. */
  linkTo?: string;
  /**
   * Handed to the close button as `replace`, together with `linkTo`.
   */
  replaceLink?: boolean;
  /**
   * Either this or `linkTo` is enough for the close button to appear; with neither there is none.
   */
  onClose?: () => unknown;
  subheader?: ReactNode;
  /** Hides the subheader once the content has scrolled. */
  subheaderCollapsible?: boolean;
  /** Aligns title and subheader with the content's column, not with the screen's edge. */
  fullScreen?: boolean;
  /** Shows the title in the bar instead of a large one below it. */
  noContentHeader?: boolean;
  noBottomPadding?: boolean;
}

function Header({
  children,
  primaryAction,
  secondaryAction,
  linkTo,
  replaceLink,
  onClose,
  subheader,
  subheaderCollapsible,
  fullScreen,
  noContentHeader,
  noBottomPadding,
}: HeaderProps) {
  const { showScrolledHeader } = use(FullScreenContext);
  // The title is passed to the bar in both cases. When the large one is shown, the bar's is made
  // invisible by style and the large one is `aria-hidden`, so a screen reader meets the title
  // once.
  const hasLargeTitle = !noContentHeader && Boolean(children);
  // A collapsible subheader is shown at the top of the page and goes once `showScrolledHeader` is
  // true; one that isn't collapsible stays. If the large title is missing as well, the whole block
  // below the bar is left out.
  const showsSubheader = Boolean(subheader) && !(subheaderCollapsible && showScrolledHeader);
  return (
    <>
      <FullScreenModal.Header
        title={children}
        // Hidden, but it still names the page for screen readers.
        css={hasLargeTitle ? { borderColor: 'transparent', '& h1': { opacity: 'transparent' } } : undefined}
        suffix={
          <>
            {secondaryAction}
            {primaryAction}
            {(linkTo ?? onClose) && (
              <HeaderCloseButton linkTo={linkTo} replace={replaceLink} onAction={onClose} />
            )}
          </>
        }
      />
      {(hasLargeTitle || showsSubheader) && (
        <div className={contentHeader({ fullScreen, isPadded: !noBottomPadding })}>
          {hasLargeTitle && (
            <Text as="div" aria-hidden font="header-l-semibold" overflow="break">
              {children}
            </Text>
          )}
          {showsSubheader &&
            (typeof subheader === 'string' ? <Text color="neutralFaded">{subheader}</Text> : subheader)}
        </div>
      )}
    </>
  );
}

interface ContentProps {
  className?: string;
  innerClassName?: string;
  /**
   * Removes the padding at the sides as well as above and below.
   */
  noPadding?: boolean;
  /** Receives the scrolling element. */
  selfRef?: Ref<HTMLElement>;
  children?: ReactNode;
}

function Content({ className, innerClassName, noPadding, selfRef, children }: ContentProps) {
  const columnRef = useRef<HTMLDivElement>(null);
  // The ref sits on the column, and the element that scrolls is its parent, so the caller is given
  // the parent. React attaches refs before it runs this, so both are there by then. The code
  // depends on the container keeping its column directly inside the scrolling element.
  useImperativeHandle(selfRef, () => columnRef.current!.parentElement!, []);
  return (
    <FullScreenModal.Container
      ref={columnRef}
      hasSidePadding={!noPadding}
      className={cx(!noPadding && styles.content, className)}
    >
      <div className={innerClassName}>{children}</div>
    </FullScreenModal.Container>
  );
}

const Footer = ({
  animate,
  className,
  children,
}: {
  /**
   * Fades the footer in when it is mounted.
   */
  animate?: boolean;
  className?: string;
  children?: ReactNode;
}) => (
  <FullScreenModal.Footer className={cx(animate && styles.arriving, className)}>
    {children}
  </FullScreenModal.Footer>
);

/** Covers the page while mounted. `onClose` is called on Escape. */
function AnimatedWrapper({
  shouldAnimate,
  children,
  ...rest
}: { shouldAnimate?: boolean } & Pick<
  ComponentProps<typeof FullScreenModal>,
  'title' | 'onClose' | 'children'
>) {
  // The outer provider switches off the modal's own animation unless `shouldAnimate` is set. The
  // inner one puts the original settings back for the children, so that a modal opened from within
  // the page isn't affected.
  const animation = useDSAnimation();
  return (
    <DSAnimationProvider
      value={shouldAnimate ? animation : { ...animation, disableModalAnimation: () => true }}
    >
      <FullScreenModal isOpen {...rest}>
        <DSAnimationProvider value={animation}>{children}</DSAnimationProvider>
      </FullScreenModal>
    </DSAnimationProvider>
  );
}

/** A button that `closes` is left out on phones, where the bar already has one. */
const HeaderItem = ({
  type: Type = HeaderElement,
  closes,
  className,
  ...rest
}: Omit<ComponentProps<typeof HeaderElement>, 'type'> & { type?: ElementType; closes?: boolean }) => (
  <Type {...rest} styles={styles} className={cx(closes && styles.notOnPhones, className)} />
);

/**
 * An item keeps its own `grow` and gets `false` if it has none. The row's `grow={0}` replaces the
 * 1 that `PaddedItemsRow` starts from, so the actions take no spare width.
 */
const HeaderActions = ({ children, ...rest }: ComponentProps<typeof PaddedItemsRow>) => (
  <PaddedItemsRow grow={0} {...rest}>
    {withItemProps(children, ({ grow = false }) => ({ grow }))}
  </PaddedItemsRow>
);

/** The parts of an older full-screen page: `Header`, `Content` and `Footer` go into the `AnimatedWrapper`. */
export const LegacyViewLayout = { Header, Content, Footer, AnimatedWrapper, HeaderItem, HeaderActions };
