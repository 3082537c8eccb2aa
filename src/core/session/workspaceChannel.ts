type ChannelMessage =
  | { type: 'SET_CURRENT_WORKSPACE_ID'; payload: { currentWorkspaceId: string; userAccountId?: string } }
  | { type: 'SIGNED_OUT' };

let channel: BroadcastChannel | undefined;
const open = () => (channel ??= new BroadcastChannel('quorvelPartners.workspace'));

/** Tells the other windows of this browser what changed: they share the session, and with it the workspace. */
export const workspaceChannel = {
  /** The workspace that was announced last. */
  current: null as string | null,
  postMessage: (message: ChannelMessage) => open().postMessage(message),
  /** Hears the other windows, never its own. Gives back the function that stops it. */
  listen(onMessage: (message: ChannelMessage) => void): () => void {
    const listener = ({ data }: MessageEvent<ChannelMessage>) => onMessage(data);
    open().addEventListener('message', listener);
    return () => open().removeEventListener('message', listener);
  },
};
