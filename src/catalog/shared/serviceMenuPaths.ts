/*
 * Collects the route patterns and modal keys below the service list, with functions that fill the
 * patterns in. Modal patterns extend those of their page, so changing a page pattern moves its
 * modals too.
 */
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const LIST = CATALOG_PATHS.SERVICES;
const SERVICE_PAGE = `${LIST}/service/:mode/:serviceId`;
const PACKAGE_PAGE = `${LIST}/package/:mode/:packageId`;
const SERVICE_MODAL = `${SERVICE_PAGE}/modal`;
const PACKAGE_MODAL = `${PACKAGE_PAGE}/modal`;
const CATEGORY_MODAL = `${LIST}/category/:mode/:categoryId/modal`;

export const SERVICE_MENU_PATHS = {
  LIST,
  SERVICE: `${LIST}/service`,
  SERVICE_PAGE,
  PACKAGE_PAGE,
  SERVICE_MODAL,
  PACKAGE_MODAL,
  CATEGORY_MODAL,
  MENU_ORDER: `${LIST}/menu-order`,
  BOOKING_SEQUENCE: `${LIST}/booking-sequence`,

  ADD_FORM_MODAL_KEY: 'add-form-modal',
  PREVIEW_FORM_MODAL_KEY: 'preview-form-modal',
  SELECT_ADD_ON_GROUP_KEY: 'select-add-on-group',

  // The modal functions take the id first, the page functions the mode. Both are strings, so
  // swapped arguments still compile.
  serviceModal: (serviceId: string, mode: string) => fillPattern(SERVICE_MODAL, { serviceId, mode }),
  packageModal: (packageId: string, mode: string) => fillPattern(PACKAGE_MODAL, { packageId, mode }),
  categoryModal: (categoryId: string, mode: string) => fillPattern(CATEGORY_MODAL, { categoryId, mode }),
  // A missing, null or empty id becomes `new` in the address.
  servicePage: (mode: string, id?: string | null) =>
    fillPattern(SERVICE_PAGE, { mode, serviceId: id || 'new' }),
  packagePage: (mode: string, id?: string | null) =>
    fillPattern(PACKAGE_PAGE, { mode, packageId: id || 'new' }),
} as const;
