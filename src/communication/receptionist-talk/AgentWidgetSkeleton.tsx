/*
 * Draws grey shapes in place of a widget that is still loading, either bare or inside a card.
 */
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ORB_SIZES, type OrbSize } from './Orb.tsx';

const column = css({ display: 'grid', justifyItems: 'center', gap: '200', padding: '300' });
const rounded = css({ borderRadius: 'xl' });

interface AgentWidgetSkeletonProps {
  size?: OrbSize;
  variant?: 'transparent' | 'card';
}

/** The shape of an `AgentWidget` that is loading. */
export function AgentWidgetSkeleton({ size = 'large', variant = 'transparent' }: AgentWidgetSkeletonProps) {
  // The orb's placeholder takes its measure from `ORB_SIZES`, so it follows the `size` passed in.
  // Pass the size the widget will have, or the layout shifts when it arrives.
  const shapes = (
    <div className={column} aria-busy>
      <Skeleton width={ORB_SIZES[size]} height={ORB_SIZES[size]} className={rounded} />
      <Skeleton width={160} height={24} />
      <Skeleton width={200} height={40} shape="rounded" />
    </div>
  );
  return variant === 'card' ? <Card className={rounded}>{shapes}</Card> : shapes;
}
