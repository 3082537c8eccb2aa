/*
 * Provides the title and the description of a header, which adapt font and colour to the size and
 * variant in HeaderFlowContext. Both pass their choices to Label, which cuts long text with an
 * ellipsis and can hide it visually.
 */
import { createContext, type ElementType, type ReactNode, use } from 'react';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import type { HeaderFlowVariant } from './headerFlowBackground.ts';

export interface HeaderFlowLook {
  size: 'narrow' | 'wide';
  variant: HeaderFlowVariant;
}

/**
 * Texts rendered outside a provider get this look: narrow and default.
 */
export const HeaderFlowContext = createContext<HeaderFlowLook>({ size: 'narrow', variant: 'default' });
HeaderFlowContext.displayName = 'Quorvel.DesignSystem.HeaderFlow.Context';

interface LabelOptions {
  label: ReactNode;
  labelAs?: ElementType;
  /** Shows the label only to screen readers. */
  isLabelHidden?: boolean;
}

/**
 * A label in TextProps is dropped first, since an intersection would demand both types at once.
 */
export type HeaderFlowTextProps = Omit<TextProps, 'label'> & LabelOptions;

function Label({ label, labelAs = 'span', isLabelHidden, ...rest }: HeaderFlowTextProps) {
  return (
    <Text as={labelAs} overflow="ellipsis" {...rest}>
      {isLabelHidden ? <VisuallyHidden>{label}</VisuallyHidden> : label}
    </Text>
  );
}

/**
 * The props come last, so a caller's font or colour replaces the one derived from the context.
 */
export function TextTitle(props: HeaderFlowTextProps) {
  const { size, variant } = use(HeaderFlowContext);
  return (
    <Label
      font={size === 'wide' ? 'header-s-semibold' : 'header-xs-semibold'}
      color={variant === 'loud' ? 'onLoud' : 'neutral'}
      {...props}
    />
  );
}
TextTitle.displayName = 'Quorvel.DesignSystem.HeaderFlow.TextTitle';

/**
 * Only the default variant is faded; on a loud background the description has the same colour as
 * the title.
 */
export function TextDescription(props: HeaderFlowTextProps) {
  const { size, variant } = use(HeaderFlowContext);
  return (
    <Label
      font={size === 'wide' ? 'body-s-regular' : 'body-xs-regular'}
      color={variant === 'loud' ? 'onLoud' : 'neutralFaded'}
      {...props}
    />
  );
}
TextDescription.displayName = 'Quorvel.DesignSystem.HeaderFlow.TextDescription';
