/*
 * Supplies the picture, buttons and button group for use in a banner. The picture takes its
 * dimensions from the banner's size and grows a little on hover; the buttons take their look from
 * its variant. `AnimatedButton` and `DismissButton` both build on `BannerButton`, so a change to
 * its defaults reaches them too, except where they pass props of their own.
 */
import { type ComponentProps, use, useId } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { UPSELL_BANNER_TOKENS, UpsellBannerContext } from './UpsellBannerContext.ts';

const SLOWLY: StyleObject = { transitionDuration: 'medium.l', transitionTimingFunction: 'easeOut' };

/**
 * While scaled, the picture lies above the banner's own action, and `pointerEvents: 'none'` lets
 * presses through to it. `flex: 'none'` keeps the picture's width, so the text is what gives way.
 */
const frame: StyleObject = {
  ...SLOWLY,
  display: 'flex',
  flex: 'none',
  alignItems: 'center',
  justifyContent: 'center',
  // On a phone, the text comes first.
  maxWidth: '[40%]',
  pointerEvents: 'none',
  transitionProperty: 'scale',
  '& > img': { maxHeight: 'fullHeight' },
};
/**
 * `translate` doesn't follow the writing direction, so the sign is reversed for right-to-left
 * text.
 */
const arrow = recipe({
  base: { ...SLOWLY, transitionProperty: 'translate' },
  variants: { isHovered: { true: { translate: '8px', _rtl: { translate: '-8px' } } } },
});
const corner = recipe({ base: { position: 'absolute', insetBlockStart: '200', insetInlineEnd: '200' } });

/**
 * The caller's `css` goes to the frame and comes last there, so it can override the dimensions set
 * by the size; the other props go to the image. Unless the caller gives a ratio, `vertical` gets
 * 4x3, `m` and `l` get 1x1, and `s` is left without one.
 */
export function BannerImage({ css: look, ...rest }: ImageProps) {
  const { size, isHovered } = use(UpsellBannerContext);
  const ratio = size === 's' ? undefined : size === 'vertical' ? '4x3' : '1x1';
  return (
    <div className={css(frame, UPSELL_BANNER_TOKENS[size].image, isHovered && { scale: '1.05' }, look)}>
      <Image width="full" fit="contain" fitPosition="center" {...rest} ratio={rest.ratio ?? ratio} />
    </div>
  );
}

/**
 * The caller's props follow the defaults, which is how `DismissButton` turns the pill into a
 * circle.
 */
export function BannerButton(props: ButtonProps) {
  const { variant } = use(UpsellBannerContext);
  return (
    <Button
      isCompact
      shape="pill"
      size="l"
      variant={variant === 'loud' ? 'onLoudSecondary' : 'tertiary'}
      {...props}
    />
  );
}

/** Its icon moves forward while the banner is hovered. */
export function AnimatedButton({ icon: ItsIcon, ...rest }: ButtonProps) {
  const { isHovered } = use(UpsellBannerContext);
  return <BannerButton suffix={ItsIcon && <ItsIcon size="l" className={arrow({ isHovered })} />} {...rest} />;
}

export const BannerButtonGroup = (props: ComponentProps<typeof ButtonGroup>) => (
  <ButtonGroup size="l" variant="compactText" {...props} />
);

export interface DismissOptions {
  onDismiss?: () => unknown;
  dismissAriaText?: string;
}

export function DismissButton({ onDismiss, dismissAriaText, ...rest }: HtmlProps<'div', DismissOptions>) {
  // The generated id keeps the dismiss buttons apart when a page has several banners.
  const id = useId();
  const texts = useDSTexts();
  return (
    <div {...getHtmlProps(rest, corner())}>
      <BannerButton
        id={`upsell-dismiss-${id}`}
        shape="circle"
        isLabelHidden
        icon={CloseIcon}
        onAction={onDismiss}
      >
        {dismissAriaText ?? texts.UpsellBanner.dismiss}
      </BannerButton>
    </div>
  );
}
