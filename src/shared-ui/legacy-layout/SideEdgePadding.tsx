import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf } from './classTable.ts';

const DEFAULT_PADDING = 20;

interface SideEdge {
  /** The page's padding at its sides, in pixels. */
  padding: number;
  /** Something inside the page already applies that padding. */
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

/** Sets the value of `SIDE_EDGE`. Each element sets it itself, because portals inherit contexts but not styles. */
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

/** Gives its child the class for the page's side padding. */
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
