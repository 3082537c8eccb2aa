/*
 * Shows what a package contains and lets it be added to the cart, either as it is or through the
 * package editor. `PackageDetails` loads the template by its id and draws an error, a skeleton or
 * the contents. Adding it and going back both end at the packages tab, while customizing opens a
 * modal over the details.
 */
import { useState } from 'react';
import { benefitTitle, describeIncluded } from '#src/catalog/shared/benefitWords.ts';
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { packages_packageTemplate } from '#src/catalog/shared/packageTemplates.graphql.ts';
import { PackageThumbnail } from '#src/catalog/shared/PackageThumbnail.tsx';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { SkeletonList } from '#src/checkout/items/TileGrid.tsx';
import { CheckoutErrorPlaceholder } from '#src/checkout/new-sale/CheckoutErrorPlaceholder.tsx';
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { FormSection } from '#src/checkout/new-sale/FormSection.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { __ } from '#src/checkout/texts.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { openPackageModal, useCanCustomizePackages } from './PackageModalRoute.tsx';
import { PACKAGES_TAB } from './packagePlaces.ts';
import { formatValidAtLocations, useValidLocations } from './validLocations.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '250' });
const head = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '150' });
/**
 * The zero minimum lets the column become narrower than its longest word, so that a long package
 * name breaks instead of pushing the price away.
 */
const words = css({ flex: '1 1 160px', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '25' });
/**
 * The border belongs to a benefit that follows another one, so there is no line above the first.
 */
const benefit = css({
  paddingBlock: '150',
  paddingInline: '200',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
const actions = css({ display: 'flex', flexWrap: 'wrap', justifyContent: 'end', gap: '100' });

/**
 * Without an id the query is paused by default. A caller can also pause it while it has an id, for
 * example until the template is needed.
 */
export function usePackageTemplate({ id, pause = !id }: { id?: string; pause?: boolean }) {
  const asked = pause ? undefined : { templateId: id ?? '' };
  const { data, error, isLoading, retry } = useNewestQuery(packages_packageTemplate, asked);
  return { data: data?.packageTemplate, error, fetching: isLoading, refetchPackage: retry };
}

function ValidLocations({ locationIds }: { locationIds: readonly string[] }) {
  // `isAllLocations` is passed on with the count, so the sentence can word both cases. The names
  // stay hidden until the link in it is pressed.
  const { locations, isAllLocations } = useValidLocations(locationIds);
  const [isListed, setIsListed] = useState(false);
  return (
    <Text font="body-xs-regular" color="neutralFaded">
      {formatValidAtLocations(isAllLocations, locations.length, (text) => (
        <Link variant="quiet" text={text} aria-expanded={isListed} onAction={() => setIsListed(!isListed)} />
      ))}
      {isListed && DotCharacter + locations.map(({ name }) => name).join(comma())}
    </Text>
  );
}

/**
 * React calls a ref function again whenever it is a new one. This one lives outside the component,
 * so it runs when the element arrives and, with null, when it leaves. Inside, it would take the
 * focus back on each render. The first button found is the one that goes back.
 */
const focusOnArrival = (element: HTMLElement | null) =>
  element?.querySelector('button')?.focus({ preventScroll: true });

/**
 * `templateId` is the package that is shown and added. `originalTemplateId` is only handed to the
 * editor, and `isCustom` only chooses the editor's mode.
 */
interface PackageDetailsProps {
  templateId: string;
  originalTemplateId: string;
  isCustom: boolean;
}

/** The contents of a package, before it is added to the cart as it is or customized. */
export function PackageDetails({ templateId, originalTemplateId, isCustom }: PackageDetailsProps) {
  const { data: template, error, refetchPackage } = usePackageTemplate({ id: templateId });
  const menu = useServiceOptionGroups();
  const { addItemToOrder } = useCheckoutCartActions();
  const canCustomize = useCanCustomizePackages();

  // These returns must stay below the hooks, which have to run in the same order on every render.
  // The error is checked before the missing template, since otherwise a failed load would show the
  // skeleton forever.
  if (error) return <CheckoutErrorPlaceholder error={error} reinitialize={refetchPackage} />;
  if (!template) return <SkeletonList length={4} />;
  const { name, description, theme, price, rewards, locationIds, expirationUnit, expirationValue } = template;
  const { MODIFY_CUSTOM, ADD_CUSTOM_FROM_TEMPLATE } = PACKAGE_MODAL_MODES;

  // Leaves only after the package has been added. If that fails, the await throws and the details
  // stay open for another try.
  async function add() {
    await addItemToOrder({ itemType: 'PACKAGE', itemId: templateId }, name);
    moveInCheckout(PACKAGES_TAB);
  }

  // The element with the ref appears only once the template is there, so the focus moves when the
  // contents arrive and not during the skeleton. Validity is passed on as unit and value joined by
  // an underscore, the form `describeValidity` is given here.
  return (
    <div ref={focusOnArrival} className={column} data-qa="package-details">
      <div className={head}>
        <Button
          variant="tertiary"
          icon={ArrowLeftIcon}
          isLabelHidden
          onAction={() => moveInCheckout(PACKAGES_TAB)}
        >
          {__('Go back')}
        </Button>
        <PackageThumbnail theme={theme} />
        <div className={words}>
          <Text as="h3" font="header-xs-semibold" overflow="break">
            {name}
          </Text>
          <Text font="body-xs-regular" color="neutralFaded">
            {describeValidity(`${expirationUnit}_${expirationValue}`)}
          </Text>
          <ValidLocations locationIds={locationIds} />
        </div>
        <Price font="header-xs-semibold" noWrap price={price} />
      </div>
      {description && (
        <Text preWrap overflow="break" dir="auto">
          {description}
        </Text>
      )}
      <FormSection title={__('Benefits')}>
        <Card>
          {rewards.map((reward) => (
            <div key={reward.id} className={benefit}>
              <Text font="body-s-semibold">{benefitTitle(reward)}</Text>
              <Text font="body-xs-regular" color="neutralFaded">
                {describeIncluded(reward, menu)}
              </Text>
            </div>
          ))}
        </Card>
      </FormSection>
      <div className={actions}>
        {canCustomize && (
          <Button
            variant="secondary"
            onAction={() =>
              openPackageModal(
                isCustom ? MODIFY_CUSTOM : ADD_CUSTOM_FROM_TEMPLATE,
                templateId,
                originalTemplateId,
              )
            }
          >
            {__('Customize')}
          </Button>
        )}
        <Button onAction={add}>{__('Add to cart')}</Button>
      </div>
    </div>
  );
}
