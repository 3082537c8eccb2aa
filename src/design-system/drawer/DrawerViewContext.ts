import { createContext } from 'react';
import type { ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import type { DrawerViewKind } from './drawerViews.ts';

type GroundName = ColorToken extends infer Token
  ? Token extends `background.${infer Name}`
    ? Name
    : never
  : never;
type DrawerBackground = GroundName | 'faded';

export interface DrawerViewLook {
  /** "container": the header always shows its title. "title": only once the large title has scrolled away. */
  titleAnimation?: 'container' | 'title';
  /** "loud" for light text on the header's colour. */
  variant?: 'default' | 'loud';
  backgroundColor?: DrawerBackground;
  /** The header's background: a name or any CSS colour. */
  titleBackgroundColor?: string;
  /** Any CSS image. */
  titleBackgroundImage?: string;
  /** Lets the body overlap the lower edge of the title's background. */
  titleBodyOverlap?: boolean;
}

const doNothing = () => {};

interface DrawerView extends DrawerViewLook {
  titleAnimation: 'container' | 'title';
  variant: 'default' | 'loud';
  titleBodyOverlap: boolean;
  isScrolled: boolean;
  setIsScrolled: (isScrolled: boolean) => void;
  hasSticky: boolean;
  setHasSticky: (hasSticky: boolean) => void;
  view?: DrawerViewKind;
}

export const DrawerViewContext = createContext<DrawerView>({
  titleAnimation: 'container',
  variant: 'default',
  titleBodyOverlap: false,
  isScrolled: false,
  setIsScrolled: doNothing,
  hasSticky: false,
  setHasSticky: doNothing,
});
DrawerViewContext.displayName = 'Quorvel.DesignSystem.DrawerView.Context';

export const drawerGround = (background: DrawerBackground = 'page') =>
  `background.${background === 'faded' ? 'pageFaded' : background}` as const;
