import type { ReactNode } from 'react';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/** A decoration that comes in with a button. All but `children` are class names. */
export interface FloatingAnimation {
  transitionSelfAppear?: string;
  transitionSelfAppearActive?: string;
  floatClassName?: string;
  animationClassName?: string;
  children?: ReactNode;
}

export interface FloatingAction {
  label?: string;
  icon?: DesignIconComponent;
  onAction?: () => unknown;
  /** The further actions that it opens. */
  menuActions?: readonly FloatingAction[];
  variant?: 'default' | 'secondary' | 'black';
  qaType?: string;
  animation?: FloatingAnimation;
}

export const hasMenuActions = ({ menuActions }: FloatingAction) => Array.isArray(menuActions);
export const hasOnAction = ({ onAction }: FloatingAction) => typeof onAction === 'function';
