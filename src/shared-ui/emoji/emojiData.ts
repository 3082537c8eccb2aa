import germanUrl from 'emojibase-data/de/data.json?url';
import englishUrl from 'emojibase-data/en/data.json?url';
import type { EmojiData, EmojiDataResolver } from 'frimousse';
import { __ } from '#src/shared-ui/texts.ts';
import { readFrequentEmoji } from './frequentEmoji.ts';

/** Many clients' phones show newer ones as empty boxes. */
const NEWEST_VERSION = 15;
const TONES = ['light', 'medium-light', 'medium', 'medium-dark', 'dark'] as const;

/** `groups` are the numbers used in the data itself. */
export const emojiCategories = () => [
  { label: __('Frequently used'), sign: '🕘', groups: [] },
  { label: __('Smileys & People'), sign: '😀', groups: [0, 1] },
  { label: __('Animals & Nature'), sign: '🌿', groups: [3] },
  { label: __('Food & Drink'), sign: '🍎', groups: [4] },
  { label: __('Activity'), sign: '⚽', groups: [6] },
  { label: __('Travel & Places'), sign: '🚗', groups: [5] },
  { label: __('Objects'), sign: '💡', groups: [7] },
  { label: __('Symbols'), sign: '🔣', groups: [8] },
  { label: __('Flags'), sign: '🏁', groups: [9] },
];

export const skinToneNames = () => ({
  none: __('Default'),
  light: __('Light'),
  'medium-light': __('Medium-Light'),
  medium: __('Medium'),
  'medium-dark': __('Medium-Dark'),
  dark: __('Dark'),
});

interface Entry {
  emoji: string;
  label: string;
  version: number;
  group?: number;
  order?: number;
  tags?: string[];
  skins?: { emoji: string; tone: number | number[] }[];
}

type Skins = EmojiData['emojis'][number]['skins'];

const skinsOf = ({ emoji, skins }: Entry) =>
  skins &&
  (Object.fromEntries(
    TONES.map((name, index) => [name, skins.find(({ tone }) => tone === index + 1)?.emoji ?? emoji]),
  ) as Skins);

/** The same emoji may contain a character that requests its coloured form, or not. */
const isAlike = (sign: string) => (other: string) =>
  sign.replaceAll('\uFE0F', '') === other.replaceAll('\uFE0F', '');

/** Loads the data from our own server; by default the picker would use a third party's. */
export const loadEmojiData: EmojiDataResolver = async (locale, { signal }) => {
  const response = await fetch(locale === 'de' ? germanUrl : englishUrl, { signal });
  if (!response.ok) throw new Error(`The emoji could not be loaded: ${response.status}`);
  const entries = (await response.json()) as Entry[];
  const categories: { label: string; groups: readonly number[] }[] = emojiCategories();
  const emojis = entries
    .toSorted((a, b) => (a.order ?? 0) - (b.order ?? 0))
    .map((entry) => ({
      emoji: entry.emoji,
      label: entry.label,
      version: entry.version,
      tags: entry.tags ?? [],
      skins: skinsOf(entry),
      category: categories.findIndex(({ groups }) => groups.includes(entry.group ?? -1)),
    }))
    .filter(({ category, version }) => category >= 0 && version <= NEWEST_VERSION);
  const frequent = readFrequentEmoji().flatMap(
    (sign) =>
      emojis.find(({ emoji, skins }) => [emoji, ...Object.values(skins ?? {})].some(isAlike(sign))) ?? [],
  );
  return {
    locale,
    skinTones: skinToneNames(),
    categories: categories.map(({ label }, index) => ({ index, label })),
    // These emoji also stay in their own category, where people look for them.
    emojis: [...[...new Set(frequent)].map((one) => ({ ...one, category: 0 })), ...emojis],
  };
};
