import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** The services know somebody new, or a new workspace: loads the person anew, and goes on at the path. */
export function enterAt(path: string) {
  moduleRegistry.eventBus.emit('user-authenticated');
  redirectTo(path);
}
