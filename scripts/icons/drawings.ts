// Drawings that the source set lacks: lines 2 units wide with round ends on the 32 grid.
import { readOutlines, transformed } from './pathData.ts';
import { box, circle, joined, line, turned, without } from './pen.ts';
import { source } from './source.ts';

// Arrows and menus

export const chevronsMeeting = line('M10 5l6 6 6-6M10 27l6-6 6 6');
/**
 * The two strokes cross in the middle; line() simplifies the result, so the crossing doesn't
 * become a hole under the even-odd rule.
 */
export const closeCompact = line('M10 10L22 22M22 10L10 22');

export const dropdown = {
  // The hole runs against the outer edge, so that it stays open without the even-odd rule.
  field: readOutlines(
    'M4 8H28a2 2 0 0 1 2 2V22a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V10A2 2 0 0 1 4 8ZM4 10V22H28V10Z',
  ),
  chevron: line('M19 14.5l3 3 3-3'),
};

/**
 * The centres lie about 15 apart and the radii add up to 12, so the circles never touch and their
 * data can simply be strung together without a union.
 */
export const dotsInTriangle = readOutlines(circle(16, 9.5, 6) + circle(8.5, 22.5, 6) + circle(23.5, 22.5, 6));

/**
 * The points reach 42, so this drawing needs the 48 grid; on the 32 grid its right and lower parts
 * would be cut off.
 */
export const frameWithPlus = line(
  'M24 12H8a2 2 0 0 0-2 2V40a2 2 0 0 0 2 2H34a2 2 0 0 0 2-2V24M36 6V18M30 12H42',
);

export const back = joined(
  line('M12 3v2.5c0 2-1 3-3 3.7C6.2 10.2 5 12 5 15V22M9.5 15c.2 3 1.5 4 1.5 7 0 2.5-1.5 4-1.5 7'),
  line('M20 3v2.5c0 2 1 3 3 3.7C25.8 10.2 27 12 27 15V22M22.5 15c-.2 3-1.5 4-1.5 7 0 2.5 1.5 4 1.5 7'),
  ...[9, 13, 17, 21, 25].map((y) => circle(16, y, 1.25)),
);

// Status and controls

export const checkboxes = {
  squares: joined(
    line(box(5, 11, 16, 16)),
    line('M11 11V6a1 1 0 0 1 1-1H26a1 1 0 0 1 1 1V20a1 1 0 0 1-1 1H21'),
  ),
  check: line('M9.5 19.5l2.5 2.5 4.5-5'),
};

/**
 * Three quarters of a ring around 16,16, open at the upper left. The radii 13 and 11 make it 2
 * wide, and the arcs of radius 1 round its ends like those of a stroked line.
 */
export const openRing = readOutlines('M16 3A13 13 0 1 1 3 16a1 1 0 0 1 2 0A11 11 0 1 0 16 5a1 1 0 0 1 0-2Z');
/**
 * The strip from 20.5 to 22.5 spans the whole grid, so it splits the solid crown into an upper and
 * a lower part.
 */
export const crown = without(source('crown-simple-fill'), 'M0 20.5H32V22.5H0Z');

// Text and files

export const shortText = line('M5 13H27M5 18H21');
export const divider = { rule: line('M4 16H28'), blocks: line(box(5, 4, 22, 6) + box(5, 22, 22, 6)) };

/**
 * All three run from 5,6 to 26,27 and differ just in the bend. The mitre keeps the first one's
 * outer corner pointed, which the default join would round; the last is a quarter circle, its
 * radius 21 being the full distance in both directions.
 */
export const corners = {
  sharp: line('M5 6H26V27', 2, 'MITER'),
  rounded: line('M5 6H20a6 6 0 0 1 6 6V27'),
  circle: line('M5 6A21 21 0 0 1 26 27'),
};

export const button = {
  frame: line('M28 12V8a1 1 0 0 0-1-1H5a1 1 0 0 0-1 1V22a1 1 0 0 0 1 1H13'),
  pointer: line('M17 15l3.5 12 2.7-5.3 5.3-2.7Z'),
};

export const pulse = joined(line(box(4, 6, 24, 20)), line('M8 16h3.5l2.5-4.5 4 9 2.5-4.5H24'));

// People and communication

export const unreadChat = {
  dot: readOutlines(circle(25, 7, 4)),
  bubble: joined(
    without(source('chat-circle'), 'M16 16L39.213 9.91V-9L19.806-1Z'),
    circle(27.607, 12.955, 1),
    circle(19.045, 4.393, 1),
  ),
};

/**
 * A star with four tips at "reach" from the centre and four inner corners at 0.22 of it along both
 * axes. For 24, 8 and 4 the top tip is 24,4 and the next corner 24.88,7.12. Uniting the star with
 * its own line of width 1 rounds the tips and adds half a unit all around.
 */
function sparkle(x: number, y: number, reach: number) {
  const waist = reach * 0.22;
  const corner = (dx: number, dy: number) => `L${x + dx * waist} ${y + dy * waist}`;
  const star = `M${x} ${y - reach}${corner(1, -1)}L${x + reach} ${y}${corner(1, 1)}L${x} ${y + reach}${corner(-1, 1)}L${x - reach} ${y}${corner(-1, -1)}Z`;
  return joined(star, line(star, 1));
}

export const phoneWithSparkle = joined(source('phone'), sparkle(24, 8, 4));

/**
 * The phone's outline stays open from 12,4 to 21,18, which leaves its upper right to the bubble.
 */
export const messagePhone = {
  phone: line('M12 4H7A2 2 0 0 0 5 6V26a2 2 0 0 0 2 2H19a2 2 0 0 0 2-2V18M12 24H14'),
  bubble: line('M17 4H28a1 1 0 0 1 1 1V12a1 1 0 0 1-1 1H22l-3.5 3V13H17a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1Z'),
};

