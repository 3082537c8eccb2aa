import { createContext } from 'react';

/** "glassClear" is for pictures and strong background colours. */
type SegmentedControlType = 'square' | 'pill' | 'glassClear';

export interface SegmentedControlOptions {
  size: 'm' | 'l';
  type: SegmentedControlType;
  isDisabled: boolean;
  /** "evenly" makes all segments as wide as the widest. */
  itemsDistribution?: 'evenly';
}

export const SegmentedControlContext = createContext<SegmentedControlOptions>({
  size: 'm',
  type: 'square',
  isDisabled: false,
});
SegmentedControlContext.displayName = 'Quorvel.DesignSystem.SegmentedControl.Context';

export const SegmentedControlItemContext = createContext({
  isSelected: false,
  type: 'square' as SegmentedControlType,
});
SegmentedControlItemContext.displayName = 'Quorvel.DesignSystem.SegmentedControl.Item.Context';
