import * as v from 'valibot';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

/** Fills two rows of the picker. */
const MOST_SHOWN = 16;
/** The emoji that salons use most, until this device has its own favourites. */
const COMMON = ['😊', '❤️', '👍', '🎉', '✨', '💇', '💅', '🎁'];

const readUses = () => readStoredJson(STORAGE_KEYS.emojiUses, v.record(v.string(), v.number())) ?? {};

export function countEmojiUse(emoji: string) {
  const uses = readUses();
  safeLocalStorage.set(STORAGE_KEYS.emojiUses, JSON.stringify({ ...uses, [emoji]: (uses[emoji] ?? 0) + 1 }));
}

/** Returns the emoji in order of use on this device, the most frequent first. */
export function readFrequentEmoji(): readonly string[] {
  const used = Object.entries(readUses())
    .toSorted(([, one], [, other]) => other - one)
    .map(([emoji]) => emoji);
  return [...new Set([...used, ...COMMON])].slice(0, MOST_SHOWN);
}
