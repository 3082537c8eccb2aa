// Explains why something is missing although nothing has failed, and how to request it again.
import { holdsWork, isOfOldVersion, loadAnew, needsNewPage } from '#src/core/registry/loadAnew.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { __ } from '#src/shared-ui/texts.ts';

/** Undefined for a real failure. */
export function explainAbsence(error: unknown) {
  if (isOffline())
    return {
      header: __('You’re offline'),
      description: __('This will load once you’re back online. What you entered is still here.'),
    };
  if (isOfOldVersion(error))
    return {
      header: __('There’s a new version of Quorvel'),
      description: __('Save what you’re working on, then reload the page to open this.'),
    };
  return undefined;
}

export const retryText = (error: unknown) => (needsNewPage(error) ? __('Reload') : __('Retry'));

const askToLoadAnew = () =>
  confirm({
    title: __('Reload Quorvel?'),
    content: __('You’ll need to reload the page to open this. Unsaved changes will be lost.'),
    ctaLabel: __('Reload'),
    cancelLabel: __('Keep editing'),
    onConfirm: loadAnew,
  });

/** Renders the part again. If that needs a new page, it reloads, after a question if work would be lost. */
export function tryAgain(error: unknown, drawAnew: () => void) {
  if (!needsNewPage(error)) drawAnew();
  else if (holdsWork()) void askToLoadAnew();
  else loadAnew();
}
