import './Card.css';
import { type ReactNode, useRef, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

const CORNER_RADII = { none: 0, s: 4, m: 8, l: 12, xl: 16, rounded: 999 };

export type SelectedVariant = 'accentOutlined' | 'primaryOutlined';

export interface SurfaceLook {
  /** "flat" has neither background nor border; from "lowest" to "medium" the background gets stronger. */
  variant?: 'default' | 'basic' | 'outlined' | 'dotted' | 'flat' | 'lowest' | 'lower' | 'low' | 'medium';
  borderRadius?: keyof typeof CORNER_RADII;
  withoutBorder?: boolean;
  hasGradientBorder?: boolean;
}

export const surfaceClasses = ({ variant = 'default', borderRadius = 'l' }: SurfaceLook) =>
  cx('mi-car__wrapper', `--variant-${variant}`, `--radius-${borderRadius}`);

/** The layers of every card: its content, with the border on top. */
export function CardLayers({
  variant = 'default',
  borderRadius = 'l',
  withoutBorder,
  hasGradientBorder,
  selected,
  children,
}: SurfaceLook & { selected?: SelectedVariant; children: ReactNode }) {
  const border = cx(
    'mi-car__border',
    `--border-variant-${variant}`,
    selected ? `--border-selected-${selected}` : hasGradientBorder && '--border-gradient',
  );
  const isDotted = variant === 'dotted' && !selected && !hasGradientBorder;
  return (
    <>
      <div className={`mi-car__inner-wrapper --variant-${variant}-inner`}>{children}</div>
      {(!withoutBorder || selected) && (
        <div aria-hidden className={border}>
          {isDotted && <DottedBorder radius={CORNER_RADII[borderRadius]} />}
        </div>
      )}
    </>
  );
}

/** Drawn as SVG, because CSS can't set the gaps of a dashed border. */
function DottedBorder({ radius }: { radius: number }) {
  const drawing = useRef<SVGSVGElement>(null);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });

  useClientLayoutEffect(() => {
    const card = drawing.current!.parentElement!;
    // The line runs through the middle of the outermost pixels.
    const measure = () =>
      setSize({ width: Math.max(card.offsetWidth - 1, 0), height: Math.max(card.offsetHeight - 1, 0) });
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(card);
    return () => observer.disconnect();
  }, []);

  return (
    <svg ref={drawing} className="mi-car__dotted-border" width={width} height={height}>
      {/* A radius of more than half a side would turn the whole card into an ellipse. */}
      <rect width={width} height={height} rx={Math.min(radius, width / 2, height / 2)} />
    </svg>
  );
}
