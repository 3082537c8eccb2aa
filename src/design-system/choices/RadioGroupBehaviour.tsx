/*
 * Runs a radio group on react-stately and react-aria and shares its state with the radios inside.
 * `useDSRadioGroup` builds the kit's options, creates the state and derives the attributes for the
 * group, label, description and error. `RadioGroupBehaviour` puts them on the element and the
 * header, and provides the state to its children through `RadioGroupContext`.
 */
import { createContext, type ReactNode, useId } from 'react';
import { useRadioGroup } from 'react-aria/useRadioGroup';
import { type RadioGroupState, useRadioGroupState } from 'react-stately/useRadioGroupState';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { type GroupBehaviourProps, groupElementProps, IDLE_GROUP, kitGroupProps } from './groupBehaviour.ts';

/**
 * Lets a radio render outside a group: no value is selected and a press changes nothing.
 */
export const RadioGroupContext = createContext<RadioGroupState & { error?: ReactNode }>({
  ...IDLE_GROUP,
  name: '',
  defaultSelectedValue: null,
  selectedValue: null,
  lastFocusedValue: null,
  setSelectedValue: () => {},
  setLastFocusedValue: () => {},
});
RadioGroupContext.displayName = 'Quorvel.DesignSystem.RadioGroupContext';

interface RadioGroupBehaviourProps extends GroupBehaviourProps {
  value?: string | null;
  onChange?: (value: string) => void;
}

export function useDSRadioGroup(props: RadioGroupBehaviourProps, hasDescription = false) {
  // Called even when an `id` is given, since hooks must run on every render; it is also the
  // fallback for `name`.
  const ownId = useId();
  const id = props.id ?? ownId;
  // `value` is never `undefined` here, because react-stately would then keep a selection of its
  // own and the list could show something its owner didn't set.
  const options = {
    ...kitGroupProps(id, props, hasDescription),
    // The browser's arrow keys move between the radios with the same name, so every group has its own.
    name: props.name || ownId,
    value: props.value ?? '',
    onChange: props.onChange,
  };
  const state = useRadioGroupState(options);
  const group = useRadioGroup(options, state);
  // The kit's key handler is left out because the browser already moves between radios of one
  // name.
  const { onKeyDown: _kitArrowKeys, ...radioGroupProps } = group.radioGroupProps;

  // The label and description ids match those that `kitGroupProps` refers to. `error` joins the
  // state so that each item can read it from context.
  return {
    state: { ...state, error: props.error },
    radioGroupProps,
    labelProps: { ...group.labelProps, id: labelId(id) },
    descriptionProps: hasDescription ? { id: descriptionId(id) } : {},
    errorMessageProps: group.errorMessageProps,
  };
}

/** Joins the radios inside it into one control. It always shows the given `value`. */
export function RadioGroupBehaviour(props: RadioGroupBehaviourProps) {
  const { headerSlot, error, children } = props;
  const { state, radioGroupProps, labelProps, descriptionProps, errorMessageProps } = useDSRadioGroup(
    props,
    props.hasDescription,
  );
  return (
    <div {...radioGroupProps} {...groupElementProps(props)}>
      {headerSlot?.({ labelProps, descriptionProps, errorProps: errorMessageProps, error })}
      <RadioGroupContext value={state}>{children}</RadioGroupContext>
    </div>
  );
}
RadioGroupBehaviour.displayName = 'Quorvel.DesignSystem.RadioGroupBehaviour';
