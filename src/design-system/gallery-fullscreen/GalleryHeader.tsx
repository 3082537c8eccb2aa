/*
 * Renders the top bar of a full-screen gallery: a header element that pushes its children to
 * opposite ends, with a position counter and a close button attached to it as properties. The
 * counter takes its size and variant from GalleryContext but its numbers from props, so the caller
 * decides what is counted. The close button only reports the press through onClose; whoever
 * renders it has to do the closing.
 */
import { use } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, getQaId, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { GalleryContext } from './GalleryContext.ts';

/**
 * Indexed with the context's size, as the colours below are with its variant, so a value added
 * there needs an entry here.
 */
const INDICATOR_FONTS = { default: 'body-s-medium' } as const;
const INDICATOR_COLORS = { default: 'onLoud' } as const;

interface IndicatorOptions {
  steps: number;
  /**
   * Shown without adding one: a caller that holds a zero-based index has to pass index + 1 to get
   * "1/5" for the first of five.
   */
  currentStep: number;
  /** The same for screen readers, in words. */
  getAriaLabel: (currentStep: number, steps: number) => string;
}

/** The position of the current picture and the number of pictures. */
function GalleryIndicator({ steps, currentStep, getAriaLabel, ...rest }: HtmlProps<'div', IndicatorOptions>) {
  const { size, variant } = use(GalleryContext);
  return (
    <div {...getHtmlProps(rest)}>
      <VisuallyHidden as="p">{getAriaLabel(currentStep, steps)}</VisuallyHidden>
      <Text aria-hidden font={INDICATOR_FONTS[size]} color={INDICATOR_COLORS[variant]} tabularDigits>
        {currentStep}/{steps}
      </Text>
    </div>
  );
}
GalleryIndicator.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.Header.Indicator';

function GalleryCloseButton({ onClose, ...rest }: ButtonProps & { onClose?: () => unknown }) {
  const texts = useDSTexts();
  // The rest props come after the defaults and can replace them; an onAction among them takes the
  // place of onClose.
  return (
    <Button
      id={getQaId(`close-modal-${rest.qaType}`, rest.qaType)}
      size="l"
      variant="onLoudSecondary"
      isCompact
      icon={CloseIcon}
      isLabelHidden
      onAction={onClose}
      {...rest}
    >
      {texts.GalleryFullscreen.close}
    </Button>
  );
}
GalleryCloseButton.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.CloseButton';

const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  padding: '[12px 12px 12px 20px]',
  _rtl: { padding: '[12px 20px 12px 12px]' },
});

export const GalleryHeader = (props: HtmlProps<'header'>) => <header {...getHtmlProps(props, bar)} />;
GalleryHeader.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.Header';
GalleryHeader.Indicator = GalleryIndicator;
GalleryHeader.CloseButton = GalleryCloseButton;
