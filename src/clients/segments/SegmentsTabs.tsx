/*
 * Links the tabs of a long page to its sections in both directions. The provider holds an ordered
 * list of sections in view, and its last entry is the marked tab. Choosing a tab puts its key last
 * and scrolls to the section; scrolling makes the visibility triggers add, move or drop their keys
 * in the same list. The tabs, sections, triggers and observer must be inside the provider, and the
 * triggers inside the observer, which does the measuring.
 */
import { createContext, type ReactNode, type RefObject, use, useEffect, useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { VisibilityObserverContext } from '#src/core/components/VisibilityObserverContext.ts';
import { VisibilityObserverProvider } from '#src/core/components/VisibilityObserverProvider.tsx';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

export const SEGMENTS_TAB = { STANDARD: 'standard', CUSTOM: 'custom' } as const;
type SegmentsTab = (typeof SEGMENTS_TAB)[keyof typeof SEGMENTS_TAB];

export const segmentsTabSentinelId = (key: string) => `segments-tabs-sentinel-${key}`;
/**
 * The value is escaped because it stands inside a quoted attribute selector, where a quote would
 * end the string early.
 */
export const dataAttributeSelector = (name: string, value: string) => `[data-${name}="${CSS.escape(value)}"]`;

/**
 * Serves as the observer's threshold and as the limit in the trigger's callback. Keep them equal,
 * so a report at the threshold counts as visible.
 */
const VISIBLE_RATIO = 0.01;
const SETTLING = 100;
/** The part of the page under the sticky tabs doesn't count as visible. */
const UNDER_THE_TABS = '-72px 0px 0px';

const bar = css({
  position: 'sticky',
  insetBlockStart: '0',
  zIndex: 1,
  paddingBlockStart: '100',
  background: 'background.page',
});
const section = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: '150',
  scrollMarginBlockStart: '[64px]',
});

/** The sections in view. The one that was last scrolled to or chosen is at the end, and its tab is marked. */
type InView = readonly SegmentsTab[];

/**
 * The undefined default lets useTabs notice a missing provider.
 */
const TabsContext = createContext<[InView, (change: (known: InView) => InView) => void] | undefined>(
  undefined,
);

/**
 * The key is removed before it is added again, so a section is in the list at most once. Choosing
 * standard in [standard, custom] gives [custom, standard].
 */
const without = (known: InView, key: SegmentsTab) => known.filter((one) => one !== key);
const withLast = (key: SegmentsTab) => (known: InView) => [...without(known, key), key];
/** A high screen shows several sections before anybody has scrolled. The first of them stays marked. */
const withFirst = (key: SegmentsTab) => (known: InView) => [key, ...without(known, key)];
/**
 * The only entry stays even when its section leaves the view. The list is therefore never empty,
 * and one tab is marked at all times.
 */
const withoutHidden = (key: SegmentsTab) => (known: InView) =>
  known.length > 1 ? without(known, key) : known;

function useTabs() {
  const tabs = use(TabsContext);
  if (!tabs) throw new Error('SegmentsTabs.* components should be inside SegmentsTabs.Provider');
  return tabs;
}

/** The tabs of one long page: they lead to its sections, and follow the scrolling. */
export function SegmentsTabs() {
  const [inView, setInView] = useTabs();
  // Returns a handler instead of scrolling at once, so it can be passed as a tabAction. If the
  // section isn't on the page, nothing happens.
  const show = (key: SegmentsTab) => () =>
    document
      .querySelector(dataAttributeSelector('sentinel', segmentsTabSentinelId(key)))
      ?.scrollIntoView({ behavior: 'smooth' });
  function select(key: SegmentsTab) {
    // Marks the tab right away, without waiting for the scroll to bring the section into view.
    setInView(withLast(key));
    show(key)();
  }
  return (
    <div className={bar}>
      <TabRail
        aria-label={__('Client segments')}
        renderPanel="none"
        selectedKey={inView.at(-1)}
        onSelectionChange={(key) => select(key as SegmentsTab)}
      >
        <TabRail.Tab
          key={SEGMENTS_TAB.STANDARD}
          title={__('Standard')}
          tabAction={show(SEGMENTS_TAB.STANDARD)}
        />
        <TabRail.Tab key={SEGMENTS_TAB.CUSTOM} title={__('Custom')} tabAction={show(SEGMENTS_TAB.CUSTOM)} />
      </TabRail>
    </div>
  );
}

SegmentsTabs.Provider = function Provider({ children }: { children: ReactNode }) {
  // Passes the state and its setter on as a pair. Standard is marked until the triggers report.
  return <TabsContext value={useState<InView>([SEGMENTS_TAB.STANDARD])}>{children}</TabsContext>;
};

SegmentsTabs.Observer = function Observer({
  rootRef,
  children,
}: {
  rootRef: RefObject<Element | null>;
  children: ReactNode;
}) {
  // Called only for its check, so use outside the provider throws here. Section does the same.
  useTabs();
  return (
    <VisibilityObserverProvider rootRef={rootRef} rootMargin={UNDER_THE_TABS} threshold={VISIBLE_RATIO}>
      {children}
    </VisibilityObserverProvider>
  );
};

SegmentsTabs.Section = function Section({
  tabKey,
  title,
  children,
}: {
  tabKey: SegmentsTab;
  title: string;
  children: ReactNode;
}) {
  useTabs();
  // One string has two uses: as data-sentinel it is what the tabs search for when scrolling, and
  // as the heading's id it names the section for screen readers.
  const id = segmentsTabSentinelId(tabKey);
  return (
    <section className={section} data-sentinel={id} aria-labelledby={id}>
      <Text id={id} as="h2" font="header-xs-semibold">
        {title}
      </Text>
      {children}
    </section>
  );
};

SegmentsTabs.VisibilityTrigger = function VisibilityTrigger({
  tabKey,
  children,
}: {
  tabKey: SegmentsTab;
  children: ReactNode;
}) {
  const [, setInView] = useTabs();
  const { register, unregister } = use(VisibilityObserverContext);
  const ref = useRef<HTMLDivElement>(null);
  // Unknown until the browser has looked.
  const [isVisible, setIsVisible] = useState<boolean>();
  // The tabs follow the debounced value, so a section that only flickers through the view while
  // scrolling doesn't move the mark.
  const isSettledVisible = useDebouncedValue(isVisible, SETTLING);
  // Tells the first report from later ones. If standard and then custom report visible on opening,
  // [standard] becomes [custom, standard] and standard stays marked. Later, a section that comes
  // into view goes to the end and takes the mark.
  const hasOpened = useRef(false);

  useEffect(() => {
    register({ ref, callback: ({ intersectionRatio }) => setIsVisible(intersectionRatio >= VISIBLE_RATIO) });
    // Unregisters by the same ref, so the observer doesn't keep calling back for a trigger that is
    // gone.
    return () => unregister({ ref });
  }, [register, unregister]);
  useEffect(() => {
    // Nothing has been measured yet. Going on would treat the section as hidden and use up the
    // first report.
    if (isSettledVisible === undefined) return;
    const add = hasOpened.current ? withLast : withFirst;
    hasOpened.current = true;
    // Passes a function to the setter, because both triggers may report together and each change
    // must build on the one before.
    setInView((isSettledVisible ? add : withoutHidden)(tabKey));
  }, [isSettledVisible, setInView, tabKey]);

  return <div ref={ref}>{children}</div>;
};
