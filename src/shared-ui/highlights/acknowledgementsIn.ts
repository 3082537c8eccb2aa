import { array, string } from 'valibot';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

/** The hints that have been closed on this device, regardless of who was signed in. */
export function acknowledgementsIn<Id extends string>(key: string) {
  const readKnown = () => readStoredJson(key, array(string())) ?? [];
  return {
    isAcknowledged: (id: Id) => readKnown().includes(id),
    acknowledge(id: Id) {
      const known = readKnown();
      if (!known.includes(id)) STORAGE_KEYS.set(key, JSON.stringify([...known, id]));
    },
  };
}
