import { create } from 'zustand';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const saying = create(() => ({ text: '' }));

/** Tells screen readers what a key has done on the grid. */
export const announce = (text: string) => saying.setState({ text });

export function GridAnnouncer() {
  const text = saying((state) => state.text);
  return (
    <VisuallyHidden qaType="calendar-announcer" aria-live="assertive" aria-atomic>
      {text}
    </VisuallyHidden>
  );
}
