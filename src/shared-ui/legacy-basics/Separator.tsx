/*
 * Draws the older dividing lines with the design system's `Divider`: alone, on both sides of a
 * text, or between the items of a list. Variant, size and colour are looked up separately and
 * merged into one style. For a list, `Children.toArray` drops null, undefined and booleans before
 * the filter drops empty strings, and a line goes before each child but the first, so three
 * children get two lines.
 */
import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { LegacyText } from './LegacyText.tsx';
import { LEGACY_BORDER_TO_DS } from './legacyTokens.ts';

/**
 * The vertical line is the start border of a box without width, stretched to the height of its
 * row; the usual top border is removed. `noVerticalMargin` lets the line shrink beside a text.
 */
const VARIANTS: Record<string, StyleObject> = {
  default: { marginBlock: '200' },
  24: { marginBlock: '300' },
  noVerticalMargin: { flexShrink: 1 },
  'vertical-12': {
    alignSelf: 'stretch',
    width: '0',
    height: 'auto',
    marginInline: '150',
    borderBlockStartWidth: '0',
    borderInlineStart: '[1px solid {colors.border.neutralFaded}]',
  },
};
const SIZES: Record<string, StyleObject> = {
  thick: { borderBlockStartWidth: '[8px]', borderColor: 'background.neutralFaded' },
};

type SeparatorProps = HtmlProps<'hr', { variant?: string; size?: string; color?: string }>;

export function Separator({
  variant = 'default',
  size = 'default',
  color = 'default',
  ...rest
}: SeparatorProps) {
  const look = mergeStyles(entryFor(VARIANTS, variant), entryFor(SIZES, size), {
    borderColor: entryFor(LEGACY_BORDER_TO_DS, color),
  });
  return (
    <Divider aria-orientation={variant === 'vertical-12' ? 'vertical' : undefined} css={look} {...rest} />
  );
}
Separator.displayName = 'Quorvel.Separator';

/**
 * The default variant would add margins above and below the lines.
 */
export const TextSeparator = ({ text, color = 'grey-dark-400' }: { text?: ReactNode; color?: string }) => (
  <Core flex="row" alignItems="center" space="12">
    <Separator variant="noVerticalMargin" />
    <LegacyText type="typeface-caption-13" color={color} uppercase noWrap>
      {text}
    </LegacyText>
    <Separator variant="noVerticalMargin" />
  </Core>
);
TextSeparator.displayName = 'Quorvel.TextSeparator';

/** Puts a line between its children, skipping the empty ones. */
export const SeparatedList = ({ children, ...separator }: SeparatorProps) =>
  Children.toArray(children)
    .filter((child) => child !== '')
    .map((child, index) => (
      <Fragment key={isValidElement(child) ? child.key : index}>
        {index > 0 && <Separator {...separator} />}
        {child}
      </Fragment>
    ));
