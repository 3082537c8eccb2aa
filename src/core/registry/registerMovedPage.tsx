import { Redirect } from '#src/core/routing/Redirect.tsx';
import { moduleRegistry } from './moduleRegistry.ts';

/** An address that mails and bookmarks still name leads to the page that does its job today. */
export const registerMovedPage = (from: string, to: string) =>
  moduleRegistry.registerFeature({ ROOT_URL: from, RootView: () => <Redirect to={to} /> });
