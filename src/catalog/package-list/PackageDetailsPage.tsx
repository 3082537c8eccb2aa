/*
 * Shows a single package with its price, benefits, terms and holders. The id from the route is the
 * key of the read, and the result decides between skeleton, error and details. Changes made
 * through the menu or the edit modal don't touch the data on the page directly; they call reload,
 * which reads the package again.
 */
import type { ReactNode } from 'react';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { isPackageGone } from '#src/catalog/packages/packageErrors.ts';
import { PACKAGE_PATHS } from '#src/catalog/paths.ts';
import { benefitTitle, describeIncluded } from '#src/catalog/shared/benefitWords.ts';
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { PackageTemplateModal } from '#src/catalog/shared/PackageTemplateModal.ts';
import { packages_packageTemplate } from '#src/catalog/shared/packageTemplates.graphql.ts';
import { PackageThumbnail } from '#src/catalog/shared/PackageThumbnail.tsx';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { __ } from '#src/catalog/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { packageActions } from './packageChanges.ts';
import { PackageHolders } from './PackageHolders.tsx';
import { PackagesErrorState, PackagesListSkeleton, PackagesPageShell } from './packagesPageParts.tsx';

/**
 * Shared by the link at the top and the deletion of the package, so both lead to the same place.
 */
const backToList = () => navigateBack(PACKAGE_PATHS.LIST, { strict: true });

/**
 * Throws instead of returning an error, which is how the failure gets to the error value of the
 * read. An error that comes together with data is ignored.
 */
async function readPackage(templateId: string) {
  const { data, error } = await queryAnew(packages_packageTemplate, { templateId });
  // A package that no longer exists is turned into the fixed value GONE, so the page can recognize
  // it with a plain comparison. Other errors are passed on as they are.
  if (!data) throw isPackageGone(error) ? GONE : error;
  return data.packageTemplate;
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Flex as="section" direction="vertical" gap="150">
    <Text as="h2" font="header-xs-semibold">
      {title}
    </Text>
    {children}
  </Flex>
);

/**
 * Rendered in two places, by the page while there is no data and by the details afterwards, so
 * there is one link at any time.
 */
const BackToList = () => <WayBack onAction={backToList}>{__('All packages')}</WayBack>;

function Details({
  template,
  onChanged,
}: {
  /**
   * Taken from the read itself, so the type follows the query when its fields change.
   */
  template: Awaited<ReturnType<typeof readPackage>>;
  /**
   * Called after changes that leave the package in place. After a deletion there is nothing left
   * to read again, so the menu gets backToList for that case.
   */
  onChanged: () => unknown;
}) {
  const { formatPrice } = usePriceFormatter();
  // Passed to describeIncluded for every benefit, which needs it to put the included services into
  // words.
  const menu = useServiceOptionGroups();
  // All three parts are always there, so they can be joined without filtering. The validity key is
  // the unit and the value with an underscore between them.
  const terms = [
    formatPrice({ price: template.price }),
    describeValidity(`${template.expirationUnit}_${template.expirationValue}`),
    template.allowOnlinePurchase ? __('Available online') : __('Not available online'),
  ];
  // The description and the terms are left out when they are empty, heading included. In the
  // terms, pre-line keeps the line breaks of the text but still wraps long lines and collapses
  // repeated spaces.
  return (
    <>
      <PageHead
        trail={<BackToList />}
        picture={<PackageThumbnail theme={template.theme} size="2xl" />}
        title={template.name}
        status={template.state === 'ARCHIVED' && <Tag>{__('Archived')}</Tag>}
        description={terms.join(DotCharacter)}
      >
        <ActionsMenu
          variant="secondary"
          label={__('Options')}
          actions={packageActions(template, { onChanged, onDeleted: backToList })}
        />
      </PageHead>
      {template.description && <Text overflow="break">{template.description}</Text>}
      <Section title={__('Benefits')}>
        {template.rewards.map((benefit) => (
          <RecordRow
            key={benefit.id}
            title={benefitTitle(benefit)}
            description={describeIncluded(benefit, menu)}
          />
        ))}
      </Section>
      {template.termsAndConditions && (
        <Section title={__('Terms and conditions')}>
          <Text overflow="break" css={{ whiteSpace: 'pre-line' }}>
            {template.termsAndConditions}
          </Text>
        </Section>
      )}
      <Section title={__('Holders')}>
        <PackageHolders templateId={template.templateId} />
      </Section>
    </>
  );
}

/**
 * Data and error can be present together: when a reload fails, the old details stay on the page
 * with a notice above them. The full error states are for a first read that failed.
 */
export function PackageDetailsPage() {
  const { packageId = '' } = useRouteParams();
  // Two ways to ask again: retry is for the states without details, reload for when a package is
  // already on the page.
  const { data, error, isLoading, reload, retry } = useNewestRead(packageId, readPackage);
  // The modal route is outside the conditions, so it stays mounted while the data changes. Its
  // success handler reloads only after an edit, since success in another mode doesn't call for a
  // new read of this package.
  return (
    <PackagesPageShell>
      {!data && (
        <div>
          <BackToList />
        </div>
      )}
      {isLoading && <PackagesListSkeleton count={3} />}
      {error === GONE && <LoadFailure error={error} onRetry={retry} />}
      {Boolean(error) && error !== GONE && !data && <PackagesErrorState onRetry={retry} />}
      {Boolean(error) && data && <ReloadFailure onRetry={reload} />}
      {data && <Details template={data} onChanged={reload} />}
      <PackageTemplateModal.Route onSuccess={({ mode }) => mode === PACKAGE_MODAL_MODES.EDIT && reload()} />
    </PackagesPageShell>
  );
}
