/*
 * Opens a panel of emoji from a button and passes the chosen one to the caller. Whether it is open
 * is the sole state here. Dismissing the popover, choosing an emoji and a failure to load the
 * panel all end in the same `close`, so the button's aria-expanded stays true to what is shown.
 */
import { useRef, useState } from 'react';
import { __ } from '#src/communication/texts.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { SmileyIcon } from '#src/design-icons/SmileyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';

/**
 * Imported on demand, so the code of the panel isn't part of what the composer itself loads.
 */
const EmojiPanel = loadableWithRetry(() => import('#src/shared-ui/emoji/EmojiPanel.tsx'));

/**
 * The minimum height keeps the room for the panel while it is loading, so the popover doesn't grow
 * under the pointer.
 */
const room = css({
  width: '[min(360px, 100vw)]',
  minHeight: '[444px]',
  padding: '150',
  marginInline: 'auto',
});

/** Emoji beside the text that is being written. */
export function ComposerEmoji({ onSelect }: { onSelect: (emoji: string) => void }) {
  const trigger = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const label = __('Add an emoji');
  return (
    <>
      <Button
        ref={trigger}
        variant="tertiary"
        isLabelHidden
        icon={SmileyIcon}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onAction={() => setOpen(!isOpen)}
      >
        {label}
      </Button>
      <Popover
        shape="sheetResponsive"
        placement="top start"
        triggerRef={trigger}
        state={{ isOpen, close }}
        aria-label={label}
      >
        <div className={room}>
          <AsideBoundary onFailure={close}>
            <EmojiPanel
              onSelect={({ emoji }) => {
                // Closes before the text changes. One opening gives one emoji.
                close();
                onSelect(emoji);
              }}
            />
          </AsideBoundary>
        </div>
      </Popover>
    </>
  );
}
