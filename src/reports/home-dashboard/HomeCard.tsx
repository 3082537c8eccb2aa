/*
 * Frames one dashboard list and decides what stands under its title: placeholders, an error with a
 * retry, a text for an empty list, or the list itself. The caller supplies the answer of a read, a
 * test for emptiness and a function that draws the data, so the card needs to know nothing about
 * its shape.
 */
import type { ReactNode } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { WidgetTitle } from '#src/reports/widgets/WidgetTitle.tsx';

const frame = css({ height: 'fullHeight' });
/**
 * The zero minimum lets the single column become narrower than its content, which long rows need
 * in order to be cut.
 */
const content = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '150',
  alignContent: 'start',
  padding: '300',
});
const waiting = css({ display: 'grid', gap: '200', paddingBlock: '100' });

interface HomeCardProps<Data> {
  title: string;
  tooltip?: string;
  /** Shown at the end of the title's line. */
  link?: ReactNode;
  /**
   * Data that is undefined means there is no answer yet, or a failed one if error is set.
   */
  answer: { data?: Data; error?: unknown; retry: () => unknown };
  isEmpty: (data: Data) => boolean;
  whenEmpty: string;
  children: (data: Data) => ReactNode;
}

/** A list among the home dashboard's widgets. Each list loads and fails on its own. */
export function HomeCard<Data>({
  title,
  tooltip,
  link,
  answer: { data, error, retry },
  isEmpty,
  whenEmpty,
  children,
}: HomeCardProps<Data>) {
  function body() {
    // Data comes first: if an error arrives while there is data, the list stays. Past this check,
    // isEmpty and children can rely on having data.
    if (data === undefined)
      return error ? (
        <ErrorDashboardWidget onRetry={retry} />
      ) : (
        <div className={waiting} aria-busy>
          {Array.from({ length: 5 }, (_, index) => (
            <Skeleton key={index} height={36} />
          ))}
        </div>
      );
    return isEmpty(data) ? <Text color="neutralFaded">{whenEmpty}</Text> : children(data);
  }
  return (
    <Surface className={frame}>
      <section className={content} aria-label={title}>
        <WidgetTitle title={title} tooltip={tooltip}>
          {link}
        </WidgetTitle>
        {body()}
      </section>
    </Surface>
  );
}
