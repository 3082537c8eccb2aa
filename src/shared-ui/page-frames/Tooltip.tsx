import { mergeProps } from 'react-aria/mergeProps';
import { mergeRefs } from 'react-aria/mergeRefs';
import { cloneElement, memo, type ReactElement, type ReactNode, type Ref } from 'react';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { Tooltip as DesignTooltip } from '#src/design-system/popover/Tooltip.tsx';

type Side = 'top' | 'right' | 'bottom' | 'left';

interface TooltipProps {
  /** The element that the tooltip explains. It has to accept a ref and event handlers. */
  children: ReactElement<{ ref?: Ref<HTMLElement> }>;
  title?: ReactNode;
  place?: Side;
  delayShow?: number;
  disable?: boolean;
  type?: 'dark' | 'light';
  withShadow?: boolean;
  fontSize?: 17;
  /** Adds pixels to the distance between anchor and tooltip, or removes them. */
  offset?: Partial<Record<Side, number>>;
  className?: string;
  qaType?: string;
  // These three have no effect: every tooltip has its own id, and is mounted only while visible.
  id?: string;
  disableRebuild?: boolean;
  initializeOnMouseEnter?: boolean;
}

const PLACEMENTS = { top: 'top', bottom: 'bottom', left: 'start', right: 'end' } as const;

export const Tooltip = memo(function LegacyTooltip({
  children,
  title,
  place = 'top',
  delayShow = 400,
  disable,
  type,
  withShadow,
  fontSize,
  offset,
  className,
  qaType,
}: TooltipProps) {
  const look = mergeStyles(
    type === 'light' && {
      color: 'foreground.neutral',
      background: 'background.elevated',
      boxShadow: 'glass',
    },
    withShadow && { boxShadow: 'elevated' },
    fontSize === 17 && { textStyle: 'body.m.regular' },
  );
  return (
    <DesignTooltip
      className={className}
      qaType={qaType}
      label={disable ? undefined : title}
      placement={PLACEMENTS[place]}
      delay={delayShow}
      offset={Math.max(0, 8 + (offset?.[place] ?? 0))}
      css={look}
      triggerComponent={(ref, props) =>
        cloneElement(children, {
          ...mergeProps(props, children.props),
          ref: mergeRefs<HTMLElement>(ref, children.props.ref),
        })
      }
    />
  );
});
Tooltip.displayName = 'Quorvel.Tooltip';
