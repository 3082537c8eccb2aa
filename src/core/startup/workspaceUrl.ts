/**
 * Decides from an address's query whether and how to switch to another workspace, and detects or
 * removes the parameters that name one.
 */
type WorkspaceUrlDecision =
  | { type: 'clean_same_workspace' | 'no_action' }
  | { type: 'auto_switch' | 'show_modal' | 'invalid_pid'; pid: string };

/** `ws_id_d` switches at once, `ws_id` asks first. */
export function resolveWorkspaceUrlParams(
  query: string,
  currentId: string,
  ownIds: readonly string[],
): WorkspaceUrlDecision {
  const params = new URLSearchParams(query);
  const direct = params.get('ws_id_d');
  // An empty ws_id_d falls back to ws_id, which ?? wouldn't do.
  const pid = direct || params.get('ws_id');
  if (!pid) return { type: 'no_action' };
  if (pid === currentId) return { type: 'clean_same_workspace' };
  // Checked after the current workspace, which therefore passes even when ownIds lacks it.
  if (!ownIds.includes(pid)) return { type: 'invalid_pid', pid };
  return { type: direct ? 'auto_switch' : 'show_modal', pid };
}

export function removeWorkspaceUrlParams(query: string): string {
  const params = new URLSearchParams(query);
  params.delete('ws_id');
  params.delete('ws_id_d');
  return params.toString();
}

export function hasWorkspaceUrlParams(query: string): boolean {
  const params = new URLSearchParams(query);
  // Empty parameters count here, though resolveWorkspaceUrlParams answers them with no_action.
  return params.has('ws_id') || params.has('ws_id_d');
}
