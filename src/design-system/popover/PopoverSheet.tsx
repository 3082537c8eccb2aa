/*
 * Shows a popover's header, content and footer in a modal dialog at the bottom of the screen, with
 * no positioning against the trigger. The caller owns the open state: the sheet reads
 * `state.isOpen`, and both the modal and the hidden button report back through `state.close`. The
 * trigger is read once per opening, for its text, which names the dialog when there is neither a
 * header nor a label.
 */
import { useId, useState } from 'react';
import { getDomProps, getStyleProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ModalRoot } from '#src/design-system/modal/ModalRoot.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { PopoverContent } from './PopoverContent.tsx';
import type { PopoverPanelProps } from './popoverOptions.ts';

const look = css({
  display: 'flex',
  flexDirection: 'column',
  maxHeight: '[85dvh]',
  paddingBlockEnd: '[calc(8px + var(--env-safe-area-inset-bottom))]',
  borderRadius: '[{radii.xl} {radii.xl} 0 0]',
  background: 'background.elevated',
});

/** The popover as a sheet that slides up from the bottom of a phone. */
export function PopoverSheet({
  triggerRef,
  popoverRef,
  state,
  header,
  footer,
  children,
  'aria-label': label,
  qaType,
  ...rest
}: PopoverPanelProps) {
  // The same id goes to the panel's `aria-labelledby` and to the content's header. If they
  // differed, the dialog would have no name.
  const headerId = useId();
  const texts = useDSTexts();
  // Copied in `onOpen`, because a ref's element isn't there to read during the first render.
  const [triggerText, setTriggerText] = useState('');
  // An empty `aria-label` still counts as given; just null or undefined falls back to the
  // trigger's text.
  const name = label ?? triggerText;
  // A function as children gets an empty object here, so it must cope without `arrowProps` and
  // `placement`.
  return (
    <ModalRoot
      {...getDomProps(rest)}
      qaType={qaType}
      style={{ zIndex: getStyleProps(rest).style?.zIndex }}
      shape="dialog"
      isOpen={state.isOpen}
      onOpen={() => setTriggerText(triggerRef.current?.textContent ?? '')}
      onClose={state.close}
      panelClassName={look}
      panelLabel={header ? { 'aria-labelledby': headerId } : { 'aria-label': name }}
    >
      <PopoverContent header={header} headerId={headerId} footer={footer} scrollRef={popoverRef}>
        {typeof children === 'function' ? children({}) : children}
      </PopoverContent>
      {/* With a phone's screen reader, people can neither press Escape nor tap outside. */}
      <VisuallyHidden as="button" type="button" tabIndex={-1} onClick={state.close}>
        {texts.Modal.Dialog.close}
      </VisuallyHidden>
    </ModalRoot>
  );
}
PopoverSheet.displayName = 'Quorvel.DesignSystem.Popover.Sheet';
