/*
 * Frames a flow in steps and lets its header, container and bottom bar share state through one
 * context. Two scroll marks, one at the top of the container and one at the end of the wizard,
 * record whether content lies beyond that edge; the one at the end decides on the bottom bar's
 * border. The header's height is held here as well, and reaches the split panes through the
 * context and stylesheets through a CSS variable.
 */
import { use, useMemo, useState } from 'react';
import { BottomBar, type BottomBarProps } from '#src/design-system/bottom-bar/BottomBar.tsx';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { ScrollableSplitLayout } from './ScrollableSplitLayout.tsx';
import { wizardContainerClasses, wizardWrapperClasses } from './wizardClasses.ts';
import {
  WIZARD_DEFAULTS,
  WizardContainerContext,
  type WizardVariant,
  type WizardWidth,
} from './WizardContainerContext.ts';
import { WizardHeader } from './WizardHeader.tsx';

interface WizardOptions {
  width?: WizardWidth;
  variant?: WizardVariant;
  /** The panes of a split layout fill the window and scroll separately. */
  isFullHeight?: boolean;
  /** The address of a picture behind the steps. */
  backgroundImage?: string;
}

/** The frame of a flow in steps. It fills the window and is itself the scrolling element. */
export function Wizard({
  width = WIZARD_DEFAULTS.width,
  variant,
  isFullHeight = false,
  backgroundImage,
  children,
  ...rest
}: HtmlProps<'div', WizardOptions>) {
  const [showScrolledHeader, setShowScrolledHeader] = useState(false);
  const [showScrolledFooter, setShowScrolledFooter] = useState(false);
  // Stays 0 until a component below sets it through the context. Until then, a full-height pane
  // takes the whole 100vh.
  const [headerHeight, setHeaderHeight] = useState(0);
  // Without the memo, each render of the wizard, such as one for new children, would make a new
  // value and render all readers of the context again. State setters keep their identity, so they
  // never cause a new value.
  const state = useMemo(
    () => ({
      width,
      variant,
      isFullHeight,
      showScrolledHeader,
      setShowScrolledHeader,
      showScrolledFooter,
      setShowScrolledFooter,
      headerHeight,
      setHeaderHeight,
    }),
    [
      width,
      variant,
      isFullHeight,
      showScrolledHeader,
      showScrolledFooter,
      setShowScrolledFooter,
      headerHeight,
    ],
  );

  const attributes = getHtmlProps(
    rest,
    wizardWrapperClasses.wrapper,
    wizardWrapperClasses.variant(variant),
    backgroundImage && wizardWrapperClasses.backgroundImage,
  );
  // The caller's style comes last, so it can replace the picture and the variable. Without a
  // picture, `backgroundImage` is undefined and React leaves it out.
  const style: InlineStyle = {
    '--wizard-header-height': `${headerHeight}px`,
    backgroundImage: backgroundImage && `url("${backgroundImage}")`,
    ...attributes.style,
  };

  // The mark follows the children, so it is reached at the end of the content. Before that, the
  // flag is true and the bottom bar has its border.
  return (
    <WizardContainerContext value={state}>
      <div {...attributes} style={style}>
        {children}
        <ScrollMark
          className="mal-wiz__footer-intersection-anchor"
          onChange={(isAtEnd) => setShowScrolledFooter(!isAtEnd)}
        />
      </div>
    </WizardContainerContext>
  );
}
Wizard.displayName = 'Quorvel.DesignSystem.Wizard';

/**
 * The mark stands before the content and outside the element that takes the caller's props, so
 * their styles and children don't affect it. `hasSidePadding` likewise applies to the outer div,
 * not to that element.
 */
function Container({ hasSidePadding = true, ...rest }: HtmlProps<'div', { hasSidePadding?: boolean }>) {
  const { width, isFullHeight, setShowScrolledHeader } = use(WizardContainerContext);
  const classes = wizardContainerClasses;
  return (
    <div className={cx(classes.containerWrapper, hasSidePadding && classes.sidePadding)}>
      <ScrollMark
        className={classes.headerIntersectionAnchor}
        onChange={(isAtTop) => setShowScrolledHeader(!isAtTop)}
      />
      <div
        {...getHtmlProps(rest, classes.container, classes.width(width), isFullHeight && classes.isFullHeight)}
      />
    </div>
  );
}
Container.displayName = 'Quorvel.DesignSystem.Wizard.Container';
Container.ScrollableSplitLayout = ScrollableSplitLayout;

/**
 * Only `pageFaded` is passed on; any other variant, or none, becomes `default`. The caller's props
 * come last, so `hasBorder` can be fixed regardless of scrolling.
 */
function WizardBottomBar(props: BottomBarProps) {
  const { variant, showScrolledFooter } = use(WizardContainerContext);
  return (
    <BottomBar
      variant={variant === 'pageFaded' ? variant : 'default'}
      hasBorder={showScrolledFooter}
      {...props}
    />
  );
}
WizardBottomBar.displayName = 'Quorvel.DesignSystem.Wizard.BottomBar';

// The split layout can be reached from the wizard as well as from its container; both names give
// the same component.
Wizard.Header = WizardHeader;
Wizard.Container = Container;
Wizard.BottomBar = WizardBottomBar;
Wizard.ScrollableSplitLayout = ScrollableSplitLayout;
