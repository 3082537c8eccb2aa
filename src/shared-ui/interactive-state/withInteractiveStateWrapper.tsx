/*
 * Divides the properties of a component between an outer wrapper and the component inside it, by
 * name. The wrapper is chosen first and the inner component second.
 */
import type { ComponentType, PropsWithChildren } from 'react';
import type { InteractiveState } from './withInteractiveState.tsx';

/**
 * `isDisabled` and `hasAction` aren't listed, so they go to the inner component.
 */
const FLAGS = ['isHover', 'isActive', 'isPending', 'isComplete'] as const;

export type StateFlags = Partial<Pick<InteractiveState, (typeof FLAGS)[number]>>;

const isFlag = ([name]: [string, unknown]) => FLAGS.some((flag) => flag === name);

/** The wrapper gets the four state flags, and the component inside gets everything else. */
export const withInteractiveStateWrapper =
  (Wrapper?: ComponentType<PropsWithChildren<StateFlags>>) =>
  <Props extends object>(Inner: ComponentType<Props>) =>
    function Wrapped(props: Props & StateFlags) {
      // Nothing is divided here: the inner component receives the flags too.
      if (!Wrapper) return <Inner {...props} />;
      const entries = Object.entries(props);
      const others = Object.fromEntries(entries.filter((entry) => !isFlag(entry))) as Props;
      return (
        <Wrapper {...Object.fromEntries(entries.filter(isFlag))}>
          <Inner {...others} />
        </Wrapper>
      );
    };
