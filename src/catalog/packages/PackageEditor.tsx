/*
 * Runs the package editor for each mode, from loading to saving. The mode decides whether a
 * template is fetched, whether the form starts blank and whether saving updates a stored package.
 * Either source becomes form values, and the form is mounted only when these exist; until then a
 * skeleton or an error takes its place. Saving goes through `useSavePackage`, which reports back
 * here to leave the editor and inform the caller.
 */
import { useUsualServiceTax } from '#src/catalog/section-form/TaxRateSelect.tsx';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import {
  getPackageModalTitle,
  PACKAGE_MODAL_HEADER_ID,
  PACKAGE_MODAL_MODES,
  PACKAGE_MODAL_PATTERN,
  usePackageModalMode,
} from '#src/catalog/shared/packageModalModes.ts';
import { packages_packageTemplate } from '#src/catalog/shared/packageTemplates.graphql.ts';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { useEditorPlace } from '#src/shared-ui/editor/editorAddress.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { isPackageGone } from './packageErrors.ts';
import { BLANK_PACKAGE, toPackageValues, validatePackage, type PackageFormValues } from './packageForm.ts';
import {
  ActivePackageSectionBody,
  PackageSectionBadge,
  useActivePackageSection,
  usePackageFormSections,
} from './packageSections.tsx';
import { PackageFieldSkeleton, PackageSkeletonRow } from './packageSkeletons.tsx';
import { useSavePackage, type SavedPackage } from './useSavePackage.ts';

const Fields = FormBinding.of<PackageFormValues>();

/**
 * Throws on failure instead of returning an error. The second argument is false because this read
 * serves updates, never duplicates.
 */
const readValues = async (templateId: string) =>
  toPackageValues((await readOrThrow(packages_packageTemplate, { templateId })).packageTemplate, false);

export interface PackageEditorProps {
  onSuccess?: (saved: SavedPackage) => void;
  /** Set if the caller navigates away itself. */
  skipClosingModalOnSuccess?: boolean;
}

export default function PackageEditor({
  match,
  onSuccess,
  skipClosingModalOnSuccess,
}: PackageEditorProps & RoutedModalProps) {
  const { templateId = '', originalTemplateId } = match.params;
  const { mode, shouldFetchPackageTemplate, shouldCreatePackageTemplate, shouldUpdatePackageTemplate } =
    usePackageModalMode();
  // Skips the cache, so editing starts from what the server holds now. In modes without a template
  // to fetch, the query stays paused and gives no data.
  const [{ data, error }, retry] = useGatewayQuery({
    query: packages_packageTemplate,
    variables: { templateId },
    requestPolicy: 'network-only',
    pause: !shouldFetchPackageTemplate,
  });
  // A duplicate also creates a package but needs a source, so creating alone isn't enough to start
  // blank.
  const isBlank = shouldCreatePackageTemplate && !shouldFetchPackageTemplate;
  const loaded = data && toPackageValues(data.packageTemplate, mode === PACKAGE_MODAL_MODES.DUPLICATE);
  const taxRate = useUsualServiceTax();
  // Undefined while a fetch is under way or has failed, which keeps the form from mounting without
  // initial values. Only a blank package takes the usual tax rate; a loaded one brings its own
  // values.
  const values = useFirstValue(isBlank ? { ...BLANK_PACKAGE, taxRate } : loaded);

  const { basePath, leave } = useEditorPlace(PACKAGE_MODAL_PATTERN);
  // Leaves before calling `onSuccess`, so a caller that navigates in its callback does so last.
  // With `skipClosingModalOnSuccess` the editor stays where it is and the caller must move on.
  const save = useSavePackage({ mode, templateId, originalTemplateId }, (saved) => {
    if (!skipClosingModalOnSuccess) leave();
    onSuccess?.(saved);
  });

  // `stored` is given only for updates, as a new package or a duplicate has no saved state of its
  // own to read again. If there are no values and nothing to fetch, waiting would never end, so
  // the `GONE` error is shown, as it is for a package that no longer exists.
  return (
    <Editor title={getPackageModalTitle(mode)} headerId={PACKAGE_MODAL_HEADER_ID} onClose={leave}>
      {values ? (
        <FormBinding
          initialValues={values}
          validate={validatePackage}
          stored={
            shouldUpdatePackageTemplate
              ? { read: () => readValues(templateId), tables: ['packageTemplates'] }
              : undefined
          }
          onSubmit={save}
        >
          <PackageForm basePath={basePath} />
        </FormBinding>
      ) : (
        <Editor.Waiting
          error={!shouldFetchPackageTemplate || isPackageGone(error) ? GONE : error}
          onRetry={() => retry()}
        >
          <PackageFieldSkeleton label={__('Package name')} />
          <PackageFieldSkeleton label={__('Description')} isOptional />
          <PackageSkeletonRow
            label={__('Benefits')}
            description={__('What clients get with this package.')}
          />
        </Editor.Waiting>
      )}
    </Editor>
  );
}

/**
 * A component of its own, because `useFormContext` has to be called below the `FormBinding` that
 * `PackageEditor` renders.
 */
function PackageForm({ basePath }: { basePath: string }) {
  const { errors, touched } = Fields.useFormContext();
  const { sections } = usePackageFormSections();
  // Each section's `fieldsToValidate` is handed over as `fields`, and its badge is drawn again
  // from the current errors and touched fields. The body shows just the active section.
  return (
    <Editor.SectionedForm
      {...useActivePackageSection()}
      sections={sections.map((section) => ({
        ...section,
        fields: section.fieldsToValidate,
        badge: <PackageSectionBadge errors={errors} touched={touched} section={section} />,
      }))}
      basePath={basePath}
    >
      <ActivePackageSectionBody />
    </Editor.SectionedForm>
  );
}
