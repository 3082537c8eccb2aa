import { cx } from './css.ts';

/** Comes last in a component's class list, so that its own classes stand first. */
export const mergeUnsafeClassName = (props: { className?: string; unsafeClassName?: string }) =>
  cx(props.className, props.unsafeClassName);
