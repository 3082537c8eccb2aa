import { createPortal } from 'react-dom';
import { useStore } from 'zustand';
import { spokenTexts } from '#src/core/notices/screenReader.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

/** The live regions for `tellScreenReader` and `answerKey`. Rendered once; open dialogs don't make them inert. */
export function SpokenTexts() {
  const said = useStore(spokenTexts);
  return (['polite', 'assertive'] as const).map((manner) =>
    createPortal(
      <VisuallyHidden aria-live={manner} aria-atomic data-live-announcer qaType={`said-${manner}`}>
        <span key={said[manner].count}>{said[manner].text}</span>
      </VisuallyHidden>,
      document.body,
      manner,
    ),
  );
}
