/*
 * Builds a plain box from flex and padding properties, and three variants on top: clickable,
 * usable with a component ref, and pulsing. All of them end in `LegacyBox`, which removes the
 * interactive state before the rest reaches the element.
 */
import { type PropsWithChildren, PureComponent } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx, keyframes } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import {
  type StateFlags,
  withInteractiveStateWrapper,
} from '#src/shared-ui/interactive-state/withInteractiveStateWrapper.tsx';
import { classOf } from './classTable.ts';
import { type LegacyFlexProps, splitFlexProps } from './getFlexClassNames.ts';
import { type LegacyPaddingSpec, usePaddingClassName } from './paddingClassNames.ts';

export type LegacyBoxProps = AnyElementProps<
  LegacyFlexProps & Partial<InteractiveState> & { padding?: LegacyPaddingSpec }
>;

export function LegacyBox({ as: Element = 'div', padding, ...props }: LegacyBoxProps) {
  // The state goes first, then the flex properties, so neither ends up as an unknown attribute in
  // the HTML.
  const { flexClassNames, rest } = splitFlexProps(stripInteractiveStateProps(props));
  return <Element {...getHtmlProps(rest, usePaddingClassName(padding), flexClassNames)} />;
}

const pressable = classOf({ cursor: 'pointer' });

export const LegacyClickableBox = withInteractiveState(function ClickableBox({
  className,
  ...rest
}: LegacyBoxProps) {
  // Inside a form, a button without a type would submit it.
  const type = rest.as === 'button' ? 'button' : undefined;
  // `type` stands before `rest`, so a caller can still ask for a submit button. The pointer needs
  // an action that isn't disabled.
  return (
    <LegacyBox
      type={type}
      {...rest}
      className={cx(rest.hasAction && !rest.isDisabled && pressable, className)}
    />
  );
});

/** A box whose parent can hold a ref to the component itself. */
export class BoxWrapper extends PureComponent<LegacyBoxProps> {
  /**
   * As a `PureComponent`, it skips rendering while its properties are shallowly equal; children
   * created anew by the parent count as a change.
   */
  override render() {
    return <LegacyBox {...this.props} />;
  }
}

/**
 * With just the middle keyframe, both ends use the element's own opacity, so the loop repeats
 * without a jump: 1, 0.7 and back to 1 in 1.2 seconds.
 */
const pulse = keyframes({ '50%': { opacity: '[0.7]' } });
const pending = classOf({ animation: `${pulse} 1.2s ease-in-out infinite` });

const TouchAnimation = ({ isPending, children }: PropsWithChildren<StateFlags>) => (
  <LegacyBox className={isPending ? pending : undefined}>{children}</LegacyBox>
);

/** Pulses while its action runs. */
export const TouchAnimationBox = withInteractiveStateWrapper(TouchAnimation)(LegacyBox);
