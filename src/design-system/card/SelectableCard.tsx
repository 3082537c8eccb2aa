import { type ReactNode, useId } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { CardLayers, type SelectedVariant, surfaceClasses, type SurfaceLook } from './CardLayers.tsx';

interface SelectableCardOptions extends SurfaceLook, ActionProps {
  isSelected?: boolean;
  selectedVariant?: SelectedVariant;
  /** Shows hover styles although the action is a control inside it, such as a radio button. */
  isInteractive?: boolean;
  /** Shrinks slightly when pressed. */
  hasPressAnimation?: boolean;
  children?: ReactNode;
}

export type SelectableCardProps = HtmlProps<'div', SelectableCardOptions>;

/**
 * A card that can be pressed as a whole. Its action is a separate element below the content, so that the content can
 * contain buttons, too.
 */
export function SelectableCard({
  variant,
  borderRadius,
  withoutBorder,
  hasGradientBorder,
  isSelected,
  selectedVariant = 'accentOutlined',
  isInteractive = false,
  hasPressAnimation = false,
  'aria-label': label,
  children,
  ...rest
}: SelectableCardProps) {
  const ownId = useId();
  const id = rest.id ?? ownId;
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const look = { variant, borderRadius, withoutBorder, hasGradientBorder };
  const attributes = getHtmlProps(
    restProps,
    surfaceClasses(look),
    isSelected && `--selected-${selectedVariant}`,
    (hasAction || isInteractive) && !rest.isDisabled && '--has-action',
    hasPressAnimation && '--has-press-animation',
    rest.isDisabled && '--disabled',
  );
  // A card is named by all of its text, unless it has a name.
  const name = label ? { 'aria-label': label } : { 'aria-labelledby': id };

  return (
    <div {...attributes} id={hasAction ? id : rest.id}>
      {hasAction && (
        <div className="mi-car__interaction-wrapper">
          <Component
            {...actionProps}
            {...name}
            aria-pressed={rest.linkTo === undefined ? isSelected : undefined}
            className="mi-car__interaction interaction-position"
          />
        </div>
      )}
      <CardLayers {...look} selected={isSelected ? selectedVariant : undefined}>
        {children}
      </CardLayers>
    </div>
  );
}
SelectableCard.displayName = 'Quorvel.DesignSystem.SelectableCard';
