/*
 * Presents the support add-on with its benefits and two ways forward: starting a chat at once or
 * opening the support drawer. The same flag controls the notice at the top and the chat button, so
 * when the notice appears the button goes.
 */
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/engagement/texts.ts';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import {
  PremiumSupportUnavailableNotice,
  useIsSupportUnavailable,
} from './PremiumSupportUnavailableNotice.tsx';
import { StartChatButton } from './StartChatButton.tsx';

/** The add-on's page: what it offers, and how to reach a specialist. */
export default function PremiumSupportAddOn() {
  // Hides the chat button alone. The link to the drawer stays, because email can still be reached
  // there.
  const isUnavailable = useIsSupportUnavailable();
  return (
    <div>
      <PremiumSupportUnavailableNotice />
      <AddOnIntroduction
        title={__('Help from a real person whenever you’re stuck')}
        benefits={[
          __('Chat with a specialist while you keep working'),
          __('Call a specialist and identify yourself with a code'),
          __('Email a specialist and get a reply in your inbox'),
        ]}
      >
        <Flex gap="100" wrap="wrap">
          {!isUnavailable && <StartChatButton />}
          <Button variant="secondary" shape="pill" linkTo={supportDrawerUrl()}>
            {__('More ways to reach us')}
          </Button>
        </Flex>
      </AddOnIntroduction>
    </div>
  );
}
