import { useId } from 'react';
import { type CommonProps, getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { type ActionProps, useActionComponent } from './useActionComponent.ts';

/**
 * The action of a line or tile as an empty element to lay over it, so that the content can hold buttons of its own.
 * It is named and described by the texts that carry the ids formed from the root's, unless `actionLabel` names it.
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
