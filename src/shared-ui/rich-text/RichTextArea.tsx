/*
 * Puts the rich text editor into the common field frame and box. useField splits the props into
 * those for the frame and those for the control, and the control's go on to the editor, which is
 * fetched by a dynamic import.
 */
import { useRef } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { boxLook } from '#src/design-system/fields/inputLook.ts';
import { type FieldOptions, useField } from '#src/design-system/fields/useField.ts';
import { textAreaRowsHeight } from '#src/design-system/fields/useTextAreaAutoResize.ts';
import type { RichText } from './RichTextEditor.tsx';

const RichTextEditor = loadableWithRetry(() => import('./RichTextEditor.tsx'));

interface RichTextAreaProps extends FieldOptions, RichText {
  rows: number;
}

/** A field for text with formats, lists and variables, stored as HTML. Its editor loads when it is first rendered. */
export function RichTextArea({ rows, ...props }: RichTextAreaProps) {
  // The editor puts its focus function here once it has mounted. Until then a click on the label
  // does nothing.
  const focus = useRef<() => void>(null);
  const { frame, control } = useField(props);
  const { isError, isSuccess, ...editor } = control;
  return (
    <FieldFrame {...frame} onLabelClick={() => focus.current?.()}>
      <div
        className={boxLook({ isError, isSuccess })}
        style={{ flexDirection: 'column', minHeight: textAreaRowsHeight(rows) }}
      >
        <RichTextEditor {...editor} isError={isError} focusRef={focus} />
      </div>
    </FieldFrame>
  );
}
