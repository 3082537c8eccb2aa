// npm start            the salon as it was left
// npm start -- --new   a new one
import { keepWorld } from '#sandbox/world/keepWorld.ts';
import { DEMO, worldNamed } from '#sandbox/world/World.ts';
import { build, isBuilt } from './build.ts';
import { APP_PORT, findOpen, SANDBOX_PORT, startDemo, tellOpen } from './demo.ts';
import { endOnSignal } from './programs.ts';

endOnSignal(0);
if (!isBuilt()) console.log('\n  Building … This takes up to a minute, and only after a change.');
const { code, output } = await build();
// A failed build ends the start before keepWorld is called, so the stored salon is not touched,
// even with --new.
if (code) {
  console.error(`${output}\nThe application could not be built; the reason stands above.`);
  process.exit(1);
}

const folder = process.env.SALON_DATA ?? 'data';
const world = worldNamed(DEMO);
const { leftAt, refusal, putAside } = keepWorld(world, folder, process.argv.includes('--new'));
/**
 * Only a salon that is in use elsewhere is searched for; if none is found, the message below
 * leaves out its address.
 */
const other = refusal === 'in use' ? await findOpen() : undefined;
tellOpen(
  'Quorvel is open for the day',
  await startDemo({ appPort: APP_PORT, sandboxPort: SANDBOX_PORT, isKept: !refusal }),
);

const day = new Intl.DateTimeFormat('en-GB', { dateStyle: 'full', timeStyle: 'short' });
// This stands apart from the chain below, so it can appear together with a refusal.
if (putAside)
  console.log(`  What was stored can't be read. It lies in ${putAside} now, and a new salon is open.\n`);
// The case 'in use' must come before the general refusal, or it would be reported as a folder that
// can't be written to.
if (refusal === 'in use')
  console.log(
    `  The salon is open already${other ? `: ${other.origin}` : ''}. What you enter in this one is not kept.\n`,
  );
else if (refusal) console.log(`  Nothing can be written to ${folder}, so what you enter is not kept.\n`);
else if (leftAt)
  console.log(`  The salon is as you left it on ${day.format(leftAt)}. To begin anew: npm start -- --new\n`);
world.keeper?.prepareLater();
