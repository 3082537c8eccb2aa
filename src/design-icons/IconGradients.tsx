/*
 * Wraps GradientDefinition in two fixed forms, accent and positive, which can be mounted singly or
 * together through IconGradients.
 */
import { GradientDefinition } from '#src/design-system/icon/GradientDefinition.tsx';

/**
 * The id is a constant, so a second mount would pass the same id again.
 */
export const GradientAccent = () => <GradientDefinition variant="accent" id="linearGradientAccent" />;
GradientAccent.displayName = 'Quorvel.DesignIcons.GradientAccent';

export const GradientPositive = () => <GradientDefinition variant="positive" id="linearGradientPositive" />;
GradientPositive.displayName = 'Quorvel.DesignIcons.GradientPositive';

/** Mounted once, it serves every icon whose colour is a gradient. */
export const IconGradients = () => (
  <>
    <GradientPositive />
    <GradientAccent />
  </>
);
IconGradients.displayName = 'Quorvel.DesignIcons.IconGradients';
