import * as v from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

const SHAPE = v.object({ formId: v.string(), work: v.custom<object>((work) => work instanceof Object) });

const keptIn = (key: string) => ({
  read(formId: string) {
    const stored = readStoredJson(key, SHAPE, safeSessionStorage);
    return stored?.formId === formId ? stored.work : undefined;
  },
  keep: (formId: string, work: object) => void safeSessionStorage.set(key, JSON.stringify({ formId, work })),
  forget: () => void safeSessionStorage.remove(key),
});

/** What a client has entered in this tab. It survives a reload, and ends with client mode. */
export const clientWork = keptIn('quorvelPartners.clientWork');

/** The same on their own device, until the form is sent. */
export const linkedWork = keptIn('quorvelPartners.linkedWork');
