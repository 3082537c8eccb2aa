/*
 * Fills the module registry as a side effect of being imported: two pages, one modal and three
 * components that are registered by name. HomePage and SearchModuleEntry are imported statically,
 * so they come with this module. The rest are wrapped in loadableWithRetry and fetched through a
 * dynamic import.
 */
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { COOKIE_SETTINGS_WORD } from './consent/cookieConsent.ts';
import { HomePage } from './pages/HomePage.tsx';
import { SearchModuleEntry } from './search/SearchModuleEntry.tsx';

moduleRegistry.registerFeature({ ROOT_URL: '/', RootView: HomePage });
moduleRegistry.registerFeature({ ROOT_URL: GENERAL_PATHS.SEARCH, RootView: SearchModuleEntry });
// Has no ROOT_URL, so findPage skips it. The word in modalWords is what makes AppModals mount it.
moduleRegistry.registerFeature({
  modalWords: [COOKIE_SETTINGS_WORD],
  Modals: loadableWithRetry(async () => {
    // The loader has to return an object with a default key, and the modal is a named export.
    const { CookieSettingsModal } = await import('./consent/CookieSettings.tsx');
    return { default: CookieSettingsModal.Route };
  }),
});

moduleRegistry.registerComponent(
  'NavigationHeader',
  loadableWithRetry(async () => {
    const { NavigationHeader } = await import('#src/shared-ui/navigation-header/NavigationHeader.tsx');
    return { default: NavigationHeader };
  }),
);
moduleRegistry.registerComponent(
  'MobileHeaderAction',
  loadableWithRetry(async () => {
    const { MobileHeaderAction } = await import('#src/shared-ui/navigation-header/MobileHeaderAction.tsx');
    return { default: MobileHeaderAction };
  }),
);
moduleRegistry.registerComponent(
  'FileDownload',
  loadableWithRetry(async () => {
    const { FileDownload } = await import('#src/shared-ui/file-download/FileDownload.tsx');
    return { default: FileDownload };
  }),
);
