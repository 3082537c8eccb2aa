import { registerPlugin } from '@capacitor/core';
import { type ListenerHandle, silence } from './bridge.ts';

interface UrlOpenEvent {
  url: string;
}

interface AppPlugin {
  addListener(event: 'appUrlOpen', listener: (event: UrlOpenEvent) => void): Promise<ListenerHandle>;
}

const App = registerPlugin<AppPlugin>('App', { web: silence });

/** The beginnings of addresses that only the phone app answers, such as the return from a bank's page. */
const OWN_SCHEME = 'com.quorvel.';

interface AppLink {
  pathname: string;
  /** If a key appears several times, its values are joined with ",". */
  query: Record<string, string>;
}

function readLink(url: string): AppLink {
  const { pathname, searchParams } = new URL(url);
  const query = [...new Set(searchParams.keys())].map((key) => [key, searchParams.getAll(key).join(',')]);
  return { pathname, query: Object.fromEntries(query) as AppLink['query'] };
}

/** Called when the phone opens one of our web addresses with the app. */
export function onAppUrlOpen(handler: (link: AppLink) => void) {
  void App.addListener('appUrlOpen', ({ url }) => {
    if (!url.startsWith(OWN_SCHEME) && URL.canParse(url)) handler(readLink(url));
  });
}

export const onOwnSchemeUrlOpen = (handler: (event: UrlOpenEvent) => void): Promise<ListenerHandle> =>
  App.addListener('appUrlOpen', (event) => {
    if (event.url.startsWith(OWN_SCHEME)) handler(event);
  });
