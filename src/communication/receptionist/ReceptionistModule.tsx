/*
 * Chooses which receptionist page to show for the current address. Flags come first: they must
 * have loaded, and the main one must be on. The path is then matched against a list that holds
 * only the pages switched on, and the page found is shown behind a permission check. Hooks run
 * before the early returns, so their order stays the same in each state.
 */
import { __ } from '#src/communication/texts.ts';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import {
  RECEPTIONIST_ADD_ON_PATH,
  RECEPTIONIST_PATHS,
  RECEPTIONIST_SETUP_PATH,
} from '#src/communication/paths.ts';
import { useFlag, useFlagsStatus } from '#src/core/flags/useFlag.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { RECEPTIONIST_FLAGS } from './flags.ts';

/**
 * Each page is imported on its own, so opening one doesn't load the code of the others.
 */
const TestChatPage = lazyPage(() => import('#src/communication/receptionist-talk/TestChatPage.tsx'));
const EnableVoicePage = lazyPage(() => import('#src/communication/receptionist-setup/EnableVoicePage.tsx'));
const SetupSuccessPage = lazyPage(() => import('#src/communication/receptionist-setup/SetupSuccessPage.tsx'));
const SetupWizard = lazyPage(() => import('#src/communication/receptionist-setup/SetupWizard.tsx'));

/** The receptionist's own pages. A page that isn't switched on for the business has no address. */
export default function ReceptionistModule() {
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname));
  const { flagsReady } = useFlagsStatus();
  const isOn = useFlag(RECEPTIONIST_FLAGS.RECEPTIONIST);
  const hasChat = useFlag(RECEPTIONIST_FLAGS.CHAT);
  const hasTestChat = useFlag(RECEPTIONIST_FLAGS.INTERNAL_CHAT);
  // Has to come before the check below: until the flags are ready, a false value may only mean
  // that they haven't arrived, and redirecting then would send people away from a page they may
  // open.
  if (!flagsReady) return <PageSpinner />;
  if (!isOn) return <Redirect to="/" />;

  // A page that is switched off is left out of the list, so its address ends in the "doesn't
  // exist" message like an unknown one. The step is optional, so the setup path matches with or
  // without it.
  const match = matchRoute(
    [
      ...(hasTestChat ? [{ path: RECEPTIONIST_PATHS.CHAT, View: TestChatPage }] : []),
      ...(hasChat ? [{ path: `${RECEPTIONIST_PATHS.ENABLE_VOICE}/:step?`, View: EnableVoicePage }] : []),
      { path: RECEPTIONIST_PATHS.SETUP_SUCCESS, View: SetupSuccessPage },
      { path: `${RECEPTIONIST_SETUP_PATH}/:step?`, View: SetupWizard },
    ],
    path,
  );
  if (!match)
    return (
      <PageMessage
        about="notFound"
        header={__('This page doesn’t exist')}
        action={{ text: __('DI Vezavoriz'), linkTo: RECEPTIONIST_ADD_ON_PATH }}
      />
    );
  // Only real pages need the permission; the message above is shown without it.
  return (
    <PermissionGate keys="business_settings" withPlaceholder>
      <MatchedRoute match={match}>
        <match.route.View />
      </MatchedRoute>
    </PermissionGate>
  );
}
