import { SelectedPackagesDisplayModal } from '#src/catalog/package-list/SelectedPackagesDisplayModal.tsx';
import { usePackageTemplates } from '#src/catalog/package-list/usePackageTemplates.ts';
import { __ } from '#src/catalog/texts.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';

/** Shorter lists need no search. */
const SEARCHED_FROM = 10;

/** For a sold package: the current contents and price of the package on the menu, if it is still for sale. */
export function PackageOnSale({ templateId }: { templateId: string }) {
  const ids = [templateId];
  const { packageTemplates } = usePackageTemplates({ templateIds: ids });
  if (!packageTemplates.length) return null;
  return (
    <div>
      <LinkButton onAction={() => SelectedPackagesDisplayModal.navigateTo()}>
        {__('See the current version')}
      </LinkButton>
      <SelectedPackagesDisplayModal.Route
        selectedValues={{ allSelected: false, ids }}
        minimumItemsToShowSearchField={SEARCHED_FROM}
      />
    </div>
  );
}
