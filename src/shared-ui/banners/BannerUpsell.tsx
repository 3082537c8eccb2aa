/*
 * Draws a promotional block by mapping its options to the design system's `UpsellBanner`. The
 * colour variant decides whether the ground is loud, and that in turn sets the colours of the
 * text, the close icon and a link-style action. Margins, border, picture and banner style each
 * select a class from `bannerLooks`. The option lists attached to the component at the end let
 * callers name values through it.
 */
import type { ReactNode } from 'react';
import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { UpsellBanner } from '#src/design-system/upsell-banner/UpsellBanner.tsx';
import { Image } from '#src/shared-ui/legacy-basics/Image.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { BANNER_GROUNDS, BANNER_OPTIONS, bannerLooks, type BannerOption } from './bannerLooks.ts';

interface BannerUpsellProps extends Pick<CommonProps, 'className' | 'unsafeStyle' | 'qaType'> {
  title?: ReactNode;
  description?: ReactNode;
  titleIcon?: ReactNode;
  colorVariant?: BannerOption<'COLOR_VARIANT'>;
  bannerStyle?: BannerOption<'BANNER_STYLE'>;
  marginTop?: BannerOption<'VERTICAL_MARGIN'>;
  marginBottom?: BannerOption<'VERTICAL_MARGIN'>;
  marginSide?: BannerOption<'HORIZONTAL_MARGIN'>;
  border?: boolean;
  imageVariant?: BannerOption<'IMAGE_VARIANT'>;
  imageSrc?: string;
  /**
   * Comes before the text even with `bottom-image`, which moves only the picture from `imageSrc`.
   * If both are given, both are drawn.
   */
  imageElement?: ReactNode;
  buttonText?: ReactNode;
  onAction?: () => unknown;
  linkTo?: string;
  isExternalLinkTo?: boolean;
  /**
   * With `link`, the button takes its look from `linkVariant` and `linkIcon`; otherwise
   * `actionColorVariant` decides and those two are ignored.
   */
  actionStyle?: BannerOption<'ACTION_STYLE'>;
  actionColorVariant?: BannerOption<'ACTION_COLOR_VARIANT'>;
  linkVariant?: ButtonProps['variant'];
  linkIcon?: DesignIconComponent;
  /**
   * Besides adding the close button, it gives the frame the `roomForClose` class.
   */
  onClose?: () => unknown;
  closeIconSize?: string;
  /** On a light background, the text's normal colour replaces "white". */
  closeIconColor?: string;
}

