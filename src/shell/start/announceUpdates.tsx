import { registerAppUpdateHandlers } from '#src/core/startup/appUpdates.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { queueToast } from '#src/core/notices/toastService.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { html__ } from '#src/shell/texts.ts';

let isAnnounced = false;
onDataReset(() => (isAnnounced = false));

function announce() {
  // Needed, because every answer repeats the signal.
  if (isAnnounced) return;
  isAnnounced = true;
  const content = html__(
    'A new version of Quorvel is ready. <reload>Reload</reload>',
    {},
    { reload: (text) => <Link variant="quiet" text={text} onAction={() => window.location.reload()} /> },
  );
  queueToast({ kind: 'info', content, persistent: true });
}

/** The services report when this version is too old. People reload when it suits them, never during a sale. */
export const announceUpdates = () =>
  registerAppUpdateHandlers({ forceUpdate: announce, softUpdate: announce, featureGate: () => {} });
