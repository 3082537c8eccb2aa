import { type ReactNode, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { css } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

interface Box {
  element: HTMLElement;
  /** Had the focus when the content left its last place. */
  focused: HTMLElement | null;
}

const inline = css({ display: 'contents' });

function createBox(): Box {
  const element = document.createElement('div');
  element.className = inline;
  return { element, focused: null };
}

function Place({ box, setInUse }: { box: Box; setInUse: (isInUse: boolean) => void }) {
  const place = useRef<HTMLDivElement>(null);
  useClientLayoutEffect(() => {
    const { element, focused } = box;
    place.current!.append(element);
    setInUse(true);
    focused?.focus({ preventScroll: true });
    return () => {
      const active = document.activeElement;
      box.focused = active instanceof HTMLElement && element.contains(active) ? active : null;
      setInUse(false);
    };
  }, [box, setInUse]);
  return <div ref={place} className={inline} />;
}

/**
 * Content that keeps everything typed into it when it moves, for example because a tablet is turned. Render `place`
 * where the content should appear, in one place at a time, and `content` once: after the places, and outside of
 * anything that depends on the width. It is mounted while it is open, and until its place has disappeared.
 */
export function useMovable(isOpen: boolean, children: ReactNode) {
  const [box] = useState(createBox);
  const [isInUse, setInUse] = useState(false);
  return {
    place: <Place box={box} setInUse={setInUse} />,
    content: (isOpen || isInUse) && createPortal(children, box.element),
  };
}
