/*
 * Draws a tinted bar with a message, an optional action button and an optional close button. Props
 * switch the variants of the `bar` recipe. The bar keeps no state: its close button just calls
 * `onClose`, and the parent has to stop rendering it.
 */
import type { ReactNode } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/**
 * With `hasSafeArea`, the top padding is the larger of 8px and the device's inset: an inset of
 * 47px gives 47px, and an inset of 0 gives 8px.
 */
const bar = recipe({
  base: {
    ...tintedGround,
    display: 'flex',
    alignItems: 'flex-start',
    gap: '100',
    padding: '100',
    paddingInlineStart: '200',
  },
  variants: {
    backgroundColor: {
      accent: { background: 'background.accentFaded' },
      warning: { background: 'background.warningFaded' },
    },
    rounded: { true: { borderRadius: 'l' } },
    sticky: { true: { position: 'sticky', top: '0', zIndex: 10 } },
    hasSafeArea: { true: { paddingBlockStart: '[max(8px, var(--env-safe-area-inset-top))]' } },
  },
});
/**
 * On a narrow bar the action button wraps below the text, while the close button, which sits
 * outside this box, stays beside them.
 */
const content = css({
  flex: '1',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  columnGap: '200',
  minWidth: '0',
});

interface ActionBannerProps extends Pick<ButtonProps, 'onAction' | 'linkTo'> {
  text: ReactNode;
  /** The button appears only with this text and either `onAction` or `linkTo`. */
  buttonText?: ReactNode;
  /**
   * Without it, there is no close button.
   */
  onClose?: () => unknown;
  sticky?: boolean;
  rounded?: boolean;
  /**
   * The padding for the device's inset is on unless this is set.
   */
  disableSafeArea?: boolean;
  backgroundColor?: 'accent' | 'warning';
  qaType?: string;
}

/** A bar with a message and one action. */
export function ActionBanner({
  text,
  buttonText,
  onClose,
  sticky,
  rounded,
  disableSafeArea,
  backgroundColor = 'accent',
  qaType,
  onAction,
  linkTo,
}: ActionBannerProps) {
  // When both `onAction` and `linkTo` are given, `onAction` wins and the link isn't passed on. A
  // `qaType` of `promo` names the action button `promo-button`. The `output` element has the
  // implicit role `status`, so screen readers can announce a changed message.
  return (
    <div
      className={bar({ backgroundColor, rounded, sticky, hasSafeArea: !disableSafeArea })}
      {...getQaProps(qaType)}
    >
      <div className={content}>
        <Text as="output" font="body-s-regular" css={{ paddingBlock: '[10px]' }}>
          {text}
        </Text>
        {buttonText && (onAction ?? linkTo) && (
          <Button
            {...(onAction ? { onAction } : { linkTo })}
            variant="secondary"
            qaType={qaType && `${qaType}-button`}
          >
            {buttonText}
          </Button>
        )}
      </div>
      {onClose && (
        <Button variant="tertiary" icon={CloseIcon} isLabelHidden qaType="close-button" onAction={onClose}>
          {__('Close')}
        </Button>
      )}
    </div>
  );
}
