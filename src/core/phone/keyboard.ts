/*
 * Adjusts the phone's on-screen keyboard and tells when it has appeared. The settings reach the
 * plugin only on iOS and resolve without effect elsewhere, so callers needn't check the platform
 * first. Listening has no such check; in a browser, `silence` takes the plugin's place.
 */
import { registerPlugin } from '@capacitor/core';
import { isIosApp, type ListenerHandle, silence } from './bridge.ts';

type ResizeMode = 'body' | 'ionic' | 'native' | 'none';

interface KeyboardPlugin {
  setResizeMode(options: { mode: ResizeMode }): Promise<void>;
  setStyle(options: { style: 'LIGHT' }): Promise<void>;
  setAccessoryBarVisible(options: { isVisible: boolean }): Promise<void>;
  addListener(event: 'keyboardDidShow', listener: () => void): Promise<ListenerHandle>;
}

const Keyboard = registerPlugin<KeyboardPlugin>('Keyboard', { web: silence });

/** How the page makes room for the keyboard. */
export async function setKeyboardResizeMode(mode: ResizeMode) {
  if (isIosApp()) await Keyboard.setResizeMode({ mode });
}

export async function setKeyboardLightStyle() {
  if (isIosApp()) await Keyboard.setStyle({ style: 'LIGHT' });
}

/** The bar with "Done" and the arrows from field to field. */
export async function showKeyboardAccessoryBar() {
  if (isIosApp()) await Keyboard.setAccessoryBarVisible({ isVisible: true });
}

/**
 * Resolves once the listener is registered. The caller has to keep `removeEventListener`, as
 * nothing here removes the listener by itself.
 */
export async function onKeyboardDidShow(listener: () => void) {
  const { remove } = await Keyboard.addListener('keyboardDidShow', listener);
  return { removeEventListener: remove };
}
