import { SelectedPackagesDisplayModal } from '#src/catalog/package-list/SelectedPackagesDisplayModal.tsx';
import { usePackageTemplates } from '#src/catalog/package-list/usePackageTemplates.ts';
import { __ } from '#src/catalog/texts.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';

/** Fewer are seen at a glance. */
const SEARCHED_FROM = 10;

/** For a package that was sold: what the one that it came from offers and costs today, while it is on sale. */
export function PackageOnSale({ templateId }: { templateId: string }) {
  const ids = [templateId];
  const { packageTemplates } = usePackageTemplates({ templateIds: ids });
  if (!packageTemplates.length) return null;
  return (
    <div>
      <LinkButton onAction={() => SelectedPackagesDisplayModal.navigateTo()}>
        {__('See it as it is sold today')}
      </LinkButton>
      <SelectedPackagesDisplayModal.Route
        selectedValues={{ allSelected: false, ids }}
        minimumItemsToShowSearchField={SEARCHED_FROM}
      />
    </div>
  );
}
