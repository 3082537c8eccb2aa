/*
 * Shows a hint in a non-modal popover next to a control, with an arrow, a close button and free
 * content. The caller owns the open state: the popover and the close button both call onClose, and
 * the highlight stays until isOpen becomes false. Colour and structure reach the markup as class
 * names and are also put into a context. Footer and its two parts are optional children that add
 * layout.
 */
import './OnboardingHighlight.css';
import { createContext, type RefObject, useMemo } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

interface HighlightLook {
  color: 'accent' | 'neutral';
  structure: 'initial';
}

/** The state that the parts of a highlight share. */
const OnboardingHighlightContext = createContext<HighlightLook>({
  color: 'accent',
  structure: 'initial',
});
OnboardingHighlightContext.displayName = 'Quorvel.DesignSystem.OnboardingHighlight.Context';

/**
 * Maps the highlight's side of the control to the edge that carries the arrow: a highlight below
 * the control has its arrow on top.
 */
const ARROW_SIDES = { top: 'bottom', bottom: 'top', left: 'right', right: 'left' };

interface HighlightOptions extends Partial<HighlightLook> {
  /**
   * Controlled by the caller, which has to set it to false in onClose; nothing here closes the
   * highlight by itself.
   */
  isOpen: boolean;
  onClose: () => void;
  /** The control that it points at. */
  triggerRef: RefObject<Element | null>;
  /** The preferred side of the control, if there is room. */
  placement?: keyof typeof ARROW_SIDES;
  /**
   * Leaves out only the arrow element; the distance to the control stays the same.
   */
  hasArrow?: boolean;
}

/** Points out something new and leaves the page around it usable. */
export function OnboardingHighlight({
  isOpen,
  onClose,
  triggerRef,
  placement = 'bottom',
  hasArrow = true,
  color = 'accent',
  structure = 'initial',
  children,
  'aria-label': label,
  ...rest
}: HtmlProps<'div', HighlightOptions>) {
  const texts = useDSTexts();
  // Keeps the context value the same object until colour or structure changes, so its consumers do
  // not render again for nothing.
  const look = useMemo(() => ({ color, structure }), [color, structure]);
  // The label goes to the popover, the other attributes to the wrapper inside it. The arrow
  // follows the side that the popover reports and falls back to the asked one: if "bottom" was
  // asked but the popover reports "top", the arrow class ends in "bottom".
  return (
    <OnboardingHighlightContext value={look}>
      <Popover
        shape="noShape"
        isNonModal
        data-hint=""
        aria-label={label}
        offset={12}
        placement={placement}
        triggerRef={triggerRef}
        state={{ isOpen, close: onClose }}
      >
        {({ arrowProps, placement: side }) => (
          <div {...getHtmlProps(rest, 'm-hig__wrapper', `--color-${color}`, `--structure-${structure}`)}>
            {hasArrow && (
              <div
                {...arrowProps}
                className={`m-hig__arrow --placement-${ARROW_SIDES[(side ?? placement) as typeof placement]}`}
              />
            )}
            <div className="m-hig__body">
              <Button
                className="m-hig__close"
                variant={color === 'accent' ? 'onLoudSecondary' : 'tertiary'}
                size="s"
                isCompact
                icon={CloseIcon}
                isLabelHidden
                onAction={onClose}
              >
                {texts.Button.dismiss}
              </Button>
              <div className="m-hig__content">{children}</div>
            </div>
          </div>
        )}
      </Popover>
    </OnboardingHighlightContext>
  );
}
OnboardingHighlight.displayName = 'Quorvel.DesignSystem.OnboardingHighlight';

const Buttons = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, 'm-hig__buttons')} />;
Buttons.displayName = 'Quorvel.DesignSystem.OnboardingHighlight.Footer.Buttons';

/**
 * Adds no class of its own, unlike the other footer parts; it marks the place for a secondary
 * action such as a link.
 */
const SupportAction = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props)} />;
SupportAction.displayName = 'Quorvel.DesignSystem.OnboardingHighlight.Footer.SupportAction';

const Footer = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, 'm-hig__footer')} />;
Footer.displayName = 'Quorvel.DesignSystem.OnboardingHighlight.Footer';
// The parts hang on Footer, and Footer on the highlight, so they are written as
// OnboardingHighlight.Footer.Buttons.
Footer.Buttons = Buttons;
Footer.SupportAction = SupportAction;
OnboardingHighlight.Footer = Footer;
