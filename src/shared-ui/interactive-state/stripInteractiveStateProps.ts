import type { InteractiveState } from './withInteractiveState.tsx';

/** Keeps only the properties that may be passed to an element. */
export function stripInteractiveStateProps<Props extends Partial<InteractiveState>>(props: Props) {
  const {
    isActive: _active,
    isDisabled: _disabled,
    isHover: _hover,
    isPending: _pending,
    isComplete: _complete,
    hasAction: _action,
    ...rest
  } = props;
  return rest;
}
