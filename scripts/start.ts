import { build } from './build.ts';
import { APP_PORT, SANDBOX_PORT, startDemo } from './demo.ts';

const { code, output } = await build();
if (code) {
  console.error(`${output}\nThe application could not be built; the reason stands above.`);
  process.exit(1);
}

const demo = await startDemo({ appPort: APP_PORT, sandboxPort: SANDBOX_PORT });
console.log(`\n  Quorvel is open for the day: ${demo.origin}\n`);

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit(0));
