import { registerPlugin } from '@capacitor/core';

interface PreferencesPlugin {
  get(entry: { key: string }): Promise<{ value: string | null }>;
  set(entry: { key: string; value: string }): Promise<void>;
  remove(entry: { key: string }): Promise<void>;
}

/** What the phone app keeps for itself, even when the phone clears the page's storage. */
export const Preferences = registerPlugin<PreferencesPlugin>('Preferences', {
  web: () => import('./preferencesInBrowser.ts'),
});
