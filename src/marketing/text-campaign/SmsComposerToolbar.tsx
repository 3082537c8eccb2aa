import type { ReactNode, Ref } from 'react';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { TextVariableSet } from '#src/marketing/shared/textVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { EmojiPickerButton } from '#src/shared-ui/emoji/EmojiPickerButton.tsx';

const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '50' });
const atTheEnd = css({ marginInlineStart: 'auto' });

interface SmsComposerToolbarProps {
  variables: TextVariableSet;
  /** Puts it where the caret stands. */
  insertText: (text: string) => void;
  insertVariable: (name: string) => void;
  /** Opened by "@" as well. */
  variablesButtonRef: Ref<HTMLButtonElement>;
  children?: ReactNode;
}

/** What can be put into a text message beside letters. */
export const SmsComposerToolbar = ({
  variables,
  insertText,
  insertVariable,
  variablesButtonRef,
  children,
}: SmsComposerToolbarProps) => (
  <div className={row}>
    <EmojiPickerButton onSelect={({ emoji }) => insertText(emoji)} />
    {variables.available.length > 0 && (
      <ActionListDropdown
        placement="bottom start"
        popoverHeader={__('Add a variable')}
        actions={variables.available.map(({ name, label }) => ({
          key: name,
          label: label || name,
          onAction: () => insertVariable(name),
        }))}
        triggerComponent={(ref, props) => (
          <span ref={ref as Ref<HTMLSpanElement>}>
            <TextField.Button {...props} ref={variablesButtonRef} size="l" icon={TagIcon} isLabelHidden>
              {__('Add a variable')}
            </TextField.Button>
          </span>
        )}
      />
    )}
    <div className={atTheEnd}>{children}</div>
  </div>
);
