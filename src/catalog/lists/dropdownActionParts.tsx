/*
 * Wraps `Core` with a preset padding for what stands before or after an action; props are spread
 * last, so a caller's own `padding` wins.
 */
import type { ComponentProps } from 'react';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';

export const DropdownActionPrefix = (props: ComponentProps<typeof Core>) => (
  <Core padding="0-16-0-0" {...props} />
);
DropdownActionPrefix.displayName = 'DropdownActionPrefix';

export const DropdownActionSuffix = (props: ComponentProps<typeof Core>) => (
  <Core padding="0-0-0-16" {...props} />
);
DropdownActionSuffix.displayName = 'DropdownActionSuffix';
