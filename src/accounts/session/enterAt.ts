import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** After a change of person or workspace: loads the person again and continues at the path. */
export function enterAt(path: string) {
  moduleRegistry.eventBus.emit('user-authenticated');
  redirectTo(path);
}
