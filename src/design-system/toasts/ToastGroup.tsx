import './toasts.css';
import { use, useEffect } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { __ } from '#src/design-system/texts.ts';
import { DEFAULT_TOASTS_POSITION, ToastContext, useHasToasts } from './ToastContext.ts';
import { useToastFloor } from './toastFloor.ts';

interface ToastGroupOptions {
  size?: 'default';
  /** The edge first, then the side. */
  position?: string;
}

/** The corner of the page for toasts. Using them doesn't close a dialog, and they stay usable while one is open. */
export function ToastGroup({
  size = 'default',
  position = DEFAULT_TOASTS_POSITION,
  ...rest
}: HtmlProps<'section', ToastGroupOptions>) {
  const { setToastsPosition } = use(ToastContext);
  const hasToasts = useHasToasts();
  const floor: InlineStyle = { '--toasts-floor': `${useToastFloor()}px` };

  useEffect(() => {
    setToastsPosition(position);
  }, [position, setToastsPosition]);

  return (
    <section
      aria-label={__('Notifications')}
      aria-live="polite"
      aria-relevant="additions text"
      data-no-close-overlay
      data-react-aria-top-layer
      {...getHtmlProps(
        { ...rest, style: { ...floor, ...rest.style } },
        'c-toastg__wrapper',
        `--size-${size}`,
        `--position-${position.replace(' ', '-')}`,
        !hasToasts && '--no-toasts',
      )}
    />
  );
}
ToastGroup.displayName = 'Quorvel.DesignSystem.ToastGroup';
