import * as v from 'valibot';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

/** Two rows of the picker. */
const MOST_SHOWN = 16;
/** What salons write most, until this device has favourites of its own. */
const COMMON = ['😊', '❤️', '👍', '🎉', '✨', '💇', '💅', '🎁'];

const readUses = () => readStoredJson(STORAGE_KEYS.emojiUses, v.record(v.string(), v.number())) ?? {};

export function countEmojiUse(emoji: string) {
  const uses = readUses();
  safeLocalStorage.set(STORAGE_KEYS.emojiUses, JSON.stringify({ ...uses, [emoji]: (uses[emoji] ?? 0) + 1 }));
}

/** Those picked most often on this device come first. */
export function readFrequentEmoji(): readonly string[] {
  const used = Object.entries(readUses())
    .toSorted(([, one], [, other]) => other - one)
    .map(([emoji]) => emoji);
  return [...new Set([...used, ...COMMON])].slice(0, MOST_SHOWN);
}
