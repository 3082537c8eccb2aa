/*
 * Turns a list of described rows into a listbox that moves like a wheel. React renders the rows
 * and marks the selected one, while `createWheel` handles input and moves the column outside of
 * rendering. When the wheel rests, the selection translates its offset into a value; when the
 * selected value changes, it translates that value into an offset to scroll to. The value comes
 * from the prop if there is one, otherwise from the component's own state.
 */
import { type ReactNode, useEffectEvent, useId, useLayoutEffect, useRef, useState } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { createWheel } from './createWheel.ts';
import { ROW_HEIGHT } from './wheelMotion.ts';
import { type PickerSelection, type WheelItemProps, withPickerSelection } from './withPickerSelection.tsx';

/**
 * Derived from the height that the motion calculates with; rows drawn at another height would stop
 * beside the band.
 */
const ROW = `[${ROW_HEIGHT}px]` as const;
const TWO_ROWS = `[${2 * ROW_HEIGHT}px]` as const;

/**
 * Five rows of 56 px are visible, 280 px in all: two above the band and two below it.
 * `touchAction` keeps the browser from scrolling the page with the same finger.
 */
const surfaceLook = classOf({
  position: 'relative',
  height: `[${5 * ROW_HEIGHT}px]`,
  overflow: 'clip',
  borderRadius: 'l',
  cursor: 'grab',
  userSelect: 'none',
  touchAction: 'none',
  _disabled: { cursor: 'default', opacity: 'disabled' },
});
const band = classOf({
  position: 'absolute',
  insetInline: '0',
  top: TWO_ROWS,
  height: ROW,
  borderRadius: 'l',
  background: 'background.neutralFaded',
});
/**
 * The padding puts the first row into the band at offset 0. The band covers 40% to 60% of the
 * height, within the part that the gradient leaves opaque.
 */
const mask = classOf({
  position: 'absolute',
  inset: '0',
  paddingTop: TWO_ROWS,
  maskImage: 'linear-gradient(transparent, #000 35% 65%, transparent)',
});
const rowLook = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    height: ROW,
    textStyle: 'body.m.regular',
    fontVariantNumeric: 'tabular-nums',
  },
  variants: { isSelected: { true: { textStyle: 'body.m.semibold' } } },
});

interface WheelProps<Value> {
  /** If set, the wheel is controlled: it only reports changes, and follows this value. */
  selectedValue?: Value;
  /**
   * Called once the wheel rests on another value, not for the rows it passes.
   */
  onValueChange?: (value: Value) => void;
  disabled?: boolean;
  'aria-label'?: string;
}

function Wheel({
  selection,
  selectedValue,
  onValueChange,
  disabled = false,
  'aria-label': label,
}: WheelProps<unknown> & { selection: PickerSelection }) {
  const { items } = selection;
  const id = useId();
  const surfaceRef = useRef<HTMLDivElement>(null);
  const columnRef = useRef<HTMLDivElement>(null);
  const wheel = useRef<ReturnType<typeof createWheel>>(null);
  const [ownValue, setOwnValue] = useState(items[0]?.value);
  const selected = selectedValue === undefined ? ownValue : selectedValue;
  // The value at the last layout effect, to tell a new value from a mere re-render.
  const shown = useRef(selected);

  // The wheel is created once, but effect events read the latest props and state. Plain closures
  // would keep the rows and handlers of the first render.
  const read = useEffectEvent(() => ({ count: items.length, disabled }));
  const onRest = useEffectEvent((offset: number) =>
    selection.scrollingComplete(offset, ROW_HEIGHT, (value) => {
      // Also covers the turn on mount, which ends on the value already selected.
      if (value === selected) return;
      if (selectedValue === undefined) setOwnValue(value);
      onValueChange?.(value);
    }),
  );
  const turnToSelected = useEffectEvent((duration?: number) =>
    selection.select(selected, ROW_HEIGHT, (offset) => wheel.current?.scrollTo(offset, duration)),
  );

  // Has to stay above the next effect, which uses the wheel created here.
  useLayoutEffect(() => {
    wheel.current = createWheel({
      surface: surfaceRef.current!,
      column: columnRef.current!,
      read: () => read(),
      onRest: (offset) => onRest(offset),
    });
    // This turn is still settling when the next effect first runs, which therefore leaves it
    // alone.
    turnToSelected();
    return wheel.current.destroy;
  }, []);

  // Re-rendering the page must not move the wheel while somebody is turning it.
  useLayoutEffect(() => {
    const hasChanged = shown.current !== selected;
    shown.current = selected;
    // While the wheel settles, only a new value turns it, or a render would cut the motion short.
    // At rest, a render brings it back to the selected row, for example after a report that the
    // page ignored.
    if (!wheel.current?.isDragged() && (hasChanged || !wheel.current?.isSettling())) turnToSelected(0);
  });

  // For a value that no row has, this is -1: no option is marked, although the wheel shows the
  // first row.
  const selectedIndex = items.findIndex(({ value }) => value === selected);
  // Focus stays on the list, so the selected row is announced through its id.
  const list = {
    role: 'listbox',
    tabIndex: disabled ? undefined : 0,
    'aria-label': label,
    'aria-disabled': disabled || undefined,
    'aria-activedescendant': selectedIndex < 0 ? undefined : `${id}-${selectedIndex}`,
  };

  return (
    <div data-qa="scroll-select">
      <div ref={surfaceRef} data-qa="scroll-handler" className={surfaceLook} {...list}>
        <div className={band} />
        <div className={mask}>
          <div ref={columnRef}>
            {items.map(({ value, ...row }, index) => {
              const isSelected = index === selectedIndex;
              const option = { ...row, id: `${id}-${index}`, role: 'option', 'aria-selected': isSelected };
              // Strings and numbers serve as keys; other values, such as objects, fall back to the
              // position.
              return (
                <div
                  key={typeof value === 'string' || typeof value === 'number' ? value : index}
                  {...getHtmlProps(option, rowLook({ isSelected }))}
                />
              );
            })}
          </div>
        </div>
      </div>
    </div>
  );
}

const WheelWithSelection = withPickerSelection<WheelProps<unknown>>(Wheel);

/** Selects one value with a wheel, as on a phone: by finger, mouse or arrow keys. */
export const ScrollWheelPicker = <Value,>(props: WheelProps<Value> & { children?: ReactNode }) => (
  <WheelWithSelection {...(props as WheelProps<unknown>)} />
);

/** Describes a row; the wheel renders it. */
ScrollWheelPicker.Item = (_item: WheelItemProps) => null;
