/*
 * Renders the wizard's top bar and ties it to the surrounding container through the context. The
 * bar reports its own height upward and reads back whether content has scrolled, which decides the
 * line, the shadow, the collapsed buttons and the visibility of the middle content. Its button and
 * text parts hang on the component itself, so callers reach them through it.
 */
import { use, useLayoutEffect } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { HeaderFlow, type HeaderFlowSlots } from '#src/design-system/header-flow/HeaderFlow.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { useWizardScrollState, WizardContainerContext } from './WizardContainerContext.ts';

interface WizardHeaderOptions extends HeaderFlowSlots {
  /** Adds a button that closes the flow. */
  onClose?: () => unknown;
  withShadowOnScroll?: boolean;
  /** Always shows the line, even at the top. */
  withBorderBottom?: boolean;
  /** Always shows the content. By default, it replaces the step's title once that has scrolled away. */
  disableContentAnimation?: boolean;
}

export function WizardHeader({
  prefix,
  content,
  suffix,
  topSlot,
  onClose,
  withShadowOnScroll,
  withBorderBottom,
  disableContentAnimation,
  ref,
  ...rest
}: Omit<HtmlProps<'div', WizardHeaderOptions>, 'children'>) {
  const { variant, isFullHeight, showScrolledHeader, setHeaderHeight } = use(WizardContainerContext);
  const texts = useDSTexts();
  const headerRef = useObjectRef(ref);

  // A layout effect passes the height on before the browser paints, so nothing is first drawn with
  // a height of 0.
  useLayoutEffect(() => {
    const header = headerRef.current!;
    const measure = () => setHeaderHeight(header.offsetHeight);
    const observer = new ResizeObserver(measure);
    // The observer delivers its first result later, so this call supplies the initial height.
    measure();
    observer.observe(header);
    return () => {
      observer.disconnect();
      setHeaderHeight(0);
    };
  }, [headerRef, setHeaderHeight]);

  // The line needs either the prop or scrolling, while the shadow needs both.
  const attributes = getHtmlProps(
    rest,
    'mal-wiz__header',
    showScrolledHeader && '--is-scrolled',
    (withBorderBottom || showScrolledHeader) && '--has-border',
    withShadowOnScroll && showScrolledHeader && '--has-shadow',
  );
  // The content stays mounted when it isn't shown and only gets a class.
  const isContentShown = disableContentAnimation || isFullHeight || showScrolledHeader;
  // Undefined without onClose; if there is no suffix either, HeaderFlow gets no suffix at all
  // instead of an empty fragment.
  const close = onClose && (
    <HeaderButton variant="secondary" icon={CloseIcon} isLabelHidden onAction={onClose}>
      {texts.Modal.Dialog.close}
    </HeaderButton>
  );

  return (
    <div {...attributes} ref={headerRef}>
      <HeaderFlow
        size="wide"
        background={variant}
        topSlot={topSlot}
        prefix={prefix}
        content={
          <div className={cx('mal-wiz__header-content', !isContentShown && '--is-gone')}>{content}</div>
        }
        suffix={
          (close || suffix) && (
            <>
              {close}
              {suffix}
            </>
          )
        }
      />
    </div>
  );
}
WizardHeader.displayName = 'Quorvel.DesignSystem.Wizard.Header';

function HeaderButton(props: ButtonProps) {
  const { showScrolledHeader } = useWizardScrollState();
  // isCollapsed comes after the spread, so the scroll state wins over a value from the caller.
  return <Button {...props} isCollapsed={showScrolledHeader} />;
}
HeaderButton.displayName = 'Quorvel.DesignSystem.Wizard.Header.Button';

WizardHeader.Button = HeaderButton;
WizardHeader.TextTitle = HeaderFlow.TextTitle;
WizardHeader.TextDescription = HeaderFlow.TextDescription;
