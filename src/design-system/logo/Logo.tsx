import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

interface LogoOptions {
  /** Side of the square, in pixels. */
  size?: number;
}

/** The mark of the product; its name stands in the texts. */
export function Logo({ size = 32, ...rest }: HtmlProps<'svg', LogoOptions>) {
  return (
    <svg {...getHtmlProps(rest)} viewBox="0 0 32 32" width={size} height={size} aria-hidden="true">
      <rect x="3" y="3" width="12" height="26" rx="4" fill="var(--color-foreground-neutral)" />
      <rect x="17" y="3" width="12" height="9" rx="4" fill="var(--color-background-accent)" />
      <rect x="17" y="14" width="12" height="15" rx="4" fill="var(--color-foreground-neutral)" />
    </svg>
  );
}
Logo.displayName = 'Quorvel.DesignSystem.Logo';
