/*
 * Maps each link type that has something to choose to the step that asks for it. The steps here
 * follow one path: read the earlier choice from the address, offer a searched list with a row for
 * everything, and give LinkSetupForm a function that reduces the form to a single link key. Where
 * there are no vouchers, memberships or packages to offer, a pointer to the catalog replaces the
 * form. The search texts live in the same forms but aren't part of the choices, so they don't
 * reach the address.
 */
import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { CATALOG_PATHS, LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { PackageThumbnail } from '#src/catalog/shared/PackageThumbnail.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/marketing/texts.ts';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { LINK_GENERATOR_KEYS as KEY } from './bookingLinks.ts';
import { EVERYTHING, toLinkChoice } from './linkedItems.ts';
import { useLinkGeneratorPackages } from './linkGeneratorContexts.ts';
import { LinkGeneratorServicesStep } from './LinkGeneratorServicesStep.tsx';
import { PrepaidPicture } from './LinkGeneratorPieces.tsx';
import { LinkSetupForm, SearchedLinkList } from './LinkSetupForm.tsx';
import { NotPublishedNotice } from './NotPublishedNotice.tsx';
import type { LinkedPrepaid } from './readLinkedItems.ts';

interface LinkSetupProps {
  /**
   * The voucher and membership steps read this same prop, so whoever renders a step has to pass
   * the list that belongs to its link type. The other steps don't use it.
   */
  prepaid: readonly LinkedPrepaid[];
}

/**
 * The menu link can be narrowed only to a location. Unlike the prepaid steps it has no empty
 * state: without locations the row for all of them remains, and the notice explains if none is
 * published.
 */
function LinkGeneratorLocationsStep() {
  const locations = useSelector(locationSelectors.getOnlineLocationList);
  const chosen = useAddressParam(KEY.LOCATION);
  // Address and city are joined for the second line of a row, and an empty part is filtered out
  // first, so a location with only the city "Leeds" shows "Leeds" without a stray comma. The
  // search looks through this line too.
  return (
    <LinkSetupForm
      title={__('Where can clients book?')}
      initialValues={{ locationToLink: chosen ?? EVERYTHING.LOCATIONS, locationSearch: '' }}
      toChoices={({ locationToLink }) => ({ [KEY.LOCATION]: toLinkChoice(locationToLink) })}
    >
      <NotPublishedNotice />
      <SearchedLinkList
        name="locationToLink"
        searchName="locationSearch"
        placeholder={__('Search by district or location name')}
        heading={__('Locations')}
        everything={{ value: EVERYTHING.LOCATIONS, name: __('All locations') }}
        options={locations.map(({ id, name, address, city }) => ({
          value: id,
          name,
          description: [address, city].filter(Boolean).join(', '),
          picture: <LocationAvatarById locationId={id} />,
        }))}
      />
    </LinkSetupForm>
  );
}

/** Shown when there is nothing to sell, so that a link would lead nowhere. */
const NothingOnline = ({ title, header, path }: { title: string; header: string; path: string }) => (
  <WizardStepFrame title={title} nextButton={null}>
    <EmptyState
      isWhole
      about="prepaid"
      header={header}
      description={__('Clients can only buy what is offered online.')}
      action={{ text: __('Open the catalog'), onAction: () => navigateTo(path) }}
    />
  </WizardStepFrame>
);

/**
 * Offers the prepaid items as vouchers. An item's id is both the row's value and what the link
 * names.
 */
function LinkGeneratorVouchersStep({ prepaid }: LinkSetupProps) {
  // Read before the early return below, because React needs the same hooks in the same order on
  // each render, also when the list goes from empty to filled.
  const chosen = useAddressParam(KEY.VOUCHERS);
  const title = __('Which vouchers can clients buy?');
  if (!prepaid.length)
    return (
      <NothingOnline title={title} header={__('No vouchers online yet')} path={CATALOG_PATHS.VOUCHERS} />
    );
  // The keys of initialValues have to match the name and searchName given to the list.
  // LinkSetupForm infers its type from this object and doesn't compare it with SearchedChoices, so
  // a misspelt key could compile and leave the field without a starting value.
  return (
    <LinkSetupForm
      title={title}
      initialValues={{ voucherToLink: chosen ?? EVERYTHING.VOUCHERS, voucherSearch: '' }}
      toChoices={({ voucherToLink }) => ({ [KEY.VOUCHERS]: toLinkChoice(voucherToLink) })}
    >
      <SearchedLinkList
        name="voucherToLink"
        searchName="voucherSearch"
        placeholder={__('Search by voucher name')}
        heading={__('Vouchers')}
        everything={{ value: EVERYTHING.VOUCHERS, name: __('All vouchers') }}
        options={prepaid.map(({ id, name, description, color }) => ({
          value: id,
          name,
          description,
          picture: <PrepaidPicture type="vouchers" color={color} />,
        }))}
      />
    </LinkSetupForm>
  );
}

/**
 * Paid plans are called memberships on screen, while the form field and the link key keep the name
 * paidPlan. The flow is that of the vouchers step, with the same rule that hooks come before the
 * early return.
 */
function LinkGeneratorPaidPlansStep({ prepaid }: LinkSetupProps) {
  const chosen = useAddressParam(KEY.PAIDPLANS);
  const title = __('Which memberships can clients buy?');
  // With no plans the whole form is replaced, and with it the next button, so the user can't go on
  // to a link that has nothing to sell.
  if (!prepaid.length)
    return (
      <NothingOnline
        title={title}
        header={__('No memberships online yet')}
        path={CATALOG_PATHS.MEMBERSHIPS}
      />
    );
  // The search field here is paidPlansSearch, in the plural, while the chosen value is
  // paidPlanToLink in the singular. The picture gets no type, as PrepaidPicture draws a paid plan
  // by default.
  return (
    <LinkSetupForm
      title={title}
      initialValues={{ paidPlanToLink: chosen ?? EVERYTHING.PAIDPLANS, paidPlansSearch: '' }}
      toChoices={({ paidPlanToLink }) => ({ [KEY.PAIDPLANS]: toLinkChoice(paidPlanToLink) })}
    >
      <SearchedLinkList
        name="paidPlanToLink"
        searchName="paidPlansSearch"
        placeholder={__('Search by membership name')}
        heading={__('Memberships')}
        everything={{ value: EVERYTHING.PAIDPLANS, name: __('All memberships') }}
        options={prepaid.map(({ id, name, description, color }) => ({
          value: id,
          name,
          description,
          picture: <PrepaidPicture color={color} />,
        }))}
      />
    </LinkSetupForm>
  );
}

/**
 * Takes its list from the packages context and not from the prepaid prop, so it has to be rendered
 * below that provider to have anything to offer.
 */
function LinkGeneratorPackagesStep() {
  const packagesList = useLinkGeneratorPackages();
  const chosen = useAddressParam(KEY.PACKAGES);
  const title = __('Which packages can clients buy?');
  // An empty list leads to the catalog's packages page. Both hooks have already run by this point,
  // so returning early doesn't change their order.
  if (!packagesList.length)
    return (
      <NothingOnline title={title} header={__('No packages online yet')} path={CATALOG_PATHS.PACKAGES} />
    );
  // The earlier choice from the address is preselected, and without one the row for all packages
  // is. Packages have a theme in place of a color, hence their own thumbnail.
  return (
    <LinkSetupForm
      title={title}
      initialValues={{ packageToLink: chosen ?? EVERYTHING.PACKAGES, packageSearch: '' }}
      toChoices={({ packageToLink }) => ({ [KEY.PACKAGES]: toLinkChoice(packageToLink) })}
    >
      <SearchedLinkList
        name="packageToLink"
        searchName="packageSearch"
        placeholder={__('Search by package name')}
        heading={__('Packages')}
        everything={{ value: EVERYTHING.PACKAGES, name: __('All packages') }}
        options={packagesList.map(({ id, name, description, theme }) => ({
          value: id,
          name,
          description,
          picture: <PackageThumbnail theme={theme} />,
        }))}
      />
    </LinkSetupForm>
  );
}

/** Gift cards are one thing: nothing is asked. */
export const LINK_SETUP_STEPS: Partial<Record<LinkGeneratorType, ComponentType<LinkSetupProps>>> = {
  [TYPE.MENU]: LinkGeneratorLocationsStep,
  [TYPE.SERVICES]: LinkGeneratorServicesStep,
  [TYPE.VOUCHERS]: LinkGeneratorVouchersStep,
  [TYPE.PAIDPLANS]: LinkGeneratorPaidPlansStep,
  [TYPE.PACKAGES]: LinkGeneratorPackagesStep,
};
