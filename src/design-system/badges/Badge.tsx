import type { ReactNode } from 'react';
import { CountBadge, type CountBadgeProps } from './CountBadge.tsx';
import { Tag, type TagProps } from './Tag.tsx';

type StatusBadgeProps = Omit<TagProps, 'children'> & { variant: TagProps['variant']; value?: ReactNode };

/** Shows a number of waiting things or, with a `variant`, a status. */
export function Badge(props: CountBadgeProps | StatusBadgeProps) {
  if (!('variant' in props)) return <CountBadge {...props} />;
  const { value, ...tag } = props;
  return <Tag {...tag}>{value}</Tag>;
}
