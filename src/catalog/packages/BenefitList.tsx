/*
 * Shows the benefits held in the package form's `rewards` value, or a placeholder while there are
 * none. Adding and editing only navigate to the benefit wizard, with `NEW_REWARD` or the benefit's
 * id, and don't touch the form here. Removing writes a shorter array straight to the form.
 * `BenefitList` owns an element that stays mounted while its content switches between list and
 * placeholder, and it passes down `keepFocus` to move the focus there.
 */
import { useRef } from 'react';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/catalog/texts.ts';
import { BagIcon } from '#src/design-icons/BagIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BenefitWizardModal } from './BenefitWizard.tsx';
import { benefitTitle, describeIncluded } from '#src/catalog/shared/benefitWords.ts';
import { PACKAGE_FORM_FIELDS as FIELD, type PackageFormValues } from './packageForm.ts';
import { NEW_REWARD } from './rewardWizard.ts';

const Fields = FormBinding.of<PackageFormValues>();

const list = css({ display: 'grid', gap: '100' });
/**
 * The error variant only swaps the colour of the outline. It is a shadow and not a border, so it
 * takes no space in the layout.
 */
const ring = recipe({
  base: { borderRadius: 'm', boxShadow: '[0 0 0 1px {colors.border.neutral}]' },
  variants: { hasError: { true: { boxShadow: '[0 0 0 1px {colors.border.danger}]' } } },
});

const AddBenefitButton = ({ onOpen }: { onOpen?: () => void }) => (
  <Button
    variant="secondary"
    icon={PlusIcon}
    iconPosition="left"
    onAction={() => {
      // Has to run before the navigation, so that the focus is already on the lasting wrapper when
      // the wizard opens. The placeholder's button is gone once a first benefit exists.
      onOpen?.();
      BenefitWizardModal.navigateTo([NEW_REWARD]);
    }}
  >
    {__('Add benefit')}
  </Button>
);

/**
 * The message appears twice over, as a red outline and as text with the alert role, so that it
 * doesn't depend on colour alone.
 */
const NoBenefitsPlaceholder = ({ errorMessage, onOpen }: { errorMessage?: string; onOpen: () => void }) => (
  <Flex direction="vertical" gap="100">
    <div className={ring({ hasError: Boolean(errorMessage) })}>
      <EmptyState about="sales" isWhole header={__('No benefits added')}>
        <AddBenefitButton onOpen={onOpen} />
      </EmptyState>
    </div>
    {errorMessage && (
      <Text role="alert" font="body-xs-regular" color="danger">
        {errorMessage}
      </Text>
    )}
  </Flex>
);

/** Adding the first benefit or removing one also removes the button that had the focus, so the focus moves here. */
export function BenefitList() {
  // The wrapper has a `tabIndex` of -1, so scripts can focus it but the Tab key skips it.
  // `preventScroll` keeps the page from jumping when the focus moves there.
  const ref = useRef<HTMLDivElement>(null);
  return (
    <div ref={ref} tabIndex={-1} className={css({ _focusVisible: { boxShadow: 'none', outline: 'none' } })}>
      <Benefits keepFocus={() => ref.current?.focus({ preventScroll: true })} />
    </div>
  );
}

function Benefits({ keepFocus }: { keepFocus: () => void }) {
  const { values, errors, submitCount, setFieldValue } = Fields.useFormContext();
  const menu = useServiceOptionGroups();
  // The error waits for a first submit. With a `submitCount` of 0 the condition is falsy and no
  // message is passed, even if `errors.rewards` is already set.
  if (!values.rewards.length)
    return (
      <NoBenefitsPlaceholder
        onOpen={keepFocus}
        errorMessage={submitCount && errors.rewards ? String(errors.rewards) : undefined}
      />
    );

  // Filters by id into a new array and leaves the form's current one unchanged. Removing the last
  // benefit empties it, and the next render shows the placeholder.
  function remove(id: string) {
    // Comes first, while the pressed button still exists; its row disappears after the form value
    // changes.
    keepFocus();
    void setFieldValue(
      FIELD.REWARDS,
      values.rewards.filter((benefit) => benefit.id !== id),
    );
  }
  // The add button below the list gets no `onOpen`, since it stays on the page when another
  // benefit is added. `menu` goes to `describeIncluded` along with each benefit to build its
  // description.
  return (
    <Flex direction="vertical" gap="200">
      <ul className={list} aria-label={__('Benefits')}>
        {values.rewards.map((benefit) => (
          <ListItem as="li" key={benefit.id} variant="medium">
            <ListItem.Prefix
              leftSection={<IconThumbnail icon={benefit.type === 'SERVICES' ? CalendarCheckIcon : BagIcon} />}
            />
            <ListItem.Content>
              <ListItem.Content.Label label={benefitTitle(benefit)} />
              <ListItem.Content.Description description={describeIncluded(benefit, menu)} />
            </ListItem.Content>
            <ListItem.Suffix
              rightSection={
                <Flex>
                  <Button
                    variant="tertiary"
                    icon={EditIcon}
                    isLabelHidden
                    onAction={() => BenefitWizardModal.navigateTo([benefit.id])}
                  >
                    {__('Edit benefit')}
                  </Button>
                  <Button
                    variant="tertiary"
                    icon={TrashIcon}
                    isLabelHidden
                    onAction={() => remove(benefit.id)}
                  >
                    {__('Remove benefit')}
                  </Button>
                </Flex>
              }
            />
          </ListItem>
        ))}
      </ul>
      <div>
        <AddBenefitButton />
      </div>
    </Flex>
  );
}
