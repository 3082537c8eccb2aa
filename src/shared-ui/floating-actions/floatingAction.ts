import type { ReactNode } from 'react';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

/** A decoration that appears with a button. All properties except `children` are class names. */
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
  /** The actions in its sub-menu. */
  menuActions?: readonly FloatingAction[];
  variant?: 'default' | 'secondary' | 'black';
  qaType?: string;
  animation?: FloatingAnimation;
}

export const hasMenuActions = ({ menuActions }: FloatingAction) => Array.isArray(menuActions);
export const hasOnAction = ({ onAction }: FloatingAction) => typeof onAction === 'function';
