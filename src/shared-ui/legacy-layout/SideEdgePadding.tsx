import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf } from './classTable.ts';

const DEFAULT_PADDING = 20;

interface SideEdge {
  /** The page's padding at its sides, in pixels. */
  padding: number;
  /** Something inside the page applies that padding already. */
  isSideEdgePaddingComponentInside: boolean;
  setSideEdgePaddingComponentInside: (isInside: boolean) => void;
}

export const QuorvelSideEdgePaddingContext = createContext<SideEdge>({
  padding: DEFAULT_PADDING,
  isSideEdgePaddingComponentInside: false,
  setSideEdgePaddingComponentInside: () => {},
});
QuorvelSideEdgePaddingContext.displayName = 'QuorvelSideEdgePaddingContext';

/** The side edge as a CSS length. */
export const SIDE_EDGE = `var(--side-edge, ${DEFAULT_PADDING}px)`;

const edgeOf = lookFrom(({ padding }: { padding: number }) => ({ '--side-edge': `${padding}px` }));

/** Gives `SIDE_EDGE` its value. Each element sets it for itself, because contexts reach into portals and styles don't. */
export const sideEdgeClassName = ({ padding }: SideEdge) => edgeOf({ padding });

export function SideEdgePaddingProvider({
  padding = DEFAULT_PADDING,
  children,
}: {
  padding?: number;
  children: ReactNode;
}) {
  const [isInside, setIsInside] = useState(false);
  const value = useMemo(
    () => ({
      padding,
      isSideEdgePaddingComponentInside: isInside,
      setSideEdgePaddingComponentInside: setIsInside,
    }),
    [padding, isInside],
  );
  return <QuorvelSideEdgePaddingContext value={value}>{children}</QuorvelSideEdgePaddingContext>;
}

const atBothSides = classOf({ paddingInline: `[${SIDE_EDGE}]` });

/** Hands its child the class that keeps the page's side edges free. */
export function SideEdgePadding({
  children,
}: {
  children: (edge: { sideEdgePaddingClassName: string }) => ReactNode;
}) {
  const edge = use(QuorvelSideEdgePaddingContext);
  const { setSideEdgePaddingComponentInside: setIsInside } = edge;
  useEffect(() => {
    setIsInside(true);
    return () => setIsInside(false);
  }, [setIsInside]);
  return children({ sideEdgePaddingClassName: cx(atBothSides, sideEdgeClassName(edge)) });
}
