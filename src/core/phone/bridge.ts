import { Capacitor } from '@capacitor/core';

/** Whether the page runs inside the phone app. For other details of the device, see `deviceDetails`. */
export const isPhoneApp = () => Capacitor.isNativePlatform();

export const isIosApp = () => Capacitor.getPlatform() === 'ios';

/** Takes a listener away again. */
export interface ListenerHandle {
  remove: () => Promise<void>;
}

/** Replaces a plugin whose events no browser sends. */
export const silence = {
  addListener: (): Promise<ListenerHandle> => Promise.resolve({ remove: () => Promise.resolve() }),
};
