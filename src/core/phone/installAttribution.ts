/*
 * Wraps the AppsFlyer plugin so that callers never have to handle its rejections. Outside the
 * phone app the plugin isn't called: reports answer with success and the id is null. In the app, a
 * rejected report becomes a failed outcome with the error as text, and a rejected id request
 * becomes null.
 */
import { registerPlugin } from '@capacitor/core';
import { isPhoneApp } from './bridge.ts';

type Outcome = { success: true } | { success: false; error: string };

interface AppsFlyerPlugin {
  logEvent(event: object): Promise<Outcome>;
  setCustomerUserId(user: { customerUserId: string }): Promise<Outcome>;
  getAppsFlyerUID(): Promise<{ appsFlyerUID?: string }>;
}

// Reports which advertisement led to the app's installation.
const AppsFlyer = registerPlugin<AppsFlyerPlugin>('AppsFlyer');

async function attempt(call: () => Promise<Outcome>): Promise<Outcome> {
  if (!isPhoneApp()) return { success: true };
  try {
    return await call();
  } catch (error) {
    return { success: false, error: String(error) };
  }
}

export const logAppsFlyerEvent = (event: object) => attempt(() => AppsFlyer.logEvent(event));

export const setAppsFlyerCustomerUserId = (customerUserId: string) =>
  attempt(() => AppsFlyer.setCustomerUserId({ customerUserId }));

export async function getAppsFlyerUid(): Promise<string | null> {
  if (!isPhoneApp()) return null;
  try {
    // An empty id counts as none, hence `||` and not `??`.
    return (await AppsFlyer.getAppsFlyerUID()).appsFlyerUID || null;
  } catch {
    return null;
  }
}
