// The placeholders of all drawers. They load with the frame, before any drawer's code, so keep them few and small.
import type { ReactNode } from 'react';
import type { DrawerOutlineName } from '#src/core/registry/moduleRegistry.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import type { DrawerOutline } from '#src/design-system/drawer/DrawerOutlineContext.ts';
import { DRAWER_SECONDARY_WIDTHS } from '#src/design-system/drawer/drawerWidths.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Blocks, Facts, Foot, People, Person, Section, Sheet, Tabs } from './outlineShapes.tsx';

/**
 * The negative margin pulls a block up towards the header, closing part of the gap that the body
 * would leave.
 */
const underTitle = css({ marginBlockStart: '-200' });
/**
 * Two equal columns; `client` and `checkout` put a stack of blocks in each.
 */
const twoColumns = css({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: '150' });
/**
 * Lets the panel and the part beside it share one row at full height.
 */
const sideBySide = css({ display: 'flex', flex: '1', minHeight: 'fullHeight' });
/**
 * On a phone the panel grows to the whole width, as the part beside it is hidden. From the tablet
 * width up, `flex: 'none'` stops it growing and keeps it at 320px, with a line towards its
 * neighbour.
 */
const panel = css({
  flex: '1',
  background: 'background.pageFaded',
  tablet: { flex: 'none', width: '[320px]', borderInlineEnd: '1px solid var(--color-border-neutral-faded)' },
});
const face = css({ display: 'grid', justifyItems: 'center', padding: '[32px 24px]' });
/**
 * Hidden by default and shown as a grid from the tablet width up, where it takes the width that
 * the 320px panel leaves. On a 1000px wide drawer that is 680px, including its own padding.
 */
const besidePanel = css({
  display: 'none',
  flex: '1',
  alignContent: 'start',
  gap: '150',
  padding: '[16px 24px]',
  tablet: { display: 'grid' },
});
/**
 * Makes up for the negative top margin that `Tabs` carries, which would otherwise pull them
 * towards the edge of the menu part.
 */
const aroundTabs = css({ paddingBlock: '150' });
/**
 * Absolute positioning takes the close button out of the flex row, so it does not become a third
 * column beside the panel.
 */
const corner = css({ position: 'absolute', insetBlockStart: '[14px]', insetInlineEnd: '150' });

/**
 * Stands for a round picture, two centred lines of text and a button. It fills the panel of `Menu`
 * and, in `editing`, the secondary view.
 */
const Face = () => (
  <div className={face}>
    <Skeleton shape="rounded" width={80} height={80} css={{ marginBlockEnd: '150' }} />
    <Text.Skeleton font="header-m-semibold" width={160} />
    <Text.Skeleton width={110} />
    <Skeleton width={170} height={40} css={{ marginBlockStart: '300' }} />
  </div>
);

/** A record's panel with the chosen part beside it. A phone shows one of them. */
const Menu = ({ children }: { children: ReactNode }) => (
  <div className={sideBySide}>
    <div className={panel}>
      <Face />
    </div>
    <div className={besidePanel}>{children}</div>
    <Drawer.HeaderFlow.Close className={corner} />
  </div>
);

/**
 * A component of its own because the outlines are plain elements built when the module loads,
 * where no hook can run. The media query is evaluated only once the drawer renders.
 */
function ClientBeside({ children }: { children: ReactNode }) {
  // Below 900px this yields `false`, which React draws as nothing, so the primary view stands
  // alone. At 800px `booking` shows one view, at 1000px two.
  const hasRoom = useMediaQuery('(min-width: 900px)');
  return (
    hasRoom && (
      <Drawer.View.Secondary width={DRAWER_SECONDARY_WIDTHS.sidebar}>{children}</Drawer.View.Secondary>
    )
  );
}

/**
 * Wraps a single view as the primary one. Outlines with a second view or another layout are
 * written out in full below.
 */
const stack = (view: ReactNode): DrawerOutline => ({
  layout: 'stack',
  views: <Drawer.View.Primary>{view}</Drawer.View.Primary>,
});

/**
 * The `Record` type makes the compiler demand an entry for each `DrawerOutlineName`, so adding a
 * name there means adding an outline here. The elements are created once, at load, and reused
 * wherever an outline is drawn, so they must not depend on a particular record. In the paired
 * layouts the secondary view comes first in the markup, and in `checkout` it comes last. The
 * second `Sheet` in `booking` passes `canClose={false}`, because the close button belongs to the
 * primary view. Heights are rough sizes for the content to come, so that little moves when it
 * arrives.
 */
