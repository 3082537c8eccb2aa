/*
 * Renders the scrolling middle of a dialog and reports its scroll position through the dialog
 * context. One mark sits after the large title and one after the content. When a mark enters or
 * leaves the view, its flag changes, and the header, a sticky section or the footer changes its
 * look. In the other direction, the footer sets `hasFooter`, from which the body chooses its
 * padding and class.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { responsiveModuleClasses } from '#src/design-system/foundations/responsiveClasses.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { useDialogContext } from './DialogContext.ts';
import { ModalDialogHeaderInBody } from './ModalDialogHeaderInBody.tsx';
import { useDescribedDialog } from './useDescribedDialog.ts';
import { useScrollerTabStop } from './useScrollerTabStop.ts';

/** A footer has its own padding; without one, the body needs some at the end. */
export const dialogBodyBottomPadding = (hasFooter: boolean): FlexProps['padding'] =>
  hasFooter ? undefined : { default: ['0', '0', '100', '0'], tablet: ['0', '0', '300', '0'] };

/** The part of a dialog that scrolls. */
export function ModalDialogBody({ children, ...rest }: FlexProps) {
  const { hasFooter, setShowScrolledHeader, setShowScrolledFooter } = useDialogContext();
  const { scrollerProps, update } = useScrollerTabStop<HTMLElement>();
  useDescribedDialog(scrollerProps.ref);

  // While the end is out of view, there is something to scroll, so this is the moment to check
  // whether the box needs a tab stop. Reaching the end doesn't check again: the box keeps its
  // `tabIndex` for somebody who is scrolling by keyboard.
  function noteEnd(isInView: boolean) {
    setShowScrolledFooter(!isInView);
    if (!isInView) update();
  }

  return (
    <Flex
      {...scrollerProps}
      direction="vertical"
      padding={dialogBodyBottomPadding(hasFooter)}
      {...rest}
      className={cx('mal-dia__body', !hasFooter && '--without-footer', rest.className)}
    >
      <ModalDialogHeaderInBody />
      <ScrollMark
        className="mal-dia__intersection-anchor"
        onChange={(isInView) => setShowScrolledHeader(!isInView)}
      />
      {children}
      <ScrollMark className="mal-dia__intersection-anchor" onChange={noteEnd} />
    </Flex>
  );
}
ModalDialogBody.displayName = 'Quorvel.DesignSystem.ModalDialog.Body';

/**
 * Has entries for true alone, at the default and tablet widths. Another breakpoint would need its
 * own entry here.
 */
const FLUSH_CLASSES = {
  '--flush-default-true': '--flush-default-true',
  '--flush-tablet-true': '--flush-tablet-true',
};

type SectionProps = HtmlProps<
  'section',
  {
    /** The content extends to the dialog's edges. */
    flush?: ResponsiveValue<boolean>;
    /** Less padding at the sides, for rows with padding of their own. */
    tight?: boolean;
  }
>;

function Section({ flush, tight = false, ...rest }: SectionProps) {
  const flushClasses = responsiveModuleClasses('flush', flush, FLUSH_CLASSES);
  return <section {...getHtmlProps(rest, 'mal-dia__section', ...flushClasses, tight && '--tight')} />;
}
Section.displayName = 'Quorvel.DesignSystem.ModalDialog.Body.Section';

/** Stays below the header while the rest scrolls, such as a search field. */
function StickySection(props: SectionProps) {
  const { setHasSticky, showScrolledHeader } = useDialogContext();
  // The header reads this flag to add a class. The cleanup takes it back when the section is
  // unmounted while the dialog stays open.
  useClientLayoutEffect(() => {
    setHasSticky(true);
    return () => setHasSticky(false);
  }, [setHasSticky]);
  // `className` comes after the spread below and replaces the caller's, so `props.className` has
  // to be joined in here or it would be lost.
  const look = cx('mal-dia__sticky-section', showScrolledHeader && '--is-scrolled', props.className);
  return <Section {...props} className={look} />;
}
StickySection.displayName = 'Quorvel.DesignSystem.ModalDialog.Body.StickySection';

ModalDialogBody.Section = Section;
ModalDialogBody.StickySection = StickySection;
