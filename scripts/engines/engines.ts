// The most common tasks, in the browsers that the journeys don't use: Firefox and WebKit, the engine of Safari.
import { globSync, mkdirSync, writeFileSync } from 'node:fs';
import { World } from '#journeys/harness.ts';
import { findProgram, installPackages } from '../browser.ts';
import { startDemo } from '../demo.ts';
import type { Driver } from './Driver.ts';
import { doCommonTasks } from './commonTasks.ts';
import { openFirefox } from './openFirefox.ts';
import { openWebKit } from './openWebKit.ts';

interface Engine {
  name: string;
  /** The programs that it needs, each under its Debian package. */
  programs: Record<string, () => string | undefined>;
  open: (...programs: string[]) => Promise<Driver>;
}

const ENGINES: Engine[] = [
  {
    name: 'Firefox',
    programs: { 'firefox-esr': () => findProgram(['firefox-esr', 'firefox']) },
    open: openFirefox,
  },
  {
    name: 'WebKit',
    programs: {
      'webkit2gtk-driver': () => findProgram(['WebKitWebDriver']),
      'libwebkit2gtk-4.1-0': () => globSync('/usr/lib/*/webkit2gtk-4.*/MiniBrowser')[0],
      xvfb: () => findProgram(['xvfb-run']),
      xauth: () => findProgram(['xauth']),
    },
    open: openWebKit,
  },
];

const missingOf = ({ programs }: Engine) => Object.keys(programs).filter((name) => !programs[name]!());

export function bringEngines() {
  const missing = ENGINES.flatMap(missingOf);
  if (missing.length) installPackages(missing);
}

/** One of the calendar's own files, as the build names it. */
const ON_THE_WAY = /\/home-parts-/;

async function walk({ name, programs, open }: Engine): Promise<string | undefined> {
  let hasBroken = false;
  const demo = await startDemo({
    isPacked: false,
    isLost: (path) => !hasBroken && (hasBroken = ON_THE_WAY.test(path)),
  });
  const driver = await open(...Object.values(programs).map((find) => find()!));
  const begun = Date.now();
  let seen = 'the browser opens';
  try {
    for await (const step of doCommonTasks(driver, demo.origin, new World(demo.sandboxOrigin))) seen = step;
    console.log(`  ${name}: the most common tasks in ${((Date.now() - begun) / 1000).toFixed(1)} s`);
    return undefined;
  } catch (error) {
    const picture = `test-results/${name}.png`;
    mkdirSync('test-results', { recursive: true });
    writeFileSync(picture, Buffer.from(await driver.screenshot(), 'base64'));
    return `${name}, after "${seen}" (${picture}): ${(error as Error).message}`;
  } finally {
    await driver.close();
    await demo.close();
  }
}

/** Where a package is missing, the engine is skipped, and the output names the package. */
export async function walkOtherEngines() {
  const failures: string[] = [];
  let passed = 0;
  for (const engine of ENGINES) {
    const missing = missingOf(engine);
    if (missing.length) console.log(`  ${engine.name}: left out, without ${missing.join(', ')}`);
    else {
      // Driven from outside, a browser now and then misses a press.
      const failure = (await walk(engine)) && (await walk(engine));
      if (failure) failures.push(failure);
      else passed++;
    }
  }
  return { code: failures.length, output: failures.join('\n\n'), passed, failed: failures.length };
}
