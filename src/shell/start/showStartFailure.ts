import { __ } from '#src/shell/texts.ts';

const LOOK = `display: grid; place-content: center; justify-items: center; gap: 16px; min-height: 100dvh; padding: 24px;
  font: 15px/20px 'Inter Variable', system-ui, sans-serif; text-align: center; color: CanvasText; background: Canvas`;
const BUTTON = `padding: 9px 16px; border: 1px solid currentColor; border-radius: 8px; font: inherit; font-weight: 600;
  color: inherit; background: none; cursor: pointer`;

declare global {
  /** The page itself explains this failure. */
  var __QUORVEL_BROWSER_IS_OLD: boolean | undefined;
}

/** The application failed to load, so this page uses nothing from it: no view, no style sheet. */
export function showStartFailure(missingSettings: readonly string[] = []) {
  if (globalThis.__QUORVEL_BROWSER_IS_OLD) return;
  const page = document.createElement('main');
  const message = document.createElement('h1');
  const reload = document.createElement('button');
  page.style.cssText = LOOK;
  message.style.font = 'inherit';
  reload.style.cssText = BUTTON;
  // The second text is for the people who run the site.
  message.textContent = missingSettings.length
    ? `The page's settings lack ${missingSettings.join(' and ')}.`
    : __('Quorvel couldn’t start. Check your connection and try again.');
  reload.textContent = __('Reload');
  reload.onclick = () => location.reload();
  page.append(message, reload);
  document.querySelector('#react')?.replaceChildren(page);
}
