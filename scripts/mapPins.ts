// Draws the shapes of the map pins, at the size "m".
import { COLOR_TOKENS } from '#src/design-system/tokens/colorTokens.ts';

/**
 * The outline runs from 0.5 to 35.5 across, so a stroke of width 1 just fits the 36 units of the
 * box.
 */
const PIN = 'M12.5.5h11a12 12 0 0 1 0 24h-1L19 28.9a1.3 1.3 0 0 1-2 0l-3.5-4.4h-1a12 12 0 0 1 0-24Z';

const svg = (box: string, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${box}">${drawing}</svg>\n`;

const pin = (fill: string, edge: string) =>
  svg('36 30.1', `<path d="${PIN}" fill="${fill}" stroke="${edge}"/>`);

/**
 * The halo comes first, because SVG paints later shapes on top. Its radius of 23 leaves 1 unit
 * free on each side.
 */
const cluster = (fill: string, edge: string, halo: string) =>
  svg(
    '48 48',
    `<circle cx="24" cy="24" r="23" fill="${halo}" opacity=".24"/><circle cx="24" cy="24" r="16" fill="${fill}" stroke="${edge}"/>`,
  );

/**
 * Gives pairs of path and content, four for each theme, and writes nothing itself.
 */
export const mapPinFiles = () =>
  (['light', 'dark'] as const).flatMap((theme): [file: string, svg: string][] => {
    const {
      'background.primary': fill,
      'background.shade-400': edge,
      'border.accent': accent,
    } = COLOR_TOKENS[theme];
    // Selecting swaps the edge for the accent; a cluster's halo changes with it.
    return [
      [`public/map-pins/pin-default-${theme}.svg`, pin(fill, edge)],
      [`public/map-pins/pin-selected-${theme}.svg`, pin(fill, accent)],
      [`public/map-pins/cluster-default-${theme}.svg`, cluster(fill, edge, fill)],
      [`public/map-pins/cluster-selected-${theme}.svg`, cluster(fill, accent, accent)],
    ];
  });
