import germanUrl from 'emojibase-data/de/data.json?url';
import englishUrl from 'emojibase-data/en/data.json?url';
import type { EmojiData, EmojiDataResolver } from 'frimousse';
import { __ } from '#src/shared-ui/texts.ts';

/** Newer ones show as empty boxes on the phones that many clients have. */
const NEWEST_VERSION = 15;
const TONES = ['light', 'medium-light', 'medium', 'medium-dark', 'dark'] as const;

/** `groups` are the data's own numbers. */
export const emojiCategories = () => [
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

/** The data comes from our own server; left alone, the picker would ask a stranger's. */
export const loadEmojiData: EmojiDataResolver = async (locale, { signal }) => {
  const response = await fetch(locale === 'de' ? germanUrl : englishUrl, { signal });
  if (!response.ok) throw new Error(`The emoji could not be loaded: ${response.status}`);
  const entries = (await response.json()) as Entry[];
  const categories = emojiCategories();
  return {
    locale,
    skinTones: skinToneNames(),
    categories: categories.map(({ label }, index) => ({ index, label })),
    emojis: entries
      .toSorted((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .map((entry) => ({
        emoji: entry.emoji,
        label: entry.label,
        version: entry.version,
        tags: entry.tags ?? [],
        skins: skinsOf(entry),
        category: categories.findIndex(({ groups }) => groups.includes(entry.group ?? -1)),
      }))
      .filter(({ category, version }) => category >= 0 && version <= NEWEST_VERSION),
  };
};
