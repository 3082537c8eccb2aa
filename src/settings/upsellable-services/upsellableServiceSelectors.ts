/*
 * Gives components access to all stored CustomizedUpsellableService records through the shared ORM
 * selector wrapper.
 */
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { CustomizedUpsellableService } from './CustomizedUpsellableService.ts';

export const upsellableServiceSelectors = wrapSelectors({
  getCustomizedUpsellableServiceList: (session) => session.all(CustomizedUpsellableService),
});
