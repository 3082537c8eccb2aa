import { createElement } from 'react';
import type { IconProps } from '#src/design-system/icon/Icon.tsx';
import { getChannelIcon } from './channelIcons.ts';

/** What kind of channel it is. */
export const ChannelSign = ({ type, frozen, ...icon }: IconProps & { type: string; frozen?: boolean }) =>
  createElement(getChannelIcon(type, { frozen }), icon);
