import { useRef, useState } from 'react';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/marketing/texts.ts';
import { useUndoKey } from './useUndoKey.ts';
import { writingFailureText } from './writingFailure.ts';

const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });

const WORDS_A_STEP = 2;
const STEP = 30;
const pause = () => new Promise((resolve) => setTimeout(resolve, STEP));

/** Its field and itself stand in an element with `data-ai-field`. */
interface AiWritingProps {
  value: string;
  onChange: (text: string) => void;
  /** Writes something new where there is nothing yet, else a better version of it. */
  onGenerate: () => Promise<string>;
  /** Tells whether a text is coming in. */
  onStream: (isStreaming: boolean) => void;
  onStart?: (type: 'generate' | 'enhance') => void;
  onUndo?: () => void;
  onError?: (message: string) => void;
}

/** Has a text written or improved, word by word before one's eyes. A failed try leaves it as it was. */
export function AiWriting({
  value,
  onChange,
  onGenerate,
  onStream,
  onStart,
  onUndo,
  onError,
}: AiWritingProps) {
  const isMounted = useIsMountedRef();
  const [last, setLast] = useState<{ before: string; written: string }>();
  const row = useRef<HTMLDivElement>(null);
  const isEmpty = !value.trim();

  async function write() {
    onStart?.(isEmpty ? 'generate' : 'enhance');
    try {
      const text = await onGenerate();
      const words = text.match(/\S+\s*/g) ?? [];
      onStream(true);
      for (let end = WORDS_A_STEP; end < words.length && isMounted.current; end += WORDS_A_STEP) {
        onChange(words.slice(0, end).join(''));
        await pause();
      }
      if (!isMounted.current) return;
      onChange(text);
      setLast({ before: value, written: text.trim() });
    } catch (error) {
      onError?.((error as Error).message);
      reportAndToastError(error, writingFailureText(error), {
        area: 'blast-marketing',
      });
    } finally {
      onStream(false);
    }
  }
  // What stands before or after the written words is somebody's own, and stays.
  const canUndo = last !== undefined && value.includes(last.written);
  function undo() {
    onUndo?.();
    onChange(value.replace(last!.written, () => last!.before));
    setLast(undefined);
  }
  // Until somebody types on.
  const isUntouched = value.trim() === last?.written;
  useUndoKey(() => row.current?.closest('[data-ai-field]'), isUntouched ? undo : undefined);

  return (
    <div ref={row} className={buttons}>
      {canUndo && (
        <Button variant="tertiary" icon={ArrowUndoIcon} iconPosition="left" onAction={undo}>
          {__('Undo')}
        </Button>
      )}
      <Button variant="secondary" icon={SparkleIcon} iconPosition="left" onAction={write}>
        {isEmpty ? __('Write with AI') : __('Improve with AI')}
      </Button>
    </div>
  );
}
