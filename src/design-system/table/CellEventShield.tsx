import { type ReactNode, type SyntheticEvent, useRef } from 'react';
import { setInteractionModality } from 'react-aria/useFocusVisible';

/** A click on one of these doesn't count as a click on its row. */
export const ROW_CONTROLS = 'a, button, input, label, select, textarea, [data-event-shield]';

/** Keeps presses, focus and keys inside from reaching the row. Clicks do, but the row ignores them. */
export function CellEventShield({ children, className }: { children: ReactNode; className?: string }) {
  const isPressed = useRef(false);

  function press(event: SyntheticEvent) {
    isPressed.current = true;
    event.stopPropagation();
  }

  function focus(event: SyntheticEvent) {
    event.stopPropagation();
    if (isPressed.current) setInteractionModality('pointer');
    isPressed.current = false;
  }

  return (
    <div
      role="presentation"
      data-event-shield
      className={className}
      onPointerDown={press}
      onPointerUp={press}
      onFocus={focus}
      onBlur={() => (isPressed.current = false)}
      // Escape is meant for a layer above: a menu that was opened here, or a drawer around the table.
      onKeyDown={(event) => event.key !== 'Escape' && event.stopPropagation()}
    >
      {children}
    </div>
  );
}
CellEventShield.displayName = 'Quorvel.DesignSystem.Table.CellEventShield';
