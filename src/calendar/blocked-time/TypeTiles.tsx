/*
 * Renders blocked time types as tiles to choose from, with a "Custom" tile in front for a blocked
 * time without a type. A choice is written straight into the surrounding form, where it sets the
 * type and may also change the title and the end time. People with the right to manage types also
 * get a button that opens BlockedTimeTypeForm, and a type saved there is chosen through the same
 * function as a clicked tile.
 */
import { type ReactNode, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/calendar/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BlockedTimeTypeForm } from './BlockedTimeTypeForm.tsx';
import { type BlockedTimeType, compensationLabel } from './blockedTimeTypes.ts';
import { type BlockedTimeValues, endTimeAfter, NO_TYPE } from './blockedTimeValues.ts';

const Fields = FormBinding.of<BlockedTimeValues>();

const emoji = css({ fontSize: '[24px]', lineHeight: '[24px]' });
const tight = { paddingBlock: '0', paddingInline: '50' } as const;

/**
 * Takes milliseconds, whereas types store their duration in seconds. Callers must multiply first:
 * 3600 seconds are passed as 3,600,000.
 */
export const formatDurationMinutes = (milliseconds: number) =>
  formatDuration({ milliseconds }, { smallestUnit: 'minute' });

/**
 * Only lays out what it is given; selection is handled by the ChoiceListTile.Item around it.
 */
const BlockedTimeTypeTile = ({
  icon,
  label,
  description,
}: {
  icon: ReactNode;
  label: string;
  description?: string;
}) => (
  <Flex
    direction="vertical"
    alignItems="center"
    justifyContent="center"
    gap="75"
    css={{ minHeight: '[126px]' }}
  >
    {icon}
    <Flex direction="vertical" alignItems="center" gap="50">
      <Text color="neutral" font="body-s-semibold" overflow="break">
        {label}
      </Text>
      {description && (
        <Text color="neutralFaded" font="body-xs-medium">
          {description}
        </Text>
      )}
    </Flex>
  </Flex>
);

/** Choosing a type fills in its name and length. */
export function TypeTiles({ types }: { types: readonly BlockedTimeType[] }) {
  const { values, setValues } = Fields.useFormContext();
  const { manageBlockedTimeTypes } = usePermissions();
  // The form is mounted only while this is true, so each opening starts again from the default
  // values.
  const [isAdding, setAdding] = useState(false);

  // Gets no type for the "Custom" tile, because NO_TYPE matches no id in the list and the lookup
  // gives undefined. It also serves as onSaved, so a newly added type is selected at once.
  function choose(type?: BlockedTimeType) {
    // A title counts as the user's own when it is neither empty nor the name of a listed type.
    // With a type named "Lunch", the title "Lunch" is replaced on switching to another type, while
    // a typed "Dentist" stays. Switching to "Custom" clears a title that came from a type.
    const isOwnTitle = values.title && !types.some(({ name }) => name === values.title);
    // Sets the three fields in one update, and the spread keeps all the others. A type of 3600
    // seconds on a start at 10:00 moves the end to 11:00, limited by the latest end allowed.
    // "Custom" has no length, so the end stays as it was.
    void setValues({
      ...values,
      blockedTimeType: type?.id ?? NO_TYPE,
      title: isOwnTitle ? values.title : (type?.name ?? ''),
      endTime: type ? endTimeAfter(values.startTime, type.duration) : values.endTime,
    });
  }

  return (
    <Flex direction="vertical" gap="150">
      <ChoiceListTile
        choiceType="single"
        label={__('Blocked time type')}
        columnCount={3}
        columnGap={8}
        value={values.blockedTimeType}
        onChange={(id) => choose(types.find((type) => type.id === id))}
      >
        <ChoiceListTile.Item value={NO_TYPE} css={tight}>
          <BlockedTimeTypeTile icon={<EditIcon size="l" />} label={__('Custom')} />
        </ChoiceListTile.Item>
        {types.map((type) => (
          <ChoiceListTile.Item key={type.id} value={type.id} css={tight}>
            <BlockedTimeTypeTile
              icon={
                type.emoji ? (
                  <span aria-hidden className={emoji}>
                    {type.emoji}
                  </span>
                ) : (
                  <ProhibitIcon size="l" />
                )
              }
              label={type.name}
              description={`${formatDurationMinutes(type.duration * 1000)}${DotCharacter}${compensationLabel(type.compensationType)}`}
            />
          </ChoiceListTile.Item>
        ))}
      </ChoiceListTile>
      {manageBlockedTimeTypes && (
        <div>
          <Button
            variant="secondary"
            size="s"
            icon={PlusIcon}
            iconPosition="left"
            onAction={() => setAdding(true)}
          >
            {__('New type')}
          </Button>
        </div>
      )}
      {isAdding && <BlockedTimeTypeForm onSaved={choose} closeModal={() => setAdding(false)} />}
    </Flex>
  );
}
