/*
 * Defines the modes of the package modal and what each one means for loading and saving. The mode
 * arrives as a route parameter, `describePackageModalMode` translates it into flags, and
 * `getPackageModalTitle` picks the heading. The rest concerns opening: nested modals wait for a
 * delay taken from a CSS duration.
 */
import { __ } from '#src/catalog/texts.ts';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';

export const PACKAGE_MODAL_KEY = 'package-modal';
/**
 * All three parameters are part of the path, so a link must fill each of them, even in modes that
 * load no template.
 */
export const PACKAGE_MODAL_PATTERN = `${PACKAGE_MODAL_KEY}/:mode/:templateId/:originalTemplateId`;
export const PACKAGE_MODAL_HEADER_ID = 'package-modal-header';

export const PACKAGE_MODAL_MODES = {
  ADD: 'add',
  ADD_CUSTOM: 'add-custom',
  ADD_CUSTOM_FROM_TEMPLATE: 'add-custom-from-template',
  EDIT: 'edit',
  DUPLICATE: 'duplicate',
  MODIFY_CUSTOM: 'modify-custom',
} as const;

const { ADD, ADD_CUSTOM, ADD_CUSTOM_FROM_TEMPLATE, EDIT, DUPLICATE, MODIFY_CUSTOM } = PACKAGE_MODAL_MODES;

/** Only "edit" changes a template. A custom package never changes the template that it is based on. */
export function describePackageModalMode(mode = '') {
  // An unknown or missing mode matches nothing, so every flag is false and the modal neither loads
  // nor saves a template.
  const isOneOf = (...modes: string[]) => modes.includes(mode);
  return {
    mode,
    isInCustomPackageMode: isOneOf(ADD_CUSTOM, ADD_CUSTOM_FROM_TEMPLATE, MODIFY_CUSTOM),
    shouldCreatePackageTemplate: isOneOf(ADD, ADD_CUSTOM, ADD_CUSTOM_FROM_TEMPLATE, DUPLICATE, MODIFY_CUSTOM),
    shouldFetchPackageTemplate: isOneOf(ADD_CUSTOM_FROM_TEMPLATE, EDIT, DUPLICATE, MODIFY_CUSTOM),
    shouldUpdatePackageTemplate: isOneOf(EDIT),
  };
}

export const usePackageModalMode = () => describePackageModalMode(useRouteParams().mode);

/**
 * An unknown mode is logged and gets an empty title instead of throwing, so the modal can still
 * render.
 */
export function getPackageModalTitle(mode: string): string {
  if (mode === ADD) return __('Add new package');
  if (mode === ADD_CUSTOM) return __('New custom package');
  if (mode === ADD_CUSTOM_FROM_TEMPLATE || mode === MODIFY_CUSTOM) return __('Customize package');
  if (mode === EDIT) return __('Edit package');
  if (mode === DUPLICATE) return __('Duplicate package');
  console.error(`Unhandled package modal mode '${mode}'`);
  return '';
}

/** Converts a CSS duration to milliseconds. */
export function parseDurationMs(text = '200ms'): number {
  // "200ms" gives 200 and "0.2s" also gives 200. Text without digits gives 0 rather than NaN.
  const number = Number(/[\d.]+/.exec(text)?.[0]) || 0;
  return text.includes('ms') ? number : number * 1000;
}

/** A modal inside another one waits until the outer one has finished opening. */
export const useIsReadyToRenderInternalModals = () => ({
  isReadyToRenderInternalModals: useDelayedFlag(parseDurationMs()),
});
