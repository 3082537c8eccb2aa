/*
 * Puts the chip editor into the frame of a form field. The field hook divides the props between
 * the frame and the control, and the error state goes to both the box and the editor. The box
 * reserves the height of its rows, so the field has its size before the editor has loaded.
 */
import type { Ref } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { boxLook } from '#src/design-system/fields/inputLook.ts';
import { type FieldOptions, useField } from '#src/design-system/fields/useField.ts';
import { textAreaRowsHeight } from '#src/design-system/fields/useTextAreaAutoResize.ts';
import type { ChipText } from './ChipTextEditor.tsx';
import type { TextWriter } from './textChip.ts';

const ChipTextEditor = loadableWithRetry(() => import('./ChipTextEditor.tsx'));

interface ChipTextAreaProps extends FieldOptions, ChipText {
  ref?: Ref<TextWriter>;
  rows: number;
}

/** A `TextArea` in which parts of the text are chips. Its editor loads when it is first rendered. */
export function ChipTextArea({ ref, rows, ...props }: ChipTextAreaProps) {
  // Gives an object ref even if the caller passes none or a function, because a click on the label
  // needs it. Until the editor has loaded it is empty, and the click does nothing.
  const writer = useObjectRef(ref);
  const { frame, control } = useField(props);
  const { isError, isSuccess, ...editor } = control;
  return (
    <FieldFrame {...frame} onLabelClick={() => writer.current?.focus()}>
      <div className={boxLook({ isError, isSuccess })} style={{ minHeight: textAreaRowsHeight(rows) }}>
        <ChipTextEditor {...editor} isError={isError} ref={writer} />
      </div>
    </FieldFrame>
  );
}
