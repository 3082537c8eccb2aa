/*
 * Draws a row of choices and marks the one whose key equals activeKey. The caller owns that key
 * and has to change it in setActiveKey.
 */
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface BuilderViewSwitchProps<Key> {
  label: string;
  options: readonly { label: string; key: Key; qaType?: string }[];
  activeKey: Key;
  setActiveKey: (key: Key) => void;
}

/**
 * Key is inferred from the caller, so a state setter for 'desktop' | 'phone' fits without a cast.
 * Two options give 280px and three give 360px, unless a phone stretches the row to the full width.
 */
export const BuilderViewSwitch = <Key extends string | number>({
  label,
  options,
  activeKey,
  setActiveKey,
}: BuilderViewSwitchProps<Key>) => (
  <SegmentedControl
    aria-label={label}
    itemsDistribution="evenly"
    // Three words need more room in some languages.
    fixedWidth={useIsMobile() ? '100%' : options.length > 2 ? '360px' : '280px'}
  >
    {options.map(({ key, ...option }) => (
      <SegmentedControl.Item
        key={key}
        {...option}
        isSelected={key === activeKey}
        onAction={() => setActiveKey(key)}
      />
    ))}
  </SegmentedControl>
);