/**
 * Picks outlines by their position in the source drawing and skips the third. If the package
 * ordered them differently, other pieces would be taken without an error; a missing one becomes an
 * empty outline.
 */
const [cakeEdge = [], cakeFlame = [], , cakeBase = []] = source('cake');
export const icedCake = [cakeEdge, cakeFlame, cakeBase];

// Calendar

const openPage = joined(
  without(source('calendar-blank'), 'M13 14H32V32H13Z'),
  circle(27, 14, 1),
  circle(13, 27, 1),
);
/**
 * With its line the clock spans 16 to 30 both ways, while the page is cut away from 13 across and
 * 14 down, so a gap stays between them.
 */
export const calendarClock = joined(openPage, line(circle(23, 23, 6)), line('M23 20V23H25.5'));
export const calendarRefresh = joined(
  openPage,
  line('M28.5 17.5V21H25M28.5 21C27.5 18.5 25.4 17 23 17A6 6 0 1 0 27.5 27'),
);
/**
 * The round ends add half the width on each side, so the mark reaches from 8.5 to 14.5.
 */
export const calendarToday = joined(source('calendar-blank'), line('M10 16.5H13', 3));
/**
 * The lines at 12 and 20 split the box, 24 wide from 4 to 28, into three columns of 8.
 */
export const threeDays = line(`${box(4, 6, 24, 20)}M12 6V26M20 6V26`);
export const oneDay = line(`M4 5H28M4 27H28${box(5, 10, 22, 12)}`);

// Cards, terminals and stock

export const cornerPlus = line('M25 19V27M21 23H29');

/**
 * The frame stops at 29,14 and 16,25, which leaves free the lower right corner where cornerPlus
 * and cornerRing lie.
 */
export const openCard = line('M29 14V8a1 1 0 0 0-1-1H4a1 1 0 0 0-1 1V24a1 1 0 0 0 1 1H16M3 12H29');
export const cornerRing = line(circle(24.5, 22.5, 4.5));
export const cardStripe = readOutlines('M3 7H29V12H3Z');

// The cross badge covers the lower right corner, with a gap around it.
const badgeGap = circle(24, 24, 8);
/**
 * The disc has radius 6.5 and badgeGap radius 8 around the same centre, so a ring 1.5 wide stays
 * empty. Move one and the other has to follow.
 */
export const crossBadge = without(circle(24, 24, 6.5), line('M22 22l4 4M26 22l-4 4', 1.75));
export const solidCard = without(box(2, 6, 28, 20, 2), 'M2 11H30V13H2Z', badgeGap);

const key = (x: number, y: number) => circle(x, y, 1.25);
/**
 * The keys stand 4 apart across and 3.5 down with a diameter of 2.5, so they don't overlap and
 * need no union.
 */
export const terminal = {
  keys: readOutlines([12, 16, 20].map((x) => key(x, 16) + key(x, 19.5)).join('')),
  body: joined(line(box(8, 3, 16, 20)), line(box(12, 7, 8, 4.5)), line('M11 23L10 28H22L21 23')),
};

// Further left than the plain terminal; the badge covers its last key.
export const solidTerminal = without(
  joined(box(4, 2, 18, 22, 2), 'M7 24L6 29H20L19 24Z'),
  box(8, 6, 10, 6.5),
  ...[key(9, 16), key(13, 16), key(17, 16), key(9, 19.5), key(13, 19.5)],
  badgeGap,
);

/**
 * Cutting away the lower right quarter leaves blunt line ends; the circles of radius 1 round them.
 */
export const openBag = joined(
  without(source('handbag-simple'), 'M16 17H32V32H16Z'),
  circle(16, 26, 1),
  circle(28.05, 17, 1),
);

/**
 * Drops the first outline, again by its position in the source drawing; the rest then moves up by
 * 1.5 at its own size.
 */
const [, ...lowBattery] = source('battery-vertical-low');
export const lowStock = transformed(lowBattery, 1, 1, 0, -1.5);

// Services

export const steam = turned(source('waves'));

/**
 * The face's line is open between 17,5.2 and 24.5,15.5, and the sparkle around 25,7 sits in that
 * opening.
 */
export const faceMask = {
  eyes: line('M8.5 16a2.5 2.5 0 0 0 4 0M16.5 16a2.5 2.5 0 0 0 4 0'),
  face: line('M17 5.2C8 3.5 4.5 9 4.5 15.5 4.5 23 9 29 14.5 29S24.5 23 24.5 15.5M12 23a4 4 0 0 0 5 0'),
  sparkle: sparkle(25, 7, 4.5),
};

export const massageTable = joined(
  line(`${box(3, 14, 26, 4)}M10 18L7 28M22 18L25 28M8.5 23H23.5`),
  line('M5 14V11.5a2 2 0 0 1 2-2H10a2 2 0 0 1 2 2V14'),
);

export const nail = line(
  'M11.5 11C11.5 7 13 3 16 3S20.5 7 20.5 11V17a4.5 4.5 0 0 1-9 0ZM7 29V16a4.5 4.5 0 0 1 4.5-4.5M25 29V16a4.5 4.5 0 0 0-4.5-4.5',
);

export const heartWithArrow = line(
  'M15.5 27.5S6 22 6 15a5 5 0 0 1 9.5-2.2A5 5 0 0 1 25 15C25 22 15.5 27.5 15.5 27.5ZM22.5 9.5L28.5 3.5M24 3.5H28.5V8M3 25.5H6.5V29M6.5 25.5L9.5 22.5',
);

export const barberChair = line(
  'M5 5L8.5 4 12 14H24V18.5H9.5ZM11 10H20M17 18.5V28M11 28H23M24 18.5L27 24.5H30',
);
