import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'chrome.exe',
  'msedge.exe',
];
const MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

export function findBrowser(): string | undefined {
  if (process.env.BROWSER_PATH) return process.env.BROWSER_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const files = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...files, MAC].find(existsSync);
}

const INSTALL =
  'apt-get update && apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends chromium-headless-shell';

/** A browser for pictures and journeys; on a Debian machine a missing one is installed. */
export function bringBrowser(): string {
  const found = findBrowser();
  if (found) return found;
  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (canInstall) {
    console.log('Installing a browser …');
    spawnSync(INSTALL, { shell: true, stdio: 'ignore' });
  }
  const installed = findBrowser();
  if (installed) return installed;
  throw new Error(
    'There is no Chromium on this machine. On Debian or Ubuntu run: sudo apt-get install chromium\n' +
      'Elsewhere install Chrome, or name a Chromium in BROWSER_PATH.',
  );
}
