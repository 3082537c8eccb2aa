/*
 * Renders a bar with a text, an optional button and an optional close button. The button needs a
 * label as well as a handler or a link, and the close button needs `onClose`. The props that only
 * affect the look are gathered in `look` and go to the surrounding paper.
 */
import type { ReactNode } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { appI18n } from '#src/localisation/texts/appI18n.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Sticks to the top of the scrolling area, above content with a lower z-index.
 */
const place = recipe({
  base: { width: 'fullWidth' },
  variants: { sticky: { true: { position: 'sticky', insetBlockStart: '0', zIndex: 2 } } },
});
const row = css({ display: 'flex', alignItems: 'center', gap: '200' });
/**
 * Takes the free width, which keeps the close button at the far end; the action button wraps below
 * a long text.
 */
const message = css({ display: 'flex', flex: '1', flexWrap: 'wrap', alignItems: 'center', gap: '200' });

interface ActionBannerProps {
  text: ReactNode;
  /**
   * Without it no button is shown, even if there is an action or a link.
   */
  buttonText?: string;
  /** Wins over the link. */
  onAction?: () => unknown;
  linkTo?: string;
  onClose?: () => unknown;
  sticky?: boolean;
  rounded?: boolean;
  disableSafeArea?: boolean;
  backgroundColor?: string;
  /**
   * Also names the action button: `promo` gives `promo-button`. The close button has a fixed name.
   */
  qaType?: string;
  className?: string;
}

/** A bar across the page that says something and offers one thing to do about it. */
export function ActionBanner({
  text,
  buttonText,
  onAction,
  linkTo,
  onClose,
  qaType,
  ...look
}: ActionBannerProps) {
  // Matters on phones only; wider screens use the same padding either way.
  const onPhone = look.disableSafeArea ? '16-16-16-16' : '16-se-16-se';
  return (
    <Item.Paper
      elevation="0"
      round={look.rounded ? '12' : undefined}
      padding={useIsMobile() ? onPhone : '16-24-16-24'}
      background={look.backgroundColor ?? 'page-faded'}
      qaType={qaType}
      className={cx(place({ sticky: look.sticky }), look.className)}
    >
      <div className={row}>
        <div className={message}>
          <Text>{text}</Text>
          {buttonText && (onAction ?? linkTo) && (
            <Button
              variant="secondary"
              size="l"
              qaType={qaType && `${qaType}-button`}
              {...(onAction ? { onAction } : { linkTo })}
            >
              {buttonText}
            </Button>
          )}
        </div>
        {onClose && (
          <Button variant="tertiary" icon={CloseIcon} isLabelHidden qaType="close-button" onAction={onClose}>
            {appI18n.__('Close')}
          </Button>
        )}
      </div>
    </Item.Paper>
  );
}
