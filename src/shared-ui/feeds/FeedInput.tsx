import { type KeyboardEvent, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { type CommonProps, getHtmlProps, getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { FeedInputContext, FeedInputSubmitContext } from './FeedInputContext.tsx';
import { FeedInputDropdown, FeedInputOverlayAction, FeedInputSelect } from './feedInputParts.tsx';

const frame = classOf({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  gap: '150',
  minWidth: '0',
});

interface FeedInputProps extends Pick<CommonProps, 'className' | 'qaType'> {
  /** Receives the trimmed text. The input is cleared once the promise resolves; if it rejects, the text stays. */
  onSubmit: (text: string) => unknown;
  /** Also the input's accessible name. */
  placeholder: string;
  /** The text of an entry that is being edited. */
  defaultValue?: string;
  submitText?: string;
  /** Shown below the input when `onSubmit` has rejected. */
  failedText?: string;
  /** If there are files, an entry needs no text. */
  hasAttachments?: boolean;
  /** Prevents sending, for example while files are uploading. */
  isSubmitDisabled?: boolean;
  /** Passed to the parts inside. */
  variant?: string;
  /** Shown before the send button. */
  actions?: ReactNode;
  /** Shown below the text: previews, and parts such as `FeedInput.OverlayAction`. */
  children?: ReactNode;
}

/** The input for writing an entry of a feed. */
export function FeedInput({
  onSubmit,
  placeholder,
  defaultValue = '',
  submitText = __('Send'),
  failedText = __('This couldn’t be sent. Please try again.'),
  hasAttachments,
  isSubmitDisabled,
  variant = 'default',
  actions,
  children,
  ...rest
}: FeedInputProps) {
  const inputRef = useRef<HTMLTextAreaElement>(null);
  const [value, setValue] = useState(defaultValue);
  useKeptWork(
    [rest.qaType, placeholder, defaultValue].join(),
    () => (value === defaultValue ? undefined : { value }),
    (entered) => setValue(entered.value),
  );
  const [focused, setFocused] = useState(false);
  // It doesn't shrink on blur, because the element about to be pressed would move away.
  const [expanded, setExpanded] = useState(false);
  const [status, setStatus] = useState<'sending' | 'failed'>();
  // A second press may come before the next render.
  const isSending = useRef(false);
  const canSubmit = !isSubmitDisabled && (value.trim() !== '' || Boolean(hasAttachments));

  const handleSubmit = useStableCallback(async () => {
    if (!canSubmit || isSending.current) return;
    isSending.current = true;
    setStatus('sending');
    try {
      await onSubmit(value.trim());
      setValue('');
      setStatus(undefined);
      // The button is about to be disabled, and would lose the keyboard's focus.
      inputRef.current?.focus({ preventScroll: true });
    } catch {
      setStatus('failed');
    }
    isSending.current = false;
  });

  const register = use(FeedInputSubmitContext);
  useEffect(() => register(handleSubmit), [register, handleSubmit]);

  function sendByKey(event: KeyboardEvent) {
    if (event.key === 'Enter' && (event.ctrlKey || event.metaKey)) void handleSubmit();
  }

  return (
    <FeedInputContext
      value={{ inputRef, focused, setFocused, value, setValue, variant, handleSubmit, expanded }}
    >
      <div {...getHtmlProps(rest, frame)}>
        <TextArea
          ref={inputRef}
          label={placeholder}
          isLabelHidden
          placeholder={placeholder}
          rows={expanded ? 3 : 1}
          value={value}
          readOnly={status === 'sending'}
          error={status === 'failed' ? failedText : undefined}
          qaType={getQaId(`${rest.qaType}-text`, rest.qaType)}
          onChange={(event) => setValue(event.target.value)}
          onKeyDown={sendByKey}
          onBlur={() => setFocused(false)}
          onFocus={() => {
            setFocused(true);
            setExpanded(true);
          }}
        />
        {children}
        <Item.ContentRow space="8" alignItems="center" wrap="wrap">
          {actions}
          <Button
            css={{ marginInlineStart: 'auto' }}
            isDisabled={!canSubmit}
            isPending={status === 'sending'}
            onAction={() => void handleSubmit()}
            qaType={getQaId(`${rest.qaType}-submit`, rest.qaType)}
          >
            {submitText}
          </Button>
        </Item.ContentRow>
      </div>
    </FeedInputContext>
  );
}

FeedInput.OverlayAction = FeedInputOverlayAction;
FeedInput.Dropdown = FeedInputDropdown;
FeedInput.Select = FeedInputSelect;
