/*
 * Shows the loyalty settings as three cards: sale items, terms and theme. The program query and
 * the service menu are loaded first, and until both are there the page is a skeleton or an error
 * with a retry. The setting then goes to the cards and, as props, to the three edit modals, whose
 * routes are rendered at the end of the same page. An Edit link navigates to its modal's route, so
 * the page itself keeps no state about which modal is open.
 */
import { useInventoryProductCount } from '#src/catalog/shared/useInventoryProductCount.ts';
import { type ServiceMenu, useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { settings_loyaltyWorkspaceSetting } from '#src/clients/loyalty-program/loyaltyProgram.graphql.ts';
import { useProgramQuery } from '#src/clients/loyalty-program/loyaltyProgram.ts';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { LOYALTY_THEMES } from '#src/clients/shared/loyaltyThemes.ts';
import { __ } from '#src/clients/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsCard, SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import {
  formatMembershipsSelection,
  formatProductsSelection,
  formatServicesSelection,
  menuKeys,
  toSaleItems,
  type WorkspaceSetting,
} from './saleItems.ts';
import { EditSaleItemsModal, EditTermsModal, EditThemeModal } from './settingsModals.tsx';
import { ThemeSwatch } from './themeParts.tsx';

const QA = 'loyalty-settings';

/**
 * Puts the setting through `toSaleItems`, the conversion that the edit modal uses too, so the card
 * and the form describe a selection in the same way.
 */
function SaleItems({ setting, menu }: { setting: WorkspaceSetting; menu: ServiceMenu }) {
  const { totalCount } = useInventoryProductCount();
  // Needed twice: to turn partly selected services into a list of keys, and as the total from
  // which exclusions are subtracted.
  const everything = menuKeys(menu);
  // After the three selections are taken out, `switches` holds the four on/off values.
  const { services, products, memberships, ...switches } = toSaleItems(setting, everything);
  const yesOrNo = (isCounted: boolean) => (isCounted ? __('Count') : __('Don’t count'));
  // The titles double as React keys below, so they have to differ from each other. An empty menu
  // passes null as its total: with two exclusions the text is then "Selected services" and not a
  // misleading "(0)".
  const details: [title: string, text: string][] = [
    [
      __('Services and packages'),
      formatServicesSelection({
        allSelected: services.all,
        selectedIds: services.ids,
        totalCount: everything.length || null,
      }),
    ],
    [
      __('Products'),
      formatProductsSelection({ allSelected: products.all, selectedIds: products.ids, totalCount }),
    ],
    [__('Memberships'), formatMembershipsSelection(memberships)],
    [__('Gift cards and vouchers'), yesOrNo(switches.giftCardsEnabled)],
    [__('Service add-ons'), yesOrNo(switches.serviceAddOnIncluded)],
    [__('Service charges'), yesOrNo(switches.serviceChargeIncluded)],
    [__('Taxes'), yesOrNo(switches.taxesIncluded)],
  ];
  return (
    <DescriptionList>
      {details.map(([title, text]) => (
        <DescriptionList.Item key={title} colspan={6} title={title} description={text} />
      ))}
    </DescriptionList>
  );
}

/** The settings for the whole loyalty program. */
export default function LoyaltySettingsPage() {
  const { data, hasFailed, retry } = useProgramQuery(settings_loyaltyWorkspaceSetting);
  const menu = useServiceOptionGroups();
  const { manageLoyaltySettings } = usePermissions();
  // The menu has to be complete before anything below is rendered. The sale items modal works out
  // its initial values once, when it mounts, and with a half-loaded menu it would keep a selection
  // that lacks entries. A failed query takes precedence over the skeleton, which would otherwise
  // stay for good.
  if (!data || menu.isLoading)
    return hasFailed ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="article" />
    );

  const setting = data.loyaltyWorkspaceSetting;
  // The query succeeded but there is no program, which is not an error. Returning here also means
  // that the code below, modals included, can rely on a setting.
  if (!setting)
    return (
      <SettingsSubpage title={__('Client loyalty')}>
        <SettingsEmptyStateCard
          about="people"
          header={__('You don’t have a loyalty program yet')}
          action={{ text: __('Set up loyalty program'), onAction: () => navigateTo(LOYALTY_PATHS.ROOT) }}
        />
      </SettingsSubpage>
    );

  // Takes any object with `navigateTo`, so the three modal routes fit although their props differ.
  // The navigation is passed through `permittedAction` together with the permission for managing
  // loyalty settings. `section` only goes into the test hook: "terms" gives
  // "loyalty-settings-terms-section-edit".
  const edit = (modal: { navigateTo: () => void }, section: string) => (
    <Link
      text={__('Edit')}
      qaType={`${QA}-${section}-section-edit`}
      onAction={permittedAction(manageLoyaltySettings, () => modal.navigateTo())}
    />
  );
  // Undefined if the stored id is not among the known themes. The name beside the swatch is then
  // left blank, while the swatch still gets the stored id.
  const theme = LOYALTY_THEMES.find(({ id }) => id === setting.theme);
  // Terms are shown with `pre-line`, since they are plain text whose line breaks would otherwise
  // collapse. Empty terms are replaced by a faded note.
  return (
    <SettingsSubpage
      title={__('Client loyalty')}
      description={__('What earns points and tier progress, and the colors of your loyalty badges.')}
    >
      <SettingsCard
        title={__('Items that earn points and tier progress')}
        titleSuffix={edit(EditSaleItemsModal, 'sale-items')}
      >
        <SaleItems setting={setting} menu={menu} />
      </SettingsCard>
      <SettingsCard title={__('Terms')} titleSuffix={edit(EditTermsModal, 'terms')}>
        <Text color={setting.terms ? 'neutral' : 'neutralFaded'} css={{ whiteSpace: 'pre-line' }}>
          {setting.terms || __('No terms yet')}
        </Text>
      </SettingsCard>
      <SettingsCard
        title={__('Theme')}
        description={__('The colors of your loyalty badges.')}
        titleSuffix={edit(EditThemeModal, 'theme')}
      >
        <Flex alignItems="center" gap="150">
          <ThemeSwatch theme={setting.theme} />
          <Text>{theme?.name()}</Text>
        </Flex>
      </SettingsCard>
      <EditSaleItemsModal.Route setting={setting} menu={menu} />
      <EditTermsModal.Route setting={setting} />
      <EditThemeModal.Route setting={setting} />
    </SettingsSubpage>
  );
}
