import type { Ref } from 'react';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import type { BadgeOptions } from '#src/shared-ui/navigation/Badged.tsx';
import type { NavigationEntry } from './navigationEntries.ts';

/** An entry of the rail, the bottom bar or the menu page. */
export interface EntryProps extends ActionProps, BadgeOptions {
  label: string;
  icon: NavigationEntry['icon'];
  isSelected?: boolean;
  qaType?: string;
  ref?: Ref<HTMLElement>;
}

export const entryProps = ({ path, isActive, ...entry }: NavigationEntry): EntryProps => ({
  ...entry,
  linkTo: path,
  isSelected: isActive,
});
