/*
 * Measures an element and draws a dashed, rounded outline along its edge. The hook keeps the size
 * in state and renews it when the element is resized. The component doesn't measure anything, so
 * its user has to pass the hook's numbers on to it.
 */
import { type RefObject, useEffect, useState } from 'react';
import { recipe } from '#src/design-system/foundations/css.ts';

/** The size of the outline over an element's 1 px border. */
export function useDropZoneBorderSize(ref: RefObject<HTMLElement | null>) {
  const [svgWidth, setWidth] = useState(0);
  const [svgHeight, setHeight] = useState(0);

  useEffect(() => {
    const zone = ref.current;
    if (!zone) return undefined;
    const measure = () => {
      // A zone 300 px wide gives 299: the line starts at -0.5, in the middle of the left border,
      // and ends in the middle of the right one. An element that isn't displayed measures 0, and
      // `Math.max` keeps its size from becoming -1.
      setWidth(Math.max(zone.offsetWidth - 1, 0));
      setHeight(Math.max(zone.offsetHeight - 1, 0));
    };
    measure();
    // This fallback notices a resized window, but not a zone that grows with its content.
    if (typeof ResizeObserver === 'undefined') {
      window.addEventListener('resize', measure);
      return () => window.removeEventListener('resize', measure);
    }
    const observer = new ResizeObserver(measure);
    observer.observe(zone);
    return () => observer.disconnect();
  }, [ref]);

  return { svgWidth, svgHeight };
}

const outline = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    width: 'fullWidth',
    height: 'fullHeight',
    overflow: 'visible',
    pointerEvents: 'none',
  },
  variants: {
    isHidden: {
      true: { stroke: 'transparent' },
      false: {
        stroke: 'border.neutral',
        _supportHover: { '.group-wrapper:hover &': { stroke: 'border.neutralHover' } },
        '.group-wrapper:hover:active &': { stroke: 'transparent' },
      },
    },
  },
});

/** Drawn as SVG, because browsers draw the dashes of a CSS border differently. */
export const DashedDropBorder = ({
  width,
  height,
  isHidden = false,
}: {
  width: number;
  height: number;
  isHidden?: boolean;
}) => (
  <svg aria-hidden className={outline({ isHidden })}>
    <rect
      x={-0.5}
      y={-0.5}
      width={width}
      height={height}
      rx={12}
      ry={12}
      fill="none"
      strokeWidth={1}
      strokeDasharray="4 4"
    />
  </svg>
);
