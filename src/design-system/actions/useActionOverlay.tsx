import { useId } from 'react';
import { type CommonProps, getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { type ActionProps, useActionComponent } from './useActionComponent.ts';

/**
 * The action of a row or tile as an empty element that covers it, so that the content can contain buttons of its own.
 * Its name and description come from the texts whose ids derive from the root's, unless `actionLabel` names it.
 */
export function useActionOverlay<
  Props extends ActionProps & CommonProps & { id?: string; actionLabel?: string },
>({ actionLabel, ...props }: Props, className: string) {
  const ownId = useId();
  const id = props.id ?? ownId;
  const { Component, hasAction, actionProps, restProps } = useActionComponent(props);
  const overlay = hasAction && (
    <Component
      {...actionProps}
      id={`${id}-action`}
      aria-label={actionLabel}
      aria-labelledby={actionLabel ? undefined : labelId(id)}
      aria-describedby={descriptionId(id)}
      qaType={getQaId(`${props.qaType}-action`, props.qaType)}
      className={className}
    />
  );
  return { id, hasAction, overlay, restProps };
}
