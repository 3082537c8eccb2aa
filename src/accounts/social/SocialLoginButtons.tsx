/*
 * Renders one button for each social provider and passes completed logins to the caller. A click
 * runs the provider's login through its service, adds the provider's type to the result and waits
 * for the caller's handler. A button that can't be used stays visible but disabled, with the
 * reason below it.
 */
import { useId } from 'react';
import { socialButton } from '#src/accounts/auth-layout/authLook.ts';
import { __ } from '#src/accounts/texts.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { SocialLoginResult } from './SocialLoginService.ts';
import { useSocialLoginButton } from './useSocialLoginButton.ts';
import { SOCIAL_PROVIDER_ICONS, type SocialDefinition } from './useSocialLoginDefinitions.ts';

export type ExternalLogin = SocialLoginResult & { type: SocialProviderId };

interface Handlers {
  onExternalIdentityLogin: (login: ExternalLogin) => Promise<unknown>;
  /**
   * Receives failures of the provider's login as well as those of onExternalIdentityLogin, because
   * both are awaited in the same try block.
   */
  onError: (error: unknown, type: SocialProviderId) => void;
  onInitError?: (error: unknown) => void;
}

const reason = css({ marginBlockStart: '50', textAlign: 'center' });

function SocialLoginButton({
  definition: { btnLabel, socialType: type, service },
  onExternalIdentityLogin,
  onError,
  onInitError,
}: Handlers & { definition: SocialDefinition }) {
  async function onAction() {
    try {
      // The caller's promise is awaited too, so the action isn't finished until the login has been
      // handled.
      await onExternalIdentityLogin({ type, ...(await service.login()) });
    } catch (error) {
      onError(error, type);
    }
  }
  // The button itself has no action: the hook gets it, together with the service, and returns the
  // ref that ties them to the element.
  const { buttonRef, state } = useSocialLoginButton({ service, onAction, onInitError });
  // Links the disabled button to its reason for screen readers. An enabled button gets no such
  // link, since the reason isn't rendered then.
  const reasonId = useId();
  return (
    <div>
      <Button
        ref={buttonRef}
        variant="secondary"
        size="l"
        icon={SOCIAL_PROVIDER_ICONS[type]}
        iconPosition="left"
        className={socialButton}
        isDisabled={!state.isEnabled}
        isPending={state.isEnabled && state.isPending}
        qaType={`${type}-login-button`}
        aria-describedby={state.isEnabled ? undefined : reasonId}
      >
        {btnLabel}
      </Button>
      {!state.isEnabled && (
        <Text id={reasonId} className={reason} font="body-xs-regular" color="neutralFaded">
          {isPhoneApp() ? __('Not available on this device.') : __('Only works in the mobile app.')}
        </Text>
      )}
    </div>
  );
}

const grid = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', rowGap: '200' });

export const SocialLoginButtons = ({
  definitions,
  ...handlers
}: Handlers & { definitions: SocialDefinition[] }) => (
  <div className={grid}>
    {definitions.map((definition) => (
      <SocialLoginButton key={definition.id} definition={definition} {...handlers} />
    ))}
  </div>
);
