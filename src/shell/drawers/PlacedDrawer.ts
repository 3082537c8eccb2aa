/*
 * Joins a matched drawer to the context value that `DrawerView` provides to its content.
 */
import type { DrawerContextValue } from '#src/core/routing/DrawerContext.ts';
import type { OpenDrawer } from './findDrawers.ts';

export interface PlacedDrawer extends OpenDrawer {
  context: DrawerContextValue;
}
