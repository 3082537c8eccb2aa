import { type ReactNode, useRef, useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { EditorFrame } from '#src/shared-ui/editor/EditorFrame.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';

interface OrderScreenProps {
  title: string;
  isDirty: boolean;
  /** If saving fails, the caller shows the error, and the screen stays open. */
  onSave: () => Promise<unknown>;
  onClose: () => void;
  children: ReactNode;
}

/** The screen for changing the order of a list. Nothing is saved before "Save" is pressed. */
export function OrderScreen({ title, isDirty, onSave, onClose, children }: OrderScreenProps) {
  const isSaved = useRef(false);
  const [ownPath] = useState(location.pathname);
  async function save() {
    await onSave();
    isSaved.current = true;
    onClose();
  }
  return (
    <Editor title={title} onClose={onClose}>
      <EditorFrame
        save={
          <Button size="l" onAction={save}>
            {__('Save')}
          </Button>
        }
      >
        <Flex direction="vertical" gap="200">
          {children}
        </Flex>
      </EditorFrame>
      <UnsavedChangesPrompt promptWhen={isDirty} basePath={ownPath} intentionalNavigationRef={isSaved} />
    </Editor>
  );
}
