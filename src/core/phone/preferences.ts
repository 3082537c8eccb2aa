import { registerPlugin } from '@capacitor/core';

interface PreferencesPlugin {
  get(entry: { key: string }): Promise<{ value: string | null }>;
  set(entry: { key: string; value: string }): Promise<void>;
  remove(entry: { key: string }): Promise<void>;
}

/** Values that the phone app keeps even when the phone clears the page's storage. */
export const Preferences = registerPlugin<PreferencesPlugin>('Preferences', {
  web: () => import('./preferencesInBrowser.ts'),
});
