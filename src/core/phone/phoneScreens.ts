import { registerPlugin } from '@capacitor/core';

// What the phone itself shows over the page: its splash, review prompt, settings and share sheet.

interface SplashScreenPlugin {
  show(options: { autoHide: boolean }): Promise<void>;
  hide(): Promise<void>;
}

// Browsers have no splash screen to hide.
const noSplash: SplashScreenPlugin = { show: () => Promise.resolve(), hide: () => Promise.resolve() };
const SplashScreen = registerPlugin<SplashScreenPlugin>('SplashScreen', { web: noSplash });

export const showSplashScreen = () => SplashScreen.show({ autoHide: false });
export const hideSplashScreen = () => SplashScreen.hide();

const InAppReview = registerPlugin<{ requestReview(): Promise<void> }>('InAppReview');

/** The phone decides whether to show the prompt, and doesn't tell us. */
export const requestInAppReview = () => void InAppReview.requestReview().catch(() => {});

interface NativeSettingsPlugin {
  open(options: { optionIOS: string; optionAndroid: string }): Promise<unknown>;
}

const NativeSettings = registerPlugin<NativeSettingsPlugin>('NativeSettings');

/** The app's own page in the phone's settings: notifications and permissions. */
export async function openAppSettings() {
  await NativeSettings.open({ optionIOS: 'app', optionAndroid: 'application_details' });
}

export async function openUpdateSettings() {
  await NativeSettings.open({ optionIOS: 'softwareUpdate', optionAndroid: 'settings' });
}

interface SharedContent {
  text?: string;
  url?: string;
  dialogTitle?: string;
}

interface SharePlugin {
  share(content: SharedContent): Promise<unknown>;
}

const shareInBrowser: SharePlugin = {
  share({ text, url, dialogTitle }) {
    if (!('share' in navigator)) throw new Error("This browser can't share.");
    return navigator.share({ text, url, title: dialogTitle });
  },
};
const Share = registerPlugin<SharePlugin>('Share', { web: shareInBrowser });

/** Settles once the sheet has closed, and fails when the person dismissed it. */
export const shareContent = (content: SharedContent) => Share.share(content);
