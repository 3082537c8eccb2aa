import { type ReactNode, useMemo } from 'react';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { EditorContext, type EditorOptions } from './EditorContext.ts';
import { LongForm, SectionedForm } from './EditorForm.tsx';
import { EditorWaiting } from './EditorWaiting.tsx';

/**
 * A full-screen editor for one record. Inside, render `Editor.Waiting` until the record has loaded, then a
 * `FormBinding` with `Editor.LongForm` or `Editor.SectionedForm`.
 */
export function Editor({ title, onClose, headerId, children }: EditorOptions & { children: ReactNode }) {
  const options = useMemo(() => ({ title, onClose, headerId }), [title, onClose, headerId]);
  return (
    <EditorContext value={options}>
      <Modal.FullScreen isOpen title={title} width="fluid" onClose={onClose}>
        {children}
      </Modal.FullScreen>
    </EditorContext>
  );
}
Editor.Waiting = EditorWaiting;
Editor.LongForm = LongForm;
Editor.SectionedForm = SectionedForm;
