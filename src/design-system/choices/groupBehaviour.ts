import type { DOMAttributes, FocusEvent, ReactNode, Ref } from 'react';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';

type TextAttributes = DOMAttributes<HTMLElement> & { id?: string };

export interface GroupHeaderSlotProps {
  labelProps: TextAttributes;
  descriptionProps: TextAttributes;
  errorProps: TextAttributes;
  error?: ReactNode;
}

/** The options that groups of checkboxes and of radios share. */
export interface GroupBehaviourProps extends CommonProps {
  id?: string;
  name?: string;
  /** Marks the group invalid. */
  error?: ReactNode;
  hasDescription?: boolean;
  isDisabled?: boolean;
  isRequired?: boolean;
  isReadOnly?: boolean;
  /** Called when the focus leaves the whole group. */
  onBlur?: (event: FocusEvent) => void;
  /** Renders the group's label, description and error. */
  headerSlot?: (slot: GroupHeaderSlotProps) => ReactNode;
  'aria-label'?: string;
  'aria-controls'?: string;
  ref?: Ref<HTMLDivElement>;
  children?: ReactNode;
}

/** Converts a group's properties to those of the accessibility kit. */
export const kitGroupProps = (id: string, props: GroupBehaviourProps, hasDescription: boolean) => ({
  id,
  name: props.name,
  isDisabled: props.isDisabled,
  isRequired: props.isRequired,
  isReadOnly: props.isReadOnly,
  isInvalid: Boolean(props.error),
  onBlur: props.onBlur,
  'aria-label': props['aria-label'],
  'aria-labelledby': labelId(id),
  'aria-describedby': hasDescription ? descriptionId(id) : undefined,
});

/** The caller's attributes for a group's element. */
export function groupElementProps(props: GroupBehaviourProps) {
  const { qaType, css, className, unsafeClassName, style, unsafeStyle, ref } = props;
  return {
    ...getHtmlProps({ qaType, css, className, unsafeClassName, style, unsafeStyle }),
    ref,
    'aria-controls': props['aria-controls'],
  };
}

const nothing = () => {};

/** The state outside any group. */
export const IDLE_GROUP = {
  isRequired: false,
  isDisabled: false,
  isReadOnly: false,
  isInvalid: false,
  validationState: 'valid' as const,
  displayValidation: {} as never,
  realtimeValidation: {} as never,
  resetValidation: nothing,
  updateValidation: nothing,
  commitValidation: nothing,
};
