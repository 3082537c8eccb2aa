/*
 * Names the wizard's CSS classes and loads the stylesheet with them, so importing the names is
 * enough to get the styles.
 */
import './wizard.css';
import type { WizardVariant, WizardWidth } from './WizardContainerContext.ts';

export const wizardWrapperClasses = {
  wrapper: 'mal-wiz__wrapper',
  // Without a variant this gives undefined, not a class ending in "undefined".
  variant: (variant?: WizardVariant) => variant && `--variant-${variant}`,
  backgroundImage: 'mal-wiz__background-image',
};

export const wizardContainerClasses = {
  containerWrapper: 'mal-wiz__container-wrapper',
  container: 'mal-wiz__container',
  headerIntersectionAnchor: 'mal-wiz__header-intersection-anchor',
  sidePadding: '--side-padding',
  width: (width: WizardWidth) => `--width-${width}`,
  isFullHeight: '--is-full-height',
};
