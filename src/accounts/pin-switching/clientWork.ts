import * as v from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

const KEY = 'quorvelPartners.clientWork';
const SHAPE = v.object({ formId: v.string(), work: v.custom<object>((work) => work instanceof Object) });

/** What a client has entered in this tab. It survives a reload, and ends with client mode. */
export const clientWork = {
  read(formId: string) {
    const stored = readStoredJson(KEY, SHAPE, safeSessionStorage);
    return stored?.formId === formId ? stored.work : undefined;
  },
  keep: (formId: string, work: object) => void safeSessionStorage.set(KEY, JSON.stringify({ formId, work })),
  forget: () => void safeSessionStorage.remove(KEY),
};
