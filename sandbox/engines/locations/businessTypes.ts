/*
 * Lists the types of business to choose from, in the language asked for, with ids and sorting
 * numbers taken from each name's position.
 */
import { wordsIn } from '#sandbox/engines/messages/words.ts';

/**
 * A name added in the middle would shift the ids after it and part the names from their icons.
 */
const NAMES = [
  'Hair salon',
  'Barbershop',
  'Nail salon',
  'Beauty salon',
  'Brows and lashes',
  'Massage',
  'Spa',
  'Tattoo and piercing',
  'Other',
];

/** What somebody may mean by "Other". */
const OTHERS = ['Fitness and recovery', 'Medical spa', 'Pet grooming', 'Physiotherapy', 'Tanning studio'];

/**
 * With 101 as the first id, the third name gets id 103 and sortingId 3.
 */
const inLanguage = (names: string[], firstId: number, locale: string) => {
  const { say } = wordsIn(locale);
  return names.map((name, index) => ({
    id: String(firstId + index),
    name: say(name),
    sortingId: index + 1,
  }));
};

/** In the order of their names. */
const ICONS = ['hair', 'barber', 'nails', 'beauty', 'brows', 'massage', 'spa', 'tattoo', 'other'];

export const businessTypes = (locale = 'en') =>
  inLanguage(NAMES, 1, locale).map((type, index) => ({ ...type, iconName: ICONS[index]! }));
export const otherBusinessTypes = (locale = 'en') => inLanguage(OTHERS, 101, locale);
