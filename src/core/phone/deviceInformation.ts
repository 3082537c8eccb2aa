/*
 * Gives the version of the operating system, from the native plugin or, in a browser, from
 * `deviceDetails`; unknown there means ''.
 */
import { registerPlugin } from '@capacitor/core';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';

interface DevicePlugin {
  getInfo(): Promise<{ osVersion: string }>;
}

const Device = registerPlugin<DevicePlugin>('Device', {
  web: { getInfo: () => Promise.resolve({ osVersion: deviceDetails.osDetails.getVersion() ?? '' }) },
});

export const getOsVersion = async () => (await Device.getInfo()).osVersion;
