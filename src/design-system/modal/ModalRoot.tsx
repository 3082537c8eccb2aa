/*
 * Renders the backdrop and panel that the modal shapes share, and keeps them rendered until the
 * exit is over. `isOpen` belongs to the caller: closing only calls `setOpen` and `onClose`, and
 * nothing happens on screen until the caller passes false. The layer hook supplies the props for
 * portal, panel and backdrop, and calls the same closing function when the person dismisses the
 * modal.
 */
import './modal.css';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { OverlayPortal } from '#src/design-system/overlay/layers.tsx';
import { ignoreStrayPress } from './ignoreStrayPress.ts';
import { type ModalBehaviour, useDSModalOverlay } from './useDSModalOverlay.ts';
import { useVisualViewportFit } from './useVisualViewportFit.ts';

/**
 * Has to last as long as the exit animation: the panel is removed once this time is over.
 */
const EXIT_TIME = 200;

interface ModalRootOptions extends Omit<ModalBehaviour, 'zIndex'> {
  isOpen?: boolean;
  /** Called with false when the person closes it, before `onClose`. */
  setOpen?: (isOpen: boolean) => void;
  onOpen?: () => void;
  onClose?: () => unknown;
  /** False renders it in place instead of at the end of the page. */
  inPortal?: boolean;
  disableAnimations?: boolean;
  dialogContainerUnsafeStyle?: InlineStyle;
}

export type ModalRootProps = HtmlProps<'div', ModalRootOptions>;

/**
 * Shared with `Dialog`, whose header button closes through it too, so both ways call the same
 * functions in the same order. The result of `onClose` is passed on to the caller.
 */
export const closingBy =
  ({ setOpen, onClose }: Pick<ModalRootOptions, 'setOpen' | 'onClose'>) =>
  () => {
    setOpen?.(false);
    return onClose?.();
  };

interface Panel {
  shape: 'dialog' | 'screen' | 'side';
  panelClassName: string;
  panelLabel: { 'aria-label'?: string; 'aria-labelledby'?: string };
  children: ReactNode;
}

/** The backdrop with the animated panel over it. A `zIndex` in the style applies to both. */
export function ModalRoot({
  isOpen = false,
  setOpen,
  onOpen,
  onClose,
  inPortal = true,
  disableAnimations = false,
  dialogContainerUnsafeStyle,
  shouldCloseOnInteractOutside,
  isKeyboardDismissDisabled,
  shape,
  panelClassName,
  panelLabel,
  children,
  ...rest
}: ModalRootProps & Panel) {
  const isStill = useDSAnimation().disableModalAnimation() || disableAnimations;
  const status = useTransitionStatus({ isOpen, exitTimeout: isStill ? 0 : EXIT_TIME });
  const overlayRef = useRef<HTMLDivElement>(null);
  const panelRef = useRef<HTMLDivElement>(null);
  // `ignoreStrayPress` is passed uncalled, so React runs it once and keeps the handlers. They
  // share a variable between pointer down and click, which a new set of handlers after a render in
  // between would have forgotten.
  const [pressProps] = useState(ignoreStrayPress);
  // `style` is taken out because its `zIndex` is also needed as a number for the layer: '5'
  // becomes 5, and no value becomes 0.
  const { style, ...attributes } = getHtmlProps(
    rest,
    's-mdl__overlay',
    `--shape-${shape}`,
    isOpen && '--is-open',
    isStill && '--is-still',
  );
  const { layer, modalProps, underlayProps } = useDSModalOverlay(
    { shouldCloseOnInteractOutside, isKeyboardDismissDisabled, zIndex: Number(style?.zIndex ?? 0) },
    { isOpen, close: closingBy({ setOpen, onClose }) },
    panelRef,
  );

  useVisualViewportFit({ isEnabled: isOpen, overlayRef });

  // An effect event calls the latest `onOpen` without being a dependency. A new function from the
  // caller's next render therefore doesn't report the opening again. A modal that is open from the
  // start reports it too.
  const tellOpen = useEffectEvent(() => onOpen?.());
  useEffect(() => {
    if (isOpen) tellOpen();
  }, [isOpen]);

  // When `isOpen` turns false, `--is-open` goes at once and the backdrop becomes inert, but the
  // elements stay for the exit. Returning null on `isOpen` alone would cut the animation off.
  if (!isOpen && status === 'exited') return null;
  return (
    <OverlayPortal {...layer} inPortal={inPortal}>
      <div ref={overlayRef} {...attributes} {...underlayProps} style={style}>
        <div className="s-mdl__modal-animation">
          <div
            ref={panelRef}
            {...modalProps}
            {...pressProps}
            {...panelLabel}
            className={cx(panelClassName, isOpen && '--is-open')}
            style={dialogContainerUnsafeStyle}
          >
            {children}
          </div>
        </div>
      </div>
    </OverlayPortal>
  );
}
ModalRoot.displayName = 'Quorvel.DesignSystem.ModalRoot';
