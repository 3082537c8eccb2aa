/*
 * Supplies the building blocks that the link wizard's setup steps and summary put on screen. The
 * search field and the radio list are bound by field name to a form whose values are
 * SearchedChoices, so they have to be rendered inside such a form and keep no state of their own.
 * The remaining pieces draw only what their props give them. LinkOption is the common shape into
 * which locations, vouchers, paid plans and packages are turned before the radio list can show
 * them.
 */
import type { ReactNode } from 'react';
import { PaidPlanThumbnail } from '#src/catalog/shared/PaidPlanThumbnail.tsx';
import { VoucherThumbnail } from '#src/catalog/shared/VoucherThumbnail.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { ChoiceList } from '#src/design-system/choices/ChoiceList.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { SearchedChoices } from './linkedItems.ts';

/**
 * Typed once for SearchedChoices, so that a field name which isn't part of those values fails to
 * compile.
 */
const Fields = FormBinding.of<SearchedChoices>();

/**
 * A flex child doesn't shrink below its content by default. The zero minWidth allows it, and
 * overflowWrap breaks even a long name without spaces, so the text can't push out of the bordered
 * row.
 */
const grow = css({ flex: '1', minWidth: '0', overflowWrap: 'anywhere' });
const bordered = css({
  display: 'flex',
  alignItems: 'center',
  gap: '200',
  padding: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});

/**
 * The placeholder doubles as the label. The label is hidden from view but still names the field
 * for assistive technology once typed text has replaced the placeholder.
 */
export const LinkGeneratorSearchField = ({
  name,
  placeholder,
}: {
  name: FieldName<SearchedChoices>;
  placeholder: string;
}) => (
  <Fields.SearchField
    name={name}
    label={placeholder}
    isLabelHidden
    placeholder={placeholder}
    qaType="search"
  />
);

/**
 * One row of the radio list. The value is what the form stores, while the name is both the visible
 * label and the accessible one.
 */
export interface LinkOption {
  value: string;
  name: string;
  /**
   * Without a description the second line is left out of the row altogether.
   */
  description?: string;
  picture?: ReactNode;
}

/** Rows of which the link names one. */
export function LinkGeneratorRadioList({
  name,
  label,
  options,
}: {
  name: FieldName<SearchedChoices>;
  label: string;
  /**
   * Each value also serves as the React key, so values have to be unique within the list,
   * including the row for everything.
   */
  options: readonly LinkOption[];
}) {
  // The choice lives in the form and not in the rows. When a search removes the chosen row from
  // the options, nothing here resets the value, so it is still the one submitted.
  const { value, setValue } = Fields.useFormField(name);
  return (
    <ChoiceList choiceType="single" isLabelHidden gap="100" label={label} value={value} onChange={setValue}>
      {options.map((option) => (
        <ChoiceList.Item
          key={option.value}
          value={option.value}
          aria-label={option.name}
          variant="low"
          primitivePosition="prefix"
          qaType="radio"
        >
          {option.picture && <ListItem.Prefix leftSection={option.picture} />}
          <ListItem.Content css={{ alignSelf: 'center' }}>
            <ListItem.Content.Label as="p" label={option.name} />
            {option.description && (
              <ListItem.Content.Description as="p" font="body-xs-regular" description={option.description} />
            )}
          </ListItem.Content>
        </ChoiceList.Item>
      ))}
    </ChoiceList>
  );
}

interface PrepaidRowProps {
  type?: 'paid-plans' | 'vouchers';
  color: string;
  name: string;
  description: string;
}

/**
 * Only "vouchers" gets the voucher picture. A missing type falls back to "paid-plans", which is
 * why callers with paid plans may pass just a color.
 */
export const PrepaidPicture = ({ type = 'paid-plans', color }: Pick<PrepaidRowProps, 'type' | 'color'>) =>
  type === 'vouchers' ? (
    <VoucherThumbnail color={color} />
  ) : (
    <PaidPlanThumbnail color={color} type="recurring" />
  );

/**
 * The type is handed on even when undefined, since PrepaidPicture applies the default. An empty
 * description adds no second line.
 */
export const PaidPlanOrVoucherRow = ({ type, color, name, description }: PrepaidRowProps) => (
  <div className={bordered}>
    <PrepaidPicture type={type} color={color} />
    <div className={grow}>
      <Text font="header-xs-semibold">{name}</Text>
      {description && <Text font="body-s-regular">{description}</Text>}
    </div>
  </div>
);

export const CountedHeading = ({ name, numberOfItems }: { name: string; numberOfItems: number }) => (
  <Flex alignItems="center" gap="100">
    <Text as="h2" font="header-s-semibold">
      {name}
    </Text>
    <Badge emphasis="low" value={numberOfItems} maxCount={9999} qaType="counter" />
  </Flex>
);

/** The team member to whom the link leads. */
export const UserPreview = ({ employee }: { employee: Employee }) => (
  <div className={bordered}>
    <EmployeeAvatar employeeId={employee.id} size="l" qaType="user-preview-avatar" />
    <div className={grow}>
      <Text font="header-xs-semibold" qaType="user-preview-name">
        {fullNameOf(employee)}
      </Text>
      {employee.title && (
        <Text font="body-s-regular" color="neutralFaded" qaType="user-preview-title">
          {employee.title}
        </Text>
      )}
    </div>
  </div>
);
