/*
 * Defines the team sizes to choose from and finds the one that belongs to a stored range. The same
 * table serves the tiles, the export and this lookup, so they can't drift apart.
 */
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { BuildingsIcon } from '#src/design-icons/BuildingsIcon.tsx';
import { __ } from '#src/engagement/texts.ts';

/**
 * The ranges follow one another without gaps, and a null end means no upper limit.
 */
export const TEAM_SIZES = {
  one: { from: 1, to: 1, icon: UserIcon, label: () => __('It’s just me') },
  few: { from: 2, to: 5, icon: UserPlusIcon, label: () => __('2 to 5 people') },
  dozen: { from: 6, to: 10, icon: UsersIcon, label: () => __('6 to 10 people') },
  many: { from: 11, to: null, icon: BuildingsIcon, label: () => __('More than 10 people') },
} as const;
export type TeamSizeKey = keyof typeof TEAM_SIZES;

const DEFAULT_SIZE: TeamSizeKey = 'one';

/** The key for the stored range; the default one if the range is impossible. */
export function teamSizeRangeKey(from: number, to: number | null): TeamSizeKey {
  const isPossible = from > 0 && (to === null || to >= from);
  // Both ends must match exactly: 2 to 5 finds "few", while 3 to 5 is possible but finds nothing
  // and becomes "one".
  const found = Object.entries(TEAM_SIZES).find(([, size]) => size.from === from && size.to === to);
  return isPossible && found ? (found[0] as TeamSizeKey) : DEFAULT_SIZE;
}
