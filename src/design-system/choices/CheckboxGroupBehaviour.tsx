/*
 * Connects the group's props to React Aria's checkbox group and shares the resulting state with
 * the checkboxes inside through `CheckboxGroupContext`. The props become options, the options
 * become state, and the state yields the element props, so the hooks must run in that order. The
 * caller owns the selection: a change is reported through `onChange` and shows only once a new
 * `value` comes back.
 */
import { createContext, type ReactNode, useId } from 'react';
import { useCheckboxGroup } from 'react-aria/useCheckboxGroup';
import { type CheckboxGroupState, useCheckboxGroupState } from 'react-stately/useCheckboxGroupState';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { type GroupBehaviourProps, groupElementProps, IDLE_GROUP, kitGroupProps } from './groupBehaviour.ts';

/**
 * The default lets a checkbox read the context outside a group: nothing is selected and the
 * setters do nothing.
 */
export const CheckboxGroupContext = createContext<CheckboxGroupState & { name?: string; error?: ReactNode }>({
  ...IDLE_GROUP,
  defaultValue: [],
  value: [],
  isSelected: () => false,
  setInvalid: () => {},
  setValue: () => {},
  addValue: () => {},
  removeValue: () => {},
  toggleValue: () => {},
});
CheckboxGroupContext.displayName = 'Quorvel.DesignSystem.CheckboxGroupContext';

interface CheckboxGroupBehaviourProps extends GroupBehaviourProps {
  value?: readonly string[];
  onChange?: (values: string[]) => void;
}

/** Joins the checkboxes inside it into one control. It always shows the given `value`. */
export function CheckboxGroupBehaviour(props: CheckboxGroupBehaviourProps) {
  const { headerSlot, hasDescription = false, name, error, value = [], onChange, children } = props;
  // Called even when `props.id` is given, because hooks must run on every render.
  const ownId = useId();
  const id = props.id ?? ownId;
  // A missing `value` becomes an empty array rather than undefined, which keeps the state
  // controlled. The copy keeps the caller's readonly array itself out of the hooks.
  const options = { ...kitGroupProps(id, props, hasDescription), value: [...value], onChange };
  const state = useCheckboxGroupState(options);
  const { groupProps, errorMessageProps } = useCheckboxGroup(options, state);

  return (
    <div {...groupProps} {...groupElementProps(props)}>
      {headerSlot?.({
        labelProps: { id: labelId(id) },
        descriptionProps: hasDescription ? { id: descriptionId(id) } : {},
        errorProps: errorMessageProps,
        error,
      })}
      <CheckboxGroupContext value={{ ...state, name, error }}>{children}</CheckboxGroupContext>
    </div>
  );
}
CheckboxGroupBehaviour.displayName = 'Quorvel.DesignSystem.CheckboxGroupBehaviour';