/** Promotes something: a coloured block with a picture, text and one action. */
export function BannerUpsell({
  title,
  description,
  titleIcon,
  colorVariant = 'dark',
  bannerStyle = 'default',
  marginTop = 'default',
  marginBottom = 'none',
  marginSide = 'auto',
  border,
  imageVariant = 'single-phone',
  imageSrc,
  imageElement,
  buttonText,
  onAction,
  linkTo,
  isExternalLinkTo,
  actionStyle,
  actionColorVariant,
  linkVariant = 'tertiary',
  linkIcon,
  onClose,
  closeIconSize = '24',
  closeIconColor = 'white',
  className,
  unsafeStyle,
  qaType = 'banner-upsell',
}: BannerUpsellProps) {
  // Where the ground has no `gradient`, the inline style below sets the background image to
  // `none`, so that the banner's own image doesn't cover the ground.
  const { isLoud, gradient, className: ground } = BANNER_GROUNDS[colorVariant];
  const color = isLoud ? 'onLoud' : 'neutral';
  // Either one is enough for a button. `buttonText` isn't checked, so an action without it gives a
  // button without a label.
  const hasAction = Boolean(onAction ?? linkTo);
  const isPictureLast = imageVariant === 'bottom-image';
  // `undefined` leaves the attribute out when there is an action. A plain `false` wouldn't do,
  // because React writes it on a data attribute as the text "false", and a selector for the
  // attribute's presence would still match.
  const picture = imageSrc && (
    <Image
      src={imageSrc}
      data-picture
      data-no-button={!hasAction || undefined}
      className={bannerLooks.picture}
    />
  );
  // On a loud ground `tertiary` becomes `onLoudSecondary`, whether it was passed or is the
  // default; another value, such as `primary`, is kept. The other branch ignores the ground:
  // `dark` gives a large primary button, and anything else, including no value, a large secondary
  // one.
  const actionLook: Partial<ButtonProps> =
    actionStyle === 'link'
      ? {
          variant: isLoud && linkVariant === 'tertiary' ? 'onLoudSecondary' : linkVariant,
          icon: linkIcon,
          iconPosition: 'right',
        }
      : { variant: actionColorVariant === 'dark' ? 'primary' : 'secondary', size: 'l' };

  // `data-theme` is set to `light` just for the `dark` colour; the other colours leave the
  // surrounding theme in force. The caller's `className` is joined after the built-in classes. An
  // absent title draws nothing, whereas the description's element is drawn even when empty. With
  // the default `qaType`, these two are named `banner-upsell-title` and
  // `banner-upsell-description`.
  return (
    <UpsellBanner
      size="vertical"
      variant={isLoud ? 'loud' : 'neutral'}
      background={gradient}
      data-theme={colorVariant === 'dark' ? 'light' : undefined}
      style={gradient ? undefined : { backgroundImage: 'none' }}
      unsafeStyle={unsafeStyle}
      qaType={qaType}
      className={cx(
        bannerLooks.frame,
        ground,
        bannerLooks.marginTop[marginTop],
        bannerLooks.marginBottom[marginBottom],
        bannerLooks.marginSide[marginSide],
        bannerLooks.imageVariant[imageVariant],
        bannerLooks.bannerStyle[bannerStyle],
        border && bannerLooks.border,
        onClose && bannerLooks.roomForClose,
        className,
      )}
    >
      {!isPictureLast && picture}
      {imageElement && (
        <div data-picture className={bannerLooks.picture}>
          {imageElement}
        </div>
      )}
      {titleIcon}
      {title && (
        <Text font="header-m-semibold" color={color} qaType={`${qaType}-title`}>
          {title}
        </Text>
      )}
      <Text font="body-s-regular" color={color} qaType={`${qaType}-description`}>
        {description}
      </Text>
      {hasAction && (
        <Button
          isCompact
          {...actionLook}
          linkTo={linkTo}
          isExternal={isExternalLinkTo}
          onAction={onAction && toActionHandler(onAction)}
          css={{ marginBlockStart: '150' }}
        >
          {buttonText}
        </Button>
      )}
      {onClose && (
        <LegacyIconButton
          aria-label={__('Close')}
          data-theme={isLoud ? 'light' : undefined}
          iconComponent={CloseIcon}
          size={closeIconSize}
          color={!isLoud && closeIconColor === 'white' ? 'black' : closeIconColor}
          onAction={onClose}
          css={{ position: 'absolute', insetBlockStart: '100', insetInlineEnd: '100' }}
        />
      )}
      {isPictureLast && picture}
    </UpsellBanner>
  );
}

// These are the same objects as in `BANNER_OPTIONS`, so a value added to a list there is available
// here at once, but a new list needs its own line.
BannerUpsell.COLOR_VARIANT = BANNER_OPTIONS.COLOR_VARIANT;
BannerUpsell.VERTICAL_MARGIN = BANNER_OPTIONS.VERTICAL_MARGIN;
BannerUpsell.HORIZONTAL_MARGIN = BANNER_OPTIONS.HORIZONTAL_MARGIN;
BannerUpsell.IMAGE_VARIANT = BANNER_OPTIONS.IMAGE_VARIANT;
BannerUpsell.ACTION_STYLE = BANNER_OPTIONS.ACTION_STYLE;
BannerUpsell.ACTION_COLOR_VARIANT = BANNER_OPTIONS.ACTION_COLOR_VARIANT;
BannerUpsell.BANNER_STYLE = BANNER_OPTIONS.BANNER_STYLE;
