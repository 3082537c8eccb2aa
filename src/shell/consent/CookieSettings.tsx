/*
 * Lets a person switch analytics and advertising on or off in a modal. The switches change only a
 * local draft, and Save passes it to chooseConsent, so closing the modal in any other way changes
 * nothing. The banner mounts the component directly, and a modal route offers it elsewhere.
 */
import { useState } from 'react';
import { trackingStore } from '#src/core/analytics/trackingStore.ts';
import {
  ALL_ACCEPTED,
  NECESSARY_ONLY,
  parseConsentPreferences,
} from '#src/core/consent/consentPreferences.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/shell/texts.ts';
import { chooseConsent, COOKIE_SETTINGS_WORD } from './cookieConsent.ts';

const kinds = css({ display: 'grid', gap: '300' });

// Where consent isn't required, everything is on even without a cookie.
const inForce = () =>
  parseConsentPreferences({ fallback: trackingStore.getState().isAllowed ? ALL_ACCEPTED : NECESSARY_ONLY });

export function CookieSettings({ closeModal }: { closeModal: () => void }) {
  // Passed as a function, so it runs for the first render only, and a later change of the cookie
  // doesn't overwrite the draft.
  const [choice, setChoice] = useState(inForce);

  function save() {
    // Writes the cookie before the modal closes but doesn't wait for the back end, so saving also
    // works offline.
    chooseConsent(choice);
    closeModal();
  }

  // The modal is open for as long as it is mounted, so closeModal must make the parent remove it.
  // Each switch copies the draft and replaces its own key: turning advertising off leaves
  // analytics as it was.
  return (
    <Modal isOpen title={__('Cookie settings')} onClose={closeModal} mobileHeight="hug">
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={kinds}>
            <Switch
              label={__('Necessary')}
              description={__('Keeps you signed in and remembers this choice. Always on.')}
              isSelected
              isDisabled
            />
            <Switch
              label={__('Analytics')}
              description={__('Shows us which pages and features are used, so that we can improve them.')}
              isSelected={choice.analytics}
              onChange={({ target }) => setChoice({ ...choice, analytics: target.checked })}
            />
            <Switch
              label={__('Advertising')}
              description={__('Lets us measure our campaigns and show you relevant ads.')}
              isSelected={choice.advertising}
              onChange={({ target }) => setChoice({ ...choice, advertising: target.checked })}
            />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button onAction={save}>{__('Save')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The word is kept in cookieConsent.ts, so a link to this route needn't load the modal.
 */
export const CookieSettingsModal = createModalRoute(CookieSettings, COOKIE_SETTINGS_WORD);
