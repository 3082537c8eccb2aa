import { build } from './build.ts';
import { APP_PORT, SANDBOX_PORT, startDemo, tellOpen } from './demo.ts';
import { endOnSignal } from './programs.ts';

endOnSignal(0);
const { code, output } = await build();
if (code) {
  console.error(`${output}\nThe application could not be built; the reason stands above.`);
  process.exit(1);
}
tellOpen('Quorvel is open for the day', await startDemo({ appPort: APP_PORT, sandboxPort: SANDBOX_PORT }));
