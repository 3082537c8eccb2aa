/*
 * Draws the "Complete details" link, whose target comes from `useMissingDetailsPath` at each
 * render.
 */
import { Link } from '#src/design-system/links/Link.tsx';
import { __ } from '#src/settings/texts.ts';
import { useMissingDetailsPath } from './missingDetailsPath.ts';

export const MissingDetailsLink = () => (
  <Link text={__('Complete details')} linkTo={useMissingDetailsPath()} />
);
