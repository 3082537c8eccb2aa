import { registerPlugin } from '@capacitor/core';

const QuorvelCookies = registerPlugin<{ flush(): Promise<void> }>('QuorvelCookies');

/** Has the phone write its cookies down, so that a person stays signed in when it ends the app. A browser does so itself. */
export const flushNativeCookies = () => void QuorvelCookies.flush().catch(() => {});
