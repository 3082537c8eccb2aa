import { cx } from './css.ts';

/** Comes last in a component's class list, after its own classes. */
export const mergeUnsafeClassName = (props: { className?: string; unsafeClassName?: string }) =>
  cx(props.className, props.unsafeClassName);
