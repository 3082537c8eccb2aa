/*
 * Lays out steps as a list with chevrons between them. `ProgressSteps` works out which step is
 * last and hands that to the item by cloning it, so the items must be its direct children. An item
 * then either becomes plain text marked as disabled, or goes through `useActionComponent`, which
 * picks the element to render for the given action.
 */
import { Children, cloneElement, type ReactElement, type ReactNode } from 'react';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

const row = recipe({
  base: { display: 'inline-flex', flexWrap: 'wrap', alignItems: 'flex-start', gap: '100' },
});

interface ProgressStepsOptions {
  children: ReactElement<ProgressStepsItemProps> | ReactElement<ProgressStepsItemProps>[];
}

/** The steps of a wizard or a checkout, in order. */
export function ProgressSteps({ children, ...rest }: HtmlProps<'ul', ProgressStepsOptions>) {
  // `toArray` turns a single step into an array, gives the steps keys and drops null and false. A
  // step left out by a condition therefore doesn't count: of four children with the last one
  // false, the third is at index 2 of 3 and loses its chevron.
  const steps = Children.toArray(children) as ReactElement<ProgressStepsItemProps>[];
  return (
    <ul {...getHtmlProps(rest, row())}>
      {steps.map((step, index) => (
        <li key={step.key} className={cx(row(), rest.className, rest.unsafeClassName)}>
          {cloneElement(step, { isLast: index === steps.length - 1 })}
        </li>
      ))}
    </ul>
  );
}
ProgressSteps.displayName = 'Quorvel.DesignSystem.ProgressSteps';

/**
 * A future step is in the disabled color unless it can be pressed; the compound variant then gives
 * it the color of a step already taken.
 */
const stepLook = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '100', textStyle: 'body.s.medium', borderRadius: 's' },
  variants: {
    variant: {
      previous: { color: 'foreground.neutralFaded' },
      current: { color: 'foreground.neutral' },
      future: { color: 'foreground.disabled' },
    },
    enabled: { true: { _hover: { color: 'foreground.neutral' }, _active: { color: 'foreground.neutral' } } },
  },
  compoundVariants: [{ variant: 'future', enabled: true, css: { color: 'foreground.neutralFaded' } }],
});

interface ProgressStepsItemProps extends ActionProps {
  id?: string;
  text: ReactNode;
  variant?: 'previous' | 'current' | 'future';
  /** Lets people jump to a later step. */
  enabled?: boolean;
  /**
   * Set by `ProgressSteps`, which overwrites a value given by the caller.
   */
  isLast?: boolean;
  qaType?: string;
  iconSlot?: DesignIconComponent;
}

function ProgressStepsItem({
  id,
  text,
  variant = 'future',
  enabled = false,
  isLast = false,
  qaType,
  iconSlot: Chevron = ChevronRightIcon,
  ...rest
}: ProgressStepsItemProps) {
  const { Component, hasAction, actionProps } = useActionComponent(rest);
  const content = (
    <>
      <span>{text}</span>
      {!isLast && <Chevron />}
    </>
  );
  // A locked step ignores its link or handler. `enabled` matters for future steps alone: previous
  // and current ones get past this check without it.
  if (variant === 'future' && !enabled)
    return (
      <div aria-disabled className={stepLook({ variant })}>
        {content}
      </div>
    );
  // The hover look depends on whether there is an action, not on `enabled`. A current step without
  // a link thus doesn't react to the pointer, while a previous one with a link does.
  return (
    <Component
      id={id}
      qaType={qaType}
      {...actionProps}
      aria-current={variant === 'current' ? 'step' : undefined}
      className={stepLook({ variant, enabled: hasAction })}
    >
      {content}
    </Component>
  );
}
ProgressStepsItem.displayName = 'Quorvel.DesignSystem.ProgressSteps.Item';
ProgressSteps.Item = ProgressStepsItem;
