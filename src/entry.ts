import { askForWorkplace } from '#src/accounts/session/askForWorkplace.ts';
import { keepBusyUntil } from '#src/core/browser/timers.ts';
import { loadTemporal } from '#src/core/dates/loadTemporal.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { findMissingSettings } from '#src/core/startup/settings.ts';
import { chooseLanguage, loadTexts } from '#src/localisation/languages/loadLanguage.ts';
import { showStartFailure } from '#src/shell/start/showStartFailure.ts';

declare global {
  var __QUORVEL_INDEX_SCRIPT_EXECUTED: boolean | undefined;
  var __QUORVEL_MAIN_SCRIPT_EXECUTED: boolean | undefined;
}

globalThis.__QUORVEL_INDEX_SCRIPT_EXECUTED = true;

// What nobody catches is still reported.
const UNHANDLED = { area: 'unhandled' };
addEventListener('error', ({ error }) => error && reportError(error, {}, UNHANDLED));
addEventListener('unhandledrejection', ({ reason }) => reportError(reason, {}, UNHANDLED));

async function bringTexts() {
  await chooseLanguage();
  askForWorkplace().catch(reportError);
  await loadTexts();
}

/** This script doesn't wait for the page; the views do, and measure what they draw. */
async function readPage() {
  if (document.readyState === 'loading')
    await new Promise((resolve) => document.addEventListener('readystatechange', resolve, { once: true }));
  const styles = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]');
  if (styles && !styles.sheet)
    await new Promise((resolve) => {
      for (const end of ['load', 'error']) styles.addEventListener(end, resolve);
    });
}

async function start() {
  const missing = findMissingSettings();
  if (missing.length) return showStartFailure(missing);
  try {
    // Labels are made while modules are evaluated, so the language's texts come before the main code.
    await Promise.all([bringTexts(), loadTemporal(), readPage()]);
    const { default: bootstrap } = await importWithRetry(() => import('./start.tsx'));
    await bootstrap();
  } catch (error) {
    reportError(error, {}, { area: 'start' });
    showStartFailure();
  }
}

// With an `await` at the top level of any module, the build would have a file of its own for every view.
keepBusyUntil(start());
