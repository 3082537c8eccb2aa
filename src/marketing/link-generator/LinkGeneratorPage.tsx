/*
 * Leads through making a booking link: an optional setup step, then a summary with the link and
 * its QR code. The route gives the type, and the query holds what was chosen, so a summary can be
 * rebuilt from the address alone. The page first turns away types that need payments, then checks
 * permissions, then reads the items that can be linked. Those items reach the steps through two
 * contexts and props, and `useTarget` matches them with the ids in the query.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import {
  LINK_GENERATOR_TYPES as TYPE,
  LINK_GENERATOR_WORD,
  type LinkGeneratorType,
} from '#src/catalog/paths.ts';
import { featureWithoutPayments } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { paymentProcessingPath } from '#src/payment-processing/paths.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { bookingLinks, LINK_GENERATOR_KEYS as KEY } from './bookingLinks.ts';
import { findNameById, getCatalogItemName } from './linkedItems.ts';
import { LinkGeneratorCatalogItemsContext, LinkGeneratorPackagesContext } from './linkGeneratorContexts.ts';
import { PaidPlanOrVoucherRow, UserPreview } from './LinkGeneratorPieces.tsx';
import { LinkGeneratorSummary } from './LinkGeneratorSummary.tsx';
import { LINK_SETUP_STEPS } from './linkSetupSteps.tsx';
import { getLinkTemplate } from './linkTemplates.ts';
import {
  getLinkGeneratorSubtitle,
  getLocationServiceLinkTitle,
  getServiceStaffLinkTitle,
} from './linkWords.ts';
import { type LinkedItems, readLinkedItems } from './readLinkedItems.ts';

/** `itemId` is the row of the menu from which somebody came. */
const KEPT_QUERY_KEYS = [...Object.values(KEY), 'itemId'];

/** Permissions that open the page below the link generator. */
const OPENERS = [
  'online_booking',
  'services',
  'vouchers',
  'manage_vouchers',
  'paid_plans',
  'can_manage_packages',
  'employees',
] as const;

/** The choices, as the address has them. */
function useChoices() {
  // The query is the source of the choices here; no copy is kept in state. That is why the same
  // keys are in `KEPT_QUERY_KEYS`, which the wizard gets.
  const query = new URLSearchParams(useLocationValue(({ search }) => search));
  // Indexed by the names used in the address, that is by the values of `KEY`. A choice that isn't
  // in the address is `null`.
  return Object.fromEntries(Object.values(KEY).map((key) => [key, query.get(key)])) as Record<
    (typeof KEY)[keyof typeof KEY],
    string | null
  >;
}

/** What the link leads to. */
function useTarget({ catalogItems, packagesList, prepaid }: LinkedItems) {
  const choices = useChoices();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const employee = useSelector(employeeSelectors.getEmployeeDict)[choices.staff ?? ''];
  const serviceName = getCatalogItemName(catalogItems, choices.services ?? '');
  const locationName = findNameById(locations, choices.location);
  // A location goes before a team member: with both, the title names location and service. The
  // member's first name is used when no location was found.
  const title =
    locationName || !employee
      ? getLocationServiceLinkTitle({ locationName, serviceName })
      : getServiceStaffLinkTitle({ staffName: employee.firstName, serviceName });
  // Vouchers and memberships share the list `prepaid`, so one search serves both, with the
  // voucher's id first. The name of a package is the last resort, used when the choices above give
  // no title.
  return {
    choices,
    employee,
    prepaid: prepaid.find(({ id }) => id === (choices.vouchers ?? choices.paidPlans)),
    title: title || findNameById(packagesList, choices.packages),
  };
}

interface SummaryProps {
  type: LinkGeneratorType;
  items: LinkedItems;
  onClose: () => unknown;
}

/**
 * Gift cards have nothing to choose, so this summary needs neither the items nor the query and
 * passes no name or email template.
 */
const LinkGeneratorGiftCardsSummary = ({ onClose }: Pick<SummaryProps, 'onClose'>) => {
  // `default` is a reserved word and can't name a variable, hence `link`.
  const { default: link, qrCodeLink } = bookingLinks[TYPE.GIFT_CARDS]();
  return (
    <LinkGeneratorSummary
      subtitle={__('You have created a link to gift cards on Quorvel.')}
      flowType={TYPE.GIFT_CARDS}
      link={link}
      qrCodeLink={qrCodeLink}
      onClose={onClose}
    />
  );
};

