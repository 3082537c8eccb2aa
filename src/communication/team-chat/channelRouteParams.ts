interface ChannelParams {
  channelType: string;
  channelId: string;
}

function decode(hash: string) {
  try {
    return atob(hash);
  } catch {
    // Somebody has edited the address.
    return '';
  }
}

function toParams(hash: string): ChannelParams | null {
  const [channelType, channelId, ...more] = decode(hash).split(':');
  return channelType && channelId && !more.length ? { channelType, channelId } : null;
}

function toHash({ channelType, channelId }: Partial<ChannelParams>) {
  return channelType && channelId ? btoa(`${channelType}:${channelId}`) : null;
}

/** A channel in an address. Its id stays when it is renamed, and has only ASCII letters. */
export const channelRouteParams = {
  toHash,
  toParams,
  toHashFromStringParams: (cid: string) => btoa(cid),
  toStringParams: (hash: string) => {
    const params = toParams(hash);
    return params && `${params.channelType}:${params.channelId}`;
  },
};
