/*
 * Turns one feature flag and the telephone setting into a shared status, and shows a warning when
 * support is out of order. The status hook also serves the support drawer, so the notice and the
 * rows there agree.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/engagement/texts.ts';
import { usePhoneSupportEnabled } from './phoneSupport.ts';

const UNAVAILABLE = 'NOLVARA_PREMIUM_SUPPORT_UNAVAILABLE';

export const useIsSupportUnavailable = () => useFlag(UNAVAILABLE);

/** Whether specialists can be reached at all, and whether by telephone. */
export function usePremiumSupportStatus() {
  // Until the setting has loaded, `phoneSupportEnabled` isn't true, so the telephone counts as
  // off. Look at `fetching` before relying on that.
  const { fetching, phoneSupportEnabled } = usePhoneSupportEnabled();
  return {
    isUnavailable: useIsSupportUnavailable(),
    isPhoneSupportEnabled: phoneSupportEnabled === true,
    fetching,
  };
}

/** While chat and telephone are out of order. */
export const PremiumSupportUnavailableNotice = () => useIsSupportUnavailable() && <Notice />;

/**
 * A component of its own, so that the telephone setting is asked for here only when the flag is
 * on.
 */
function Notice() {
  const { isPhoneSupportEnabled, fetching } = usePremiumSupportStatus();
  // The wording depends on the telephone setting, so nothing shows until it is known; otherwise
  // the text could change while it is being read.
  if (fetching) return null;
  return (
    <Callout
      variant="warning"
      qaType="premium-support-unavailable"
      css={{ marginBlockStart: '300', tablet: { marginBlockStart: '0', marginBlockEnd: '200' } }}
      description={
        isPhoneSupportEnabled
          ? __('Chat and phone temporarily unavailable. Try email or Help Center instead.')
          : __('Chat temporarily unavailable. Try email or Help Center instead.')
      }
    />
  );
}
