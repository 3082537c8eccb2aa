/*
 * Builds a full-screen modal whose parts coordinate through FullScreenContext. The Container
 * watches a mark above and one below its content and records whether each is out of view; Header,
 * StickySection and Footer turn that into their scrolled look. The parts belong inside
 * FullScreenModal, because outside it the context's setters do nothing and its flags stay false.
 */
import './fullScreen.css';
import { type ReactNode, use, useId } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import {
  FullScreenContext,
  type FullScreenVariant,
  type FullScreenWidth,
  useFullScreenState,
} from './FullScreenContext.ts';
import { ModalDialogCloseButton } from './ModalDialogCloseButton.tsx';
import { ModalRoot, type ModalRootProps } from './ModalRoot.tsx';
import { useScrollerTabStop } from './useScrollerTabStop.ts';

interface FullScreenOptions {
  /** Its name for screen readers. By default, the element with the context's `titleProps` names it. */
  title?: string;
  /** The width of the column with the content. */
  width?: FullScreenWidth;
  variant?: FullScreenVariant;
}

/** Covers the page, for tasks with several steps. */
export function FullScreenModal({
  title,
  width = 'default',
  variant = 'page',
  children,
  ...rest
}: Omit<ModalRootProps, keyof FullScreenOptions> & FullScreenOptions) {
  const titleId = useId();
  const context = useFullScreenState({ titleProps: { id: titleId }, width, variant });
  // The id reaches the `h1` of the Header through `titleProps`. Without `title`, the modal
  // therefore needs a Header with a title, or another element with these props, to have a name.
  const label = title ? { 'aria-label': title } : { 'aria-labelledby': titleId };
  return (
    <FullScreenContext value={context}>
      <ModalRoot
        shape="screen"
        panelClassName={`mal-ful__modal --variant-${variant}`}
        panelLabel={label}
        {...rest}
      >
        {children}
      </ModalRoot>
    </FullScreenContext>
  );
}
FullScreenModal.displayName = 'Quorvel.DesignSystem.Modal.FullScreen';

interface HeaderOptions {
  /** Shown once the content has scrolled. */
  title?: ReactNode;
  prefix?: ReactNode;
  suffix?: ReactNode;
  onClose?: () => unknown;
}

function Header({ title, prefix, suffix, onClose, ...rest }: HtmlProps<'header', HeaderOptions>) {
  const { titleProps, showScrolledHeader, hasSticky, setHeaderHeight } = use(FullScreenContext);
  // Once the content has scrolled, only one of the two is marked: the StickySection if there is
  // one, otherwise the Header.
  const isLined = showScrolledHeader && !hasSticky;
  // The ref reports the height in whole pixels, and 0 when the header goes away, so that no old
  // height is left in the context.
  return (
    <header
      ref={(element) => setHeaderHeight(element?.offsetHeight ?? 0)}
      {...getHtmlProps(rest, 'mal-ful__header', isLined && '--is-scrolled')}
    >
      {prefix}
      <div className="mal-ful__header-title">
        <Text as="h1" font="header-s-semibold" overflow="ellipsis" {...titleProps}>
          {title}
        </Text>
      </div>
      {suffix}
      {onClose && <ModalDialogCloseButton onClose={onClose} />}
    </header>
  );
}
Header.displayName = 'Quorvel.DesignSystem.Modal.FullScreen.Header';

interface ContainerOptions {
  hasSidePadding?: boolean;
  /** Makes the content at least as high as the screen. */
  isFullHeight?: boolean;
}

/** The part that scrolls. */
function Container({
  hasSidePadding = true,
  isFullHeight = false,
  children,
  ...rest
}: HtmlProps<'div', ContainerOptions>) {
  const { width, setShowScrolledHeader, setShowScrolledFooter } = use(FullScreenContext);
  const { scrollerProps, update } = useScrollerTabStop<HTMLDivElement>();
  const look = [`--width-${width}`, hasSidePadding && '--side-padding', isFullHeight && '--is-full-height'];

  // Works the other way round from the header: the footer is marked from the start if the content
  // is too long, until its end scrolls into view. Content that fits keeps both marks in view, so
  // neither header nor footer is marked.
  function noteEnd(isInView: boolean) {
    setShowScrolledFooter(!isInView);
    if (!isInView) update();
  }

  // Both marks lie inside the scrolling element, so that they move with the content.
  return (
    <div {...scrollerProps} className="mal-ful__container-wrapper">
      <ScrollMark onChange={(isInView) => setShowScrolledHeader(!isInView)} />
      <div {...getHtmlProps(rest, 'mal-ful__container', ...look)}>{children}</div>
      <ScrollMark onChange={noteEnd} />
    </div>
  );
}
Container.displayName = 'Quorvel.DesignSystem.Modal.FullScreen.Container';

/** Stays at the top while the rest scrolls. */
function StickySection(props: HtmlProps<'div'>) {
  const { variant, showScrolledHeader, setHasSticky } = use(FullScreenContext);
  // The cleanup gives the scrolled look back to the Header when the section unmounts. The setter
  // comes from `useState` and keeps its identity, so later renders do not run the effect again.
  useClientLayoutEffect(() => {
    setHasSticky(true);
    return () => setHasSticky(false);
  }, [setHasSticky]);
  const look = [`--variant-${variant}`, showScrolledHeader && '--is-scrolled'];
  return <div {...getHtmlProps(props, 'mal-ful__sticky-section', ...look)} />;
}
StickySection.displayName = 'Quorvel.DesignSystem.Modal.FullScreen.StickySection';

function Footer(props: HtmlProps<'footer'>) {
  const { showScrolledFooter } = use(FullScreenContext);
  // keepToastsAbove is the same function on each render, so React does not detach and reattach it
  // as it would an inline one.
  return (
    <footer
      ref={keepToastsAbove}
      {...getHtmlProps(props, 'mal-ful__footer', showScrolledFooter && '--is-scrolled')}
    />
  );
}
Footer.displayName = 'Quorvel.DesignSystem.Modal.FullScreen.Footer';

FullScreenModal.Header = Header;
FullScreenModal.Container = Container;
FullScreenModal.StickySection = StickySection;
FullScreenModal.Footer = Footer;
