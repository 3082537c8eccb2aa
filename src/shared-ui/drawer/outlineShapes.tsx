/*
 * Provides the building blocks from which drawer placeholders are put together. The small shapes
 * draw grey bars in grids and rows, and `Sheet` sets them between a header and an optional footer.
 * None of them holds state or reads data, so what they draw depends on their props alone.
 */
import type { ReactNode } from 'react';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const column = css({ display: 'grid', gap: '150' });
const row = css({ display: 'flex', alignItems: 'center', gap: '150' });
const apart = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between' });
/**
 * The negative margin moves the tabs up towards the header, so a parent without a gap above has to
 * add its own padding.
 */
const tabs = css({ display: 'flex', alignItems: 'center', gap: '300', height: '[44px]', marginTop: '-200' });
const grow = css({ flex: '1' });

/**
 * Gives the indexes to map over, so 3 becomes [0, 1, 2] and 0 draws nothing. They serve as keys,
 * which is enough for a list that is never reordered.
 */
const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);

/**
 * `height` is that of one block, not of the stack: four blocks of 72 take 288 plus three gaps.
 */
export const Blocks = ({ count = 1, height }: { count?: number; height: number }) => (
  <div className={column}>
    {numbers(count).map((index) => (
      <Skeleton key={index} height={height} />
    ))}
  </div>
);

/** A heading with the content below it. */
export const Section = (blocks: { count?: number; height: number }) => (
  <div className={column}>
    <Text.Skeleton font="header-xs-semibold" width="30%" />
    <Blocks {...blocks} />
  </div>
);

/** A picture beside two lines. */
export const Person = ({ size = 48 }) => (
  <div className={row}>
    <Skeleton shape="rounded" width={size} height={size} />
    <div className={grow}>
      <Text.Skeleton width="45%" />
      <Text.Skeleton font="body-xs-regular" width="30%" />
    </div>
  </div>
);

/**
 * Draws eight rows without a wrapper, so the parent sets the space between them. An undefined
 * `size` falls back to the 48 in `Person`.
 */
export const People = ({ size }: { size?: number }) =>
  numbers(8).map((index) => <Person key={index} size={size} />);

export const Tabs = () => (
  <div className={tabs}>
    <Skeleton width={50} />
    <Skeleton width={56} />
  </div>
);

/**
 * Four rows with a label at one end and a value at the other.
 */
export const Facts = () => (
  <div className={column}>
    {numbers(4).map((index) => (
      <div key={index} className={apart}>
        <Text.Skeleton width={80} />
        <Text.Skeleton width={60} />
      </div>
    ))}
  </div>
);

/** The buttons, optionally with a total. */
export const Foot = ({ hasTotal }: { hasTotal?: boolean }) => (
  <Drawer.Footer>
    {hasTotal && (
      <div className={apart}>
        <Text.Skeleton font="header-xs-semibold" width={40} />
        <Text.Skeleton font="header-xs-semibold" width={60} />
      </div>
    )}
    <Skeleton height={48} />
  </Drawer.Footer>
);

/**
 * The view's parts are returned side by side in a fragment, so a sheet belongs directly inside a
 * drawer view.
 */
interface SheetProps {
  hasSecondLine?: boolean;
  /**
   * Adds a block before the close button, in the header's suffix.
   */
  hasStatus?: boolean;
  /** Whether this is the view with the drawer's close button. */
  canClose?: boolean;
  /**
   * Placed after the body rather than in it, so it stays outside the body's padding. Without it,
   * the view ends with the body.
   */
  foot?: ReactNode;
  children: ReactNode;
}

/** A view's header, body and footer. */
export const Sheet = ({ hasSecondLine, hasStatus, canClose = true, foot, children }: SheetProps) => (
  <>
    <Drawer.HeaderFlow
      content={
        <Drawer.Title.Content
          title={<Text.Skeleton font="header-m-semibold" width={180} />}
          description={hasSecondLine && <Text.Skeleton width={130} />}
        />
      }
      suffix={
        <>
          {hasStatus && <Skeleton width={96} height={32} />}
          {canClose && <Drawer.HeaderFlow.Close />}
        </>
      }
    />
    <Drawer.Body isPadded>{children}</Drawer.Body>
    {foot}
  </>
);
