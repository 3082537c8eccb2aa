/*
 * Asks for an email address and hands the trimmed text to `onSubmit`. The text itself lives in the
 * shared auth state, so it outlasts this component, while pending and error states are local. A
 * problem with the address appears at the field; a thrown error appears in the callout. Once there
 * is text and the location lookup has settled, domain pills help to complete the address.
 */
import { type SubmitEvent, useRef, useState } from 'react';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { __ } from '#src/accounts/texts.ts';
import { useGeolocation } from '#src/core/consent/useGeolocation.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmailField } from '#src/design-system/fields/EmailField.tsx';
import { EmailDomainPills, PasswordScreen } from './onDemand.tsx';

interface EmailFormProps {
  /** Resolves with the problem with the address, if there is one. */
  onSubmit: (email: string) => Promise<string | undefined>;
}

/** A single field doesn't need the form library, and without it the first screen loads faster. */
export function EmailForm({ onSubmit }: EmailFormProps) {
  const { authState, updateAuthState } = useAuthContext();
  const { email = '' } = authState;
  const input = useRef<HTMLInputElement>(null);
  // A ref changes at once, whereas `isPending` takes effect with the next render. Without it, a
  // second submit before that render would send the address twice.
  const isSending = useRef(false);
  const [state, setState] = useState<{ isPending?: boolean; error?: string; failure?: string }>({});
  // No location is requested while the field is empty.
  const { data: place, error: placeError } = useGeolocation({ disabled: !email });

  function change(text: string) {
    updateAuthState({ email: text });
    // Drops the messages about the previous text but keeps `isPending`, so typing during a request
    // doesn't make the button look ready.
    setState(({ isPending }) => ({ isPending }));
    void PasswordScreen.preload();
  }

  function chooseDomain(domain: string) {
    change(`${email.trim().split('@')[0]}@${domain}`);
    input.current?.focus();
  }

  function check() {
    if (!email.trim()) return __('Enter your email address');
    return isEmail(email) ? undefined : __('Enter a valid email address');
  }

  async function submit(event: SubmitEvent) {
    event.preventDefault();
    if (isSending.current) return;
    isSending.current = true;
    setState({ isPending: true });
    try {
      // `check` returns undefined for a valid address, and just then does `??` go on to call
      // `onSubmit`.
      const error = check() ?? (await onSubmit(email.trim()));
      // Replaces the whole state, which also ends the pending state. An undefined error means
      // success.
      setState({ error });
      if (error) input.current?.focus();
    } catch (error) {
      setState({ failure: describeFailure(error) });
    } finally {
      isSending.current = false;
    }
  }

  return (
    <form noValidate className={formRows} onSubmit={(event) => void submit(event)}>
      <div>
        <EmailField
          ref={input}
          name="email"
          label={__('Email')}
          autoComplete="username"
          enterKeyHint="next"
          {...ONLY_FIELD}
          value={email}
          error={state.error}
          onChange={({ target }) => change(target.value)}
        />
        {email && Boolean(place ?? placeError) && (
          <AsideBoundary>
            <EmailDomainPills countryCode={place?.countryCode} onPillClick={chooseDomain} />
          </AsideBoundary>
        )}
      </div>
      {state.failure && <Callout role="alert" variant="error" description={state.failure} />}
      <Button type="submit" size="l" isFull isPending={Boolean(state.isPending)}>
        {__('Continue')}
      </Button>
    </form>
  );
}
