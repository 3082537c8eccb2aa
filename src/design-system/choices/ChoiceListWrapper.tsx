/*
 * Turns one set of list properties into either a radio group or a checkbox group. It prepares the
 * shared styles and header, then picks the group by `choiceType` and announces the input type
 * through `ChoiceInputContext`, which items read. Changes come back from the group as plain
 * strings and are passed on in the form that the chosen type promises.
 */
import { createContext } from 'react';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { CheckboxGroupBehaviour } from './CheckboxGroupBehaviour.tsx';
import { ChoiceGroupHeader, type ChoiceGroupTexts } from './ChoiceGroupHeader.tsx';
import type { GroupBehaviourProps, GroupHeaderSlotProps } from './groupBehaviour.ts';
import { RadioGroupBehaviour } from './RadioGroupBehaviour.tsx';

export type ChoiceInputType = 'checkbox' | 'radio';

/**
 * Constants outside the component keep the context value identical between renders, so items don't
 * render again because of it.
 */
const CHECKBOXES = { inputType: 'checkbox' as ChoiceInputType };
const RADIOS = { inputType: 'radio' as ChoiceInputType };

/**
 * Items outside a list count as checkboxes.
 */
export const ChoiceInputContext = createContext(CHECKBOXES);
ChoiceInputContext.displayName = 'Quorvel.DesignSystem.ChoiceInputContext';

export type ChoiceGroupProps = ChoiceGroupTexts & Omit<GroupBehaviourProps, 'headerSlot' | 'hasDescription'>;

export interface OneChoice<Value extends string> {
  value?: Value | null;
  onChange?: (value: Value) => void;
}

export interface ManyChoices<Value extends string> {
  value?: readonly Value[];
  /**
   * `all` is the complete new selection, `changed` the one value that was added or removed.
   */
  onChange?: (all: Value[], changed: Value) => void;
}

/** "single-optional" uses checkboxes: a selected radio reports nothing when it is pressed again. */
export type ChoiceListWrapperProps<Value extends string> = ChoiceGroupProps &
  (
    | ({ choiceType: 'single' } & OneChoice<Value>)
    | ({ choiceType?: 'multiple' | 'single-optional' } & ManyChoices<Value>)
  );

/** The base of every choice list: its header, its error, and radios or checkboxes for its items. */
export function ChoiceListWrapper<Value extends string = string>(props: ChoiceListWrapperProps<Value>) {
  const { label, description, isLabelHidden, headerSize } = props;
  // Spread after `props` below, so the merged styles replace the caller's bare `css`.
  const group = {
    css: mergeStyles(
      { position: 'relative', display: 'flex', flexDirection: 'column', minWidth: '0' },
      props.css,
    ),
    hasDescription: Boolean(description),
    headerSlot: (slot: GroupHeaderSlotProps) => (
      <ChoiceGroupHeader
        {...slot}
        label={label}
        description={description}
        isLabelHidden={isLabelHidden}
        headerSize={headerSize}
      />
    ),
  };

  if (props.choiceType === 'single') {
    return (
      <ChoiceInputContext value={RADIOS}>
        <RadioGroupBehaviour {...props} {...group} onChange={(value) => props.onChange?.(value as Value)} />
      </ChoiceInputContext>
    );
  }

  // A missing value counts as an empty selection. A "single-optional" list takes this path too, so
  // `all` can briefly hold two values; its owner should go by `changed`.
  const { value: before = [], onChange } = props;
  function report(after: Value[]) {
    // Looks for an added value first, then for a removed one. From `['b']` to `['b', 'a']` the
    // first search finds "a"; from `['b']` to `[]` it finds nothing and the second gives "b".
    const changed =
      after.find((value) => !before.includes(value)) ?? before.find((value) => !after.includes(value));
    // An unchanged selection is not reported.
    if (changed !== undefined) onChange?.(after, changed);
  }

  return (
    <ChoiceInputContext value={CHECKBOXES}>
      <CheckboxGroupBehaviour {...props} {...group} onChange={(values) => report(values as Value[])} />
    </ChoiceInputContext>
  );
}
ChoiceListWrapper.displayName = 'Quorvel.DesignSystem.ChoiceListWrapper';
