/*
 * Offers a button that opens a modal with the emoji panel, and passes the chosen emoji on to its
 * parent. The parent owns the value; only whether the modal is open is kept here. The button takes
 * one of two forms, for a toolbar or beside a field, with the same behaviour.
 */
import type { Emoji } from 'frimousse';
import { useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { SmileyIcon } from '#src/design-icons/SmileyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { countEmojiUse } from './frequentEmoji.ts';

/**
 * Loaded through a dynamic import, so the picker library stays out of the code that shows just the
 * button. The `Emoji` import above is a type and adds nothing at runtime.
 */
const EmojiPanel = loadableWithRetry(() => import('./EmojiPanel.tsx'));

const chosen = css({ fontSize: '[24px]' });

interface EmojiPickerButtonProps {
  /**
   * Shown on the button in place of the smiley when it isn't empty. The toolbar form ignores it.
   */
  value?: string | null;
  onSelect: (emoji: Emoji) => void;
  /** Small and without a border, for a toolbar; by default as large as the field beside it. */
  isInToolbar?: boolean;
  /** "m" beside other buttons instead of a field. */
  size?: 'm' | 'l';
  qaType?: string;
}

export function EmojiPickerButton({
  value,
  onSelect,
  isInToolbar,
  size = 'l',
  qaType,
}: EmojiPickerButtonProps) {
  const [isOpen, setOpen] = useState(false);
  const label = __('Choose emoji');

  // Counts the emoji by its character, then informs the parent and closes last. If `onSelect`
  // throws, the modal stays open, though the use has been counted.
  function pick(emoji: Emoji) {
    countEmojiUse(emoji.emoji);
    onSelect(emoji);
    setOpen(false);
  }

  // Shared by both forms of the button. `as const` keeps "dialog" a literal type; as a plain
  // string it wouldn't fit `aria-haspopup`.
  const opener = {
    qaType,
    isLabelHidden: true,
    'aria-haspopup': 'dialog',
    onAction: () => setOpen(true),
  } as const;
  // The section's minimum height reserves room before the panel's code has arrived, so the modal
  // doesn't start out small and then grow. If the panel fails, the boundary's `onFailure` closes
  // the modal.
  return (
    <>
      {isInToolbar ? (
        <Button {...opener} variant="tertiary" size="s" icon={SmileyIcon}>
          {label}
        </Button>
      ) : (
        <TextField.Button
          {...opener}
          size={size}
          {...(value ? { customIcon: <span className={chosen}>{value}</span> } : { icon: SmileyIcon })}
        >
          {label}
        </TextField.Button>
      )}
      <Modal
        isOpen={isOpen}
        setOpen={setOpen}
        title={label}
        isTitleHidden
        compactHeader
        mobileHeight="hug"
        style={{ zIndex: 10001 }}
      >
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section css={{ minHeight: '[444px]' }}>
            <AsideBoundary onFailure={() => setOpen(false)}>
              <EmojiPanel onSelect={pick} />
            </AsideBoundary>
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    </>
  );
}
