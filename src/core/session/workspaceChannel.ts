type ChannelMessage =
  | { type: 'SET_CURRENT_WORKSPACE_ID'; payload: { currentWorkspaceId: string; userAccountId?: string } }
  | { type: 'SIGNED_OUT' };

let channel: BroadcastChannel | undefined;
const open = () => (channel ??= new BroadcastChannel('quorvelPartners.workspace'));

/** Tells the browser's other windows about changes: they share the session, and with it the workspace. */
export const workspaceChannel = {
  /** The last announced workspace. */
  current: null as string | null,
  postMessage: (message: ChannelMessage) => open().postMessage(message),
  /** Listens to the other windows, never to this one. Returns the unsubscribe function. */
  listen(onMessage: (message: ChannelMessage) => void): () => void {
    const listener = ({ data }: MessageEvent<ChannelMessage>) => onMessage(data);
    open().addEventListener('message', listener);
    return () => open().removeEventListener('message', listener);
  },
};
