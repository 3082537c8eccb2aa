/*
 * Keeps removed children in the page until their exit animation has ended. The component stores a
 * list of entries next to the children it was made from, and `entriesOf` merges new children with
 * the old entries. An `AnimatedEntry` picks classes by its transition status and reports when it
 * has gone, upon which its entry is dropped.
 */
import { Children, isValidElement, type ReactNode, useRef, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { LegacyBox, type LegacyBoxProps } from './LegacyBox.tsx';

interface TransitionProps {
  /** The styles at the start, during the animation and at the end. */
  classNames: Partial<Record<'enter' | 'enterActive' | 'enterDone' | 'exit' | 'exitActive', string>>;
  timeout?: number | { enter?: number; exit?: number };
}

interface Entry {
  key: string;
  node: ReactNode;
  /**
   * False for a removed child that is still animating out.
   */
  isOpen: boolean;
  /** Children that are there from the start appear without an animation. */
  appears: boolean;
}

function AnimatedEntry({
  entry,
  classNames,
  timeout = 0,
  onGone,
}: TransitionProps & { entry: Entry; onGone: () => void }) {
  const { isOpen, appears, node } = entry;
  const nodeRef = useRef<HTMLDivElement>(null);
  const { enter, exit } = typeof timeout === 'number' ? { enter: timeout, exit: timeout } : timeout;
  // Runs without timeouts, next to `way`, which lasts as long as the animation. The element thus
  // first has the `enter` class alone and gains `enterActive` once `start` has moved on, which
  // gives a CSS transition a state to start from.
  const start = useTransitionStatus({ isOpen, appears, nodeRef });
  const way = useTransitionStatus({
    isOpen,
    appears,
    enterTimeout: enter,
    exitTimeout: exit,
    handleExited: onGone,
  });
  const className = {
    entering: cx(classNames.enter, start === 'entered' && classNames.enterActive),
    entered: classNames.enterDone,
    exiting: cx(classNames.exit, start === 'exited' && classNames.exitActive),
    exited: undefined,
  }[way];
  // `inert` keeps a leaving child from being focused or clicked.
  return (
    <div ref={nodeRef} className={className} inert={!isOpen}>
      {node}
    </div>
  );
}

function entriesOf(children: ReactNode, isEach: boolean, before?: Entry[]): Entry[] {
  // `toArray` drops null, undefined and booleans, so a child that turns into `false` counts as
  // removed.
  const nodes = Children.toArray(children);
  // Texts and numbers have no key and use their index. Together, all children form one entry,
  // `all`, which exists while there is at least one child; changing its content animates nothing.
  const keyed = isEach
    ? nodes.map((node, index) => ({ key: (isValidElement(node) && node.key) || String(index), node }))
    : nodes.slice(0, 1).map(() => ({ key: 'all', node: children }));
  const entries: Entry[] = keyed.map((entry) => ({ ...entry, isOpen: true, appears: before !== undefined }));
  // A removed child keeps its place until its animation has ended.
  before?.forEach((entry, index) => {
    // Going through the old list in order restores each position: with a, b, c before and a, c
    // now, b is put back at index 1, closed and with its last content.
    if (!keyed.some(({ key }) => key === entry.key)) entries.splice(index, 0, { ...entry, isOpen: false });
  });
  return entries;
}

interface AnimatedChildrenProps extends LegacyBoxProps {
  transitionProps: TransitionProps;
  animateEachChild?: boolean;
}

/** Animates its children when they appear and disappear, individually or all together. */
export function AnimatedChildren({
  transitionProps,
  animateEachChild = false,
  children,
  ...rest
}: AnimatedChildrenProps) {
  const [shown, setShown] = useState(() => ({ children, entries: entriesOf(children, animateEachChild) }));
  // Setting state during render makes React render again at once, before the children. Storing the
  // new `children` ends the loop, as the comparison then finds them equal.
  if (shown.children !== children)
    setShown({ children, entries: entriesOf(children, animateEachChild, shown.entries) });
  // Works on the latest state, so exits that end together don't bring each other's entries back.
  const forget = (gone: string) =>
    setShown((now) => ({ ...now, entries: now.entries.filter(({ key }) => key !== gone) }));
  return (
    <LegacyBox {...rest}>
      {shown.entries.map((entry) => (
        <AnimatedEntry key={entry.key} entry={entry} {...transitionProps} onGone={() => forget(entry.key)} />
      ))}
    </LegacyBox>
  );
}
