import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** A Chromium without a window: it starts and draws in two thirds of a whole one's time. */
const SHELL = 'chromium-headless-shell';
const WHOLE = ['chromium', 'chromium-browser', 'google-chrome', 'chrome.exe', 'msedge.exe'];
const MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

export function findProgram(names: string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

/** Does nothing without root rights or without apt. */
export function installPackages(names: string[]) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing ${names.join(', ')} …`);
  const install = `apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends ${names.join(' ')}`;
  spawnSync(`apt-get update && ${install}`, { shell: true, stdio: 'ignore' });
}

/**
 * A browser for pictures and journeys: the one in BROWSER_PATH, otherwise the fastest that can be found or installed.
 */
export function bringBrowser(): string {
  if (process.env.BROWSER_PATH) return process.env.BROWSER_PATH;
  if (!findProgram([SHELL])) installPackages([SHELL]);
  const found = findProgram([SHELL, ...WHOLE]) ?? [MAC].find(existsSync);
  if (!found)
    throw new Error(
      'There is no Chromium on this machine. On Debian or Ubuntu run: sudo apt-get install chromium\n' +
        'Elsewhere install Chrome, or name a Chromium in BROWSER_PATH.',
    );
  // Saves the programs started from here from searching again.
  process.env.BROWSER_PATH = found;
  return found;
}
