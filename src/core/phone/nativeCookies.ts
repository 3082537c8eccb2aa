import { registerPlugin } from '@capacitor/core';

const QuorvelCookies = registerPlugin<{ flush(): Promise<void> }>('QuorvelCookies');

/** Makes the phone save its cookies, so that people stay signed in after closing the app. Browsers do so anyway. */
export const flushNativeCookies = () => void QuorvelCookies.flush().catch(() => {});