function Summary({ type, items, onClose }: SummaryProps) {
  const { choices, title, employee, prepaid } = useTarget(items);
  // The link is made from the ids in the address, not from the items found. The items supply the
  // name and the preview below it.
  const { default: link, qrCodeLink } = bookingLinks[type](choices);
  return (
    <LinkGeneratorSummary
      subtitle={getLinkGeneratorSubtitle(type)}
      flowType={type}
      emailTemplate={getLinkTemplate(type, choices)}
      name={prepaid?.name ?? title}
      link={link}
      qrCodeLink={qrCodeLink}
      onClose={onClose}
    >
      {title && <Text font="header-xs-semibold">{title}</Text>}
      {employee && <UserPreview employee={employee} />}
      {prepaid && (
        <PaidPlanOrVoucherRow type={type === TYPE.VOUCHERS ? 'vouchers' : 'paid-plans'} {...prepaid} />
      )}
    </LinkGeneratorSummary>
  );
}

/**
 * One constant object, so that the contexts keep the same value from render to render while the
 * items are being read.
 */
const NOTHING: LinkedItems = { catalogItems: [], packagesList: [], prepaid: [] };

function LinkGenerator({ type, openingPath }: { type: LinkGeneratorType; openingPath: string }) {
  const { data: items, error, retry } = useNewestRead({ type }, readLinkedItems);
  // Closing leads to the page below the generator, whichever section that is in.
  const onClose = () => navigateBack(openingPath, { strict: true });
  // A type without an entry gets no setup step, and its wizard consists of the summary alone.
  const Setup = LINK_SETUP_STEPS[type];
  // This just creates the element. It is mounted when the steps contain it, which is after the
  // items have arrived, so the summary doesn't run with `NOTHING`.
  const summary =
    type === TYPE.GIFT_CARDS ? (
      <LinkGeneratorGiftCardsSummary onClose={onClose} />
    ) : (
      <Summary type={type} items={items ?? NOTHING} onClose={onClose} />
    );
  return (
    <LinkGeneratorCatalogItemsContext value={items ?? NOTHING}>
      <LinkGeneratorPackagesContext value={items ?? NOTHING}>
        <WizardModal
          title={__('Booking link')}
          basePath={`${openingPath}/${LINK_GENERATOR_WORD}/${type}`}
          keptQueryKeys={KEPT_QUERY_KEYS}
          onClose={onClose}
          waiting={!items && { error, retry }}
          steps={
            items
              ? [
                  ...(Setup ? [{ id: 'setup', content: <Setup prepaid={items.prepaid} /> }] : []),
                  { id: 'summary', content: summary },
                ]
              : []
          }
        />
      </LinkGeneratorPackagesContext>
    </LinkGeneratorCatalogItemsContext>
  );
}

/** For those who come by a bookmark: the buttons lead there at once. */
function PaymentsFirst({ feature }: { feature: string }) {
  // Navigating is a side effect and must not happen during rendering, so it waits for the effect.
  // The feature travels along as state and not in the address.
  useEffect(() => redirectTo(paymentProcessingPath(), { userState: { feature } }), [feature]);
  return null;
}

/** Makes a link that leads clients to a part of what the business offers. */
export default function LinkGeneratorPage() {
  const { generatorType } = useRouteParams();
  // Everything before the generator's word: `/a/b/<word>/<type>/setup` gives `/a/b`. This works
  // below either section without knowing its path.
  const openingPath = useLocationValue(({ pathname }) => pathname.split(`/${LINK_GENERATOR_WORD}/`)[0]!);
  // Comes before the permission gate, so a type that needs payments is redirected without the gate
  // or any reading of items.
  const feature = featureWithoutPayments(generatorType as LinkGeneratorType);
  if (feature) return <PaymentsFirst feature={feature} />;
  // The `key` mounts the generator afresh when the type changes, so that items and wizard state of
  // one type don't carry over to the next.
  return (
    <PermissionGate keys={OPENERS} any withPlaceholder>
      <LinkGenerator
        key={generatorType}
        type={generatorType as LinkGeneratorType}
        openingPath={openingPath}
      />
    </PermissionGate>
  );
}
