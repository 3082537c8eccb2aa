import { create } from 'zustand';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const saying = create(() => ({ text: '' }));

/** Says to a screen reader what a key has done on the grid. */
export const announce = (text: string) => saying.setState({ text });

export function GridAnnouncer() {
  const text = saying((state) => state.text);
  return (
    <VisuallyHidden qaType="calendar-announcer" aria-live="assertive" aria-atomic>
      {text}
    </VisuallyHidden>
  );
}
