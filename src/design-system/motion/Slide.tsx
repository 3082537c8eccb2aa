/*
 * Swaps one item for another with a sliding move. The state `move` holds the current item and,
 * during a move, also the item being left and the way. Rendering compares it with `itemToShow` to
 * begin a move, the phase classes are derived from it, and a timer reduces it to the current item
 * again.
 */
import './Slide.css';
import { createRef, type ReactNode, useEffect, useState } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import type { AnimatedElement } from './FadeAnimation.tsx';

/**
 * In milliseconds: after this the old item is unmounted and the new one loses its entering class.
 */
const DURATION = 400;

type Id = string | number;
export type SlideContent = (
  animated: AnimatedElement<HTMLDivElement> & { passedProps: { inert: boolean } },
) => ReactNode;

interface SlideOptions {
  items: readonly { id: Id; content: SlideContent }[];
  itemToShow: Id;
  /** Whether moving from one item to another goes forwards. */
  isNext: (from: Id, to: Id) => boolean;
  direction?: 'horizontal' | 'vertical';
  /** How far an item moves, in per cent of its size. */
  distance?: `${number}%`;
}

export type SlideProps = Omit<HtmlProps<'div', SlideOptions>, 'children'>;

/**
 * A component of its own, so that each of the two items mounted during a move holds its own ref.
 */
function SlideItem({
  content,
  className,
  inert,
}: {
  content: SlideContent;
  className: string;
  inert: boolean;
}) {
  const [ref] = useState(() => createRef<HTMLDivElement>());
  return content({ ref, passedProps: { className, inert } });
}

/** Shows one item; when the item changes, the old one slides out and the new one in. */
export function Slide({
  items,
  itemToShow,
  isNext,
  direction = 'horizontal',
  distance = '100%',
  ...rest
}: SlideProps) {
  const { disableAnimation } = useDSAnimation();
  const [move, setMove] = useState<{ to: Id; from?: Id; way?: 'next' | 'previous' }>({ to: itemToShow });
  // Setting state while rendering makes React render again before it commits, and by then
  // `move.to` equals `itemToShow`, which ends the repetition. If `c` is requested while `a` still
  // gives way to `b`, the move becomes `b` to `c` and `a` is unmounted at once.
  if (move.to !== itemToShow) {
    const way = isNext(move.to, itemToShow) ? 'next' : 'previous';
    setMove(disableAnimation() ? { to: itemToShow } : { to: itemToShow, from: move.to, way });
  }

  useEffect(() => {
    if (!move.way) return undefined;
    // A new move runs the cleanup first, so the timer of an interrupted move cannot cut the next
    // one short.
    const timer = setTimeout(() => setMove({ to: move.to }), DURATION);
    return () => clearTimeout(timer);
  }, [move]);

  // At rest `move.from` is undefined and matches no item, which leaves `--is-visible` for the
  // current one.
  const phaseOf = (id: Id) => {
    if (id === move.from) return `--is-exiting-${move.way}`;
    return move.way ? `--is-entering-${move.way}` : '--is-visible';
  };
  const { style, ...attributes } = getHtmlProps(rest, 'c-slide');
  // `style` comes last, so a `--slide-distance` in it wins over the `distance` prop.
  const distanceStyle: InlineStyle = { '--slide-distance': distance, ...style };

  return (
    <div {...attributes} style={distanceStyle}>
      {items
        .filter(({ id }) => id === move.to || id === move.from)
        .map(({ id, content }) => (
          <SlideItem
            key={id}
            content={content}
            className={cx('c-slide__animation-container', phaseOf(id), `--direction-${direction}`)}
            inert={id === move.from}
          />
        ))}
    </div>
  );
}
Slide.displayName = 'Quorvel.DesignSystem.Slide';

/** The same, vertically. */
export const VerticalSlide = (props: SlideProps) => <Slide direction="vertical" {...props} />;
VerticalSlide.displayName = 'Quorvel.DesignSystem.VerticalSlide';
