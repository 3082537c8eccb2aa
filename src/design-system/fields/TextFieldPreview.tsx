/*
 * Shows a value in a field's frame, with an action laid over the whole box instead of an input.
 * The props pass first through useActionComponent, which takes out what belongs to the action, and
 * the rest goes on to useField for the frame and the ids. Without an action, neither the covering
 * control nor the suffix is rendered, and the value is plain content.
 */
import type { ReactNode } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { coveringControl, SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { FieldFrame } from './FieldFrame.tsx';
import { fieldLabelId } from './fieldIds.ts';
import { type FieldOptions, useField } from './useField.ts';

interface TextFieldPreviewProps extends FieldOptions, Omit<ActionProps, 'isDisabled' | 'isPending'> {
  /**
   * Any falsy value counts as missing, so an empty string or 0 shows the placeholder instead.
   */
  value?: ReactNode;
  placeholder?: string;
  prefix?: ReactNode;
  /** Names the action; "Edit" by default. */
  suffixText?: ReactNode;
  disabled?: boolean;
}

/** Looks like a field and shows a value that is changed elsewhere. */
export function TextFieldPreview({
  value,
  placeholder,
  prefix,
  suffixText,
  disabled,
  ...rest
}: TextFieldPreviewProps) {
  const { linkSuffix } = useDSTexts().TextFieldPreview;
  // The field calls it disabled and actions call it isDisabled, so it is renamed here. It was
  // taken out of the rest and is handed separately to the box too.
  const { Component, hasAction, actionProps, restProps } = useActionComponent({
    ...rest,
    isDisabled: disabled,
  });
  const { qaType } = rest;
  // The id made from qaType comes first, so an id among the remaining props replaces it.
  const { frame, control } = useField({ id: getQaId(`text-field-preview-${qaType}`, qaType), ...restProps });
  const { id, isError, isSuccess } = control;
  const actionText = suffixText ?? linkSuffix;
  const actionId = `${id}-action`;
  const valueId = `${id}-value`;
  // The covering control has no text of its own. Its name comes from the visible suffix, such as
  // "Edit", and its description from the label, the value and the field's own messages. cx joins
  // the ids with spaces and skips the label's when there is none. These props are spread after the
  // action's and win over them.
  const told = {
    id: inputId(id),
    'aria-labelledby': actionId,
    'aria-describedby': cx(Boolean(frame.label) && fieldLabelId(id), valueId, control['aria-describedby']),
  };

  return (
    <FieldFrame {...frame}>
      <SelectStructure
        id={id}
        isError={isError}
        isSuccess={isSuccess}
        qaType={getQaId(`select-structure-${qaType}`, qaType)}
        isDisabled={disabled}
        isPlaceholder={!value}
      >
        {prefix}
        <SelectStructure.Value id={valueId}>{value || placeholder}</SelectStructure.Value>
        {hasAction && <Component {...actionProps} {...told} className={coveringControl()} />}
        {hasAction && (
          <SelectStructure.Suffix
            noFocus
            id={actionId}
            aria-disabled={disabled}
            css={{ color: 'foreground.accent', textStyle: 'link.s.medium', whiteSpace: 'nowrap' }}
          >
            {actionText}
          </SelectStructure.Suffix>
        )}
      </SelectStructure>
    </FieldFrame>
  );
}
TextFieldPreview.displayName = 'Quorvel.DesignSystem.TextFieldPreview';
// Offered here as well, so that callers can fill the prefix without importing the select's parts.
TextFieldPreview.TextPrefix = SelectStructure.TextPrefix;
TextFieldPreview.IconPrefix = SelectStructure.IconPrefix;
TextFieldPreview.Prefix = SelectStructure.Prefix;
TextFieldPreview.Suffix = SelectStructure.Suffix;
