/*
 * Draws the picture for a subject, loading the larger set of drawings only when a subject outside
 * the built-in ones is first needed.
 */
import { useEffect, useState } from 'react';
import type { IconProps } from '#src/design-system/icon/Icon.tsx';
import { type EmptyStateSubject, STATE_ICONS } from './emptyStateIcons.ts';

type Icons = Partial<Record<EmptyStateSubject, typeof STATE_ICONS.failed>>;
/**
 * Shared by all pictures, so once loaded, later ones draw at once.
 */
let icons: Icons = STATE_ICONS;

/** Keeps its space while the drawing loads. */
export function EmptyStatePicture({ about, ...rest }: IconProps & { about: EmptyStateSubject }) {
  // Only the setter matters: a new object forces a render, which reads `icons` afresh.
  const [, draw] = useState(icons);
  // A failed import is ignored and the space stays blank; the next mount or change of subject
  // tries again.
  useEffect(() => {
    if (!icons[about])
      import('./subjectIcons.ts').then(
        ({ SUBJECT_ICONS }) => draw((icons = { ...STATE_ICONS, ...SUBJECT_ICONS })),
        () => {},
      );
  }, [about]);
  const Picture = icons[about];
  return Picture ? <Picture {...rest} /> : <STATE_ICONS.done {...rest} style={{ visibility: 'hidden' }} />;
}
