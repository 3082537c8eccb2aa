/*
 * Plays a short confirmation in a modal. One status value drives it: it starts as PROCESSING, a
 * timer sets it to COMPLETED, and the title and the splash icon both follow from it.
 */
import { useEffect, useState } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { EXPORT_SPLASH_STATES, ExportSplashAnimation } from './ExportSplashAnimation.tsx';

const EXPORT_SPLASH_DELAY_MS = 1200;
const content = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '300',
  padding: '[48px 24px]',
});

/** The email has already been requested when this opens: it only confirms that. */
export default function Exporting() {
  // The value has to match a status in EXPORT_SPLASH_STATES, otherwise the splash falls back to
  // its first icon.
  const [status, setStatus] = useState('PROCESSING');
  useEffect(() => {
    const timer = setTimeout(() => setStatus('COMPLETED'), EXPORT_SPLASH_DELAY_MS);
    // Leaving the modal before the 1200 ms are over cancels the timer, so it can't set the status
    // of a component that is gone.
    return () => clearTimeout(timer);
  }, []);
  const title = status === 'COMPLETED' ? __('Email sent') : __('Sending email');
  return (
    <Modal isOpen title={title} mobileHeight="hug">
      <div className={content}>
        <ExportSplashAnimation status={status} states={EXPORT_SPLASH_STATES} />
        <Text as="output" font="header-m-semibold">
          {title}
        </Text>
        <Button size="l" variant="secondary" onAction={() => navigateTo(ANALYTICS_PATHS.LIST)}>
          {__('Go to all reports')}
        </Button>
      </div>
    </Modal>
  );
}
