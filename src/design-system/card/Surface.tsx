import './Card.css';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';

export interface SurfaceLook {
  /** "flat" has neither ground nor border; from "lowest" to "medium" the ground gets stronger. */
  variant?: 'default' | 'basic' | 'outlined' | 'dotted' | 'flat' | 'lowest' | 'lower' | 'low' | 'medium';
  borderRadius?: 'none' | 's' | 'm' | 'l' | 'xl';
  withoutBorder?: boolean;
}

export const surfaceClasses = ({ variant = 'default', borderRadius = 'l', withoutBorder }: SurfaceLook) =>
  cx(
    'mi-car__wrapper',
    `--variant-${variant}`,
    `--radius-${borderRadius}`,
    withoutBorder && '--without-border',
  );

/** The ground on which a group of things lies. */
export function Surface({ variant, borderRadius, withoutBorder, ...rest }: HtmlProps<'div', SurfaceLook>) {
  return <div {...getHtmlProps(rest, surfaceClasses({ variant, borderRadius, withoutBorder }))} />;
}
Surface.displayName = 'Quorvel.DesignSystem.Surface';
