import type { InteractiveState } from './withInteractiveState.tsx';

/** What may go on to an element. */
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
