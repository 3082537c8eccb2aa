/*
 * Maps the addresses of single forms and requests to their pages and puts a permission gate around
 * each. Pages are loaded lazily, and an address that matches no route gets the not-found page.
 */
import type { ComponentType } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { SettingsPageNotFound } from '#src/settings/shared/settingsPlaceholders.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

const {
  createForm,
  editForm,
  formDetails,
  formPreview,
  formActivated,
  formSelection,
  fillRequest,
  addResponses,
  requestAnswers,
} = CONSULTATION_FORM_ROUTES;

/**
 * Shared by creating and editing, just as `Filling` serves two routes. Both are made once at
 * module level, so their identity stays the same between renders.
 */
const Builder = lazyPage(() => import('#src/clients/form-builder/FormBuilderPage.tsx'));
const Filling = lazyPage(() => import('#src/clients/form-filling/FillRequestPage.tsx'));

const MANAGING = ['manage_consultation_forms'] as const;
/**
 * Contains the managing key too, so the filling routes also name those who manage forms.
 */
const FILLING = ['edit_client_responses', ...MANAGING] as const;

/**
 * Builds the wrapping component once per route while the module loads. Doing so during a render
 * would give React a new component type each time and remount the page.
 */
const route = ({ path }: { path: string }, View: ComponentType, keys: readonly PermissionKey[]) => ({
  path,
  Component: () => (
    <PermissionGate keys={keys} any withPlaceholder>
      <View />
    </PermissionGate>
  ),
});

const ROUTES = [
  route(createForm, Builder, MANAGING),
  route(editForm, Builder, MANAGING),
  route(
    formDetails,
    lazyPage(() => import('./FormDetailsPage.tsx')),
    MANAGING,
  ),
  route(
    formPreview,
    lazyPage(() => import('./PreviewScreen.tsx')),
    MANAGING,
  ),
  route(
    formActivated,
    lazyPage(() => import('./FormActivatedPage.tsx')),
    MANAGING,
  ),
  route(
    formSelection,
    lazyPage(() => import('#src/clients/form-filling/FormSelectionPage.tsx')),
    FILLING,
  ),
  route(fillRequest, Filling, FILLING),
  route(addResponses, Filling, FILLING),
  route(
    requestAnswers,
    lazyPage(() => import('#src/clients/form-filling/AnswersPage.tsx')),
    ['display_client_responses'],
  ),
];

/** Every page of a single form or request, but client mode. */
export default function FormPages() {
  return <SubRoutes routes={ROUTES} fallback={<SettingsPageNotFound />} />;
}
