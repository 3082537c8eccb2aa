/*
 * Lays out the buttons under the message: emoji and variables at the start, the caller's children
 * at the end. It keeps no text itself and hands each choice to the caller's callbacks. The
 * variables button is there only if variables are available, so its ref may be empty.
 */
import type { ReactNode, Ref } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import type { TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import { EmojiPickerButton } from '#src/shared-ui/emoji/EmojiPickerButton.tsx';
import { AddVariableButton } from '#src/shared-ui/rich-text/AddVariableButton.tsx';

const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '50' });
/**
 * The automatic margin takes up the free space, and being logical it also works from right to
 * left.
 */
const atTheEnd = css({ marginInlineStart: 'auto' });

interface SmsComposerToolbarProps {
  variables: TextVariableSet;
  /** Inserts the text at the caret. */
  insertText: (text: string) => void;
  insertVariable: (name: string) => void;
  /** Typing "@" opens it as well. */
  variablesButtonRef: Ref<HTMLButtonElement>;
  /**
   * Placed at the end of the row, such as the AI writing buttons.
   */
  children?: ReactNode;
}

/** What can be inserted into a text message. */
export const SmsComposerToolbar = ({
  variables,
  insertText,
  insertVariable,
  variablesButtonRef,
  children,
}: SmsComposerToolbarProps) => (
  <div className={row}>
    <EmojiPickerButton size="m" onSelect={({ emoji }) => insertText(emoji)} />
    {variables.available.length > 0 && (
      <AddVariableButton
        size="m"
        ref={variablesButtonRef}
        variables={variables.available}
        onSelect={insertVariable}
      />
    )}
    <div className={atTheEnd}>{children}</div>
  </div>
);
