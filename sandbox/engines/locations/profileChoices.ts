/*
 * Holds the interests and languages a person can choose for their profile, and turns the choices
 * into what is shown. Ids come from the English labels before translation, so they are the same in
 * every language and a stored choice still fits when the reader's language changes.
 */
import type { Words } from '#sandbox/engines/messages/words.ts';
import type { SocialNetworkType } from '#src/accounts/professional-profile/wire.ts';

export const MOST_INTERESTS = 6;

/**
 * Rewording a label changes its id, and profiles that stored the old id no longer match it.
 */
const idOf = (label: string) => label.toLowerCase().replaceAll(' ', '-');

const category = (displayName: string, list: string) => ({
  id: idOf(displayName),
  displayName,
  interests: list.split(', ').map((entry) => {
    // The first word is the emoji and the rest the label: "🎵 Music" gives the label "Music" and
    // the id "music".
    const [emoji = '', ...words] = entry.split(' ');
    return { id: idOf(words.join(' ')), label: words.join(' '), emoji };
  }),
});

const INTEREST_CATEGORIES = [
  category('Culture', '🎵 Music, 🎬 Films, 📚 Books, 🎨 Art, 🎭 Theater, 👗 Fashion, 📷 Photos, 🎮 Games'),
  category(
    'Moving',
    '🏃 Running, 🧘 Yoga, 💃 Dancing, 🚲 Cycling, 🏊 Swimming, 🥾 Hiking, ⚽ Soccer, 🎾 Tennis',
  ),
  category('Life', '🍳 Cooking, ☕ Coffee, 🌍 Travel, 🌱 Plants, 🐕 Dogs, 🐈 Cats, 🧶 Crafts, 🍰 Baking'),
];

/** In the language of who reads them. */
export const interestCategories = ({ say }: Pick<Words, 'say'>) =>
  INTEREST_CATEGORIES.map((one) => ({
    ...one,
    displayName: say(one.displayName),
    interests: one.interests.map((interest) => ({ ...interest, label: say(interest.label) })),
  }));

export const INTEREST_IDS = INTEREST_CATEGORIES.flatMap(({ interests }) => interests.map(({ id }) => id));

export const LANGUAGE_CODES = 'ar bn zh cs nl en fr de el hi it ja ko pl pt ro es tr uk ur'.split(' ');

const nameIn = (locale: string, code: string) =>
  new Intl.DisplayNames(locale, { type: 'language' }).of(code)!;

/**
 * Gives the name in the reader's language as label and in the language itself as name: for "de"
 * read in English, "German" and "Deutsch". Sorting follows the reader's alphabet.
 */
export const languagesFor = (locale: string, codes: readonly string[]) =>
  codes
    .map((code) => ({ code, label: nameIn(locale, code), name: nameIn(code, code) }))
    .toSorted((a, b) => a.label.localeCompare(b.label, locale));

export const socialAddress = (type: SocialNetworkType, handle: string) =>
  `https://${type.toLowerCase()}.example/${handle}`;
