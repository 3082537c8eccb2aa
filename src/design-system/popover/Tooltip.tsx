import { type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { useTooltip, useTooltipTrigger } from 'react-aria/useTooltipTrigger';
import { type TooltipTriggerState, useTooltipTriggerState } from 'react-stately/useTooltipTriggerState';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { LayerContext, OverlayPortal } from '#src/design-system/overlay/layers.tsx';
import type { TriggerRef } from './triggerRef.ts';
import { type PopoverPlacement, usePopoverPosition } from './usePopoverPosition.ts';

const appear = keyframes({ from: { opacity: 'transparent' } });

const look = recipe({
  base: {
    width: 'max-content',
    maxWidth: '[min(280px, calc(100vw - 24px))]',
    paddingBlock: '75',
    paddingInline: '100',
    borderRadius: 'sm',
    textStyle: 'body.xs.medium',
    color: 'foreground.onPrimary',
    background: 'background.primary',
    overflowWrap: 'anywhere',
    animation: `${appear} 100ms ease-out`,
  },
});

interface BubbleOptions {
  placement?: PopoverPlacement;
  /** The distance from the trigger in px. */
  offset?: number;
}

interface TooltipOptions extends BubbleOptions {
  label: ReactNode;
  /** Renders the element that the tooltip explains. Pass it the given ref and properties. */
  triggerComponent: (ref: TriggerRef, props: TooltipTriggerProps) => ReactNode;
  /** For a trigger that does nothing else, such as an "i": a tap opens the tooltip, and the next one closes it. */
  opensByTap?: boolean;
  /** The delay in ms before the tooltip appears under the pointer. */
  delay?: number;
  /** Keeps it open. */
  UNSAFE_isOpen?: boolean;
}

export type TooltipProps = Omit<HtmlProps<'div', TooltipOptions>, 'children'>;
export type TooltipTriggerProps = Omit<ReturnType<typeof useTooltipTrigger>['triggerProps'], 'style'>;

/** A finger can't hover. The tap that closes the tooltip may be anywhere. */
function useTap(triggerRef: TriggerRef, state: TooltipTriggerState, isEnabled: boolean) {
  const wasOpen = useRef(false);
  const press = useEffectEvent(() => {
    wasOpen.current = state.isOpen;
    state.close(true);
  });
  const tap = useEffectEvent(() => !wasOpen.current && state.open(true));

  useEffect(() => {
    if (!isEnabled) return undefined;
    const isTap = ({ pointerType }: PointerEvent) => pointerType === 'touch' || pointerType === 'pen';
    const onPress = (event: PointerEvent) => isTap(event) && press();
    const onTap = (event: PointerEvent) => isTap(event) && tap();
    const trigger: HTMLElement = triggerRef.current;
    document.addEventListener('pointerdown', onPress, { capture: true });
    trigger.addEventListener('pointerup', onTap);
    return () => {
      document.removeEventListener('pointerdown', onPress, { capture: true });
      trigger.removeEventListener('pointerup', onTap);
    };
  }, [isEnabled, triggerRef]);
}

/** A short text about an element, shown on hover or keyboard focus, and with `opensByTap` also by touch. */
export function Tooltip({
  label,
  triggerComponent,
  opensByTap = false,
  delay = 400,
  UNSAFE_isOpen = false,
  ...rest
}: TooltipProps) {
  const triggerRef: TriggerRef = useRef(null!);
  const state = useTooltipTriggerState({ delay, closeDelay: 100 });
  const { triggerProps, tooltipProps } = useTooltipTrigger({}, state, triggerRef);
  useTap(triggerRef, state, opensByTap);

  return (
    <>
      {triggerComponent(triggerRef, triggerProps)}
      {(state.isOpen || UNSAFE_isOpen) && label && (
        <Bubble {...rest} id={tooltipProps.id} triggerRef={triggerRef} state={state}>
          {label}
        </Bubble>
      )}
    </>
  );
}
Tooltip.displayName = 'Quorvel.DesignSystem.Tooltip';

interface BubbleProps extends BubbleOptions {
  triggerRef: TriggerRef;
  state: TooltipTriggerState;
}

function Bubble({
  triggerRef,
  state,
  placement = 'top',
  offset = 8,
  ...rest
}: HtmlProps<'div', BubbleProps>) {
  const panelRef = useRef<HTMLDivElement>(null);
  const zIndex = use(LayerContext) + 1;
  const { tooltipProps } = useTooltip({}, state);
  const { style } = usePopoverPosition({ triggerRef, panelRef, placement, offset });
  const { style: ownStyle, ...attributes } = getHtmlProps(rest, look());
  return (
    <OverlayPortal zIndex={zIndex}>
      <div {...tooltipProps} {...attributes} ref={panelRef} style={{ ...ownStyle, ...style }} />
    </OverlayPortal>
  );
}
Bubble.displayName = 'Quorvel.DesignSystem.Tooltip.Bubble';
