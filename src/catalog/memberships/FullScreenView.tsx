/*
 * Builds a page that covers the screen from an optional header, a content area and an optional
 * footer. `FullScreenView` arranges these parts and hands them to `AnimatedViewWrapper`, which it
 * uses with the wrapper and without margins. `headerOnAction` goes to both the header and the
 * wrapper, so either can close the page.
 */
import { Children, cloneElement, isValidElement, type ReactNode, type Ref } from 'react';
import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { LegacyViewLayout } from '#src/shared-ui/legacy-header/LegacyViewLayout.tsx';
import { BoxWrapper, type LegacyBoxProps } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';
import { withMediaQuery } from '#src/shared-ui/legacy-layout/withMediaQuery.tsx';

const pageMargins = css({ paddingInline: '250', tablet: { paddingInline: '400' } });

interface AnimatedViewWrapperProps extends Omit<LegacyBoxProps, 'ref'> {
  /**
   * Without it the children are rendered as they are, and the other options here, `onClose`
   * included, have no effect.
   */
  withWrapper?: boolean;
  /**
   * Added to each child element and not to a box around them.
   */
  wrapperClassName?: string;
  noMargin?: boolean;
  withoutAnimation?: boolean;
  /**
   * Comes from `withMediaQuery`. The page slides in only if this is true and `withoutAnimation`
   * isn't set.
   */
  isMatch?: boolean;
  /** Hears Escape. */
  onClose?: () => unknown;
}

/** The outer box of a page. With the wrapper it covers the screen, and slides in on a small one. */
export const AnimatedViewWrapper = withMediaQuery(breakpointValues.screenSmallMax)()(function ViewWrapper({
  withWrapper,
  wrapperClassName,
  noMargin,
  withoutAnimation,
  isMatch,
  onClose,
  children,
  ...box
}: AnimatedViewWrapperProps) {
  // Adds the margins and the class to a child by cloning it, keeping the class it has. Text and
  // other children that aren't elements can't take a class, so they pass unchanged. A component
  // among the children must pass on its `className` for this to show.
  const dress = (child: ReactNode) =>
    isValidElement<{ className?: string }>(child)
      ? cloneElement(child, {
          className: cx(child.props.className, !noMargin && pageMargins, wrapperClassName),
        })
      : child;
  return (
    <BoxWrapper {...box}>
      {withWrapper ? (
        <LegacyViewLayout.AnimatedWrapper shouldAnimate={isMatch && !withoutAnimation} onClose={onClose}>
          {Children.map(children, dress)}
        </LegacyViewLayout.AnimatedWrapper>
      ) : (
        children
      )}
    </BoxWrapper>
  );
});

/**
 * The props from `subheader` to `headerReplaceLink`, `noContentHeader` and `noBottomPadding` go to
 * the header alone, so they do nothing without a title. `headerOnAction` still works then, through
 * the wrapper.
 */
interface FullScreenViewProps {
  /** The title. Without one there is no header. */
  header?: ReactNode;
  subheader?: ReactNode;
  subheaderCollapsible?: boolean;
  headerPrimaryAction?: ReactNode;
  headerSecondaryAction?: ReactNode;
  headerLinkTo?: string;
  headerReplaceLink?: boolean;
  /** Closes. */
  headerOnAction?: () => unknown;
  noContentHeader?: boolean;
  noBottomPadding?: boolean;
  footer?: ReactNode;
  /**
   * Goes to the outer box, while `contentClassName` goes inside the content area.
   */
  className?: string;
  contentClassName?: string;
  withoutAnimation?: boolean;
  /** Gets the element that scrolls. */
  contentRef?: Ref<HTMLElement>;
  children?: ReactNode;
}

/** A page over the whole screen. Its content brings its own inset. */
export const FullScreenView = ({ header, footer, ...view }: FullScreenViewProps) => (
  <AnimatedViewWrapper
    withWrapper
    noMargin
    className={view.className}
    withoutAnimation={view.withoutAnimation}
    onClose={view.headerOnAction}
  >
    {header !== undefined && header !== null && (
      <LegacyViewLayout.Header
        fullScreen
        subheader={view.subheader}
        subheaderCollapsible={view.subheaderCollapsible}
        primaryAction={view.headerPrimaryAction}
        secondaryAction={view.headerSecondaryAction}
        linkTo={view.headerLinkTo}
        replaceLink={view.headerReplaceLink}
        onClose={view.headerOnAction}
        noContentHeader={view.noContentHeader}
        noBottomPadding={view.noBottomPadding}
      >
        {header}
      </LegacyViewLayout.Header>
    )}
    <LegacyViewLayout.Content noPadding innerClassName={view.contentClassName} selfRef={view.contentRef}>
      {view.children}
    </LegacyViewLayout.Content>
    {footer && <LegacyViewLayout.Footer animate>{footer}</LegacyViewLayout.Footer>}
  </AnimatedViewWrapper>
);
