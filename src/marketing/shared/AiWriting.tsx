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

/** The text field and this component have to be inside an element with `data-ai-field`. */
interface AiWritingProps {
  value: string;
  onChange: (text: string) => void;
  /** Writes a new text, or improves the one that is there. */
  onGenerate: () => Promise<string>;
  /** Called with whether a text is being written. */
  onStream: (isStreaming: boolean) => void;
  onStart?: (type: 'generate' | 'enhance') => void;
  onUndo?: () => void;
  onError?: (message: string) => void;
}

/** Writes or improves a text automatically, word by word. After a failure, the text stays as it was. */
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
  // What the person has written before or after the generated text is theirs, and stays.
  const canUndo = last !== undefined && value.includes(last.written);
  function undo() {
    onUndo?.();
    onChange(value.replace(last!.written, () => last!.before));
    setLast(undefined);
  }
  // True until somebody changes the text.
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