export const DRAWER_OUTLINES: Record<DrawerOutlineName, DrawerOutline> = {
  record: stack(
    <Sheet hasSecondLine hasStatus foot={<Foot hasTotal />}>
      <Person />
      <Section height={62} />
    </Sheet>,
  ),
  sale: stack(
    <Sheet hasSecondLine hasStatus foot={<Foot hasTotal />}>
      <Tabs />
      <Person size={40} />
      <Section height={50} />
      <Facts />
    </Sheet>,
  ),
  giftCard: stack(
    <Sheet hasStatus foot={<Foot />}>
      <Tabs />
      <Blocks height={176} />
      <Facts />
    </Sheet>,
  ),
  package: stack(
    <Sheet hasStatus>
      <Tabs />
      <Person size={56} />
      <Facts />
    </Sheet>,
  ),
  form: stack(
    <Sheet foot={<Foot />}>
      <Section height={48} />
      <Section height={48} />
      <Section height={48} />
    </Sheet>,
  ),
  list: stack(
    <Sheet>
      <People />
    </Sheet>,
  ),
  groups: {
    layout: 'stack',
    views: (
      <>
        <Drawer.View.Secondary width={DRAWER_SECONDARY_WIDTHS.menu} backgroundColor="faded">
          <Drawer.HeaderFlow content={<Text.Skeleton width={120} />} />
        </Drawer.View.Secondary>
        <Drawer.View.Primary>
          <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
          <Drawer.Body isPadded>
            <People size={32} />
          </Drawer.Body>
        </Drawer.View.Primary>
      </>
    ),
  },
  waitlist: stack(
    <Sheet hasSecondLine foot={<Foot />}>
      <Blocks height={48} />
      <Section count={3} height={106} />
    </Sheet>,
  ),
  booking: {
    layout: 'pair',
    views: (
      <>
        <ClientBeside>
          <Sheet hasSecondLine canClose={false}>
            <Skeleton height={48} className={underTitle} />
            <People size={40} />
          </Sheet>
        </ClientBeside>
        <Drawer.View.Primary>
          <Sheet hasSecondLine>
            <Skeleton height={48} className={underTitle} />
            <Section count={7} height={50} />
          </Sheet>
        </Drawer.View.Primary>
      </>
    ),
  },
  editing: {
    layout: 'pair',
    views: (
      <>
        <ClientBeside>
          <Face />
        </ClientBeside>
        <Drawer.View.Primary>
          <Sheet hasSecondLine foot={<Foot hasTotal />}>
            <Skeleton height={40} className={underTitle} />
            <Section height={84} />
          </Sheet>
        </Drawer.View.Primary>
      </>
    ),
  },
  client: {
    layout: 'menu',
    views: (
      <Menu>
        <div className={aroundTabs}>
          <Tabs />
        </div>
        <Section height={114} />
        <div className={twoColumns}>
          <Blocks count={2} height={114} />
          <Blocks count={2} height={114} />
        </div>
      </Menu>
    ),
  },
  menu: {
    layout: 'menu',
    views: (
      <Menu>
        <Text.Skeleton font="header-l-semibold" width="40%" css={{ marginBlockEnd: '150' }} />
        <Blocks count={2} height={280} />
      </Menu>
    ),
  },
  checkout: {
    layout: 'wide',
    views: (
      <>
        <Drawer.View.Primary>
          <Drawer.HeaderFlow content={<Text.Skeleton width={200} />} suffix={<Drawer.HeaderFlow.Close />} />
          <Drawer.Body isPadded css={{ gap: '200', paddingBlockStart: '100' }}>
            <Text.Skeleton font="header-l-semibold" width="30%" />
            <Blocks height={48} />
            <Blocks height={40} />
            <div className={twoColumns}>
              <Blocks count={4} height={72} />
              <Blocks count={4} height={72} />
            </div>
          </Drawer.Body>
        </Drawer.View.Primary>
        <Drawer.View.Secondary width={400} backgroundColor="faded">
          <Drawer.Body isPadded>
            <Blocks height={72} />
          </Drawer.Body>
        </Drawer.View.Secondary>
      </>
    ),
  },
};
