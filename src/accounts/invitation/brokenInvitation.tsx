/*
 * Draws the three screens for an invitation that can't be used: expired, already accepted, or
 * broken in some other way. Each one passes its texts, picture and background to a shared layout,
 * which adds the language link and the way to the sign-in page.
 */
import type { ComponentProps } from 'react';
import { LanguageLink } from '#src/accounts/language/LanguageLink.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  calendarIllustration,
  disconnectedIllustration,
} from '#src/design-system/illustrations/illustrations.ts';
import type { ThemedIllustration } from '#src/design-system/illustrations/themedIllustration.ts';
import { StatusScreen } from '#src/design-system/status-screen/StatusScreen.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Takes the link out of the flow and lays it over the status screen. The inline start is the
 * right-hand side in right-to-left languages.
 */
const corner = css({ position: 'absolute', top: '300', insetInlineStart: '300', zIndex: 1 });
const toSignIn = () => redirectTo(USER_PATHS.SIGN_IN);

/**
 * Derived from StatusScreen, so that these props follow its types. They are passed through as they
 * are, while the layout sets the rest itself.
 */
type Look = Pick<ComponentProps<typeof StatusScreen>, 'title' | 'description' | 'backgroundShapeVariant'>;

interface BrokenInvitationProps extends Look {
  picture: ThemedIllustration;
  buttonText?: string;
}

/**
 * The button and the closing of the screen do the same thing, so there is no way to stay on a dead
 * invitation. useIsMobile is a hook called inside the JSX, which works because it runs on every
 * render; don't put it behind a condition.
 */
const BrokenInvitation = ({
  picture,
  buttonText = __('Return to Quorvel'),
  ...look
}: BrokenInvitationProps) => (
  <main>
    <div className={corner}>
      <LanguageLink hasGlobeIcon />
    </div>
    <StatusScreen
      {...look}
      noAnimation
      images={[{ src: picture, width: 400, height: 400 }]}
      primaryButton={
        <Button size="l" isFull={useIsMobile()} onAction={toSignIn}>
          {buttonText}
        </Button>
      }
      onClose={toSignIn}
    />
  </main>
);

export const InviteExpiredScreen = () => (
  <BrokenInvitation
    title={__('Your invite has expired')}
    description={__('Please contact the business to resend.')}
    backgroundShapeVariant="circle-faded-yellow"
    picture={calendarIllustration}
  />
);

export const InviteAcceptedScreen = () => (
  <BrokenInvitation
    title={__('You’ve already joined this team')}
    description={__('Sign in to see your calendar.')}
    buttonText={__('Sign in')}
    backgroundShapeVariant="circle-faded-yellow"
    picture={calendarIllustration}
  />
);

export const InviteProblemScreen = () => (
  <BrokenInvitation
    title={__('There is a problem with this invite')}
    description={__('Please contact the business to resend')}
    backgroundShapeVariant="circle-faded-red"
    picture={disconnectedIllustration}
  />
);
